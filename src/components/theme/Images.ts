import type { PictureName } from './pictures'

type ModulePictures = { module: PictureName; background: PictureName }

type ThemedImages = {
  camera_only_access: PictureName
  invoice: ModulePictures
  timesheet: Pick<ModulePictures, 'background'>
  approvals: Pick<ModulePictures, 'background'>
  travel_expense: ModulePictures
  project: ModulePictures
  payslip: ModulePictures
}

export const defaultImages: ThemedImages = {
  camera_only_access: 'camera_only_ill',
  invoice: { module: 'module_invoice_light', background: 'invoice_ill' },
  timesheet: { background: 'hours_ill' },
  approvals: { background: 'approval_ill' },
  travel_expense: { module: 'module_travelexpense_light', background: 'travel_expense_ill' },
  project: { module: 'module_project_light', background: 'project_ill' },
  payslip: { module: 'module_payslip_light', background: 'salary_ill' },
}

export const themedImages: Record<'default' | 'light' | 'dark', ThemedImages> = {
  default: defaultImages,
  light: defaultImages,
  dark: {
    camera_only_access: 'camera_only_ill_darkmode',
    invoice: { module: 'module_invoice_dark', background: 'invoice_ill_darkmode' },
    timesheet: { background: 'hours_ill_darkmode' },
    approvals: { background: 'approval_ill_darkmode' },
    travel_expense: {
      module: 'module_travelexpense_dark',
      background: 'travel_expense_ill_darkmode',
    },
    project: { module: 'module_project_dark', background: 'project_ill_darkmode' },
    payslip: { module: 'module_payslip_dark', background: 'salary_ill_darkmode' },
  },
}

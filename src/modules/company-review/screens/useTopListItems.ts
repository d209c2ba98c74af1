import type { IconKey } from '@ldg/loomwright-shared'
import type { TextKey } from '@/i18n/texts'
import { type PermissionSet, selectPermissions } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import { companyReviewThunks } from '../store/companyReviewThunks'
import { selectCustomers, selectProducts, selectProjects } from '../store/reviewSlice'

/** One kind of list. */
export type TopListTab = {
  id: number
  type: 'project' | 'product' | 'customer'
  /** The module without which a company has no such list. */
  module?: keyof PermissionSet
  /** Who lacks it may not see the list. */
  right: keyof PermissionSet
  textKey: TextKey
  titleKey: TextKey
  emptyStateKey: TextKey
  /** Of every place after the third. */
  icon: IconKey
  selectList: typeof selectCustomers
  request: typeof companyReviewThunks.requestCustomer
}

const TABS: TopListTab[] = [
  {
    id: 2,
    type: 'project',
    module: 'hasModuleProjectAccounting',
    right: 'userIsAuthProjectInfo',
    textKey: 'PROJECT',
    titleKey: 'TOP_PROJECTS',
    emptyStateKey: 'PROJECTS',
    icon: 'BusinessCenterIcon',
    selectList: selectProjects,
    request: companyReviewThunks.requestProject,
  },
  {
    id: 1,
    type: 'product',
    module: 'hasModuleProductAccounting',
    right: 'userIsAuthProductAdmin',
    textKey: 'PRODUCT',
    titleKey: 'TOP_PRODUCTS',
    emptyStateKey: 'PRODUCTS',
    icon: 'FolderIcon',
    selectList: selectProducts,
    request: companyReviewThunks.requestProduct,
  },
  {
    id: 0,
    type: 'customer',
    right: 'userIsAuthCustomerInfo',
    textKey: 'CUSTOMER',
    titleKey: 'TOP_CUSTOMERS',
    emptyStateKey: 'CUSTOMERS',
    icon: 'AccountCircle',
    selectList: selectCustomers,
    request: companyReviewThunks.requestCustomer,
  },
]

/** The lists that the company's modules bring. */
export function useTopListItems(): TopListTab[] {
  const permissions = useAppSelector(selectPermissions)
  return TABS.filter(({ module }) => !module || permissions[module])
}

type Stack = { getState: () => { routes: { name: string }[] } | undefined }

/**
 * Whether a message has opened this timesheet above another one in the stack, whose day and half-filled
 * form have to stay as they are.
 */
export const isAboveAnother = (stack?: Stack) =>
  (stack?.getState()?.routes ?? []).filter(({ name }) => name === 'Timesheet').length > 1

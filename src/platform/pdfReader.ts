/** Has the script at hand that draws documents. A phone has it. */
export const fetchPdfReader = (): Promise<unknown> => Promise.resolve()

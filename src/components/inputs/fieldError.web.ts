export const fieldError = (id: string, message?: string) =>
  message ? { 'aria-invalid': true, 'aria-describedby': id } : {}

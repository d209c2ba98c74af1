/** A page that didn't come over a safe connection has no clipboard: it rejects then. */
export const copyText = async (text: string): Promise<void> => navigator.clipboard.writeText(text)

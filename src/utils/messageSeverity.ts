/** How serious a message beside an input or a row is. */
export const MessageSeverity = { WARNING: 'WARNING', ERROR: 'ERROR', INFO: 'INFO' } as const
export type MessageSeverity = (typeof MessageSeverity)[keyof typeof MessageSeverity]

export type SeverityMessage = { severity: MessageSeverity; text: string }

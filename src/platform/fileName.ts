/**
 * A name that stays one file in one folder, whatever it was made from: separators, characters that
 * some systems refuse and those that mean something in an address, as which Android's downloads take
 * it, become "-", and a name can't begin with a point.
 */
export const safeFileName = (name: string): string =>
  // oxlint-disable-next-line no-control-regex -- control characters are what it looks for
  name.replace(/[/\\:*?"<>|#%\u0000-\u001f\u007f]/g, '-').replace(/^\.+/, '') || 'Ledgora'

/** Who drew the vector animations that the app plays. */
export const assetCredits = [
  { id: 0, description: 'Ledgora: "Building elements"' },
  { id: 1, description: 'Ledgora: "Notification bell"' },
  { id: 2, description: 'Ledgora: "Fingerprint and face"' },
  { id: 3, description: 'Ledgora: "Home and profile"' },
]

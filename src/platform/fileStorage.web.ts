import type { Storage } from './storage'

/** What a page has in its memory goes with it, and nothing else names files. */
export const fileStorage: Storage = {
  getItem: async () => null,
  setItem: async () => {},
  removeItem: async () => {},
}

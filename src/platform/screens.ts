import { observable } from '@/design-system/observable'

export type Screens = {
  /** The key of the one that the user sees. */
  current: () => string | undefined
  placeOf: (key: string) => 'in front' | 'covered' | 'gone'
}

/** Told anew by the app whenever its user has moved: a question comes and goes with its screen. */
export const screens = observable<Screens | undefined>(undefined)

import { PALETTE } from '@ldg/loomwright-shared'

/** The shadow of a surface that is raised this far. */
export const calculateShadows = (elevation: number, shadowColor: string = PALETTE.BLACK) => ({
  elevation,
  shadowColor,
  shadowOffset: { width: elevation, height: elevation },
  shadowOpacity: 0.2,
  shadowRadius: elevation,
})

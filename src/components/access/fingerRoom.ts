import { Base } from '../theme'

/** Gives an icon the room that a finger needs, without moving what stands beside it. */
export const fingerRoom = { padding: Base.spacing.sm, margin: -Base.spacing.sm }

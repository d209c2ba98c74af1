/**
 * The state of a slice that the device keeps. It comes back as it was stored, perhaps by an earlier
 * version of the app, so any field may be missing: whoever reads one gives its default.
 */
export type Restored<State> = { [Field in keyof State]?: State[Field] }

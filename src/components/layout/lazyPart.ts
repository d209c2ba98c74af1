// oxlint-disable-next-line no-restricted-imports -- the one place that makes it try again
import { type ComponentType, lazy } from 'react'
import { loadPatiently } from '@/utils/loadPatiently'

/** A part of a screen whose script comes once it is drawn, or when the network is back. */
export const lazyPart = <Name extends string, Props>(
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  name: Name,
) => lazy(async () => ({ default: (await loadPatiently(load))[name] }))

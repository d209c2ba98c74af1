import { lazy, Suspense, type ComponentType, type ReactElement } from 'react'

/** A screen whose script is fetched and run when it is first shown. */
export const lazyScreen = <Name extends string>(
  load: () => Promise<Record<Name, ComponentType>>,
  name: Name,
) => lazy(async () => ({ default: (await load())[name] }))

/** For a navigator of such screens. */
export const screenLayout = ({ children }: { children: ReactElement }) => (
  <Suspense>{children}</Suspense>
)

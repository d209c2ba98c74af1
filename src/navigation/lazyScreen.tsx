import { type ComponentType, type ReactElement, Suspense, useEffect, useState } from 'react'

type Loading = { Screen?: ComponentType; failure?: { reason: unknown } }

/**
 * A screen whose script is fetched and run when it is first shown. React's own `lazy` would keep a
 * screen back for 300 ms, however quickly its script came.
 */
export function lazyScreen<Name extends string>(
  load: () => Promise<Record<Name, ComponentType>>,
  name: Name,
): ComponentType {
  let known: ComponentType | undefined

  return function LazyScreen() {
    const [{ Screen, failure }, setLoading] = useState<Loading>({ Screen: known })
    useEffect(() => {
      if (Screen) return
      load().then(
        module => {
          known = module[name]
          setLoading({ Screen: known })
        },
        (reason: unknown) => setLoading({ failure: { reason } }),
      )
    }, [Screen])

    if (failure) throw failure.reason
    return Screen ? <Screen /> : null
  }
}

/** For a navigator whose screens wait for something by themselves. */
export const screenLayout = ({ children }: { children: ReactElement }) => (
  <Suspense>{children}</Suspense>
)

/** The finger or mouse that has done its work is still to be lifted: no press on what stands below it now. */
export function ignoreRelease() {
  const ignore = (event: Event) => event.stopPropagation()
  document.addEventListener('click', ignore, { capture: true, once: true })
  const end = () => document.removeEventListener('click', ignore, { capture: true })
  for (const next of ['pointerdown', 'keydown'])
    document.addEventListener(next, end, { capture: true, once: true })
}

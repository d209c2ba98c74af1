// It knows how to fetch a part of the script, such as the one that opens what is sealed.
import 'expo'
import { bootstrapApp } from '@/modules/session/store/sessionActions'
import { isRestored } from '@/store/store'
import { runAction } from '@/store/watch'

/** Does what the splash screen does, before anything is drawn. */
export const startUp = () =>
  new Promise(resolve => isRestored.subscribe(() => resolve(runAction(bootstrapApp()))))

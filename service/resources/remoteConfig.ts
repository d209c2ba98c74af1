/*
 * Serves the app settings as one flat object of texts, on a route that needs no session. The demo
 * data adds the row and gives only the expiration date, as the other members have defaults.
 */
import { text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { today } from '../kernel/time.ts'

/** Settings that reach every app without an update; one record of texts. */
export const remoteConfig = table('remoteConfig', {
  latest_version_android: text('0.0.1'),
  min_version_android: text('0.0.1'),
  latest_version_ios: text('0.0.1'),
  min_version_ios: text('0.0.1'),
  show_optional_update: text('true'),
  in_app_messaging: text('[]'),
  travel_expense_rate_expiration_date: text(),
})

demoData(() => {
  remoteConfig.add({ travel_expense_rate_expiration_date: `${today().slice(0, 4)}-12-31` })
})

get(
  '/remote-config',
  () => {
    const [settings] = remoteConfig.all()
    // The names come from the table's members, so the row's id and company stay out.
    return Object.fromEntries(
      Object.keys(remoteConfig.members).map(name => [
        name,
        settings?.[name as keyof typeof settings],
      ]),
    )
  },
  { isOpen: true },
)

import { type ConfigPlugin, withMainActivity } from 'expo/config-plugins'

const START = '    super.onCreate(null)\n  }\n'

const ONCE = `    // What had opened the app was taken then. Android hands it over again when it only brings the app back.
    val isFromHistory = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) intent = Intent(Intent.ACTION_MAIN)
${START}
  // What opens it while it is being brought back comes before the script runs, which reads it from here.
  override fun onNewIntent(newIntent: Intent) {
    super.onNewIntent(newIntent)
    intent = newIntent
  }
`

/** Lets a file, a link or a notification that opens the Android app count once. */
const withOneOpening: ConfigPlugin = config =>
  withMainActivity(config, changed => {
    const { modResults } = changed
    if (modResults.contents.includes(ONCE)) return changed
    if (!modResults.contents.includes(START))
      throw new Error('The Android app no longer starts where it is told what to forget')
    modResults.contents = modResults.contents
      .replace(
        'import android.os.Build\n',
        'import android.content.Intent\nimport android.os.Build\n',
      )
      .replace(START, ONCE)
    return changed
  })

export default withOneOpening

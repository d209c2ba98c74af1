import { type ConfigPlugin, withMainActivity } from 'expo/config-plugins'

const START = '    super.onCreate(null)\n  }\n'

const ONCE = `    // What had opened the app was taken then. Android hands it over again when it only brings the app back.
    val isFromHistory = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) intent = Intent(Intent.ACTION_MAIN)
    closeUsedPage(intent)
${START}
  // What opens it while it is being brought back comes before the script runs, which reads it from here.
  override fun onNewIntent(newIntent: Intent) {
    super.onNewIntent(newIntent)
    intent = newIntent
    closeUsedPage(newIntent)
  }

  // The sign-on service's page that leads back here can't be used again, yet Android would show it at each later
  // sign-on. Its library closes it only while the app lives on: behind that page Android may have ended it.
  private fun closeUsedPage(opened: Intent) {
    if (opened.action != Intent.ACTION_VIEW) return
    // One that is closing already can't be closed once more.
    runCatching {
      getSystemService(ActivityManager::class.java).appTasks
        .filter { it.taskInfo.baseIntent.component?.className == "expo.modules.webbrowser.BrowserProxyActivity" }
        .forEach { it.finishAndRemoveTask() }
    }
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
        'import android.app.ActivityManager\nimport android.content.Intent\nimport android.os.Build\n',
      )
      .replace(START, ONCE)
    return changed
  })

export default withOneOpening

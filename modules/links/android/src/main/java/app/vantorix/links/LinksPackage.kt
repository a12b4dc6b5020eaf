package app.vantorix.links

import android.app.Activity
import android.app.Application
import android.content.Context
import android.content.Intent
import android.os.Bundle
import com.facebook.react.ReactActivity
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package

/**
 * Android keeps the link that once started the app, and hands it over again when somebody reopens the app from the
 * recent ones. It was followed then, so the app doesn't get to see it.
 */
class LinksPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) =
        application.registerActivityLifecycleCallbacks(FollowedLinks)
    })
}

private object FollowedLinks : Application.ActivityLifecycleCallbacks {
  // Only here, and only since Android 10, is it known that the phone had ended the app in the background.
  override fun onActivityPreCreated(activity: Activity, savedInstanceState: Bundle?) =
    forgetLink(activity, savedInstanceState != null)

  override fun onActivityCreated(activity: Activity, savedInstanceState: Bundle?) = forgetLink(activity, false)

  private fun forgetLink(activity: Activity, isRestored: Boolean) {
    // Other packages have activities of their own, which need what they were given.
    if (activity !is ReactActivity) return
    val intent = activity.intent ?: return
    val isFromRecents = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (isRestored || isFromRecents) intent.setData(null)
  }

  override fun onActivityStarted(activity: Activity) {}
  override fun onActivityResumed(activity: Activity) {}
  override fun onActivityPaused(activity: Activity) {}
  override fun onActivityStopped(activity: Activity) {}
  override fun onActivitySaveInstanceState(activity: Activity, outState: Bundle) {}
  override fun onActivityDestroyed(activity: Activity) {}
}

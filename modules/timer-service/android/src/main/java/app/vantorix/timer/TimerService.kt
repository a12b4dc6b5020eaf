package app.vantorix.timer

import android.app.Notification
import android.app.PendingIntent
import android.content.Intent
import android.content.pm.ServiceInfo
import androidx.core.app.NotificationChannelCompat
import androidx.core.app.NotificationCompat
import androidx.core.app.NotificationManagerCompat
import androidx.core.app.ServiceCompat
import androidx.core.content.ContextCompat
import com.facebook.react.HeadlessJsTaskService
import com.facebook.react.bridge.Arguments
import com.facebook.react.jstasks.HeadlessJsTaskConfig
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class TimerServiceModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("VXBackgroundTask")

    // Android refuses it unless the app is on the screen.
    Function("start") {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      ContextCompat.startForegroundService(context, Intent(context, TimerService::class.java))
    }

    // A restart of the JavaScript code forgets the timer, and nothing would end its task.
    OnDestroy {
      appContext.reactContext?.let { it.stopService(Intent(it, TimerService::class.java)) }
    }
  }
}

/**
 * Lets a workout timer speak from behind other apps and a locked screen. React Native stops the clocks of JavaScript
 * there unless a task runs; the service ends by itself when "src/platform/services/keepTicking.ts" ends the task.
 */
class TimerService : HeadlessJsTaskService() {
  override fun onStartCommand(intent: Intent?, flags: Int, startId: Int): Int {
    ServiceCompat.startForeground(
      this, 1, buildNotification(), ServiceInfo.FOREGROUND_SERVICE_TYPE_MEDIA_PLAYBACK
    )
    super.onStartCommand(intent, flags, startId)
    // The timer ends with the app: there would be nothing to come back for.
    return START_NOT_STICKY
  }

  override fun getTaskConfig(intent: Intent?) =
    HeadlessJsTaskConfig("AndroidTimerKeepAlive", Arguments.createMap(), 0, true)

  private fun buildNotification(): Notification {
    NotificationManagerCompat.from(this).createNotificationChannel(
      NotificationChannelCompat.Builder(CHANNEL, NotificationManagerCompat.IMPORTANCE_LOW)
        .setName("Workout timer")
        .build()
    )
    val openApp = packageManager.getLaunchIntentForPackage(packageName)
    return NotificationCompat.Builder(this, CHANNEL)
      .setSmallIcon(android.R.drawable.ic_lock_idle_alarm)
      .setContentTitle("Workout timer")
      .setContentIntent(openApp?.let { PendingIntent.getActivity(this, 0, it, PendingIntent.FLAG_IMMUTABLE) })
      .setOngoing(true)
      .build()
  }

  private companion object {
    const val CHANNEL = "workout-timer"
  }
}

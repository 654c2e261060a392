// What the whole process shares, prepared before the first screen.
import { Platform } from 'react-native'
import { isSessionKnown, isSessionUnreadable, restoreSession } from '@/api/client/currentUser'
import { tellUnsentLocale } from '@/api/locale'
import { renewOldUser, renewUser } from '@/api/session'
import { getVerbiage } from '@/api/verbiage'
import { startTexts, t } from '@/i18n'
import { followConnection } from '@/platform/connection'
import { startCrashReports } from '@/platform/crashes'
import { loadFonts } from '@/platform/fonts'
import { onFront } from '@/platform/front'
import { log } from '@/platform/log'
import { ask } from '@/platform/messages'
import { reset } from '@/platform/navigation'
import { checkNotificationPermission } from '@/platform/permissions'
import { push } from '@/platform/push'
import { settings } from '@/platform/settings'
import { hasNewerVersion, openStorePage } from '@/platform/storeVersion'

/** Offers a newer version where the store has one. */
export async function validateVersion() {
  try {
    if (!(await hasNewerVersion())) return
    const answer = await ask({
      title: t('Update available'),
      message: t('The new version of App is available. Please update the app '),
      buttons: [
        { text: t('Later'), value: 'later', style: 'cancel' },
        { text: t('Update'), value: 'update' },
      ],
    })
    if (answer === 'update') await openStorePage()
  } catch (error) {
    log.warn('Failed to check app version', error)
  }
}

/** The app is in front again, maybe for the first time: the system starts it behind a locked screen, too. */
async function resume() {
  if (isSessionUnreadable()) {
    await restoreSession()
    // What is open was opened for nobody, and in no language of theirs.
    if (isSessionKnown()) {
      await startTexts(getVerbiage)
      reset({ index: 0, routes: [{ name: 'Splash' }] })
    }
  }
  await renewOldUser()
}

/** Nothing here is waited for: the first screen shows meanwhile. */
export function start() {
  void restoreSession().then(() => Promise.all([renewUser(), tellUnsentLocale()]))
  onFront(resume)
  followConnection()
  loadFonts()
  startTexts(getVerbiage)
  startCrashReports(settings.API_SENTRY_DSN)
  log.info(Platform.OS)
  push.start(settings.API_ONESIGNAL)
  checkNotificationPermission()
}

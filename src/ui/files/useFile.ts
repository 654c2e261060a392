// Saves files from elsewhere on the device and opens them in other apps. What is under way at the end of a session is given
// up: whoever signs in next neither sees nor hears of it.
import { sessionSignal } from '@/api/client/sessionSignal'
import { t } from '@/i18n'
import * as device from '@/platform/files'
import type { ViewOptions } from '@/platform/files.shared'
import { showToast } from '@/platform/messages'
import { checkPermission } from '@/platform/permissions'
import { logFailure } from './logFailure'

const tellFailure = (text: string, name?: string | null) =>
  showToast({ type: 'error', text1: t(text), text2: name ?? undefined })

/** `onDone` comes when it is over, whatever became of it. Without a name the file keeps that of its address. */
async function downloadFile(url: string, name?: string | null, onDone = () => {}) {
  const signal = sessionSignal()
  try {
    if (!(await checkPermission())) return
    const savedName = name || url.slice(url.lastIndexOf('/') + 1)
    await device.downloadFile({ url, name: savedName, signal })
    if (signal.aborted) return
    showToast({ type: 'tomatoToast', position: 'bottom', text1: `${savedName} ${t('brv_label_downloaded')}` })
  } catch (error) {
    if (signal.aborted) return
    logFailure('DOWNLOAD FILE ERROR', error)
    tellFailure('This file could not be downloaded.', name)
  } finally {
    onDone()
  }
}

type OpenOptions = ViewOptions & {
  /** The user is back, or there is nothing to see. */
  onDismiss?: () => void
}

async function openFile(url: string, name: string, { onDismiss, ...options }: OpenOptions = {}) {
  const signal = sessionSignal()
  try {
    if (await checkPermission()) await device.viewFile({ url, name, signal }, options)
  } catch (error) {
    if (signal.aborted) return
    logFailure('Error FileViewer', error)
    tellFailure('This file could not be opened.', name)
  } finally {
    onDismiss?.()
  }
}

export const useFile = () => ({ downloadFile, openFile, isFileExists: device.isFileExists })

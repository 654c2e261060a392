import { printAsync } from 'expo-print'
import { log } from './log'

/** Opens the system's print dialog with a page of HTML. Settles once the user is done with it, printed or not. */
export async function printPage(html: string) {
  try {
    await printAsync({ html })
  } catch (error) {
    // iOS reports a closed dialog as a failure too.
    log.info('Not printed', error)
  }
}

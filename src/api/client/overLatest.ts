// For requests that send a whole record, though its author has changed a part of it, and for decisions about one.
import { t } from '@/i18n'
import { meansSame } from '../helpers/isEqual'
import { laidOver, type Together } from '../helpers/laidOver'
import { UNTOLD } from './answers'
import { isNoAnswer } from './failures'
import { rememberSender } from './sessionSignal'

/** How long a save waits to hear what others have changed, in milliseconds: on a bad connection that takes minutes. */
const PATIENCE = 2000

/** The record as it is by now. Nothing where it can't be read, or not soon. */
export async function latestOf<Item>(reading: Promise<Item | null | undefined>) {
  const { mayGoOn } = rememberSender()
  const patience = new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE))
  const latest = await Promise.race([reading.catch(() => undefined), patience])
  // What was to be sent then would go out in another one's name.
  if (!mayGoOn()) throw UNTOLD
  return latest
}

type Edited<Item> = {
  /** Asks the server for the record. */
  read: () => Promise<Item | undefined>
  /** As the lists have it, for where that takes too long: their author may have changed it since they opened it. */
  known?: () => Item | undefined
  /** What its author began with; without it all that is sent counts as changed. */
  before?: Item
  after: Item
}

/**
 * What to send: `after`, with what was changed since `before`. Where nobody knows that, `after` goes as it is; of a record
 * that is gone the server says so.
 */
export async function overLatest<Item extends object>(
  { read, known, before, after }: Edited<Item>,
  together?: Together,
) {
  if (!before) return after
  const latest = (await latestOf(read())) ?? known?.()
  return latest ? laidOver(latest, before, after, together) : after
}

/**
 * Refuses a decision about what is no longer as its author has seen it: they see it anew, and decide again. It can't be put
 * right later as a save can, so it waits for as long as the reading takes, and isn't sent where nothing could be read. Where
 * the reading is refused, the decision is sent: the server says why it can't be taken.
 */
export async function unlessChanged<State>(shown: State, reading: Promise<State>) {
  const { mayGoOn } = rememberSender()
  const latest = await reading.catch((failure) => {
    if (isNoAnswer(failure)) throw failure
  })
  if (!mayGoOn()) throw UNTOLD
  if (latest && !meansSame(latest, shown)) {
    throw { message: t('This has changed meanwhile. Nothing was sent: please look at it again.') }
  }
}

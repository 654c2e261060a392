// In which language the server writes to the user. It hears what somebody has chosen, and who makes their account in
// Swedish: the language of a phone on which they sign in later says nothing about their mails.
import type { Language } from '@/i18n'
import { log } from '@/platform/log'
import { AsyncStorage, stored } from '@/platform/storage'
import { send } from './client/answers'
import { getCurrentUser } from './client/currentUser'
import { rememberSender } from './client/sessionSignal'

type Choice = { userId: number; locale: Language }

const UNSENT = 'unsent_locale'

let telling: Promise<unknown> = Promise.resolve()

/** One after the other, so that the last choice counts. It is kept until the server has it. */
export function tellLocale({ userId, locale }: Choice) {
  const { mayGoOn } = rememberSender()
  const told = telling.then(async () => {
    if (!mayGoOn()) return
    await AsyncStorage.set(UNSENT, { userId, locale })
    const answer = await send({ url: `users/${userId}/locale`, method: 'put', payload: { locale } })
    await AsyncStorage.remove(UNSENT)
    return answer
  })
  telling = told.catch(() => {})
  return told
}

/** For who has just made their account. English is there without having been chosen. */
export async function tellFirstLocale(userId: number) {
  const locale = await stored<Language>('language')
  if (locale === 'se')
    await tellLocale({ userId, locale }).catch((error) => log.warn('The server writes in its own language', error))
}

/** For who signs out: what was chosen long ago must not come back with them. */
export const dropUnsentLocale = () => AsyncStorage.remove(UNSENT)

/** Sends what the server has refused or never got. Somebody else's choice is dropped. */
export async function tellUnsentLocale() {
  const choice = await stored<Choice>(UNSENT)
  const userId = getCurrentUser()?.id
  if (!choice || !userId) return
  if (choice.userId !== userId) return dropUnsentLocale()
  await tellLocale(choice).catch((error) => log.warn('The server still writes in another language', error))
}

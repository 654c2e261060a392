import { loginToRocketChat } from '@/api/chats'
import type { User } from '@/api/client/currentUser'
import { dayOf, now, today } from '@/api/helpers/time'
import { AsyncStorage, stored } from '@/platform/storage'

const KEY = 'rocket-chat-user-token'

type Kept = { token: string; date: string; userId: number }

/** The next chat signs in with a new one. */
export const clearChatToken = () => AsyncStorage.remove(KEY)

/** The token with which a user signs in to the chat server: for the rest of its day, unless that has refused it. */
export async function chatTokenOf({ id, email, rocketchat_username }: User, isRefused: boolean) {
  const kept = await stored<Kept>(KEY)
  if (!isRefused && kept?.token && kept.userId === id && dayOf(kept.date) === today()) return kept.token
  await clearChatToken()
  const answer = await loginToRocketChat({ username: rocketchat_username || email, password: email })
  if (!answer.authToken) throw answer
  await AsyncStorage.set(KEY, { token: answer.authToken, date: now().toISOString(), userId: id })
  return answer.authToken
}

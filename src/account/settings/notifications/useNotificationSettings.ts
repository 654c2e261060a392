import { useState } from 'react'
import { helpers, mutations, queries } from '@/api'
import type { User } from '@/api/client/currentUser'
import { useFilledIn } from '@/api/helpers/filledIn'
import { isEmail } from '@/api/validators'

type Preference = NonNullable<User['user_notification_preferences']>[number]
export type Channel = 'send_push' | 'send_email'
type Address = { id: number | string; notification_type: 'push' | 'email'; email: string }

/** What the user changed; the rest is as the server has it. */
type Draft = { ticked: Record<string, boolean>; addresses: Address[] | null }

const NOTHING: Draft = { ticked: {}, addresses: null }
const keyOf = (channel: Channel, { notification_template_id }: Preference) => `${channel} ${notification_template_id}`

/** The user's own notifications: by template on the phone and by e-mail, and to which addresses. */
export function useNotificationSettings() {
  const { data: user } = queries.auth.useCurrentUser()
  const profile = queries.auth.useCurrentUserProfile({ id: user?.id })
  const update = mutations.users.useUpdateNotificationSettings()
  const [draft, setDraft] = useState(NOTHING)
  const [saved, setSaved] = useState(NOTHING)
  useFilledIn(draft !== saved)

  const preferences = profile.data?.user_notification_preferences ?? []
  const addresses = draft.addresses ?? profile.data?.user_notification_emails ?? []
  const isTicked = (channel: Channel, preference: Preference) =>
    draft.ticked[keyOf(channel, preference)] ?? preference[channel]

  const setAddresses = (next: Address[]) => setDraft({ ...draft, addresses: next })

  function save() {
    if (!user || !profile.data) return
    const payload = {
      user_id: user.id,
      templates: preferences.map(({ id, ...preference }) => ({
        ...preference,
        send_push: isTicked('send_push', { id, ...preference }),
        send_email: isTicked('send_email', { id, ...preference }),
      })),
      notification_emails: addresses.map(({ notification_type, email }) => ({ notification_type, email })),
    }
    return helpers.submit(update, payload, {
      successTitle: 'Settings saved',
      successMsg: 'The notification settings has been saved',
      onSuccess: () => setSaved(draft),
    })
  }

  return {
    states: {
      preferences,
      addresses,
      isTicked,
      isLoaded: Boolean(profile.data),
      isLoading: profile.isFetching && !profile.data,
      error: profile.error,
      isSaving: update.isPending,
    },
    eventHandlers: {
      save,
      reload: profile.refetch,
      onToggleCheck: (isOn: boolean, channel: Channel, preference: Preference) =>
        setDraft({ ...draft, ticked: { ...draft.ticked, [keyOf(channel, preference)]: isOn } }),
      onRemoveFromEmails: (id: Address['id']) => setAddresses(addresses.filter((address) => address.id !== id)),
      /** Answers whether the text is an address. */
      addAddress(text: string) {
        const email = text.trim()
        if (!isEmail(email)) return false
        setAddresses([...addresses, { id: String(Math.random()), notification_type: 'email', email }])
        return true
      },
    },
  }
}

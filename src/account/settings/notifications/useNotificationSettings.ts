/*
 * Keeps an editable draft of the signed-in user's notification ticks and addresses, and sends it
 * back as one update. `formOf` makes the draft from the fetched profile, and the handlers alter it
 * only through `change`. On `save` the ticks are laid over the preferences of the `latest` profile
 * that `useDraft` hands in, while the address list goes out as it stands in the draft.
 */
import { helpers, mutations, queries } from '@/api'
import type { User } from '@/api/client/currentUser'
import { isEqual } from '@/api/helpers/isEqual'
import { isEmail } from '@/api/validators'
import { useDraft } from '@/ui'

type Preference = NonNullable<User['user_notification_preferences']>[number]
export type Channel = 'send_push' | 'send_email'
export type Address = { notification_type: 'push' | 'email'; email: string }

/** Which templates are sent, by their ids, and where to. */
type SettingsForm = Record<Channel, Record<number, boolean>> & { addresses: Address[] }

function formOf({ user_notification_preferences = [], user_notification_emails = [] }: User): SettingsForm {
  // Keyed by template id, so if two preferences name template 7, the later one decides its tick.
  const ticked = (channel: Channel) =>
    Object.fromEntries(user_notification_preferences.map((one) => [one.notification_template_id, one[channel]]))
  // Leaves out whatever else is stored with an address, so that stored ones have the same shape as
  // those that `addAddress` makes and can be compared with them.
  const addresses = user_notification_emails.map(({ notification_type, email }) => ({ notification_type, email }))
  return { send_push: ticked('send_push'), send_email: ticked('send_email'), addresses }
}

/** The user's own notifications: by template on the phone and by e-mail, and to which addresses. */
export function useNotificationSettings() {
  const { data: user } = queries.auth.useCurrentUser()
  const profile = queries.auth.useCurrentUserProfile({ id: user?.id })
  const update = mutations.users.useUpdateNotificationSettings()
  const { form, isSaving, change, save } = useDraft(String(user?.id), profile, formOf)
  const addresses = form?.addresses ?? []
  const setAddresses = (next: Address[]) => change((current) => ({ ...current, addresses: next }))

  return {
    states: {
      preferences: profile.data?.user_notification_preferences ?? [],
      addresses,
      // False while there is no draft yet, and for a template that the draft has no entry for.
      isTicked: (channel: Channel, { notification_template_id: id }: Preference) => form?.[channel][id] ?? false,
      isLoaded: form !== null,
      isLoading: profile.isFetching && !profile.data,
      error: profile.error,
      isSaving,
    },
    eventHandlers: {
      save: () =>
        save(({ send_push, send_email, addresses: notification_emails }, latest) => {
          // Rows come from `latest`, so a template that the draft doesn't know keeps its own
          // values: with a draft of { 7: true } and rows 7 and 9, row 7 gets true and row 9 stays
          // as it is. It takes `??` here, since `||` would ignore a tick that was set to false.
          // Each row's own `id` isn't sent.
          const templates = (latest.user_notification_preferences ?? []).map(({ id: _, ...preference }) => ({
            ...preference,
            send_push: send_push[preference.notification_template_id] ?? preference.send_push,
            send_email: send_email[preference.notification_template_id] ?? preference.send_email,
          }))
          return helpers.submit(
            update,
            { user_id: latest.id, templates, notification_emails },
            { successTitle: 'Settings saved', successMsg: 'The notification settings has been saved' },
          )
        }),
      reload: profile.refetch,
      // Copies the channel's record too, so that its other templates and the other channel keep
      // their ticks and the former draft isn't altered.
      onToggleCheck: (isOn: boolean, channel: Channel, { notification_template_id: id }: Preference) =>
        change((current) => ({ ...current, [channel]: { ...current[channel], [id]: isOn } })),
      onRemoveFromEmails: (address: Address) => setAddresses(addresses.filter((other) => !isEqual(other, address))),
      /** Answers whether the text is an address. */
      addAddress(text: string) {
        const email = text.trim()
        if (!isEmail(email)) return false
        const address: Address = { notification_type: 'email', email }
        // An address that is listed already is not added twice, but the answer is still true,
        // because the text itself was fine.
        if (!addresses.some((other) => isEqual(other, address))) setAddresses([...addresses, address])
        return true
      },
    },
  }
}

// Names, references and phone numbers that confirm a booking, and which of them the booking form asks for.
import { change } from './client/answers'
import { useItem, type ItemQueryOptions } from './client/factory'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import type { ConfirmationFillSetting } from './departments'
import { layOver } from './helpers/cache'

export type ConfirmationFill = {
  booker_name: string
  staff_name: string
  reference: string
  additional_field: string
  phone: string[]
}

/** The active department's settings, and what was filled in earlier as suggestions. */
export type ConfirmationFills = {
  settings: Partial<ConfirmationFillSetting>
  booker_name: string[]
  staff_name: string[]
  reference: string[]
  phone: string[]
  email: { options: string[] }
}

const PATH = 'confirmation-fills'

export function useFetchBookingConfirmationFills(options?: ItemQueryOptions<ConfirmationFills>) {
  const { getActiveDeptID } = useUserSettingsContext()
  return useItem<ConfirmationFills>(PATH, { dataKey: 'confirmation_fill', extraKey: [getActiveDeptID] }, options)
}

const SETTINGS = 'confirmation-fill-settings'

type SavedSettings = { confirmation_fill_setting?: ConfirmationFillSetting }

/** Settings come with the user's profile and with departments too. */
export const useBookingConfirmFill = () =>
  useChange('save confirmation settings', {
    mutationFn: (settings: Partial<ConfirmationFillSetting>) =>
      settings.id
        ? change<SavedSettings>('put', `${SETTINGS}/${settings.id}`, settings)
        : change<SavedSettings>('post', SETTINGS, settings),
    makesOld: [PATH, 'current_user_profile', 'departments'],
    show: (sent, { data }) =>
      layOver<object>(
        sent.entity_id ? ['departments', sent.entity_id] : ['current_user_profile'],
        (owner) => owner && { ...owner, confirmation_fill_setting: { ...sent, ...data?.confirmation_fill_setting } },
      ),
  })

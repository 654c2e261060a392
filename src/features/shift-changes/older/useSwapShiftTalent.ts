/*
 * Keeps the state behind asking colleagues to swap or take over one shift, and sends the request.
 * Typed text has to settle before it filters the list by name. Chosen colleagues gather as entries
 * in the very shape the request sends, so the selection is passed on as it stands.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { useFormState } from '@/api/helpers/filledIn'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { goBack } from '@/platform/navigation'
import { searchIn, useSettled } from '@/ui'

const PAUSE = 500

/** Whom the talent may ask, and whom they chose. */
export function useSwapShiftTalent(shiftId: number, type: 'swap' | 'transfer') {
  const t = useT()
  const { getActiveUserID } = useUserSettingsContext()
  const [searchText, setSearchText] = useState('')
  const keyword = useSettled(searchText, PAUSE)
  const [selection, setSelection] = useFormState<{ adopter_user_id: number }[]>([])
  const [colleague, setColleague] = useState<Talent | null>(null)
  const [sheet, setSheet] = useState<'options' | 'profile' | null>(null)
  const colleagues = queries.users.useFetchInternalPool({
    sortBy: 'created_at',
    queryParams: {
      showAll: true,
      inclusions: ['talent_rating', 'services', 'talent.user_addresses', 'talent.user_contact_numbers'],
    },
  })
  // Empty until the colleagues have arrived, so the search below needs no check for loading.
  const others = colleagues.data?.list.filter(({ id }) => id !== getActiveUserID) ?? []
  const sending = mutations.shifts.useShiftChangeRequest()
  const isChosen = ({ id }: Talent) => selection.some(({ adopter_user_id }) => adopter_user_id === id)

  return {
    states: { searchText, selection, colleague, sheet, isChosen },
    setters: { setSearchText, setSheet },
    apis: { colleagues, shown: searchIn(others, keyword, ({ name }) => name) },
    eventHandlers: {
      choose(talent: Talent) {
        // Each colleague is entered once: with 7 chosen, choosing 7 again changes nothing, while
        // choosing 9 gives 7 and 9.
        if (!isChosen(talent)) setSelection([...selection, { adopter_user_id: talent.id }])
      },
      drop: ({ id }: Talent) => setSelection(selection.filter(({ adopter_user_id }) => adopter_user_id !== id)),
      showOptions(talent: Talent) {
        // Looking at one colleague's options gives up whoever was chosen before, so nobody from an
        // earlier choice is asked along with them.
        setSelection([])
        setColleague(talent)
        setSheet('options')
      },
      onSendRequest: () =>
        helpers.submit(
          sending,
          { shift_manager_id: shiftId, type, data: selection },
          {
            errorTitle: `Failed to send ${type} request.`,
            onSuccess: () => setSelection([]),
            // Going back waits until the message's promise resolves; leaving out the then would
            // leave the user on this page.
            goOn: () =>
              void tell(t('brv_label_success'), t(`Successfully sent ${type} request.`), t('brv_label_ok')).then(
                goBack,
              ),
          },
        ),
    },
  }
}

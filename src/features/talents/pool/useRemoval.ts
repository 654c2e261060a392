import { helpers, mutations, useUserSettingsContext } from '@/api'
import { readUserBookings } from '@/api/bookings'
import { format, now } from '@/api/helpers/time'
import type { Talent } from '@/api/users'
import { plainText, useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { rememberPage } from '@/platform/navigation'
import { shiftsAhead } from './rules'

/** Takes a talent out of the pool, once the user agrees. */
export function useRemoval() {
  const t = useT()
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const removal = mutations.users.useRemoveTalentFromInternalPool()

  /** Who leaves the pool keeps them. Where they can't be read, nothing is said of them. */
  async function warningOf(talentId: number) {
    const filter = { department_id, after_date: format(now(), 'YYYY-MM-DD 00:00:00') }
    const count = shiftsAhead(await readUserBookings(talentId, filter).catch(() => []), talentId)
    return count ? `\n\n${plainText(t('brv_talent_removal_shifts', { count }), count)}` : ''
  }

  return async ({ id: talent_id }: Talent) => {
    const isStillInFront = rememberPage()
    const warning = await warningOf(talent_id)
    if (!isStillInFront()) return
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_remove_talent'),
      desc: t('brv_talent_removal_dialog') + warning,
      confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
      order: ['decline_button', 'confirm_button'],
    })
    if (!isSure) return
    const text1 = t('brv_talent_removal_success_dialog')
    await helpers.submit(
      removal,
      { talent_id },
      { onSuccess: () => showToast({ type: 'tomatoToast', position: 'bottom', text1 }) },
    )
  }
}

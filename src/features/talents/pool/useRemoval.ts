/*
 * Asks for confirmation and then removes a talent from the pool, all in the one async function
 * that the hook returns. Warnings about coming shifts and unreviewed timesheets are looked up
 * meanwhile and handed to the dialog as a promise. Only a yes leads to the mutation.
 */
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { readUserBookings } from '@/api/bookings'
import { format, now } from '@/api/helpers/time'
import { hasSheetsToReview } from '@/api/timesheets'
import type { Talent } from '@/api/users'
import { plainText, useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { shiftsAhead } from './rules'

/** Takes a talent out of the pool, once the user agrees. */
export function useRemoval() {
  const t = useT()
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const removal = mutations.users.useRemoveTalentFromInternalPool()

  /** Who leaves the pool keeps them. Where they can't be read nothing is said of them. */
  async function shiftsWarning(talentId: number) {
    // The zeros are literal, so the filter starts at midnight. At 15:30 it still covers an entry
    // that began at 09:00, which shiftsAhead then leaves out of the count.
    const filter = { department_id, after_date: format(now(), 'YYYY-MM-DD 00:00:00') }
    const count = await readUserBookings(talentId, filter)
      .then((bookings) => shiftsAhead(bookings, talentId))
      .catch(() => 0)
    // An empty text is filtered out before the warnings are joined.
    return count ? plainText(t('brv_talent_removal_shifts', { count }), count) : ''
  }

  /** The pool tells of sheets in any department: only this one's can't be reviewed any more. */
  async function sheetsWarning({ id, talent_time_sheets: sheets }: Talent) {
    const areSome = sheets && 'has_pending_time_sheets' in sheets && sheets.has_pending_time_sheets
    // A failed check counts as yes, so the warning is shown, whereas a failed read of the shifts
    // counts as none.
    const areHere = areSome && (await hasSheetsToReview(id, department_id).catch(() => true))
    return areHere ? t('brv_talent_removal_timesheets') : ''
  }

  return async (talent: Talent) => {
    const { id: talent_id } = talent
    // Not awaited here, so slow lookups don't hold the dialog back.
    const warnings = Promise.all([shiftsWarning(talent_id), sheetsWarning(talent)])
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_remove_talent'),
      about: talent.name || talent.email,
      desc: t('brv_talent_removal_dialog'),
      more: warnings.then((texts) => texts.filter(Boolean).join('\n\n')),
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

import { helpers, mutations } from '@/api'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'

/** Takes a talent out of the pool, once the user agrees. */
export function useRemoval() {
  const t = useT()
  const removal = mutations.users.useRemoveTalentFromInternalPool()
  return async ({ id: talent_id }: Talent) => {
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_remove_talent'),
      desc: t('brv_talent_removal_dialog'),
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

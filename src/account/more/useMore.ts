/*
 * Gathers what the menu needs: the user settings, the roles to switch to with their label keys,
 * and the handlers for signing out and choosing a role.
 */
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { withActiveRole } from '@/api/client/currentUser'
import { CUSTOMER, CUSTOMER_STRING, SUPPLIER, SUPPLIER_STRING, TALENT, TALENT_STRING } from '@/api/constants/users'
import { useT } from '@/i18n'
import { otherRoles } from './rules'

/**
 * Completes the label key, so each role that otherRoles can return needs an entry; a missing one
 * would end the key in "undefined".
 */
const ROLE_NAMES: Record<number, string> = {
  [TALENT]: TALENT_STRING,
  [CUSTOMER]: CUSTOMER_STRING,
  [SUPPLIER]: SUPPLIER_STRING,
}

export function useMore() {
  const t = useT()
  const user = useUserSettingsContext()
  // Without a user the list is empty, so no role is offered.
  const roles = user.currentUSer?.roles ?? []
  const logout = mutations.auth.useLogout()

  async function signOut() {
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_logout'),
      desc: t('brv_label_logout_confirm_dialog'),
      confirm_button: { text: 'Yes' },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
    })
    // A declined dialog ends here and the logout is never submitted.
    return isSure && helpers.submit(logout, true)
  }

  return {
    memos: {
      user,
      otherRoles: otherRoles(roles).map((role) => ({ role, text: `brv_label_switch_to_${ROLE_NAMES[role]}` })),
    },
    eventHandlers: {
      signOut,
      chooseRole: (role: number) => user.updateUserSettings('roles', withActiveRole(roles, role)),
    },
  }
}

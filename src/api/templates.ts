// Inviting new talents by e-mail.
import { change } from './client/answers'
import { useInfinite, type ListQueryOptions } from './client/factory'
import type { ParamOptions } from './client/params'
import { useChange } from './client/useChange'

export type InvitationTemplate = { id: number; name: string; content: string | null }

/**
 * The caller's parameters are spread last: `{ sortBy: 'name' }` replaces the newest-first order,
 * while other keys are added to it.
 */
export const useFetchInvitationTemplates = (
  { queryParams }: { queryParams?: ParamOptions } = {},
  options?: ListQueryOptions<InvitationTemplate>,
) =>
  useInfinite<InvitationTemplate>(
    'invitation-templates',
    {
      listKey: 'invitation_templates',
      queryParams: { sortBy: '-created_at', ...queryParams },
    },
    options,
  )

export type Invitation = {
  recipient: string
  service_id: number
  invitation_template_id: number
  /** The template's content; it may have none. */
  message?: string | null
  notification_type?: string
}

export const usePostInviteTalent = () =>
  useChange('invite talents', {
    // The spread comes first, so that a null or absent message is overwritten with an empty string
    // and the key is sent as text every time.
    mutationFn: (invitation: Invitation) =>
      change('post', 'invite-talents', { ...invitation, message: invitation.message ?? '' }),
    makesRecord: () => true,
  })

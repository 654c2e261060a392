/*
 * Keeps the draft of an invitation, checks it and sends it. The draft lives in useUnsent under the
 * key 'invitation' and is settled only after a successful send, so a failed one leaves it filled
 * in.
 */
import { helpers, mutations, queries, validators } from '@/api'
import { useUnsent } from '@/api/client/unsent'
import type { Invitation } from '@/api/templates'
import { useT } from '@/i18n'
import { useValidate } from '@/ui'

type InvitationForm = {
  recipient: string
  service_id: number | null
  invitation_template_id: number | null
}

/**
 * Null means that nothing is chosen yet.
 */
const EMPTY: InvitationForm = { recipient: '', service_id: null, invitation_template_id: null }

export function useTalentsInvite(close: () => void) {
  const t = useT()
  const { draft: form, change, settle } = useUnsent('invitation', EMPTY)
  const { errors, correcting, validateSubmit } = useValidate(validators.templates.invite)
  const services = queries.services.useFetchServicesList({ all: true })
  const templates = queries.templates.useFetchInvitationTemplates({ queryParams: { showAll: true } })
  const invite = mutations.templates.usePostInviteTalent()

  const send = () => {
    // The form holds only the template's id, while the invitation also carries its text. If the id
    // is not in the list, or the list is not there yet, message is undefined.
    const template = templates.data?.list.find(({ id }) => id === form.invitation_template_id)
    // Spaces around the address are dropped from what is sent; the draft keeps them.
    const recipient = form.recipient.trim()
    const invitation = { ...form, recipient, message: template?.content, notification_type: 'email' } as Invitation
    return helpers.submit(invite, invitation, {
      successTitle: 'brv_label_success_to_invite_talent',
      errorTitle: 'brv_label_failed_to_invite_talent',
      onSuccess() {
        settle(form)
        close()
      },
    })
  }

  return {
    states: { form, errors },
    apis: { services, templates },
    memos: {
      services: services.data?.list.map(({ id, slug }) => ({ value: id, label: t(slug) })),
      templates: templates.data?.list.map(({ id, name }) => ({ value: id, label: name })),
    },
    eventHandlers: {
      // The field's name fixes the type of its value: 'recipient' takes a string, 'service_id' a
      // number or null. Building on current keeps the other fields as they are.
      change: <Field extends keyof InvitationForm>(field: Field, value: InvitationForm[Field]) =>
        correcting(change, field)((current) => ({ ...current, [field]: value })),
      send: () => validateSubmit(form, send),
    },
  }
}

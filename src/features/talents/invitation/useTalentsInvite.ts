import { helpers, mutations, queries, validators } from '@/api'
import type { Invitation } from '@/api/templates'
import { useT } from '@/i18n'
import { useValidate } from '@/ui'

export type InvitationForm = {
  recipient: string
  service_id: number | null
  invitation_template_id: number | null
}

export const EMPTY: InvitationForm = { recipient: '', service_id: null, invitation_template_id: null }

type Options = { form: InvitationForm; setForm: (form: InvitationForm) => void; close: () => void }

export function useTalentsInvite({ form, setForm, close }: Options) {
  const t = useT()
  const { errors, validateSubmit } = useValidate(validators.templates.invite)
  const services = queries.services.useFetchServicesList({ all: true }).data?.list ?? []
  const templates = queries.templates.useFetchInvitationTemplates({ queryParams: { showAll: true } }).data?.list ?? []
  const invite = mutations.templates.usePostInviteTalent()

  const send = () => {
    const template = templates.find(({ id }) => id === form.invitation_template_id)
    const recipient = form.recipient.trim()
    const invitation = { ...form, recipient, message: template?.content, notification_type: 'email' } as Invitation
    return helpers.submit(invite, invitation, {
      successTitle: 'brv_label_success_to_invite_talent',
      errorTitle: 'brv_label_failed_to_invite_talent',
      onSuccess() {
        setForm(EMPTY)
        close()
      },
    })
  }

  return {
    errors,
    memos: {
      services: services.map(({ id, slug }) => ({ value: id, label: t(slug) })),
      templates: templates.map(({ id, name }) => ({ value: id, label: name })),
    },
    onUpdateForm: <Field extends keyof InvitationForm>(field: Field, value: InvitationForm[Field]) =>
      setForm({ ...form, [field]: value }),
    send: () => validateSubmit(form, send),
  }
}

import { useState } from 'react'
import { useT } from '@/i18n'
import {
  BottomButtons,
  Dropdown,
  FloatingTextInput,
  globalStyles,
  SheetContent,
  SheetModal,
  type SheetModalProps,
} from '@/ui'
import { EMPTY, useTalentsInvite, type InvitationForm } from './useTalentsInvite'

/** Invites somebody to the pool by e-mail. What was filled in stays for the next opening, unless it was sent. */
export function TalentsInvite({ reference }: Pick<SheetModalProps, 'reference'>) {
  const t = useT()
  const [form, setForm] = useState(EMPTY)
  return (
    <SheetModal
      reference={reference}
      sheetHeight="95%"
      headerTitle={t('brv_label_talent_invitation')}
      headerRightIcon={<></>}
      scrollable
      render={(close) => <Form form={form} setForm={setForm} close={close} />}
    />
  )
}

type FormProps = { form: InvitationForm; setForm: (form: InvitationForm) => void; close: () => void }

function Form({ form, setForm, close }: FormProps) {
  const t = useT()
  const { errors, memos, onUpdateForm, send } = useTalentsInvite({ form, setForm, close })
  return (
    <SheetContent
      showBottomButton
      renderBottomButton={
        <BottomButtons
          secondaryButtonProps={{ display: true, title: t('brv_label_cancel'), onPress: close }}
          primaryButtonProps={{ display: true, title: t('brv_label_send_invitation'), onPress: send }}
        />
      }
      childrenContentContainerStyle={FIELDS}
    >
      <FloatingTextInput
        wrapperStyle={globalStyles.marginBottom0}
        label={t('brv_label_email_address')}
        inputMode="email"
        value={form.recipient}
        error={errors.recipient}
        onChangeText={(recipient) => onUpdateForm('recipient', recipient)}
      />
      <Dropdown
        label={t('brv_label_service')}
        options={memos.services}
        selected={form.service_id}
        error={errors.service_id}
        onValueChange={(id) => onUpdateForm('service_id', id)}
      />
      <Dropdown
        label={t('brv_label_invitation_template')}
        options={memos.templates}
        selected={form.invitation_template_id}
        error={errors.invitation_template_id}
        onValueChange={(id) => onUpdateForm('invitation_template_id', id)}
      />
    </SheetContent>
  )
}

const FIELDS = { gap: 8, paddingTop: 8, paddingBottom: 24 }

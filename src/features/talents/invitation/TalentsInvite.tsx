/*
 * Draws the sheet that invites a talent: an address, a service and a template, with buttons to
 * cancel and to send. State, queries and sending live in useTalentsInvite; this side only hands
 * each field its value, its error and a change handler. The sheet's own close function goes
 * through Form into the hook, so that a successful send can close the sheet.
 */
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
import { useTalentsInvite } from './useTalentsInvite'

/** Invites somebody to the pool by e-mail. What was filled in stays for the next opening, unless it was sent. */
export function TalentsInvite({ reference }: Pick<SheetModalProps, 'reference'>) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      sheetHeight="95%"
      headerTitle={t('brv_label_talent_invitation')}
      headerRightIcon={<></>}
      scrollable
      render={(close) => <Form close={close} />}
    />
  )
}

/**
 * A component of its own because close exists only inside the sheet's render function, and the
 * hook needs it.
 */
function Form({ close }: { close: () => void }) {
  const t = useT()
  // Cancel calls close directly and leaves the draft alone; send goes through the hook's
  // validation. Each change names its field, which ties the new value to the right part of the
  // form and to its error.
  const { states, apis, memos, eventHandlers } = useTalentsInvite(close)
  const { form, errors } = states
  const { change, send } = eventHandlers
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
        onChangeText={(recipient) => change('recipient', recipient)}
      />
      <Dropdown
        label={t('brv_label_service')}
        options={memos.services}
        query={apis.services}
        selected={form.service_id}
        error={errors.service_id}
        onValueChange={(id) => change('service_id', id)}
      />
      <Dropdown
        label={t('brv_label_invitation_template')}
        options={memos.templates}
        query={apis.templates}
        selected={form.invitation_template_id}
        error={errors.invitation_template_id}
        onValueChange={(id) => change('invitation_template_id', id)}
      />
    </SheetContent>
  )
}

/**
 * Sits outside the component, so each render passes the same object.
 */
const FIELDS = { gap: 8, paddingTop: 8, paddingBottom: 24 }

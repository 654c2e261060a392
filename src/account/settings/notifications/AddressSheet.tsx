/*
 * Asks for one more email address in a sheet. The form holds only the typed text and whether it
 * was refused; the caller's onAdd judges the address and stores it.
 */
import { useState } from 'react'
import { useFormState } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { FloatingTextInput, SheetContent, SheetModal, type SheetModalProps } from '@/ui'

type AddressFormProps = {
  /** Answers whether it took the address. */
  onAdd: (email: string) => boolean
}

type AddressSheetProps = AddressFormProps & Pick<SheetModalProps, 'reference'>

export function AddressSheet({ reference, onAdd }: AddressSheetProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      sheetHeight="45%"
      headerTitle={t('brv_label_add_another_email')}
      headerRightIcon={<></>}
      showBottomButton
      render={(close) => <AddressForm onAdd={onAdd} close={close} />}
    />
  )
}

function AddressForm({ onAdd, close }: AddressFormProps & { close: () => void }) {
  const t = useT()
  const [email, setEmail] = useFormState('')
  const [isRefused, setIsRefused] = useState(false)

  // Typing withdraws the refusal, so the error doesn't stay beside text that hasn't been judged
  // yet.
  const change = (text: string) => {
    setEmail(text)
    setIsRefused(false)
  }

  // Runs for the bottom button and the keyboard's submit alike. A refused address keeps the sheet
  // open with its text, ready to be corrected.
  const save = () => {
    if (onAdd(email)) close()
    else setIsRefused(true)
  }

  return (
    <SheetContent onBottomButtonPress={save}>
      <FloatingTextInput
        autoFocus
        label={t('brv_label_email')}
        value={email}
        onChangeText={change}
        error={isRefused ? t('brv_label_please_enter_valid_email_address') : ''}
        inputMode="email"
        autoCapitalize="none"
        onSubmitEditing={save}
      />
    </SheetContent>
  )
}

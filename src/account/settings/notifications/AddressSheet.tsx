import { useState, type RefObject } from 'react'
import { useT } from '@/i18n'
import { FloatingTextInput, SheetModal, type SheetReference } from '@/ui'

type AddressSheetProps = {
  reference: RefObject<SheetReference | null>
  /** Answers whether it took the address. */
  onAdd: (email: string) => boolean
}

export function AddressSheet({ reference, onAdd }: AddressSheetProps) {
  const t = useT()
  const [email, setEmail] = useState('')
  const [isRefused, setIsRefused] = useState(false)

  function change(text: string) {
    setEmail(text)
    setIsRefused(false)
  }

  function save() {
    if (onAdd(email)) reference.current?.close()
    else setIsRefused(true)
  }

  return (
    <SheetModal
      reference={reference}
      sheetHeight="45%"
      headerTitle={t('brv_label_add_another_email')}
      headerRightIcon={<></>}
      showBottomButton
      onBottomButtonPress={save}
      onClose={() => change('')}
    >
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
    </SheetModal>
  )
}

/*
 * Offers an optional text field and a button that rejects. The typed reason is passed to the
 * caller's handler on a press, and the sheet closes only when the handler's promise resolves to
 * true, so a rejection that wasn't sent leaves sheet and text in place.
 */
import { useState } from 'react'
import { FilledIn } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { Input, SheetContent, SheetModal, Text, type SheetModalProps } from '@/ui'

type RejectReasonSheetProps = Pick<SheetModalProps, 'reference'> & {
  /** Answers whether it was sent: the sheet then closes. */
  onBottomButtonPress: (reason: string | null) => Promise<boolean>
}

/** Asks for a reason before a rejection is sent. What was typed stays for the next time. */
export function RejectReasonSheet({ reference, onBottomButtonPress }: RejectReasonSheetProps) {
  const t = useT()
  // Null until something is typed, so a rejection without a word passes null; text that was typed
  // and then erased passes an empty string. It is kept here, outside the rendered content, and
  // nothing resets it on closing.
  const [reason, setReason] = useState<string | null>(null)
  const label = t('brv_label_reason_of_rejection')

  return (
    <SheetModal
      reference={reference}
      headerTitle={label}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_reject')}
      render={(close) => (
        <SheetContent onBottomButtonPress={async () => (await onBottomButtonPress(reason)) && close()}>
          <FilledIn form={reason} />
          <Text
            size="size6"
            color="default"
            align="center"
            text={t('brv_label_providng_a_reason_is_optional')}
            style={styles.hint}
          />
          <Input
            multiline
            autoCapitalize="none"
            label={label}
            value={reason ?? ''}
            onChangeText={setReason}
            containerStyle={styles.text}
          />
        </SheetContent>
      )}
    />
  )
}

const styles = { hint: { marginBottom: 12 }, text: { minHeight: 120 } }

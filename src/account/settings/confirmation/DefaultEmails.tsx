/*
 * Edits the list of default addresses in a sheet, behind a field that shows the first one and how
 * many others there are. The sheet's content works on its own copy: typed text becomes a tag at a
 * comma, on submit or on saving, and a pressed tag becomes text again. The form hears of the
 * result only through onChange, once saving has accepted what was still in the field.
 */
import { useState } from 'react'
import { validators } from '@/api'
import { useFormState } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { PickerField, SheetContent, SheetModal, TagsInput, Text, useSheet } from '@/ui'

type DefaultEmailsProps = { emails: readonly string[]; disabled: boolean; onChange: (emails: string[]) => void }

/** The addresses that hear of every new booking. */
export function DefaultEmails(props: DefaultEmailsProps) {
  const t = useT()
  const sheet = useSheet()
  const { emails, disabled } = props
  return (
    <>
      <PickerField
        label={t('brv_label_default_email')}
        text={emails[0] ?? ''}
        othersCount={Math.max(emails.length - 1, 0)}
        disabled={disabled}
        onPress={() => sheet.open()}
      />
      <SheetModal
        reference={sheet.reference}
        headerTitle={t('brv_label_additional_email')}
        headerRightIcon={<></>}
        showBottomButton
        bottomButtonTitle={t('brv_label_save_changes')}
        childrenContainerStyle={{ padding: 16 }}
        childrenContentContainerStyle={{ width: '100%' }}
        render={(close) => <Addresses {...props} close={close} />}
      />
    </>
  )
}

/**
 * Closing the sheet in another way than by saving never calls onChange, so the form keeps its
 * addresses.
 */
function Addresses({ emails, onChange, close }: DefaultEmailsProps & { close: () => void }) {
  const t = useT()
  const [listed, setListed] = useFormState(emails)
  const [text, setText] = useFormState('')
  const [error, setError] = useState('')

  /** Puts what stands in the field among the others. Answers all of them, or null when it is no address. */
  const take = (typed: string) => {
    const address = typed.replace(',', '').trim()
    const isValid = !address || validators.isEmail(address)
    // The Set keeps an address that is typed twice from being listed twice. A blank field counts
    // as valid and just gives a copy of the list, so saving without typing works.
    const next = address && isValid ? [...new Set([...listed, address])] : [...listed]
    setText('')
    setListed(next)
    setError(isValid ? '' : t('brv_label_please_enter_valid_email_address'))
    return isValid ? next : null
  }

  const type = (typed: string) => {
    // Must come before take, which may set the error anew for what was just typed.
    setError('')
    if (typed.trim().endsWith(',')) take(typed)
    else setText(typed)
  }

  const save = () => {
    // Uses the answer of take, since listed still holds the old value during this call. On null
    // the sheet stays open with the error.
    const next = take(text)
    if (!next) return
    close()
    onChange(next)
  }

  /** Takes an address back into the field, to be corrected. */
  const edit = (address: string) => {
    // First takes in what was being typed, or drops it when it is no address; the field is filled
    // afterwards because take empties it.
    const next = take(text) ?? [...listed]
    setListed(next.filter((other) => other !== address))
    setText(address)
  }

  return (
    <SheetContent onBottomButtonPress={save}>
      <TagsInput
        label={t('brv_label_additional_email')}
        placeholder={t('Enter Email')}
        inputMode="email"
        autoComplete="email"
        tagsData={listed}
        value={text}
        error={error}
        onChangeText={type}
        onSubmitEditing={() => take(text)}
        onTagPress={edit}
        submitBehavior="submit"
      />
      <Text size="size6" color="light2" text={t('brv_label_comma_to_seperate')} style={{ marginTop: 8 }} />
    </SheetContent>
  )
}

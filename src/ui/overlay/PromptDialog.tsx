import { useRef } from 'react'
import { View, type TextInput } from 'react-native'
import { useT } from '@/i18n'
import { Input, type InputProps } from '../inputs/Input'
import { QuestionDialog } from './QuestionDialog'

type PromptDialogProps = {
  isOpen: boolean
  title: string
  message?: string
  /** The caller holds their texts, and so decides what becomes of them after "Cancel". */
  fields: (InputProps & { label: string })[]
  /** Also the Escape key and Android's back button. */
  onCancel: () => void
  onSave: () => void
}

/** Asks for a few short texts. */
export function PromptDialog({ isOpen, title, message, fields, onCancel, onSave }: PromptDialogProps) {
  const t = useT()
  const buttons = [
    { text: t('brv_label_cancel'), value: 'cancel', style: 'cancel' as const },
    { text: t('brv_label_save'), value: 'save' },
  ]
  return (
    <QuestionDialog
      isOpen={isOpen}
      question={{ title, message, buttons, dismissValue: 'cancel' }}
      onAnswer={(answer) => (answer === 'save' ? onSave() : onCancel())}
    >
      <Fields fields={fields} onSubmit={onSave} />
    </QuestionDialog>
  )
}

/** The Enter key leads from one to the next, and from the last one on. */
function Fields({ fields, onSubmit }: Pick<PromptDialogProps, 'fields'> & { onSubmit: () => void }) {
  const inputs = useRef<(TextInput | null)[]>([])
  return (
    <View style={{ gap: 8, marginTop: 10 }}>
      {fields.map((field, index) => {
        const isLast = index === fields.length - 1
        return (
          <Input
            key={field.label}
            reference={(input) => void (inputs.current[index] = input)}
            autoFocus={index === 0}
            returnKeyType={isLast ? 'done' : 'next'}
            submitBehavior={isLast ? 'blurAndSubmit' : 'submit'}
            onSubmitEditing={isLast ? onSubmit : () => inputs.current[index + 1]?.focus()}
            {...field}
          />
        )
      })}
    </View>
  )
}

/*
 * Renders one option of a question as a row with a drag handle, a text field and, where allowed, a
 * delete button. It only displays what it is given; the parent has already bound both handlers to
 * the question and the option.
 */
import { View } from 'react-native'
import { useT } from '@/i18n'
import { BringIntoSight, DragHandle, globalStyles, Input, LineIcon, refusal, theme, Touchable } from '@/ui'
import type { FormOption } from './rules'

type RenderOptionItemProps = {
  /**
   * Its deletable flag decides about the delete button. newQuestion makes its two options without
   * it, and those added later have it.
   */
  option: FormOption
  index: number
  /** It is on its way to another place. */
  isActive: boolean
  /**
   * True after a validation that found the option blank; typing sets it back to false.
   */
  error?: boolean
  handleOptionChange: (text: string) => void
  handleDeleteOption: () => void
}

/** One answer to choose; a long press moves it. */
export function RenderOptionItem(props: RenderOptionItemProps) {
  const { option, index, isActive, error, handleOptionChange, handleDeleteOption } = props
  const t = useT()
  // index counts from 0, so the first row is named with 1. The name follows the place, not the
  // option, and changes when the row is moved.
  const name = t('brv_label_option', { count: index + 1 })
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.borderBottom1, styles.row]}>
      <DragHandle name={name} />
      <View style={globalStyles.flex1}>
        <BringIntoSight when={error}>
          <Input
            {...refusal(error && t('This field is required'))}
            label={name}
            autoCapitalize="sentences"
            editable={!isActive}
            value={option.value}
            onChangeText={handleOptionChange}
            containerStyle={[globalStyles.noBorder, globalStyles.bgTransparent]}
          />
        </BringIntoSight>
      </View>
      {option.deletable ? (
        <Touchable accessibilityLabel={`${t('brv_label_delete')} ${name}`} onPress={handleDeleteOption}>
          <LineIcon name="close" size={20} color={theme.colors.palettes.gray4} />
        </Touchable>
      ) : null}
    </View>
  )
}

const styles = { row: { paddingHorizontal: 12 } } as const

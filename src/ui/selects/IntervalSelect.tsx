/*
 * Shows the current choice as a chip that opens an `OptionMenu`, and keeps its own copy of the
 * value. A choice in the menu and a new `value` from the parent both change that copy, and one
 * effect then reports it. A parent that hands the reported value back therefore causes no second
 * report.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { labelOf, OptionMenu, type SelectOption, type SelectValue } from './OptionMenu'

type IntervalSelectProps<Value extends SelectValue> = {
  options: readonly SelectOption<Value>[]
  value?: SelectValue | null
  /** Hears every new value, also one that came through `value`; never the first one. */
  onValueChange?: (value: Value | null) => void
  placeholder?: string
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  /** What is chosen, for screen readers: the sentence around the chip says it to the eye. */
  accessibilityLabel?: string
  name?: string
}

/** A small select in the middle of a sentence. */
export function IntervalSelect<Value extends SelectValue>(props: IntervalSelectProps<Value>) {
  const { options, value, placeholder = '', disabled = false, style, accessibilityLabel } = props
  const [held, setHeld] = useHeldValue(props)
  const themed = useThemedStyles(styles, { isDisabled: disabled })
  const text = labelOf(options, held) || placeholder
  return (
    <OptionMenu
      options={options}
      selected={held}
      placeholder={value ? null : placeholder}
      onChoose={setHeld}
      disabled={disabled}
    >
      <Touchable
        accessibilityLabel={[accessibilityLabel, text].filter(Boolean).join(', ')}
        aria-haspopup="menu"
        disabled={disabled}
        style={[themed.chip, style]}
      >
        <Text size="size6" text={text} style={themed.text} />
        <LineIcon name="chevron-down" size={16} color={themed.icon.color} />
      </Touchable>
    </OptionMenu>
  )
}

/** The select's own copy of its value. "Not set" from outside leaves it; 0 counts where an option has it. */
function useHeldValue<Value extends SelectValue>({ options, value, onValueChange }: IntervalSelectProps<Value>) {
  // The `value` seen last, compared while rendering so that the old label is never painted. If the
  // user picks 30 while the parent stays at 15, `given` is still 15 and the choice survives
  // further renders.
  const [given, setGiven] = useState(value)
  const [held, setHeld] = useState(value)
  if (value !== given) {
    setGiven(value)
    // From 15 to 0 with options 15 and 30, this keeps 15; with a 0 among them, it takes 0.
    if (value || (value === 0 && options.some((option) => option.value === 0))) setHeld(value)
  }

  // An effect event sees the latest `onValueChange`, so a parent may pass a new function on every
  // render without setting off a report.
  const report = useEffectEvent(() => onValueChange?.((held ?? null) as Value | null))
  // Starts as the first value, which makes the first run of the effect return early.
  const reported = useRef(held)
  useEffect(() => {
    if (reported.current === held) return
    reported.current = held
    report()
  }, [held])

  return [held, setHeld] as const
}

/**
 * `icon` is no view's style: only its colour is read, for the `color` of `LineIcon`.
 */
const styles = ({ colors }: Theme, { isDisabled }: { isDisabled: boolean }) =>
  ({
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      alignSelf: 'flex-start',
      gap: 5,
      minHeight: 25,
      paddingHorizontal: 5,
      paddingVertical: 2,
      borderRadius: 5,
      backgroundColor: colors.background.dark,
    },
    text: { color: isDisabled ? colors.text.light2 : colors.text.default },
    icon: { color: isDisabled ? colors.palettes.gray3 : colors.palettes.gray5 },
  }) satisfies Record<string, TextStyle>

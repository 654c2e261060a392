/*
 * Draws a search field that keeps no text itself: value and change handler come from the parent
 * within `inputProps`. One text, the caller's own or a translated one, serves as placeholder and
 * as the name for screen readers. Focus is tracked by `useFocus`, whose answer goes into the
 * styles.
 */
import { TextInput, View, type StyleProp, type TextInputProps, type TextStyle, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { GROWTH } from '../controls/TextGrowth'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { focusRing, useFocus } from './useFocus'

type SearchProps = {
  /** A translation key; `inputProps` may carry a text of its own. */
  placeholder?: string
  /**
   * Overrides the defaults set before it, such as the return key or the spoken name, but not the
   * focus events or the placeholder, which are set after it.
   */
  inputProps?: TextInputProps
  searchInputStyle?: StyleProp<TextStyle>
  searchContainerStyle?: StyleProp<ViewStyle>
}

/** The search box above a list. */
export function Search({
  placeholder = 'brv_label_search',
  inputProps = {},
  searchInputStyle,
  searchContainerStyle,
}: SearchProps) {
  const t = useT()
  // The hook gets the caller's props with their focus handlers, since `events` takes the place of
  // those handlers on the text field.
  const { isFocused, events } = useFocus(inputProps)
  const themed = useThemedStyles(styles, { isFocused })
  // Only a missing text falls back to the key. The caller's own text is shown as it is and isn't
  // translated.
  const text = inputProps.placeholder ?? t(placeholder)
  return (
    <View style={[themed.container, searchContainerStyle]}>
      <TextInput
        accessibilityLabel={text}
        autoCapitalize="none"
        autoCorrect={false}
        inputMode="search"
        returnKeyType="search"
        maxFontSizeMultiplier={GROWTH.field}
        clearButtonMode="while-editing"
        placeholderTextColor={themed.placeholder.color}
        {...inputProps}
        {...events}
        placeholder={text}
        style={[themed.input, inputProps.style, searchInputStyle]}
      />
    </View>
  )
}

/**
 * `placeholder` is no style of a view: its colour alone is read, as the text field takes that as a
 * prop. The ring comes last in `input` so that it can replace the default border.
 */
const styles = (theme: Theme, { isFocused }: { isFocused: boolean }) => {
  const { palettes, border, text } = theme.colors
  return {
    container: { width: '100%' },
    input: {
      height: 40,
      marginVertical: 10,
      paddingHorizontal: 10,
      color: text.default,
      fontFamily: theme.typography.family.nunito.regular,
      fontSize: theme.typography.size.size6,
      backgroundColor: palettes.white,
      borderWidth: 1,
      borderColor: border.default,
      borderRadius: 6,
      ...focusRing(theme, isFocused),
    },
    placeholder: { color: text.light },
  } satisfies Record<string, TextStyle>
}

import Ionicons from '@expo/vector-icons/Ionicons'
import { useState } from 'react'
import { useT } from '@/i18n'
import { globalStyles, Input, theme, Touchable } from '@/ui'

type MaskedInputProps = {
  label: string
  value: string
  isBroken: boolean
  autoComplete: 'current-password' | 'new-password'
  onChangeText: (text: string) => void
}

/** A password field whose eye shows what is typed. */
export function MaskedInput({ isBroken, ...rest }: MaskedInputProps) {
  const t = useT()
  const [isVisible, setIsVisible] = useState(false)
  const eye = (
    <Touchable
      onPress={() => setIsVisible(!isVisible)}
      accessibilityLabel={`${t('brv_label_show_password')}: ${rest.label}`}
      aria-checked={isVisible}
      role="switch"
    >
      <Ionicons name={isVisible ? 'eye-off-outline' : 'eye-outline'} size={22} color={theme.colors.text.default} />
    </Touchable>
  )
  return (
    <Input
      {...rest}
      icon={eye}
      secureTextEntry={!isVisible}
      autoCapitalize="none"
      // What is typed in sight is a word that keyboards would learn, and suggest.
      autoCorrect={false}
      spellCheck={false}
      aria-invalid={isBroken}
      containerStyle={isBroken && globalStyles.error}
    />
  )
}

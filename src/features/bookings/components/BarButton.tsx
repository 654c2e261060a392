import { Button, globalStyles, theme } from '@/ui'
import type { ButtonProps } from '@/ui/controls/Button'

type BarButtonProps = Pick<ButtonProps, 'title' | 'onPress' | 'disabled' | 'loading'> & { isFilled?: boolean }

/** Lets two lines of title stand in a button, also in one of four. */
const TIGHT = { fontSize: theme.typography.size.size6, lineHeight: 17 }

/** One of the wide buttons below the booking sheet; they share its width. */
export const BarButton = ({ isFilled = false, ...rest }: BarButtonProps) => (
  <Button
    {...rest}
    newDesignStytem
    titleLines={2}
    type={isFilled ? 'solid' : 'outline'}
    containerStyle={globalStyles.flex1}
    buttonStyle={[isFilled ? globalStyles.button : globalStyles.secondaryButton, globalStyles.paddingHorizontal8]}
    titleStyle={[TIGHT, isFilled && globalStyles.colorWhite]}
  />
)

import globalStyles from '../theme/globalStyles'
import { theme } from '../theme/theme'
import { Button, type ButtonProps } from './Button'
import { GROWTH, TextGrowth } from './TextGrowth'

type BarButtonProps = Pick<ButtonProps, 'title' | 'onPress' | 'disabled' | 'loading'> & { isFilled?: boolean }

/** Lets two lines of title stand in a button, also in one of four. */
const TIGHT = { fontSize: theme.typography.size.size6, lineHeight: 17 }

/** One of the wide buttons in the bar below a sheet; they share its width. */
export const BarButton = ({ isFilled = false, ...rest }: BarButtonProps) => (
  <TextGrowth value={GROWTH.narrow}>
    <Button
      {...rest}
      newDesignStytem
      titleLines={2}
      type={isFilled ? 'solid' : 'outline'}
      containerStyle={globalStyles.flex1}
      buttonStyle={[isFilled ? globalStyles.button : globalStyles.secondaryButton, globalStyles.paddingHorizontal8]}
      titleStyle={[TIGHT, isFilled && globalStyles.colorWhite]}
    />
  </TextGrowth>
)

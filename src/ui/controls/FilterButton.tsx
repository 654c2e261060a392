/*
 * Shows by colour whether a filter is on, and on the button by `aria-selected` as well, for those
 * who can't see the colour. The icon has its own label, so it can also stand without the button.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useT } from '@/i18n'
import { useTheme } from '../theme/ThemeContext'
import { Touchable, type TouchableProps } from './Touchable'

type FilterIconProps = {
  /** Something is hidden: whoever misses it sees why. */
  isOn: boolean
  size?: number
}

export function FilterIcon({ isOn, size = 28 }: FilterIconProps) {
  const t = useT()
  const { blue3, blue5 } = useTheme().colors.palettes
  return (
    <MaterialIcons
      name="tune"
      size={size}
      color={isOn ? blue3 : blue5}
      role="img"
      aria-label={t('brv_label_filters')}
    />
  )
}

/** Opens the filters of a list. */
export function FilterButton({ isOn, size, ...button }: FilterIconProps & TouchableProps) {
  const t = useT()
  // The caller's props are spread last, so they can replace the label and `aria-selected`.
  return (
    <Touchable accessibilityLabel={t('brv_label_filters')} aria-selected={isOn} {...button}>
      <FilterIcon isOn={isOn} size={size} />
    </Touchable>
  )
}

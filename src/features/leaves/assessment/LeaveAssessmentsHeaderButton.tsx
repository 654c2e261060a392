/*
 * Offers a plus button and a menu of two options for the page header. It holds no state and
 * decides nothing but which of the handlers in its props runs.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { log } from '@/platform/log'
import { globalStyles, LineIcon, PopupMenu, theme, Touchable } from '@/ui'

type LeaveAssessmentsHeaderButtonProps = {
  onApply: () => void
  openDateRangePicker: () => void
  /**
   * The result is typed unknown because this component only passes it on to the menu.
   */
  handleDownloadLeaves: () => unknown
}

/** Applies for leave, picks the months, makes a spreadsheet of them. */
export function LeaveAssessmentsHeaderButton(props: LeaveAssessmentsHeaderButtonProps) {
  const t = useT()
  const { blue3, blue5 } = theme.colors.palettes
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap16]}>
      <Touchable accessibilityLabel={t('brv_label_apply_leave')} onPress={props.onApply}>
        <LineIcon name="add" size={24} color={blue3} />
      </Touchable>
      <PopupMenu
        options={[
          { id: 'date_range', title: t('brv_label_select_date_range') },
          { id: 'export', title: t('brv_label_export') },
        ]}
        // While one spreadsheet is being made, the menu starts no second one.
        onPressView={(id) => {
          log.info(id)
          // The handler's result is returned, not dropped, so the menu receives it. Each id but
          // "export" opens the range picker, so a third option needs a branch of its own.
          return id === 'export' ? props.handleDownloadLeaves() : props.openDateRangePicker()
        }}
      >
        <Touchable accessibilityLabel={t('brv_label_options')}>
          <Ionicons name="ellipsis-vertical" size={22} color={blue5} />
        </Touchable>
      </PopupMenu>
    </View>
  )
}

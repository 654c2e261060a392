/*
 * Opens a sheet with two fields side by side, one for the start and one for the end, each with its
 * own time picker. The chosen times are kept in the outer component rather than in the sheet's
 * content. There is no button to apply them: each choice is reported at once when both times are
 * there, and closing the sheet takes nothing back.
 */
import { useState, type ReactNode } from 'react'
import { Platform, View, type ViewStyle } from 'react-native'
import { format, now } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Text } from '../controls/Text'
import { BottomModal } from '../sheets/BottomModal'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { DatePicker, type DatePickerProps } from './DatePicker'
import { PickerHeader } from './PickerHeader'

/**
 * Null means that nothing was chosen yet. The fields then show the present moment, but that is
 * never reported as a choice.
 */
type Times = { startDate: Date | null; endDate: Date | null }

type MultiDatePickerProps = {
  open?: boolean
  onClose?: () => void
  /** Shown as it is, in every language. */
  title?: string
  /** Gets both times whenever one was chosen and the other is there. */
  setDateRange?: (times: { startDate: Date; endDate: Date }) => void
  children?: ReactNode
}

/** Asks for a start and an end time, which it keeps for the next opening. */
export function MultiDatePicker(props: MultiDatePickerProps) {
  const { open = false, onClose, title = 'Select start & Date', setDateRange, children } = props
  const [times, setTimes] = useState<Times>({ startDate: null, endDate: null })
  const close = () => onClose?.()
  const choose = (chosen: Partial<Times>) => {
    // The merged value is used below because `times` still holds the old state until the next
    // render. A start chosen first is only stored; choosing the end then reports both, and a later
    // change of either one reports both again.
    const next = { ...times, ...chosen }
    setTimes(next)
    if (next.startDate && next.endDate) setDateRange?.({ startDate: next.startDate, endDate: next.endDate })
  }
  return (
    <>
      <BottomModal show={open} onClose={close} height="60%" label={title}>
        <PickerHeader title={title} onClose={close} />
        <Halves times={times} onChoose={choose} />
      </BottomModal>
      {children}
    </>
  )
}

function Halves({ times, onChoose }: { times: Times; onChoose: (chosen: Partial<Times>) => void }) {
  const t = useT()
  const themed = useThemedStyles(styles)
  // React calls `now` once, at the first render, so the moment stays the same however often the
  // fields are drawn again. It stands in for a time not chosen yet and is also the earliest start.
  const [openedAt] = useState(now)
  return (
    <View style={themed.row}>
      <Half
        label={t('brv_label_start_date')}
        date={times.startDate ?? openedAt}
        minimumDate={openedAt}
        veil="transparent"
        onChange={(startDate) => onChoose({ startDate })}
      />
      <View style={themed.divider} />
      <Half
        label={t('brv_label_end_date')}
        date={times.endDate ?? openedAt}
        onChange={(endDate) => onChoose({ endDate })}
      />
    </View>
  )
}

/**
 * The date stays among the props for DatePicker and is read here for the text too, so the field
 * and its picker begin with the same moment. Without `show`, the picker opens by a tap on the
 * field.
 */
function Half({ label, ...picker }: DatePickerProps & { label: string }) {
  const themed = useThemedStyles(styles)
  return (
    <DatePicker {...picker} mode="time" display={Platform.OS === 'ios' ? 'spinner' : 'default'} style={themed.half}>
      <Text text={label} size="size6" weight="semibold" color="light" />
      <Text text={format(picker.date, 'D MMM YYYY [at] hh:mm')} size="size6" weight="semibold" color="default" />
    </DatePicker>
  )
}

const styles = ({ colors }: Theme) =>
  ({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      width: '95%',
      minHeight: 60,
      marginTop: 5,
      borderWidth: 1,
      borderColor: colors.border.default,
      borderRadius: 10,
    },
    half: { minHeight: 58, justifyContent: 'center', paddingHorizontal: 12 },
    divider: { alignSelf: 'stretch', width: 2, marginVertical: 4, backgroundColor: colors.border.default },
  }) satisfies Record<string, ViewStyle>

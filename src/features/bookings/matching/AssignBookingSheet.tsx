import { useWindowDimensions } from 'react-native'
import { useT } from '@/i18n'
import {
  BarButton,
  DetailRow,
  DetailValue,
  Footer,
  globalStyles,
  SheetContent,
  SheetModal,
  type SheetModalProps,
} from '@/ui'
import { RenderBookingDates } from '../details/cards/RenderBookingDates'
import { RenderBookingTime } from '../details/cards/RenderBookingDetails'
import { isGroupBooking, withOpenGroup, type GivenBooking } from '../rules'
import { shareOfEntry } from '../share'

type AssignBookingSheetProps = {
  reference: SheetModalProps['reference']
  booking: GivenBooking
  /** Who is to have it. */
  talent?: string
  isAssigning: boolean
  /** Answers once it is settled: then the sheet closes. */
  onAssign: () => Promise<unknown>
}

const GROUP = {
  share: 0.8,
  title: 'brv_label_assign_group_booking_to_talent',
  hint: 'brv_label_sure_assign_group_booking_to_talent',
} as const
const SINGLE = {
  share: 0.26,
  title: 'brv_label_assign_booking_to_talent',
  hint: 'brv_label_sure_assign_booking_to_talent',
} as const

/** On small phones too, a question with its date and time has room. */
const LEAST = 255

/** Asks whether a talent is to have the booking. They get all days that are open, of it or of its group: it lists these. */
export function AssignBookingSheet({ reference, booking, talent, isAssigning, onAssign }: AssignBookingSheetProps) {
  const t = useT()
  const window = useWindowDimensions()
  const { share, title, hint } = isGroupBooking(booking) ? GROUP : SINGLE
  const open = booking && withOpenGroup(shareOfEntry(booking, {}))
  const bottomButtons = (close: () => void) => (
    <Footer style={globalStyles.paddingTop8}>
      <BarButton title={t('brv_label_cancel')} onPress={close} />
      <BarButton isFilled title={t('brv_label_assign')} loading={isAssigning} onPress={() => onAssign().then(close)} />
    </Footer>
  )
  return (
    <SheetModal
      reference={reference}
      sheetHeight={Math.max(window.height * share, LEAST)}
      headerTitle={t(title)}
      headerRightIcon={<></>}
      scrollable
      childrenContainerStyle={globalStyles.paddingTop4}
      showBottomButton
      render={(close) => (
        <SheetContent renderBottomButton={bottomButtons(close)}>
          <DetailValue align="center" text={t(hint, { talent })} />
          {isGroupBooking(booking) ? <DetailRow label={t('brv_label_talent')} value={talent} /> : null}
          <RenderBookingDates booking={open} collapsed={false} />
          <RenderBookingTime booking={open} />
        </SheetContent>
      )}
    />
  )
}

/*
 * Lays out a fixed example of a swap: a colleague's shift, a sign between the two sides, and the
 * talent to swap with. One constant shift goes through shiftOf for both sides, so they show the
 * same times and service.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { BottomButtons, ListPage, ListView, theme } from '@/ui'
import {
  ShiftByTalent,
  ShiftItem,
  shiftOf,
  SwapTransferIndicator,
  TalentItemWithShift,
  ToggleSwapOffersButton,
} from './cards'

/**
 * Has the field names that shiftOf is given elsewhere for a shift: a start and an end as text
 * without a time zone, here seven hours apart, and a nested service.
 */
const SHIFT = {
  start_date: '2025-03-12 10:30:00',
  end_date: '2025-03-12 17:30:00',
  service: { name: 'Manager' },
}

/** Shows what a request to swap a shift looks like. Nothing here comes from the server, and nothing is sent. */
export function SwapTransferRequest() {
  const t = useT()
  return (
    <ListPage
      footer={
        <BottomButtons
          secondaryButtonProps={{ display: true, title: t('brv_label_reject') }}
          primaryButtonProps={{ display: true, title: t('brv_label_send_offer') }}
          infoText={t('brv_label_your_request_will_accept_after_your_manager_approval')}
        />
      }
    >
      <View style={styles.column}>
        <ToggleSwapOffersButton />
        <ShiftByTalent item={{ name: 'Kim Lind’s shift', service: 'Doctor' }} />
        <ShiftItem {...shiftOf(SHIFT)} />
        <SwapTransferIndicator
          title={t('brv_label_swap_with')}
          titleColor="gray3"
          color={theme.colors.palettes.gray3}
        />
        <TalentItemWithShift user={{ name: 'Robin Ek' }} shift={shiftOf(SHIFT)} checked={false} />
      </View>
      <View style={styles.list}>
        <ListView />
      </View>
    </ListPage>
  )
}

/**
 * The column takes the height of its cards, and flex 1 gives the list what is left.
 */
const styles = {
  column: { gap: 12, padding: 16 },
  list: { flex: 1, paddingHorizontal: 16 },
} satisfies Record<string, ViewStyle>

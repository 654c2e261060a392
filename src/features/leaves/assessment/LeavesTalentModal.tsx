/*
 * Shows a sheet with one row for each leave on the pressed day. It looks the day up in the loaded
 * months and applies the same filter as the calendar, so its rows agree with the day's dots.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, LongList, SheetModal, type SheetModalProps } from '@/ui'
import { useLeaveAssesmentsContext } from './LeaveAssesmentsContext'
import { shownLeaves } from './rules'
import { TalentCounts } from './TalentCounts'

type LeavesTalentModalProps = Pick<SheetModalProps, 'reference'> & { day?: string }

/** Who is away on a day, with the leave that each had taken until then. */
export function LeavesTalentModal({ reference, day }: LeavesTalentModalProps) {
  const t = useT()
  const { leavesData = [], leavesType, talentsOfMonths } = useLeaveAssesmentsContext()
  // Before a day has been pressed, day is undefined, equals no start, and the list is empty.
  const leaves = leavesData.flatMap((month) => month.leaves).filter(({ start }) => start === day)
  // The index is part of the key because one talent may have two entries on the same day.
  return (
    <SheetModal
      reference={reference}
      sheetHeight="70%"
      headerTitle={t('brv_label_leaves')}
      showSheetHeader={false}
      childrenContentContainerStyle={globalStyles.width100}
    >
      <LongList
        data={shownLeaves(leaves, { leavesType, selectedTalents: talentsOfMonths })}
        keyExtractor={({ user }, index) => `${user.id} ${index}`}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <TalentCounts talent={item.user} />
          </View>
        )}
      />
    </SheetModal>
  )
}

const styles = {
  content: { paddingBottom: 100 },
  row: { ...globalStyles.borderBottom1, alignSelf: 'center', width: '90%', paddingVertical: 8 },
} satisfies Record<string, ViewStyle>

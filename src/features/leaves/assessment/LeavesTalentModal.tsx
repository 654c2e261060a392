import { View, type ViewStyle } from 'react-native'
import type { LeaveDayEntry } from '@/api/leaves'
import { useT } from '@/i18n'
import { globalStyles, LongList, SheetModal, type SheetModalProps } from '@/ui'
import { TalentCounts } from './TalentCounts'

type LeavesTalentModalProps = Pick<SheetModalProps, 'reference'> & { talentList: readonly LeaveDayEntry[] }

/** Who is away on a day, with the leave that each had taken until then. */
export function LeavesTalentModal({ reference, talentList }: LeavesTalentModalProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      sheetHeight="70%"
      headerTitle={t('brv_label_leaves')}
      showSheetHeader={false}
      childrenContentContainerStyle={globalStyles.width100}
    >
      <LongList
        data={talentList}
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

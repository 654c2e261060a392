/*
 * Puts a heading with the talent's name, picture and service above the card of their shift.
 */
import type { ComponentProps } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { ShiftByTalent, ShiftItem } from '../cards'

type TalentsShiftProps = {
  /**
   * Talent and name may both be missing; the heading is drawn all the same.
   */
  talent?: { name?: string; avatar_url?: string } | null
  shift: ComponentProps<typeof ShiftItem>
}

/** A shift under the name of the talent who has it. */
export function TalentsShift({ talent, shift }: TalentsShiftProps) {
  const t = useT()
  // Lowered because it follows a name: "Kim" and "Shift" give "Kim’s shift".
  const name = `${talent?.name ?? ''}’s ${t('brv_label_shift').toLowerCase()}`
  return (
    <View style={styles.shift}>
      <ShiftByTalent item={{ name, avatar: talent?.avatar_url, service: shift.service }} />
      <ShiftItem {...shift} />
    </View>
  )
}

const styles = { shift: { gap: 8 } } satisfies Record<string, ViewStyle>

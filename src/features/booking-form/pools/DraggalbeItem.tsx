import { memo } from 'react'
import { View } from 'react-native'
import { Checkbox, DragHandle, PictureAndName } from '@/ui'
import type { User } from './usePoolUsers'

type DraggalbeItemProps = {
  user: User
  isChosen: boolean
  /** It is on its way to another place. */
  isActive: boolean
  onToggle: (user: User) => void
}

/** Somebody to choose, and to move once chosen. Remembered: a tick among hundreds took 100 ms on a cheap phone. */
export const DraggalbeItem = memo(function DraggalbeItem({ user, isChosen, isActive, onToggle }: DraggalbeItemProps) {
  return (
    <View pointerEvents={isActive ? 'none' : 'auto'} style={[styles.row, !isChosen && styles.left]}>
      <DragHandle name={user.name} />
      <Checkbox
        accessibilityLabel={user.name}
        value={isChosen}
        onValueChange={() => onToggle(user)}
        style={styles.person}
      >
        <PictureAndName {...user} />
      </Checkbox>
    </View>
  )
})

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  person: { flex: 1, gap: 12, minHeight: 44 },
  left: { opacity: 0.5 },
} as const

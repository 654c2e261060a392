import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useTheme } from '../theme/ThemeContext'
import { LineIcon } from './LineIcon'
import { Touchable } from './Touchable'

type DraggableItemProps = {
  renderContent?: ReactNode
  showChevronRight?: boolean
  /** Hears a long press. In a `SortableList` the row is dragged without it. */
  drag?: () => void
  /** While the row is dragged it takes no touches. */
  isActive?: boolean
}

/** A row that can be dragged to another place of its list. */
export function DraggableItem({ renderContent, showChevronRight = false, drag, isActive = false }: DraggableItemProps) {
  const { gray3 } = useTheme().colors.palettes
  return (
    <Touchable
      // Its content may hold controls, which no button may.
      role="none"
      accessible={false}
      focusable={false}
      disabled={isActive}
      onLongPress={drag}
      hitSlop={0}
      style={styles.row}
    >
      <View style={styles.handle}>
        <LineIcon name="drag-handle" size={25} color={gray3} />
      </View>
      <View style={styles.content}>{renderContent}</View>
      <View style={styles.end}>
        {showChevronRight ? <LineIcon name="chevron-down" size={20} color={gray3} /> : null}
      </View>
    </Touchable>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 5 },
  handle: { width: '10%' },
  content: { flexDirection: 'row', alignItems: 'center', width: '80%', paddingLeft: 15 },
  end: { width: '10%', alignItems: 'flex-end' },
} as const

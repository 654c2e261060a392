import type { RefObject } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import type { DepartmentName } from '@/api/departments'
import { useT } from '@/i18n'
import { ListEmptyComponent, SheetModal, Text, theme, Touchable, type SheetReference } from '@/ui'

type DepartmentSheetProps = {
  reference: RefObject<SheetReference | null>
  departments: DepartmentName[]
  active: number | null
  onChoose: (id: number) => void
}

/** Chooses the active department; stays open so that the choice can be seen. */
export function DepartmentSheet({ reference, departments, active, onChoose }: DepartmentSheetProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_choose_department')}
      headerRightIcon={<View />}
      childrenContentContainerStyle={styles.content}
    >
      <FlatList
        data={departments}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={ListEmptyComponent}
        renderItem={({ item }) => (
          <DepartmentRow department={item} isActive={item.id === active} onPress={() => onChoose(item.id)} />
        )}
      />
    </SheetModal>
  )
}

type DepartmentRowProps = { department: DepartmentName; isActive: boolean; onPress: () => void }

function DepartmentRow({ department, isActive, onPress }: DepartmentRowProps) {
  const t = useT()
  return (
    <Touchable onPress={onPress} hitSlop={0} aria-selected={isActive} style={styles.row}>
      <View style={styles.text}>
        <Text size="size5" color="default">
          {department.name}
        </Text>
        <Text size="size7" color="light">{`ID: ${department.id}`}</Text>
      </View>
      {isActive && (
        <View style={styles.pill}>
          <Text size="size8" weight="bold" color="white">
            {t('brv_label_active').toUpperCase()}
          </Text>
        </View>
      )}
    </Touchable>
  )
}

const { colors } = theme

const styles = StyleSheet.create({
  content: { width: '100%' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.border.default,
  },
  text: { flex: 1, gap: 2 },
  pill: { backgroundColor: colors.palettes.blue3, borderRadius: 10, paddingHorizontal: 8, paddingVertical: 3 },
})

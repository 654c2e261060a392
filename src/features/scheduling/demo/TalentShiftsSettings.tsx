/*
 * Lists kinds of shifts that can be dragged into another order, deleted, and given a start and an
 * end time. The page owns the list and the editing mode; the rows hold no state and report a
 * touch, a change or a deletion through callbacks. A drag starts the editing, which brings out the
 * handles and the crosses. Dropping the row, deleting one or touching one ends it.
 */
import { useState } from 'react'
import { Pressable, View, type ViewStyle } from 'react-native'
import { now } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  Card,
  globalStyles,
  HeaderLink,
  LineIcon,
  ListPage,
  NO_CONTROL,
  RNSwitch,
  SortableList,
  tellExample,
  Text,
  theme,
  Touchable,
  useHeaderRight,
} from '@/ui'
import { MomentField } from '../MomentField'

/**
 * The type doubles as identity: it is the key of the row, and both changing and deleting look for
 * it. Two entries with the same type would be changed and deleted together.
 */
type ShiftType = { type: string; hasTimes: boolean; start: Date; end: Date }

/**
 * Times exist from the start, though the switch is off and hides them. Switching off only changes
 * hasTimes, so times set earlier come back when it is switched on again.
 */
const newShiftType = (type: string): ShiftType => ({ type, hasTimes: false, start: now(), end: now() })

/** Fixed content: kinds of shifts to order and to delete. Nothing is saved. */
export function TalentShiftsSettings() {
  // Built inside a function, so that the dates are made at the first render and not at each one.
  const [shifts, setShifts] = useState(() => ['Morning', 'Evening', 'Night'].map(newShiftType))
  const [isEditing, setIsEditing] = useState(false)
  useHeaderRight(<HeaderLink text="Save" onPress={tellExample} />)

  /** Each of these ends the editing. */
  const replace = (next: ShiftType[]) => {
    // The list is replaced as a whole, by the new order after a drag or by what the filter leaves
    // after a deletion.
    setShifts(next)
    setIsEditing(false)
  }
  // Keeps the order and leaves the editing mode alone. It builds on the list of the current
  // render, and the row sends its complete item, so a changed start time carries the old end time
  // with it.
  const change = (changed: ShiftType) =>
    setShifts(shifts.map((shift) => (shift.type === changed.type ? changed : shift)))

  return (
    <ListPage style={globalStyles.paddingTop8}>
      <SortableList
        data={shifts}
        keyExtractor={({ type }) => type}
        onDragStart={() => setIsEditing(true)}
        onDragEnd={replace}
        renderItem={({ item }) => (
          <TalentShiftsSettingsItem
            item={item}
            isEditing={isEditing}
            onChange={change}
            onPress={() => setIsEditing(false)}
            onDelete={() => replace(shifts.filter(({ type }) => type !== item.type))}
          />
        )}
      />
    </ListPage>
  )
}

type TalentShiftsSettingsItemProps = {
  item: ShiftType
  isEditing: boolean
  onChange: (item: ShiftType) => void
  onPress: () => void
  onDelete: () => void
}

/**
 * The whole row is pressable, so that a touch beside the controls ends the editing. The label of
 * the cross joins the translated word with the type, which lets a screen reader tell one cross
 * from the next.
 */
function TalentShiftsSettingsItem({ item, isEditing, onChange, onPress, onDelete }: TalentShiftsSettingsItemProps) {
  const t = useT()
  const { type, hasTimes, start, end } = item
  return (
    <Pressable {...NO_CONTROL} onPress={onPress} style={styles.row}>
      {isEditing ? <LineIcon name="drag-handle" size={24} color={theme.colors.palettes.gray4} /> : null}
      <View style={globalStyles.flex1}>
        <Card.CardWrapper>
          <Card.CardItem isLastItem={!hasTimes} style={styles.head}>
            <View>
              <Text size="size7" color="light2" text="Title" />
              <Text size="size5" weight="semibold" color="default" text={type} />
            </View>
            <RNSwitch
              accessibilityLabel={type}
              value={hasTimes}
              handleOnPress={(isOn) => onChange({ ...item, hasTimes: isOn })}
              inActiveTrackColor={theme.colors.palettes.gray2}
            />
          </Card.CardItem>
          {hasTimes ? (
            <View style={globalStyles.row}>
              <MomentField
                label="Start time"
                mode="time"
                date={start}
                onChange={(time) => onChange({ ...item, start: time })}
              />
              <MomentField
                label="End time"
                mode="time"
                date={end}
                onChange={(time) => onChange({ ...item, end: time })}
              />
            </View>
          ) : null}
        </Card.CardWrapper>
        {isEditing ? (
          <Touchable accessibilityLabel={`${t('brv_label_delete')}, ${type}`} onPress={onDelete} style={styles.delete}>
            <LineIcon name="close" size={14} color={theme.colors.palettes.white} />
          </Touchable>
        ) : null}
      </View>
    </Pressable>
  )
}

/**
 * The cross is placed relative to the box around the card, and the negative offsets push it 8
 * points over the upper right corner.
 */
const styles = {
  row: { ...globalStyles.rowAlignCenter, gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  head: { ...globalStyles.rowSpaceBetween, paddingHorizontal: 12 },
  delete: {
    position: 'absolute',
    top: -8,
    right: -8,
    padding: 4,
    borderRadius: 12,
    backgroundColor: theme.colors.palettes.gray4,
  },
} satisfies Record<string, ViewStyle>

import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { Image, View, type TextStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { globalStyles, PopupMenu, Text, theme, Touchable, type MenuOption } from '@/ui'
import { isBookingEvent, type EventSchema } from './events'
import { Pulse } from './Pulse'
import { ShiftStatus } from './ShiftStatus'

type EventComponentProps<Option extends MenuOption> = {
  event: EventSchema
  /** Of its cell, in points. */
  height: number
  options?: readonly Option[]
  /** Hears what was chosen from the menu; nothing for an event that can be chosen itself. */
  onAction?: (id?: Option['id']) => unknown
  showShiftStatus?: boolean
  isSelectedEvent?: boolean
  disabled?: boolean
}

/** One event of a schedule. Only bookings take presses. */
export function EventComponent<Option extends MenuOption>(props: EventComponentProps<Option>) {
  const { event, height, options = [], onAction, showShiftStatus = true, isSelectedEvent = false, disabled } = props
  const { date, time, highlighted, selectable, selected = false } = event
  const content = (
    <>
      {highlighted ? <Pulse isSteady={selected} /> : null}
      {showShiftStatus ? <ShiftStatus booking={event} /> : null}
      <Face event={event} isOnBlue={isSelectedEvent} />
    </>
  )
  const look = [styles.cell, { height }, isSelectedEvent && styles.selected]
  const isInert = !isBookingEvent(event) || disabled || !(selectable || options.length)
  if (isInert) return <View style={look}>{content}</View>

  const control = (
    <Touchable
      accessibilityLabel={`${event.service}, ${format(date.start, 'D MMMM')}, ${time.start} - ${time.end}`}
      aria-selected={selectable ? isSelectedEvent : undefined}
      hitSlop={0}
      onPress={selectable ? () => onAction?.() : undefined}
      style={look}
    >
      {content}
    </Touchable>
  )
  if (selectable) return control
  return (
    <PopupMenu options={options} onPressView={(id) => onAction?.(id)}>
      {control}
    </PopupMenu>
  )
}

function Face({ event, isOnBlue }: { event: EventSchema; isOnBlue: boolean }) {
  const { time, label } = event
  const picture = isBookingEvent(event) && event.icon_url
  const icon = event.type === 'leave' && event.icon
  const color = isOnBlue ? 'white' : 'default'
  return (
    <View style={styles.face}>
      {picture ? <Image aria-hidden source={{ uri: picture }} style={styles.picture} /> : null}
      {icon ? (
        <MaterialCommunityIcons aria-hidden name={icon as IconName} size={18} color={theme.colors.text[color]} />
      ) : null}
      {[time.start, time.end].map((text, index) => (
        <Text key={index} size="size7" weight="bold" color={color} align="center" numberOfLines={1} text={text} />
      ))}
      <Text size="size8" color={color} align="center" numberOfLines={4} text={label} />
    </View>
  )
}

type IconName = keyof typeof MaterialCommunityIcons.glyphMap

const styles = {
  cell: { overflow: 'hidden' },
  selected: { backgroundColor: theme.colors.palettes.blue3 },
  face: { ...globalStyles.alignCenter, gap: 2, paddingHorizontal: 1, paddingVertical: 4 },
  picture: { width: 18, height: 18 },
} satisfies Record<string, TextStyle>

/*
 * Draws one event of a schedule, or one day's part of it, in a cell of given size, and decides
 * what a press does. An inert event is a labelled image, a selectable one reports the press
 * itself, and any other booking opens a menu and reports the chosen id. All three share the same
 * content and look. The note on what is unusual is worked out once and used both in the spoken
 * label and on the face.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { View, type TextStyle } from 'react-native'
import { TIMESHEET_STATUS_BY_ID } from '@/api/constants/bookings'
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  EntryText,
  globalStyles,
  isNarrow,
  lookOf,
  Picture,
  PopupMenu,
  Text,
  theme,
  Touchable,
  type EntryPart,
  type EntryPosition,
  type MenuOption,
} from '@/ui'
import { isBookingEvent, type EventSchema } from './events'
import { Pulse } from './Pulse'
import { ShiftStatus } from './ShiftStatus'

/** Where the event, or a day of it, is drawn; in points. */
export type EventCell = EntryPart & Pick<EntryPosition, 'width' | 'height'>

/**
 * Option is inferred from the options passed in, so onAction can only be given ids of that menu.
 */
type EventComponentProps<Option extends MenuOption> = {
  event: EventSchema
  cell: EventCell
  options?: readonly Option[]
  /** Hears what was chosen from the menu; nothing for an event that can be chosen itself. */
  onAction?: (id?: Option['id']) => unknown
  showShiftStatus?: boolean
  isSelectedEvent?: boolean
  disabled?: boolean
  /** Something is being done to it. */
  isBusy?: boolean
}

/** One event of a schedule. Only bookings take presses. */
export function EventComponent<Option extends MenuOption>(props: EventComponentProps<Option>) {
  const {
    event,
    cell,
    options = [],
    onAction,
    showShiftStatus = true,
    isSelectedEvent = false,
    disabled,
    isBusy,
  } = props
  const { highlighted, selectable, selected = false } = event
  const note = useNote(event)
  const what = isBookingEvent(event) ? event.service : event.label
  const times = `${event.time.start} - ${event.time.end}`
  // One label for the whole cell, with missing parts left out, such as 'Nursing, 3 May, 08:00 -
  // 16:00' for a service without a note. The day is that of the cell, so the parts of an event
  // that spans several days differ in their labels.
  const name = [what, format(cell.day, 'D MMMM'), times, note].filter(Boolean).join(', ')
  const content = (
    <>
      {highlighted ? <Pulse isSteady={selected} /> : null}
      {showShiftStatus ? <ShiftStatus booking={event} /> : null}
      <Face event={event} cell={cell} note={note} isOnBlue={isSelectedEvent} />
    </>
  )
  // The padding lies within the height, so the face is left with height less wordsTop, the same
  // sum by which it judges its room.
  const look = [
    styles.cell,
    { height: cell.height, paddingTop: cell.wordsTop },
    isSelectedEvent && styles.selected,
    isBusy && styles.busy,
  ]
  // A booking with neither a selection nor a menu to offer would take presses for nothing. Leave
  // and the like stay inert even if options are passed.
  const isInert = !isBookingEvent(event) || disabled || !(selectable || options.length)
  if (isInert) {
    return (
      <View accessible accessibilityRole="image" accessibilityLabel={name} style={look}>
        {content}
      </View>
    )
  }

  // The arrow function keeps the press event from reaching onAction as if it were an id. An event
  // that isn't selectable gets no handler of its own, as the menu around it reports the choice.
  const control = (
    <Touchable
      accessibilityLabel={name}
      aria-selected={selectable ? isSelectedEvent : undefined}
      aria-busy={isBusy}
      hitSlop={0}
      onPress={selectable ? () => onAction?.() : undefined}
      style={look}
    >
      {content}
    </Touchable>
  )
  // Selecting comes before the menu: a selectable event never opens one, even if it has options.
  if (selectable) return control
  return (
    <PopupMenu options={options} onPressView={(id) => onAction?.(id)}>
      {control}
    </PopupMenu>
  )
}

/** What is unusual about it: leave that isn't granted, a shift of another department. */
function useNote(event: EventSchema) {
  const t = useT()
  if (isBookingEvent(event)) return event.elsewhere
  // A status without an id counts as approved and so gets no note.
  const { id = LEAVE_STATUS.APPROVED } = event.status
  return id === LEAVE_STATUS.APPROVED ? undefined : t(lookOf(TIMESHEET_STATUS_BY_ID[id]).label)
}

type FaceProps = { event: EventSchema; cell: EventCell; note?: string; isOnBlue: boolean }

/**
 * Draws the words in one of two ways. A narrow cell gets times, label and note as a single text,
 * without picture or icon; any other gets them as centred lines below each other.
 */
function Face({ event, cell, note, isOnBlue }: FaceProps) {
  const { time, label } = event
  // Judged by what is left below wordsTop: a height of 100 with wordsTop at 30 leaves 70, too
  // little for picture, icon and padding, while 100 with wordsTop at 0 has room. Exactly 80 is
  // still too little.
  const hasRoom = cell.height - cell.wordsTop > LOW
  const picture = hasRoom && isBookingEvent(event) && event.icon_url
  // False, undefined or an empty name all leave the icon out. Only leave has one here, as only
  // bookings have a picture, so the two never appear together.
  const icon = hasRoom && event.type === 'leave' && event.icon
  const color = isOnBlue ? 'white' : 'default'
  if (isNarrow(cell)) {
    const text = [`${time.start} - ${time.end}`, label, note].filter(Boolean).join(', ')
    return <EntryText {...cell} color={color} text={text} />
  }
  return (
    <View style={[styles.face, hasRoom && globalStyles.paddingVertical4]}>
      {picture ? <Picture source={{ uri: picture }} style={styles.picture} /> : null}
      {icon ? (
        <MaterialCommunityIcons aria-hidden name={icon as IconName} size={18} color={theme.colors.text[color]} />
      ) : null}
      {[time.start, time.end].map((text, index) => (
        <Text
          key={index}
          size="size7"
          weight="bold"
          color={color}
          align="center"
          numberOfLines={1}
          text={text}
          style={styles.line}
        />
      ))}
      <Text size="size8" color={color} align="center" numberOfLines={4} text={label} style={styles.line} />
      {note ? (
        <Text
          weight="bold"
          color={color}
          align="center"
          numberOfLines={2}
          text={note}
          style={[styles.line, styles.note]}
        />
      ) : null}
    </View>
  )
}

type IconName = keyof typeof MaterialCommunityIcons.glyphMap

/** Less than this is left to the times. */
const LOW = 80

/**
 * The cell's hidden overflow and the face's wrapping belong together: lines without room wrap into
 * a second column, which the cell then clips. The full width of each line is what puts that column
 * outside the cell.
 */
const styles = {
  cell: { overflow: 'hidden' },
  selected: { backgroundColor: theme.colors.palettes.blue3 },
  busy: { opacity: 0.5 },
  // What has no room below goes beside it, out of sight: nobody reads half a line.
  face: { ...globalStyles.alignCenter, flex: 1, flexWrap: 'wrap', gap: 2, paddingHorizontal: 1 },
  line: { width: '100%' },
  picture: { width: 18, height: 18 },
  // A long word shall stay on its line where seven days share a narrow phone.
  note: { fontSize: 8 },
} satisfies Record<string, TextStyle>

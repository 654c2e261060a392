/*
 * Lists the pools of the booking as rows to drag, tick, open and, for those of other departments,
 * take out. useUserPools supplies the rows and handles the events, while the ticks are read from
 * the form itself. Opening a row hands it to the one sheet at the end, and what is saved there may
 * come back through `tick` to set or clear the row's tick.
 */
import { View } from 'react-native'
import { useT } from '@/i18n'
import { Checkbox, DragHandle, LineIcon, SortableList, theme, Touchable } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { AddDepartment } from './AddDepartment'
import { PoolUsersSheet } from './PoolUsersSheet'
import { isTicked } from './rules'
import { useUserPools } from './useUserPools'

type UserPoolsProps = {
  /**
   * Offers to add pools of other departments. It is also passed on as `mustAsk`, which brings up a
   * message when the last tick is taken away.
   */
  allowPoolCreation?: boolean
  /** Chooses the members at first: before that nobody else can. Answers null when it failed. */
  prepare?: () => Promise<unknown>
}

/** Who is asked to take the booking: pools to tick, and to put into the order in which they are asked. */
export function UserPools({ allowPoolCreation = false, prepare }: UserPoolsProps) {
  const t = useT()
  const { bookingForm } = useBookingFormContext()
  const { states, refs, eventHandlers } = useUserPools({ mustAsk: allowPoolCreation, prepare })
  return (
    <>
      <SortableList
        isInPage
        data={states.rows}
        onDragEnd={eventHandlers.drop}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item, isActive }) => {
          // A title is a translation key for the built-in pools and a name for the others, and
          // both go through `t`. An empty result gets the general label, because the handle, the
          // checkbox and the buttons are all named by it.
          const title = t(item.title) || t('brv_label_other')
          return (
            <View pointerEvents={isActive ? 'none' : 'auto'} style={styles.row}>
              <DragHandle name={title} />
              <Checkbox
                label={title}
                value={isTicked(bookingForm, item)}
                onValueChange={() => eventHandlers.toggle(item)}
                style={styles.choice}
              />
              {item.isDelete ? (
                <Touchable
                  accessibilityLabel={`${t('brv_label_delete')} ${title}`}
                  onPress={() => eventHandlers.remove(item)}
                >
                  <LineIcon name="close" size={20} color={theme.colors.palettes.gray4} />
                </Touchable>
              ) : null}
              <Touchable
                accessibilityLabel={t('brv_label_choose_from', { name: title })}
                onPress={() => eventHandlers.open(item)}
                style={styles.open}
              >
                <LineIcon name="chevron-right" size={22} color={theme.colors.palettes.gray5} />
              </Touchable>
            </View>
          )
        }}
      />
      {allowPoolCreation ? <AddDepartment onPress={eventHandlers.addPool} /> : null}
      <PoolUsersSheet reference={refs.members.reference} selectedPool={refs.members.item} onTick={eventHandlers.tick} />
    </>
  )
}

/**
 * `as const` keeps literal types such as 'row', which a plain object would widen to string and the
 * style props would refuse.
 */
const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  choice: { flex: 1, minHeight: 44 },
  open: { width: 32, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
} as const

/*
 * Offers a list of names in a modal and reports the one that is pressed. The same query drives the
 * refresh indicator and the empty state, so an empty list can tell how its loading stands.
 */
import type { ComponentProps } from 'react'
import { View, type ViewStyle } from 'react-native'
import { globalStyles, IOSStyleModal, isAwaited, ListEmptyComponent, LongList, Text, Touchable } from '@/ui'

type Choice = { id: number; name: string }

/**
 * Generic, so `onSelect` gets the caller's full item back, not just id and name. Ids must be
 * unique, as they are the row keys.
 */
type ChoiceListProps<Item extends Choice> = {
  title: string
  show: boolean
  options: { list: Item[]; query: NonNullable<ComponentProps<typeof ListEmptyComponent>['query']> }
  /**
   * A press only reports the item. The panel stays open until the parent sets `show` to false.
   */
  onSelect: (item: Item) => void
  onClose: () => void
}

/** A high panel with names to choose from. */
export const ChoiceList = <Item extends Choice>(props: ChoiceListProps<Item>) => (
  <IOSStyleModal show={props.show} contentHeight={0.75} title={props.title} onClose={props.onClose}>
    <View style={globalStyles.flex1}>
      <LongList
        data={props.options.list}
        keyExtractor={({ id }) => String(id)}
        refreshing={isAwaited(props.options.query)}
        ListEmptyComponent={<ListEmptyComponent query={props.options.query} />}
        renderItem={({ item }) => (
          <Touchable hitSlop={0} onPress={() => props.onSelect(item)} style={styles.row}>
            <Text size="size6" color="default" text={item.name} />
          </Touchable>
        )}
      />
    </View>
  </IOSStyleModal>
)

const styles = { row: { ...globalStyles.borderBottom1, padding: 16 } } satisfies Record<string, ViewStyle>

import { View, type ViewStyle } from 'react-native'
import { globalStyles, IOSStyleModal, ListEmptyComponent, LongList, Text, Touchable } from '@/ui'

type Choice = { id: number; name: string }

type ChoiceListProps<Item extends Choice> = {
  title: string
  show: boolean
  options: { list: Item[]; query: { isFetching: boolean; error: unknown; refetch: () => unknown } }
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
        refreshing={props.options.query.isFetching}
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

/*
 * Lets the user tick suppliers in a modal sheet and hands over the whole choice at once. The outer
 * component sets up the modal and passes the remaining props to an inner one, which holds the
 * working selection in its own state. A tick on a row or on the header above the rows replaces
 * that state, and the list redraws from it. The parent gets the selection through the bottom
 * button alone.
 */
import { useState, type ComponentProps } from 'react'
import { View } from 'react-native'
import { handleMultipleItemsSelection } from '@/api/helpers/selection'
import { useT } from '@/i18n'
import { isAwaited, ListEmptyComponent, type RowsQuery } from '../controls/ListEmptyComponent'
import { Search } from '../inputs/Search'
import { SheetContent } from '../sheets/SheetContent'
import { SheetModal, type SheetHolder, type SheetModalProps } from '../sheets/SheetModal'
import globalStyles from '../theme/globalStyles'
import { ListHeaderComponent } from './ListHeaderComponent'
import { LongList } from './LongList'
import { SupplierListItem, type ListedSupplier } from './SupplierListItem'
import { chooseListed, isEveryChosen, type SupplierSelection } from './supplierSelection'

type SuppliersProps = {
  /** The suppliers shown. The parent runs the search. */
  data?: readonly ListedSupplier[]
  /** Where they come from: the list says when it loads, and why it couldn't. */
  query?: RowsQuery
  /** What is ticked when the sheet opens. */
  selected?: SupplierSelection
  searchProps?: ComponentProps<typeof Search>
  /** Hears what is chosen when Save is pressed; a sheet closed in another way changes nothing. */
  onBottomButtonPress: (selection: SupplierSelection) => void
}

type AllSuppliersSheetProps = SuppliersProps & {
  reference?: SheetHolder
  /** Laid over the sheet's own settings. */
  sheetProps?: Omit<SheetModalProps, 'onBottomButtonPress'>
}

/**
 * `sheetProps` is spread after the defaults, so a caller can replace the title, the styles or the
 * button flags. `render` stands after the spread and therefore can't be replaced from there.
 */
export function AllSuppliersSheet({ reference, sheetProps, ...suppliers }: AllSuppliersSheetProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_suppliers')}
      headerRightIcon={<></>}
      showBottomButton
      confirmOnBottomPress
      childrenContainerStyle={[globalStyles.paddingHorizontal16, globalStyles.bgColor]}
      childrenContentContainerStyle={globalStyles.width100}
      {...sheetProps}
      render={() => <Suppliers {...suppliers} />}
    />
  )
}

function Suppliers({ data = [], query, selected = {}, searchProps, onBottomButtonPress }: SuppliersProps) {
  const t = useT()
  // `selected` is read on the first render only: if the prop changes while this component stays
  // mounted, the ticks don't follow. The selection is keyed by supplier id, and a row counts as
  // ticked when its id is a key, whatever value is stored under it.
  const [selection, setSelection] = useState(selected)
  return (
    <SheetContent onBottomButtonPress={() => onBottomButtonPress(selection)}>
      <Search {...searchProps} />
      <ListHeaderComponent
        item={{ name: t('brv_label_suppliers') }}
        isSelected={isEveryChosen(data, selection)}
        onChangeValue={(isChosen) => setSelection(chooseListed(data, selection, isChosen))}
      />
      <View style={[globalStyles.flex1, globalStyles.marginTop16]}>
        <LongList
          data={data}
          refreshing={query && isAwaited(query)}
          ListEmptyComponent={<ListEmptyComponent query={query} />}
          extraData={selection}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <SupplierListItem
              item={item}
              isSelected={item.id in selection}
              onChangeValue={() => setSelection(handleMultipleItemsSelection(item, selection, 'id', 'id'))}
            />
          )}
          ItemSeparatorComponent={Gap}
        />
      </View>
    </SheetContent>
  )
}

/**
 * Defined out here so that it stays the same component from render to render; one written inline
 * would be a new type each time, and React would mount every separator again.
 */
const Gap = () => <View style={globalStyles.paddingTop16} />

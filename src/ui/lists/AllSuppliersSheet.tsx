import { useRef, useState, type ComponentProps } from 'react'
import { View } from 'react-native'
import { handleMultipleItemsSelection } from '@/api/helpers/selection'
import { useT } from '@/i18n'
import { Search } from '../inputs/Search'
import { SheetModal, type SheetHolder, type SheetModalProps, type SheetReference } from '../sheets/SheetModal'
import globalStyles from '../theme/globalStyles'
import { ListHeaderComponent } from './ListHeaderComponent'
import { LongList } from './LongList'
import { SupplierListItem, type ListedSupplier } from './SupplierListItem'
import { chooseListed, isEveryChosen, type SupplierSelection } from './supplierSelection'

type AllSuppliersSheetProps = {
  /** The suppliers shown. The parent runs the search. */
  data?: readonly ListedSupplier[]
  selected?: SupplierSelection
  searchProps?: ComponentProps<typeof Search>
  reference?: SheetHolder
  /** Laid over the sheet's own settings. */
  sheetProps?: SheetModalProps
  /** Hears what is chosen when Save is pressed; a sheet closed in another way changes nothing. */
  onBottomButtonPress: (selection: SupplierSelection) => void
}

/** How long the button shows its check mark, and when the sheet goes meanwhile. */
const CONFIRMATION = 1500
const CLOSING = 1000

const NOTHING: SupplierSelection = {}

export function AllSuppliersSheet(props: AllSuppliersSheetProps) {
  const { data = [], selected = NOTHING, searchProps, sheetProps, onBottomButtonPress } = props
  const t = useT()
  const ownSheet = useRef<SheetReference>(null)
  const sheet = props.reference ?? ownSheet
  /** What was ticked since the sheet opened; null while it is the parent's choice. */
  const [edited, setEdited] = useState<SupplierSelection | null>(null)
  const [isSaved, setIsSaved] = useState(false)
  const selection = edited ?? selected

  const closing = useRef<ReturnType<typeof setTimeout>>(undefined)

  const save = () => {
    if (isSaved) return
    setIsSaved(true)
    onBottomButtonPress(selection)
    closing.current = setTimeout(() => sheet.current?.close(), CLOSING)
    setTimeout(() => setIsSaved(false), CONFIRMATION)
  }
  const closed = () => {
    clearTimeout(closing.current)
    setEdited(null)
    sheetProps?.onClose?.()
  }

  return (
    <SheetModal
      reference={sheet}
      headerTitle={t('brv_label_suppliers')}
      headerRightIcon={<></>}
      showBottomButton
      bottomButtonTitle={t('brv_label_save')}
      bottomButtonStatus={isSaved ? 'success' : 'default'}
      onBottomButtonPress={save}
      childrenContainerStyle={[globalStyles.paddingHorizontal16, globalStyles.bgColor]}
      childrenContentContainerStyle={globalStyles.width100}
      {...sheetProps}
      onClose={closed}
    >
      <Search {...searchProps} />
      <ListHeaderComponent
        item={{ name: t('brv_label_suppliers') }}
        isSelected={isEveryChosen(data, selection)}
        onChangeValue={(isChosen) => setEdited(chooseListed(data, selection, isChosen))}
      />
      <View style={[globalStyles.flex1, globalStyles.marginTop16]}>
        <LongList
          data={data}
          extraData={selection}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <SupplierListItem
              item={item}
              isSelected={item.id in selection}
              onChangeValue={() => setEdited(handleMultipleItemsSelection(item, selection, 'id', 'id'))}
            />
          )}
          ItemSeparatorComponent={Gap}
        />
      </View>
    </SheetModal>
  )
}

const Gap = () => <View style={globalStyles.paddingTop16} />

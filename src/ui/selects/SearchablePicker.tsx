import { useState, type ComponentType, type ReactElement } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { FieldError, type FieldMessages } from '../inputs/FieldError'
import { Search } from '../inputs/Search'
import { SheetModal, type SheetHolder, type SheetModalProps } from '../sheets/SheetModal'
import { useSheet } from '../sheets/useSheet'
import { fieldOf, fieldText, othersOf, type Choice, type Section } from './options'
import { PickerField, type PickerFieldLook } from './PickerField'
import { PickerList, type PickerListLook } from './PickerList'

type RowOf<Option extends object> = Option extends Section<infer Row extends object> ? Row : Option
type ValueOf<Row> = Row extends { value?: infer Value } ? Value : undefined

export type SearchablePickerProps<Option extends object> = PickerFieldLook &
  PickerListLook<RowOf<Option>> &
  Pick<SheetModalProps, 'sheetHeight' | 'validateBeforeClose' | 'validator' | 'onOpen' | 'onClose'> & {
    /** Rows, or sections of rows where `listType` is "SectionList". A row is known by its `value`, else by its `id`. */
    options?: readonly Option[]
    /** One key, or a list of them where `multiselect` is set. The parent holds it. */
    selected?: Choice
    /** Hears each tapped row: its `value`, the row itself and its section. */
    onValueChange?: (
      value: ValueOf<RowOf<Option>>,
      row: RowOf<Option>,
      section: Partial<Section<RowOf<Option>>>,
    ) => void
    multiselect?: boolean
    closeOnSelection?: boolean
    placeholder?: string
    /** Shown for any choice in place of the rows' own labels. */
    selectedItemLabel?: string
    /** For a multiple choice: "All" where everything is chosen, every label, "+2 others" beside the first. */
    showAllLabel?: boolean
    showAllLabels?: boolean
    showOthersCount?: boolean
    error?: FieldMessages
    disabled?: boolean
    /** The field doesn't open the sheet, yet looks as if it did. */
    disabledSelection?: boolean
    /** Stands in place of the field. */
    renderBaseComponent?: ReactElement
    /** A translation key, or a text. */
    headerTitle?: string
    hintText?: string
    showSearchHeader?: boolean
    /** Stands between the search box and the list. */
    RenderSheetHeader?: ComponentType
    /** Opens and closes the sheet from outside. */
    reference?: SheetHolder
    clearSearchOnClose?: boolean
  }

/** A field that opens a sheet with a search box and a list to choose from, of any length. */
export function SearchablePicker<Option extends object>(props: SearchablePickerProps<Option>) {
  const { options = [], selected = null, multiselect = false } = props
  const { disabled = false, disabledSelection = false, error, renderBaseComponent } = props
  const t = useT()
  const own = useSheet()
  const sheet = props.reference ?? own.reference

  const open = () => {
    if (!disabled && !disabledSelection) sheet.current?.open()
  }
  const text = fieldText({
    options,
    selected,
    multiselect,
    placeholder: props.placeholder ?? '',
    selectedItemLabel: props.selectedItemLabel,
    allLabel: props.showAllLabel && t('brv_label_all'),
    showAllLabels: props.showAllLabels ?? false,
  })

  return (
    <View style={renderBaseComponent && styles.base}>
      {renderBaseComponent ? (
        <Touchable disabled={disabled} onPress={open} style={styles.filling}>
          {renderBaseComponent}
        </Touchable>
      ) : (
        <PickerField
          {...props}
          text={text}
          othersCount={props.showOthersCount ? othersOf(selected, multiselect) : 0}
          disabled={disabled}
          onPress={open}
        />
      )}
      <FieldError error={error} style={styles.error} />
      <PickerSheet {...props} sheet={sheet} />
    </View>
  )
}

function PickerSheet<Option extends object>(props: SearchablePickerProps<Option> & { sheet: SheetHolder }) {
  type Row = RowOf<Option>
  const { sheet, hintText, showSearchHeader = true, RenderSheetHeader, closeOnSelection = false } = props
  const t = useT()
  // Kept from one opening to the next.
  const [search, setSearch] = useState('')

  const choose = (row: Row, section: Section<Row> | undefined) => {
    props.onValueChange?.(fieldOf(row, 'value') as ValueOf<Row>, row, section ?? {})
    if (closeOnSelection) sheet.current?.close()
  }
  const closed = () => {
    if (props.clearSearchOnClose) setSearch('')
    props.onClose?.()
  }

  return (
    <SheetModal
      sheetName="SearchablePicker"
      reference={sheet}
      headerTitle={t(props.headerTitle ?? 'brv_label_services')}
      headerRightIcon={<></>}
      sheetHeight={props.sheetHeight}
      validateBeforeClose={props.validateBeforeClose}
      validator={props.validator}
      onOpen={props.onOpen}
      onClose={closed}
      childrenContentContainerStyle={styles.content}
    >
      {hintText ? <Text size="size7" color="light2" align="center" text={hintText} style={styles.hint} /> : null}
      {showSearchHeader ? (
        <Search inputProps={{ value: search, onChangeText: setSearch }} searchContainerStyle={styles.search} />
      ) : null}
      {RenderSheetHeader ? <RenderSheetHeader /> : null}
      <PickerList {...props} search={search} onChoose={choose} />
    </SheetModal>
  )
}

const styles = {
  base: { flex: 1, minHeight: 'auto' },
  filling: { flexGrow: 1 },
  error: { marginTop: 4 },
  content: { width: '100%' },
  hint: { paddingHorizontal: 26 },
  search: { paddingHorizontal: 15 },
} as const

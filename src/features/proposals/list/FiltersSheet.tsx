/*
 * Lets the user pick a supplier and, where allowed, a status, and passes them to the list's filter
 * only when the bottom button is pressed. Until then the picks rest in a local selection, which
 * the pickers show in preference to the filter that applies. Closing the sheet clears part of that
 * selection, depending on what is applied.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { queries } from '@/api'
import { useT } from '@/i18n'
import {
  Card,
  globalStyles,
  Input,
  LineIcon,
  PopupMenu,
  SearchablePicker,
  SheetContent,
  SheetModal,
  theme,
  Touchable,
  type SheetReference,
} from '@/ui'
import { useBookingProposalsContext } from './BookingProposalsContext'
import { STATUSES, type ProposalsFilter, type ProposalStatus, type SupplierOption } from './useProposalsFilter'

type FiltersSheetProps = {
  reference: { current: SheetReference | null }
  filter: ProposalsFilter
  showStatusFilter: boolean
}

/**
 * Null or undefined means that nothing new was picked. The pickers then fall back through ?? to
 * the value that applies.
 */
type Selection = { status?: ProposalStatus | null; supplier?: SupplierOption | null }

/** Narrows a list of proposals to a supplier and a status, once that is saved. */
export function FiltersSheet({ reference, filter, showStatusFilter }: FiltersSheetProps) {
  const t = useT()
  const { states, setters } = filter
  // What was chosen but not saved. In place of a filter that applies it is still there at the next opening.
  const [selection, setSelection] = useState<Selection>({})

  // A field without a new pick leaves its filter alone. Taking a filter away works by picking
  // 'all': it is a truthy value and replaces the earlier choice, and the filter hook then treats
  // it as no restriction.
  const apply = (close: () => void) => {
    if (selection.status) setters.setSelectedStatus(selection.status)
    if (selection.supplier) setters.setSelectedSupplier(selection.supplier)
    setSelection({})
    close()
  }
  // Each field is judged by its own filter. With 'pending' applied, an unsaved 'hired' survives
  // closing and is shown next time; with no status applied it becomes null and is gone. The
  // updater form matters after apply, which empties the selection just before closing: it works on
  // the emptied value and doesn't bring the old picks back.
  const tidy = () =>
    setSelection(({ status, supplier }) => ({
      status: states.selectedStatus && status,
      supplier: states.selectedSupplier && supplier,
    }))

  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_filters')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      onClose={tidy}
      render={(close) => (
        <SheetContent onBottomButtonPress={() => apply(close)}>
          <Card.CardWrapper style={globalStyles.marginTop8}>
            <SupplierPicker
              selected={selection.supplier ?? states.selectedSupplier}
              onChoose={(supplier) => setSelection({ ...selection, supplier })}
            />
            {showStatusFilter ? (
              <StatusMenu
                selected={selection.status ?? states.selectedStatus}
                onChoose={(status) => setSelection({ ...selection, status })}
              />
            ) : null}
          </Card.CardWrapper>
        </SheetContent>
      )}
    />
  )
}

/**
 * Both pickers are controlled: they show what they are given and report a pick, and FiltersSheet
 * alone keeps it.
 */
type ChoiceProps<Choice> = { selected: Choice | null; onChoose: (choice: Choice) => void }

function SupplierPicker({ selected, onChoose }: ChoiceProps<SupplierOption>) {
  const t = useT()
  const { bookingID } = useBookingProposalsContext()
  const departments = queries.bookings.useFetchBookingProposalDepartments({ bookingID })
  // Until the departments have arrived 'all' is the only option. For the others the value is the
  // department's id, which the proposals query later receives as department_id.
  const options: SupplierOption[] = [
    { value: 'all', label: t('brv_label_all') },
    ...(departments.data?.list ?? []).map(({ id, name }) => ({ value: id, label: name })),
  ]
  return (
    <SearchablePicker
      label={t('brv_label_suppliers')}
      headerTitle="brv_label_suppliers"
      options={options}
      query={departments}
      selected={selected?.value ?? null}
      onValueChange={(_, option) => onChoose(option)}
      closeOnSelection
      showSelectedIcon
      showUnSelectedIcon={false}
      style={globalStyles.noBorder}
    />
  )
}

function StatusMenu({ selected, onChoose }: ChoiceProps<ProposalStatus>) {
  const t = useT()
  // With 'pending' selected that entry is 'on' and the rest are 'off'; with null none is on. The
  // labels are looked up by id, so a new status needs a translation of the same pattern.
  const options = STATUSES.map((id) => ({
    id,
    title: t(`brv_label_${id}`),
    state: id === selected ? ('on' as const) : ('off' as const),
  }))
  return (
    <>
      <View style={globalStyles.itemSeperator} />
      <PopupMenu options={options} selectedEvent={selected} onPressView={onChoose}>
        <Touchable accessibilityLabel={t('brv_label_status')} hitSlop={0}>
          <Input
            label={t('brv_label_status')}
            showTextInput={false}
            text1={selected ? t(`brv_label_${selected}`) : ''}
            icon={<LineIcon name="chevron-down" size={18} color={theme.colors.palettes.gray3} />}
            containerStyle={globalStyles.noBorder}
          />
        </Touchable>
      </PopupMenu>
    </>
  )
}

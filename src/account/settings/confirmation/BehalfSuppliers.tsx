/*
 * Shows the checkbox that lets suppliers book and, under it, a line that sums up who is chosen and
 * opens the sheet to change that. All of its data comes from the screen's hook through the props,
 * so ticks and choices land in the same drafts that the header saves. A lock disables both the
 * checkbox and the line.
 */
import { useT } from '@/i18n'
import { AllSuppliersSheet, Card, Checkbox, NotLoaded, Title, Touchable, useSheet } from '@/ui'
import { Chosen } from '../Chosen'
import type { Confirmation } from './useBookingConfirmation'

/** Whether connected suppliers may book for the department, and which ones. */
export function BehalfSuppliers({ states, suppliers, eventHandlers }: Confirmation) {
  const t = useT()
  const sheet = useSheet()
  const { isLoaded, error, isEveryone, count, selected, search } = suppliers.states
  const { setSearch } = suppliers.setters
  const { found, reload } = suppliers.apis
  // With 3 of 8 chosen this reads "3" and the plural label, with 1 the singular; all 8 give the
  // text for everyone.
  const chosen = isEveryone
    ? t('brv_label_all_suppliers')
    : `${count} ${t(count > 1 ? 'brv_label_suppliers' : 'brv_label_supplier')}`
  // The search is kept outside the sheet and would still filter the list at the next opening.
  const open = () => {
    setSearch('')
    sheet.open()
  }
  return (
    <>
      <Title text={t('brv_label_bookings')} />
      <Card.CardWrapper>
        <Card.CardItem isLastItem style={{ gap: 12 }}>
          <Checkbox
            label={t('brv_label_allow_connected_suppliers_to_create_bookings')}
            value={states.form.allow_booking_on_behalf}
            disabled={states.isLocked}
            onValueChange={eventHandlers.allowSuppliers}
          />
          {error ? (
            <NotLoaded error={error} onReload={reload} />
          ) : (
            <Touchable disabled={states.isLocked || !isLoaded} onPress={open}>
              <Chosen text={isLoaded ? chosen : ''} />
            </Touchable>
          )}
        </Card.CardItem>
      </Card.CardWrapper>
      <AllSuppliersSheet
        reference={sheet.reference}
        data={found.data?.list}
        query={found}
        selected={selected}
        searchProps={{ inputProps: { value: search, onChangeText: setSearch } }}
        onBottomButtonPress={eventHandlers.chooseSuppliers}
      />
    </>
  )
}

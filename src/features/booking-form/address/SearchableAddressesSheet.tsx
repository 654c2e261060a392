/*
 * Shows the chosen address as a field that opens a picker, and from there a second sheet for an
 * address that isn't listed. Choices from either sheet go to `onAddressSelect`; the address itself
 * stays with the caller and comes back as `selectedAddress`. Only the checkbox for keeping a new
 * address has its state here, in `useNewAddress`.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { BringIntoSight, Checkbox, PickerField, SheetModal, useSheet, type FieldMessages } from '@/ui'
import { Addresses } from './Addresses'
import { AddressSheet } from './AddressSheet'
import type { FormAddress } from './rules'
import { useNewAddress } from './useNewAddress'

export type SearchableAddressesSheetProps = {
  selectedAddress: FormAddress
  onAddressSelect: (address: FormAddress) => void
  containerStyle?: StyleProp<ViewStyle>
  /** An address was asked for, and there was none. */
  error?: FieldMessages
  disabled?: boolean
  /** What was chosen is in `selectedAddress`. */
  onClose?: () => void
}

/** The place of a booking: the company's or department's own, a saved one, or a new one. */
export function SearchableAddressesSheet(props: SearchableAddressesSheetProps) {
  const { selectedAddress, onAddressSelect, containerStyle, error, disabled = false } = props
  const t = useT()
  const picker = useSheet()
  // `eventHandlers` holds either `onAdded` or `onUse`, by the checkbox, and that decides whether
  // the new address is stored. One that is only used closes the picker too, through `onUsed`.
  const { states, setters, refs, eventHandlers } = useNewAddress({ onAddressSelect, onUsed: picker.close })
  // The required message goes away once there is an `address_1`, even if `error` is still set. The
  // address sheet gets no `locationObject`, so it opens for a new place.
  return (
    <>
      <BringIntoSight when={error}>
        <PickerField
          label={t('brv_label_location')}
          text={selectedAddress.address_1 ?? ''}
          error={error && !selectedAddress.address_1 && t('This field is required')}
          disabled={disabled}
          onPress={() => picker.open()}
          style={containerStyle}
        />
      </BringIntoSight>
      <SheetModal
        reference={picker.reference}
        headerTitle={t('brv_label_location')}
        headerRightIcon={<></>}
        onClose={props.onClose}
        render={() => (
          <Addresses
            selectedId={selectedAddress.id}
            onAddressSelect={onAddressSelect}
            onAddAddress={() => refs.sheet.open()}
          />
        )}
      />
      <AddressSheet
        reference={refs.sheet.reference}
        {...eventHandlers}
        renderTitle={
          <Checkbox
            label={t('brv_label_address_will_save_under_manage_locations')}
            value={states.isKept}
            onValueChange={setters.setIsKept}
          />
        }
      />
    </>
  )
}

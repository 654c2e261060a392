import { useRef } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Checkbox, PickerField, SheetModal, type SheetReference } from '@/ui'
import { Addresses } from './Addresses'
import { AddressSheet } from './AddressSheet'
import type { FormAddress } from './rules'
import { useNewAddress } from './useNewAddress'

export type SearchableAddressesSheetProps = {
  selectedAddress: FormAddress
  onAddressSelect: (address: FormAddress) => void
  containerStyle?: StyleProp<ViewStyle>
  /** An address was asked for, and there was none. */
  error?: boolean
  disabled?: boolean
  /** What was chosen is in `selectedAddress`. */
  onClose?: () => void
}

/** The place of a booking: the company's or department's own, a saved one, or a new one. */
export function SearchableAddressesSheet(props: SearchableAddressesSheetProps) {
  const { selectedAddress, onAddressSelect, containerStyle, error = false, disabled = false } = props
  const t = useT()
  const picker = useRef<SheetReference>(null)
  const { states, setters, refs, eventHandlers } = useNewAddress({ picker, onAddressSelect })
  return (
    <>
      <PickerField
        label={t('brv_label_location')}
        text={selectedAddress.address_1 ?? ''}
        hasError={error && !selectedAddress.address_1}
        disabled={disabled}
        onPress={() => picker.current?.open()}
        style={containerStyle}
      />
      <SheetModal
        reference={picker}
        headerTitle={t('brv_label_location')}
        headerRightIcon={<></>}
        onClose={props.onClose}
        render={() => (
          <Addresses
            selectedId={selectedAddress.id}
            onAddressSelect={onAddressSelect}
            onAddAddress={() => refs.sheet.current?.open()}
          />
        )}
      />
      <AddressSheet
        reference={refs.sheet}
        onSaveChanges={eventHandlers.handleSaveChanges}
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

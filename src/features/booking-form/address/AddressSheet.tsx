/*
 * Shows a sheet with the fields of one address, for a new place or a saved one. The outer
 * component draws the frame and chooses its titles, while the form inside keeps what is typed
 * through `useAddressForm`. The bottom button is drawn by the frame, but its press is handled in
 * the content, where `save` knows the entry. The form gets `close` from the sheet's `render`, so
 * it decides itself when it is done.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { LocationManager, NewLocation } from '@/api/locationManagers'
import { useT } from '@/i18n'
import {
  AddressInput,
  BringIntoSight,
  Card,
  globalStyles,
  Input,
  refusal,
  SheetContent,
  SheetModal,
  theme,
  type SheetModalProps,
} from '@/ui'
import { useAddressForm } from './useAddressForm'

/**
 * `onUse` goes before saving: with it, `save` hands the entry over and closes, and nothing is
 * sent. `onAdded` is called only after a new place was stored and came back in the answer.
 */
export type AddressSheetProps = {
  reference: SheetModalProps['reference']
  /** The saved place to change. Without one a new address is entered. */
  locationObject?: LocationManager | null
  /** Hears of a place that was added to the department's. */
  onAdded?: (location: LocationManager) => void
  /** Takes the address as it is: it isn't saved among the department's places. */
  onUse?: (entry: NewLocation) => void
  /** For a saved place. The caller closes the sheet. */
  onDeleteLocation?: () => unknown
  handleOnSheetClose?: () => void
  /** Stands above the fields. */
  renderTitle?: ReactNode
}

/** One address to enter or to change, with a search for it. */
export function AddressSheet(props: AddressSheetProps) {
  const { reference, locationObject, onDeleteLocation, handleOnSheetClose } = props
  const t = useT()
  // Null and undefined both mean a new address. Delete needs a saved place and a handler as well;
  // with only one of them the header gets an empty icon.
  const isNewLocation = !locationObject
  return (
    <SheetModal
      reference={reference}
      headerTitle={t(isNewLocation ? 'brv_label_add_address' : 'brv_label_edit_address')}
      {...(isNewLocation || !onDeleteLocation
        ? { headerRightIcon: <></> }
        : {
            headerRightTitle: t('brv_label_delete'),
            headerRightIcon: <MaterialIcons name="delete-outline" size={24} color={theme.colors.palettes.red3} />,
            onHeaderRightPress: onDeleteLocation,
          })}
      scrollable
      showBottomButton
      bottomButtonTitle={t(isNewLocation ? 'brv_label_add_location' : 'brv_label_save_changes')}
      childrenContentContainerStyle={[globalStyles.gap12, globalStyles.paddingVertical8]}
      onClose={handleOnSheetClose}
      render={(close) => <AddressForm {...props} close={close} />}
    />
  )
}

function AddressForm({ close, ...props }: AddressSheetProps & { close: () => void }) {
  const t = useT()
  // `save` stays in the sheet while the address or town is blank, or when storing fails. A saved
  // place that was opened and not touched closes without a request.
  const { states, refs, eventHandlers } = useAddressForm(props, close)
  // An error is a translation key from `missingFields` or the server's own words, and both go
  // through `t` below.
  const { entry, errors } = states
  // Clears the error of a field as it is edited. The address has its own handler, since typing
  // over a new one must also drop the coordinates of a picked place.
  const { change } = eventHandlers
  return (
    <SheetContent onBottomButtonPress={eventHandlers.save}>
      {props.renderTitle}
      <View>
        <Input
          label={t('brv_label_location_name')}
          multiline
          value={entry.location}
          onChangeText={(location) => change({ location })}
        />
      </View>
      <BringIntoSight when={errors.address}>
        <AddressInput
          label={t('brv_label_address_1')}
          placeholder={t('brv_label_search_address')}
          value={entry.address}
          error={errors.address && t(errors.address)}
          onChangeText={eventHandlers.typeAddress}
          onPick={(_, place) => eventHandlers.pick(place)}
        />
      </BringIntoSight>
      <Card.CardWrapper>
        <Input
          label={t('brv_label_postcode')}
          value={entry.postcode}
          onChangeText={(postcode) => change({ postcode })}
          containerStyle={styles.row}
        />
        <BringIntoSight when={errors.town}>
          <Input
            {...refusal(errors.town && t(errors.town))}
            reference={refs.town}
            label={t('brv_label_town')}
            value={entry.town}
            onChangeText={(town) => change({ town })}
            containerStyle={styles.row}
          />
        </BringIntoSight>
        <Input
          label={t('brv_label_other_instruction')}
          multiline
          value={entry.additional_info}
          onChangeText={(additional_info) => change({ additional_info })}
          containerStyle={[styles.row, styles.lastRow]}
        />
      </Card.CardWrapper>
    </SheetContent>
  )
}

/**
 * `lastRow` has to follow `row` in the style array, or the bottom line would come back.
 */
const styles = {
  row: { borderWidth: 0, borderBottomWidth: 1, borderRadius: 0 },
  lastRow: { borderBottomWidth: 0, maxHeight: 120 },
} as const

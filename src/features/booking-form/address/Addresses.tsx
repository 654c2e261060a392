/*
 * Lists the places a booking can have: the company's and the department's own address in the
 * header, the saved places as rows. Each choice is turned into a `FormAddress` before it goes to
 * the caller, so the form sees one shape whatever the source. The list keeps no selection; it
 * marks the place whose id equals `selectedId`.
 */
import { View } from 'react-native'
import { queries } from '@/api'
import { useT } from '@/i18n'
import { Card, globalStyles, LineIcon, QueryList, SheetContent, Text, theme, Touchable } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { LocationItem } from './LocationItem'
import { fromLocation, fromOrganisation, type FormAddress } from './rules'

type AddressesProps = {
  /**
   * 'company', 'department' or the number of a saved place. An address that was only typed has no
   * id, so nothing is marked for it.
   */
  selectedId: FormAddress['id']
  onAddressSelect: (address: FormAddress) => void
  onAddAddress: () => void
}

/** What the picker offers. */
export function Addresses(props: AddressesProps) {
  const { selectedId, onAddressSelect } = props
  const query = queries.locationManagers.useFetchLocations()
  // The rows' data don't change with the selection, so `extraData` is needed to have the marks
  // drawn anew.
  return (
    <SheetContent>
      <QueryList
        query={query}
        data={query.data?.list}
        extraData={selectedId}
        keyExtractor={({ id }) => String(id)}
        ListHeaderComponent={<OwnAddresses {...props} />}
        renderItem={({ item }) => (
          <Card.CardItem style={styles.saved}>
            <LocationItem
              address={item}
              selected={item.id === selectedId}
              onPress={() => onAddressSelect(fromLocation(item))}
            />
          </Card.CardItem>
        )}
      />
    </SheetContent>
  )
}

/** Of the department that the booking is for, and of its company; below them begin the saved ones. */
function OwnAddresses({ selectedId, onAddressSelect, onAddAddress }: AddressesProps) {
  const t = useT()
  // Taken from the form and not from the user: another department chosen there brings other
  // addresses here.
  const { department_id } = useBookingFormContext().bookingForm
  const { data: department } = queries.departments.useFetchDepartmentById({ department_id, includes: ['company'] })
  // These ids end up in the form's address. As they are strings, `placeFor` can tell such an
  // address from a saved place and take it away when the department changes.
  const own = [
    { id: 'company', place: department?.company, label: 'brv_label_company_address' },
    { id: 'department', place: department, label: 'brv_label_department_address' },
  ] as const
  // A place without an address gets no card. Until the department is loaded, only the heading and
  // the button to add an address stand here.
  return (
    <View style={globalStyles.gap12}>
      {own.map(({ id, place, label }) =>
        place?.address ? (
          <Card.CardWrapper key={id}>
            <LocationItem
              address={place}
              label={t(label)}
              showLocation
              selected={id === selectedId}
              onPress={() => onAddressSelect(fromOrganisation(id, place))}
            />
          </Card.CardWrapper>
        ) : null,
      )}
      <View style={[globalStyles.rowSpaceBetween, styles.heading]}>
        <Text size="size6" weight="bold" color="default" text={t('brv_label_saved_addresses')} />
        <Touchable onPress={onAddAddress} style={[globalStyles.rowAlignCenter, globalStyles.gap4]}>
          <LineIcon name="add" size={16} color={theme.colors.palettes.blue3} />
          <Text size="size6" weight="semibold" color="blue3" text={t('brv_label_add_new_address')} />
        </Touchable>
      </View>
    </View>
  )
}

/**
 * `saved` takes the card's padding away because `LocationItem` brings its own.
 */
const styles = {
  heading: { flexWrap: 'wrap', columnGap: 12, rowGap: 8, paddingHorizontal: 12, paddingVertical: 12 },
  saved: { paddingHorizontal: 0, paddingVertical: 0, backgroundColor: theme.colors.palettes.white },
} as const

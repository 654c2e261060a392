import { View } from 'react-native'
import { helpers, mutations, queries } from '@/api'
import { format, now } from '@/api/helpers/time'
import type { LocationManager, NewLocation } from '@/api/locationManagers'
import { AddressSheet } from '@/features/booking-form'
import { FloatingCircleButton, globalStyles, ListPage, QueryList, Search, useSearch, useSheet } from '@/ui'
import { LocationItem } from './LocationItem'

/** The places that the booking form offers to the department. */
export function LocationsManager() {
  const { state, eventHandlers } = useSearch()
  const query = queries.locationManagers.useFetchLocations({ keyword: state.keyword })
  /** Null: a new one. */
  const edited = useSheet<LocationManager | null>()
  const { save, remove } = useChanges(edited.item, (id) => edited.showing()?.id === id && edited.close())

  return (
    <ListPage>
      <View style={globalStyles.paddingHorizontal16}>
        <Search inputProps={{ value: state.searchText, onChangeText: eventHandlers.onSearchTextChange }} />
      </View>
      <QueryList
        query={query}
        data={query.data?.list}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <LocationItem address={item} onPress={() => edited.open(item)} />}
        contentContainerStyle={styles.list}
      />
      <FloatingCircleButton onPressEvent={() => edited.open(null)} />
      <AddressSheet
        reference={edited.reference}
        locationObject={edited.item}
        onSaveChanges={save}
        onDeleteLocation={remove}
      />
    </ListPage>
  )
}

function useChanges(location: LocationManager | null | undefined, onRemoved: (id: number) => void) {
  const add = mutations.locationManagers.useAddNewLocation()
  const update = mutations.locationManagers.useUpdateLocationWithId()
  const deletion = mutations.locationManagers.useDeleteLocationWithId()

  const save = (entry: NewLocation) => {
    if (!location) {
      return helpers.submit(add, entry, {
        successTitle: 'brv_toast_location_added_successfully',
        errorTitle: 'brv_toast_something_went_wrong_adding_location',
      })
    }
    const changed = { ...location, ...entry, updated_at: format(now(), 'YYYY-MM-DD HH:mm:ss'), before: location }
    return helpers.submit(update, changed, {
      successTitle: 'brv_toast_location_updated_successfully',
      errorTitle: 'brv_toast_something_went_wrong_updating_location',
    })
  }

  const remove = async () => {
    if (!location || !(await helpers.confirmDeletion(location.address))) return
    await helpers.submit(deletion, location.id, {
      successTitle: 'brv_toast_location_deleted_successfully',
      errorTitle: 'brv_toast_something_went_wrong_deleting_location',
      onSuccess: () => onRemoved(location.id),
    })
  }

  return { save, remove }
}

const styles = { list: { paddingBottom: 96 } }

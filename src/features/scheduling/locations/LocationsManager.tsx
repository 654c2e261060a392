/*
 * Lists the saved places that match a search and opens a sheet to edit, add or delete one. Typed
 * text goes through useSearch into the query, whose list fills the rows. A row opens the sheet
 * with its place, the floating button opens it with null, and the sheet's deletion runs through
 * useRemoval.
 */
import { View } from 'react-native'
import { helpers, mutations, queries } from '@/api'
import type { LocationManager } from '@/api/locationManagers'
import { AddressSheet } from '@/features/booking-form'
import { FloatingCircleButton, globalStyles, ListPage, QueryList, Search, useSearch, useSheet } from '@/ui'
import { LocationItem } from './LocationItem'

/** The places that the booking form offers to the department. */
export function LocationsManager() {
  const { state, eventHandlers } = useSearch()
  const query = queries.locationManagers.useFetchLocations({ keyword: state.keyword })
  /** Null: a new one. */
  const edited = useSheet<LocationManager | null>()
  // A deletion takes time, and another place may be open by then. So showing() is asked when it is
  // done, and only a sheet that still has the deleted id is closed.
  const remove = useRemoval(edited.item, (id) => edited.showing()?.id === id && edited.close())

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
      <AddressSheet reference={edited.reference} locationObject={edited.item} onDeleteLocation={remove} />
    </ListPage>
  )
}

function useRemoval(location: LocationManager | null | undefined, onRemoved: (id: number) => void) {
  const deletion = mutations.locationManagers.useDeleteLocationWithId()

  return async () => {
    // A new place (null) and a sheet never opened (undefined) have nothing to delete; a refused
    // confirmation ends here too.
    if (!location || !(await helpers.confirmDeletion(location.address))) return
    await helpers.submit(deletion, location.id, {
      successTitle: 'brv_toast_location_deleted_successfully',
      errorTitle: 'brv_toast_something_went_wrong_deleting_location',
      onSuccess: () => onRemoved(location.id),
    })
  }
}

/**
 * Leaves room to scroll the last row clear of the floating button.
 */
const styles = { list: { paddingBottom: 96 } }

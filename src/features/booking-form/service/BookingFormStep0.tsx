/*
 * Draws the page on which a service is chosen, once the form is ready. State, rows and handlers
 * come from `useBookingFormStep0` and are laid out here as one list, with the picture, title,
 * customer fields and search in its header, so that they scroll along with the rows. A chosen
 * service brings up the footer with the button that leads on.
 */
import { Image, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import {
  Button,
  Card,
  Divider,
  Footer,
  globalStyles,
  ListPage,
  NotLoaded,
  QueryList,
  Search,
  Spinner,
  Text,
} from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { NoServices } from '../NoServices'
import { BehalfFields } from './BehalfFields'
import { ServiceRow } from './ServiceRow'
import { useBookingFormStep0 } from './useBookingFormStep0'

/** Who is needed? A stored booking is loaded first. */
export function BookingFormStep0() {
  const { isLoading, loadingError, reload } = useBookingFormContext()
  // The error is looked at first, so that a failure offers to load again whatever `isLoading`
  // says.
  if (loadingError) return <NotLoaded error={loadingError} onReload={reload} />
  // `ServiceStep` is mounted after loading, so its hook doesn't start on a form that is still
  // waiting for its booking.
  return isLoading ? <Spinner /> : <ServiceStep />
}

/**
 * A row is an array of services and its key is their ids, such as "4,7,9", so a row with other
 * services counts as a new one. The chosen id is also passed as `extraData`, because rows that
 * stay the same would otherwise not be drawn again for a new choice.
 */
function ServiceStep() {
  const t = useT()
  const { states, setters, memos, eventHandlers, refs, apis } = useBookingFormStep0()
  // `isMissing` and `isShown` exclude each other: one needs sectors that failed without data, the
  // other a list that isn't empty. While the sectors are on their way neither holds, and the plain
  // heading stands alone. The button is disabled for `isMissing` only.
  const { behalf } = apis
  const { list } = refs
  return (
    <ListPage
      footer={
        states.service_id ? (
          <Footer>
            <Button
              newDesignStytem
              title={t('brv_label_next')}
              disabled={behalf.isMissing}
              onPress={eventHandlers.onNext}
              containerStyle={globalStyles.width100}
            />
          </Footer>
        ) : null
      }
    >
      <QueryList
        ref={list}
        query={apis.services}
        data={memos.rows}
        keyExtractor={(row) => row.map(({ id }) => id).join()}
        renderItem={({ item: row }) => (
          <ServiceRow services={row} chosen={states.service_id} onChoose={eventHandlers.handleServicePress} />
        )}
        extraData={states.service_id}
        hasField
        contentContainerStyle={styles.content}
        ListEmptyComponent={<NoServices query={apis.services} />}
        ListHeaderComponent={
          <>
            <Image source={require('@/assets/images/make-booking-bg.png')} style={styles.picture} />
            <Card.CardWrapper style={styles.title}>
              <Text
                accessibilityRole="header"
                text={t('brv_label_book_service_find_talent')}
                size="size4"
                weight="semibold"
                color="blue5"
                align="center"
              />
            </Card.CardWrapper>
            <View style={globalStyles.paddingHorizontal16}>
              {behalf.isMissing ? (
                <>
                  <Text text={t('brv_label_customers')} size="size5" weight="semibold" color="default" />
                  <NotLoaded error={behalf.sectors.error} onReload={behalf.sectors.refetch} />
                </>
              ) : null}
              {behalf.isShown ? (
                <>
                  <BehalfFields behalf={behalf} />
                  <Divider text={t('brv_label_i_am_looking_for')} />
                </>
              ) : (
                <Text text={t('brv_label_i_am_looking_for')} size="size5" weight="semibold" color="default" />
              )}
              <Search inputProps={{ value: states.search, onChangeText: setters.setSearch }} />
            </View>
          </>
        }
      />
    </ListPage>
  )
}

/**
 * The negative margin lifts the title card over the picture: it covers the lowest 36 of 230 points
 * and so begins at 194.
 */
const styles = {
  content: { paddingBottom: 24 },
  picture: { width: '100%', height: 230 },
  title: { marginTop: -36, marginHorizontal: 16, marginBottom: 20, paddingVertical: 20, paddingHorizontal: 12 },
} satisfies Record<string, ViewStyle>

/*
 * Draws a row of service tiles and, if the chosen service is among them, its questions. The choice
 * is held outside and reported through `onChoose`, while the lock for an assigned booking is read
 * from the form and covers tiles and questions alike.
 */
import { View, type ViewStyle } from 'react-native'
import type { Service } from '@/api/services'
import { globalStyles } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { isAssigned } from '../form'
import { ServiceTile } from '../ServiceTile'
import { TalentDetails } from './TalentDetails'

type ServiceRowProps = {
  services: readonly Service[]
  chosen: number | null
  onChoose: (service: Service) => void
}

/** Three services. What the chosen one asks stands right below it. */
export function ServiceRow({ services, chosen, onChoose }: ServiceRowProps) {
  const isDisabled = isAssigned(useBookingFormContext().bookingForm)
  // Before a choice `chosen` is null and matches no id. As the key below, it mounts the questions
  // afresh when another service of the same row is chosen.
  const hasChosen = services.some(({ id }) => id === chosen)
  return (
    <View style={globalStyles.paddingHorizontal16}>
      <View role="radiogroup" style={styles.row}>
        {services.map((service) => (
          <ServiceTile
            key={service.id}
            service={service}
            isChosen={service.id === chosen}
            isDisabled={isDisabled}
            onPress={() => onChoose(service)}
          />
        ))}
      </View>
      {hasChosen ? <TalentDetails key={chosen} isDisabled={isDisabled} /> : null}
    </View>
  )
}

const styles = {
  row: { flexDirection: 'row', marginBottom: 8, marginHorizontal: -4 },
} satisfies Record<string, ViewStyle>

import { Image, View, type ViewStyle } from 'react-native'
import type { Service } from '@/api/services'
import { useT } from '@/i18n'
import { globalStyles, Text, theme, Touchable } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { isAssigned } from '../form'
import { TalentDetails } from './TalentDetails'

type ServiceRowProps = {
  services: readonly Service[]
  chosen: number | null
  onChoose: (service: Service) => void
}

/** Three services. What the chosen one asks stands right below it. */
export function ServiceRow({ services, chosen, onChoose }: ServiceRowProps) {
  const isDisabled = isAssigned(useBookingFormContext().bookingForm)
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

type ServiceTileProps = { service: Service; isChosen: boolean; isDisabled: boolean; onPress: () => void }

function ServiceTile({ service, isChosen, isDisabled, onPress }: ServiceTileProps) {
  const t = useT()
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      hitSlop={0}
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.tile, isChosen && styles.chosen, isDisabled && !isChosen && styles.disabled]}
    >
      {service.icon_url ? (
        <Image source={{ uri: service.icon_url }} style={styles.icon} />
      ) : (
        <Text text="N/A" size="size6" color="light2" style={styles.noIcon} />
      )}
      <Text text={t(service.name) || service.slug} numberOfLines={1} size="size6" weight="semibold" color="default" />
    </Touchable>
  )
}

const { palettes, border } = theme.colors

const styles = {
  row: { flexDirection: 'row', marginBottom: 8, marginHorizontal: -4 },
  tile: {
    width: '31%',
    marginHorizontal: '1.16%',
    paddingVertical: 14,
    paddingHorizontal: 6,
    alignItems: 'center',
    gap: 8,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: border.default,
    backgroundColor: palettes.white,
  },
  chosen: { borderColor: palettes.blue3 },
  disabled: { opacity: 0.5 },
  icon: { width: 40, height: 40 },
  noIcon: { height: 40, lineHeight: 40 },
} satisfies Record<string, ViewStyle & { lineHeight?: number }>

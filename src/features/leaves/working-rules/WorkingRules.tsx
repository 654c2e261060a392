/*
 * Lays out the screen on which one service's leave quotas are edited. `useWorkingRules` holds the
 * state and the requests; this component only arranges them and passes each card's edits back
 * together with the id of its type. Until a chosen service has loaded, a spinner or a reload
 * notice takes the place of the cards. Without a service the link for adding is disabled and its
 * text becomes a hint. Saving starts in the header and comes back as `refusedIds`, from which the
 * cards learn that they are incomplete.
 */
import { RefreshControl, View } from 'react-native'
import { keyOf } from '@/api/helpers/newIds'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import {
  BringIntoSight,
  globalStyles,
  Link,
  NotLoaded,
  Page,
  SearchablePicker,
  SmallSpinner,
  Text,
  Title,
  useHeaderSave,
  usePull,
} from '@/ui'
import { TypeCard } from './TypeCard'
import { useWorkingRules } from './useWorkingRules'

/** How much leave of which kind a department grants to the talents of a service. */
export function WorkingRules({ route }: ScreenProps<'WorkingRules'>) {
  const t = useT()
  const { states, eventHandlers, apis } = useWorkingRules(route.params?.configuration)
  const { serviceId, isLoaded, isLoading, isSaving, refusedIds } = states
  // Pulling down runs the same handler as the reset link, so it discards edits as well once the
  // new answers are in.
  const pull = usePull(eventHandlers.refreshApis)
  useHeaderSave({ isActive: isLoaded, isSaving, onSave: eventHandlers.handleOnSavePress })
  return (
    <Page refreshControl={<RefreshControl {...pull} />} contentContainerStyle={globalStyles.gap12}>
      <Title text={t('brv_label_department')} />
      <Text size="size5" color="default" text={states.departmentName} />
      <Title text={t('brv_label_service')} />
      <SearchablePicker
        label={t('brv_label_services')}
        options={states.services}
        query={apis.services}
        onRefresh={apis.services.refetch}
        selected={serviceId}
        showSelectedIcon
        showUnSelectedIcon={false}
        onValueChange={eventHandlers.selectService}
      />
      <View style={globalStyles.rowSpaceBetween}>
        <Title text={t('brv_label_leaves_quota')} />
        {serviceId ? (
          <Link accessibilityRole="button" text={t('brv_label_reset_all')} onPress={eventHandlers.refreshApis} />
        ) : null}
      </View>
      {serviceId && !isLoaded ? (
        isLoading ? (
          <SmallSpinner />
        ) : (
          <NotLoaded error={states.error} onReload={eventHandlers.refreshApis} />
        )
      ) : (
        <>
          {states.types.map(({ type, becomesDefault }) => {
            // The refusal sticks to the id: it stays while the card is edited, until the next
            // attempt to save or the choice of another service.
            const isRefused = refusedIds.includes(type.id)
            // `when` gets the list itself rather than true. Each attempt to save makes a new
            // array, so being refused twice for [7] still gives two different values.
            return (
              <BringIntoSight key={type.id && keyOf(type.id)} when={isRefused && refusedIds}>
                <TypeCard
                  type={type}
                  isRefused={isRefused}
                  becomesDefault={becomesDefault}
                  onChange={(fields) => eventHandlers.handleOnValueChange(type.id, fields)}
                  onDelete={() => eventHandlers.handleDeleteHoliday(type.id)}
                />
              </BringIntoSight>
            )
          })}
          <Link
            accessibilityRole="button"
            disabled={!serviceId}
            color={serviceId ? 'blue3' : 'gray5'}
            text={serviceId ? `+ ${t('brv_label_add_holiday_type')}` : t('brv_label_working_rule_message')}
            onPress={eventHandlers.handleAddHolidayType}
          />
        </>
      )}
    </Page>
  )
}

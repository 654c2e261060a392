/*
 * Lays out the settings form of the booking confirmation: the switch that locks it, the suppliers,
 * a row for each field and the default notification. One hook owns the drafts and the saving; its
 * result is spread into the parts below, which report changes through its handlers and keep no
 * copy of the form. The header's save button stores the fields and the suppliers together.
 */
import type { ViewStyle } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import {
  Card,
  globalStyles,
  Input,
  LineIcon,
  NotLoaded,
  Page,
  PopupMenu,
  RNSwitch,
  Spinner,
  Text,
  theme,
  Title,
  useHeaderSave,
} from '@/ui'
import { BehalfSuppliers } from './BehalfSuppliers'
import { DefaultEmails } from './DefaultEmails'
import { FieldItem, FieldTitles, FIELDS } from './FieldItem'
import { useBookingConfirmation, type Confirmation } from './useBookingConfirmation'

/** What the booking form asks for, whom it notifies, and who may book for the department. */
export function BookingConfirmation(props: ScreenProps<'BookingConfirmation'>) {
  const t = useT()
  const confirmation = useBookingConfirmation(props)
  const { states, suppliers, setters, eventHandlers } = confirmation
  // Stands above the early returns because hooks must run in the same order on each render; the
  // button stays inactive until there is a form with a change in it.
  useHeaderSave({ isActive: states.isLoaded && states.canSave, onSave: eventHandlers.handleSavePress })
  // Loading covers only a fetch without earlier data, so a later refetch leaves the form on
  // screen. What is neither loading nor loaded has no form to show, and offers a reload instead.
  if (states.isLoading) return <Spinner />
  if (!states.isLoaded) return <NotLoaded error={states.error} onReload={eventHandlers.reload} />
  return (
    <Page contentContainerStyle={globalStyles.gap12}>
      <Card.CardWrapper>
        <Card.CardItem isLastItem style={styles.row}>
          <Text size="size6" color="default" text={t('brv_label_use_parent_settings')} style={globalStyles.flex1} />
          <RNSwitch
            accessibilityLabel={t('brv_label_use_parent_settings')}
            value={states.isLocked}
            handleOnPress={setters.setIsLocked}
          />
        </Card.CardItem>
      </Card.CardWrapper>
      {suppliers.states.isShown && <BehalfSuppliers {...confirmation} />}
      <Title text={t('brv_label_field_settings')} />
      <Card.CardWrapper>
        <FieldTitles />
        {FIELDS.map((field) => (
          <FieldItem
            key={field.fieldName}
            {...field}
            disabled={states.isLocked}
            form={states.form}
            handleFieldChange={eventHandlers.handleFieldChange}
          />
        ))}
      </Card.CardWrapper>
      <Title text={t('brv_label_notification_settings')} />
      <DefaultNotification {...confirmation} />
    </Page>
  )
}

/**
 * The ids are the values kept in default_notification_type. A title names the option in the menu,
 * while shown lists the labels for the closed field: 'both' has one title but reads there as the
 * email and mobile labels, joined by a comma.
 */
const TYPES = [
  { id: 'both', title: 'brv_label_both_mobile_and_email', shown: ['brv_label_email', 'brv_label_mobile'] },
  { id: 'email', title: 'brv_label_email', shown: ['brv_label_email'] },
  { id: 'push', title: 'brv_label_push', shown: ['brv_label_push'] },
] as const

/**
 * Picks the notification type and, unless that is 'push', the addresses. Switching to 'push' only
 * hides the addresses: they stay in the form and are there again after switching back.
 */
function DefaultNotification({ states, eventHandlers }: Confirmation) {
  const t = useT()
  const { default_notification_type: type, default_email: emails } = states.form
  // A type that isn't in the list leaves the field blank.
  const shown = TYPES.find(({ id }) => id === type)?.shown ?? []
  return (
    <Card.CardWrapper style={{ padding: 8, gap: 8 }}>
      <PopupMenu
        options={TYPES.map(({ id, title }) => ({ id, title: t(title), state: id === type ? 'on' : 'off' }))}
        selectedEvent={type}
        onPressView={(id) => eventHandlers.handleFieldChange('default_notification_type', id)}
      >
        <Input
          label={t('brv_label_default_notification_type')}
          showTextInput={false}
          text1={shown.map((key) => t(key)).join(', ')}
          icon={<LineIcon name="chevron-down" size={20} color={theme.colors.text.default} />}
        />
      </PopupMenu>
      {type !== 'push' && (
        <DefaultEmails
          emails={emails}
          disabled={states.isLocked}
          onChange={(next) => eventHandlers.handleFieldChange('default_email', next)}
        />
      )}
    </Card.CardWrapper>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
} satisfies Record<string, ViewStyle>

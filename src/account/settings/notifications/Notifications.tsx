/*
 * Shows the notification settings: the push templates, the email addresses and the email
 * templates. One hook holds the state, and its whole result is spread into the parts, which only
 * display it and call its handlers. Ticks and addresses are thus gathered in one place, and the
 * header's button saves them.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import {
  Card,
  Checkbox,
  globalStyles,
  LineIcon,
  NotLoaded,
  Page,
  Spinner,
  Text,
  theme,
  Title,
  Touchable,
  useHeaderSave,
  useSheet,
} from '@/ui'
import { AddressSheet } from './AddressSheet'
import { useNotificationSettings, type Channel } from './useNotificationSettings'

type Settings = ReturnType<typeof useNotificationSettings>

/** Which notifications the user gets, and where. */
export function Notifications() {
  const t = useT()
  const settings = useNotificationSettings()
  const { states, eventHandlers } = settings
  // Called before the early returns, as hooks have to run on each render; isActive keeps the
  // button off while there is nothing loaded to save.
  useHeaderSave({ isActive: states.isLoaded, isSaving: states.isSaving, onSave: eventHandlers.save })
  if (states.isLoading) return <Spinner />
  if (!states.isLoaded) return <NotLoaded error={states.error} onReload={eventHandlers.reload} />
  return (
    <Page contentContainerStyle={globalStyles.gap12}>
      <Title text={t('brv_label_push_notifications')} />
      <Templates channel="send_push" {...settings} />
      <Title text={t('brv_label_email_notifications')} />
      <Addresses {...settings} />
      <Templates channel="send_email" {...settings} />
    </Page>
  )
}

/**
 * Both lists run over the same preferences and differ only in the channel, which decides what a
 * tick reads and changes: one template can be on for push and off for email. The last item is
 * found by identity, so the comparison has to use the same array that is mapped.
 */
const Templates = ({ channel, states, eventHandlers }: Settings & { channel: Channel }) => (
  <Card.CardWrapper>
    {states.preferences.map((preference) => (
      <Card.CardItem key={preference.id} isLastItem={preference === states.preferences.at(-1)}>
        <Checkbox
          label={preference.notification_template?.name}
          value={states.isTicked(channel, preference)}
          onValueChange={(isOn) => eventHandlers.onToggleCheck(isOn, channel, preference)}
        />
      </Card.CardItem>
    ))}
  </Card.CardWrapper>
)

/**
 * Lists the addresses with a button to remove each, and a footer that opens the sheet for another.
 * The key joins type and address, because the same address under two types would otherwise give
 * two rows one key. The sheet closes or shows its error by what addAddress answers.
 */
function Addresses({ states, eventHandlers }: Settings) {
  const t = useT()
  const sheet = useSheet()
  return (
    <Card.CardWrapper>
      {states.addresses.map((address) => (
        <Card.CardItem key={`${address.notification_type} ${address.email}`} style={styles.row}>
          <View style={globalStyles.flex1}>
            <Text size="size7" color="light2" text={t('brv_label_email')} />
            <Text size="size6" color="default" text={address.email} />
          </View>
          <Touchable
            onPress={() => eventHandlers.onRemoveFromEmails(address)}
            accessibilityLabel={`${t('brv_label_delete')} ${address.email}`}
          >
            <LineIcon name="close" size={20} color={theme.colors.text.default} />
          </Touchable>
        </Card.CardItem>
      ))}
      <Card.CardFooter>
        <Touchable onPress={() => sheet.open()} style={styles.row}>
          <LineIcon name="add" size={20} color={theme.colors.palettes.blue3} />
          <Text size="size6" color="primary" text={t('brv_label_add_more_contact')} />
        </Touchable>
      </Card.CardFooter>
      <AddressSheet reference={sheet.reference} onAdd={eventHandlers.addAddress} />
    </Card.CardWrapper>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
} satisfies Record<string, ViewStyle>

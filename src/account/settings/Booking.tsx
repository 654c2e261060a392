import { useState } from 'react'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Card, globalStyles, Page, RadioButton, Title, useHeaderSave } from '@/ui'

const WAYS = [
  'brv_label_without_permission_notify_after_talent_accept',
  'brv_label_i_select_matching_talents_manually_every_booking',
]

/** How requests reach a supplier's talents. The service keeps no such choice yet: it lasts as long as the page. */
export function Booking() {
  const t = useT()
  const [chosen, setChosen] = useState(WAYS[0])
  useHeaderSave({ onSave: () => navigate('SettingsMain') })
  return (
    <Page contentContainerStyle={globalStyles.gap16}>
      <Title text={t('brv_label_how_booking_request_of_customer_send_talent')} />
      <Card.CardWrapper>
        {WAYS.map((way) => (
          <Card.CardItem key={way} isLastItem={way === WAYS.at(-1)}>
            <RadioButton label={t(way)} value={way === chosen} onValueChange={() => setChosen(way)} />
          </Card.CardItem>
        ))}
      </Card.CardWrapper>
    </Page>
  )
}

import { useT } from '@/i18n'
import { Card, Text } from '@/ui'
import { FlagBox } from './FlagBox'
import type { BlockProps } from './useTimeTracker'

/** Talents enter their time by hand. `info` is a key. */
export function TimeRegistration({ info, ...block }: BlockProps & { info: string }) {
  const t = useT()
  return (
    <>
      <Text size="size6" color="light2" text={t(info)} />
      <Card.CardWrapper style={{ padding: 12 }}>
        <FlagBox {...block} field="can_register_break" label="brv_label_talent_can_register_break" />
      </Card.CardWrapper>
    </>
  )
}

/*
 * Shows one hint above a card with a single flag box, which edits `can_register_break` in the
 * page's draft. It keeps no state: the form, the lock and the update callback go straight on to
 * the flag box.
 */
import { useT } from '@/i18n'
import { Card, Text } from '@/ui'
import { FlagBox } from './FlagBox'
import type { BlockProps } from './useTimeTracker'

type TimeRegistrationProps = BlockProps & {
  /** A key. */
  info?: string
}

/** Talents enter their time by hand. */
export function TimeRegistration({ info = 'brv_label_mode_2_info', ...block }: TimeRegistrationProps) {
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

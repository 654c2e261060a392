/*
 * Shows an interview's place as blue pressable text and, on a press, puts it on the clipboard and
 * confirms that with a toast naming the kind of interview.
 */
import type { InterviewSlot } from '@/api/interviews'
import { useT } from '@/i18n'
import { copyText } from '@/platform/clipboard'
import { showToast } from '@/platform/messages'
import { Text, Touchable } from '@/ui'
import { kindOf } from './rules'

type InterviewPlaceProps = { slot: Pick<InterviewSlot, 'appearance' | 'appearance_option'>; numberOfLines?: number }

/** The address, phone number or video link of an interview. A press copies it. */
export function InterviewPlace({ slot, numberOfLines }: InterviewPlaceProps) {
  const t = useT()
  const place = slot.appearance_option
  // An empty, null or missing place renders nothing, so a row without one has no blank line to
  // press.
  if (!place) return null
  const copy = async () => {
    await copyText(place)
    const text1 = `${kindOf(slot, t)} ${t('brv_label_copied_to_clipboard')}`
    showToast({ type: 'tomatoToast', position: 'bottom', text1 })
  }
  return (
    <Touchable hitSlop={4} onPress={copy}>
      <Text size="size6" color="blue3" numberOfLines={numberOfLines} text={place} />
    </Touchable>
  )
}

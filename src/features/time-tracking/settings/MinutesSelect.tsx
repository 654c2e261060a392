/*
 * Lets the user pick a number of minutes from 1 to 60, with the value held by the parent.
 */
import { useT } from '@/i18n'
import { IntervalSelect } from '@/ui'

type MinutesSelectProps = {
  label: string
  value: number
  /** Follows each number. */
  unit?: string
  disabled: boolean
  onChange: (minutes: number) => void
}

/**
 * Zero is not on offer: it is what an emptied choice is reported as, and what the placeholder
 * shows.
 */
const MINUTES = Array.from({ length: 60 }, (_, index) => index + 1)

export function MinutesSelect({ label, value, unit = '', disabled, onChange }: MinutesSelectProps) {
  const t = useT()
  return (
    <IntervalSelect
      accessibilityLabel={t(label)}
      options={MINUTES.map((minutes) => ({ value: minutes, label: `${minutes} ${unit}`.trim() }))}
      value={value}
      placeholder={`0 ${unit}`.trim()}
      disabled={disabled}
      onValueChange={(minutes) => onChange(minutes ?? 0)}
    />
  )
}

/*
 * Lets the user choose a day from a month grid, or switch to a list of years to get far away
 * quickly. The chosen day belongs to the parent, while the month on view is kept here, so leafing
 * through months or years changes nothing for the parent. Only a press on a day calls its
 * onChange.
 */
import { useLayoutEffect, useRef, useState } from 'react'
import { ScrollView } from 'react-native'
import { add, format, toDate, type Time } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import { useTheme } from '../theme/ThemeContext'
import type { Limits } from './choice'
import { CHOICE_HEIGHT, Choices } from './Choices'
import { DayPicker } from './DayPicker'
import { MonthSwitch } from './MonthSwitch'

type MonthAndYearPickerProps = { day: string; limits: Limits; onChange: (day: string) => void }

/** A day of any month. Behind the month's name are the years, for dates long ago. */
export function MonthAndYearPicker({ day, limits, onChange }: MonthAndYearPickerProps) {
  const { blue3, white } = useTheme().colors.palettes
  const [isChoosingYear, setIsChoosingYear] = useState(false)
  // The day is stored with the month to notice when the prop changes. Setting the state while
  // rendering makes React render again before anything is painted, so the old month doesn't flash
  // up. Leafing keeps the same day here, and so isn't undone.
  const [shown, setShown] = useState({ day, month: toDate(day) })
  // A day that was typed brings its month with it.
  if (shown.day !== day) setShown({ day, month: toDate(day) })

  const show = (month: Date) => {
    setShown({ day, month })
    setIsChoosingYear(false)
  }

  return (
    <>
      <MonthSwitch
        month={shown.month}
        onChange={show}
        onTitlePress={() => setIsChoosingYear(!isChoosingYear)}
        isExpanded={isChoosingYear}
      />
      {isChoosingYear ? (
        <Years month={shown.month} limits={limits} onChange={show} />
      ) : (
        <DayPicker
          month={shown.month}
          onMonthChange={show}
          onDayPress={onChange}
          markedDates={{ [day]: { color: blue3, textColor: white, startingDay: true, endingDay: true } }}
          minDate={limits.minimumDate}
          maxDate={limits.maximumDate}
        />
      )}
    </>
  )
}

const COLUMNS = 4
const yearOf = (time: Time) => Number(format(time, 'YYYY'))

function Years({ month, limits, onChange }: { month: Date; limits: Limits; onChange: (month: Date) => void }) {
  const scroll = useRef<ScrollView>(null)
  const thisYear = yearOf(useToday())
  const shown = yearOf(month)
  // The year on view is always in the list, even beyond the limits. That keeps the length positive
  // and the row from being negative. In 2026 without limits the years run from 1926 to 2036.
  const first = Math.min(limits.minimumDate ? yearOf(limits.minimumDate) : thisYear - 100, shown)
  const last = Math.max(limits.maximumDate ? yearOf(limits.maximumDate) : thisYear + 10, shown)
  const years = Array.from({ length: last - first + 1 }, (_, index) => String(first + index))
  const row = Math.floor((shown - first) / COLUMNS)

  // Runs before painting, so the list appears already scrolled, with two rows above the year on
  // view. For 2026 in a list from 1926 the row is 100 / 4 = 25, and row 23 stands at the top.
  useLayoutEffect(() => {
    scroll.current?.scrollTo({ y: (row - 2) * CHOICE_HEIGHT, animated: false })
  }, [row])

  return (
    <ScrollView ref={scroll}>
      <Choices
        label={format(month, 'YYYY')}
        options={years}
        value={String(shown)}
        columns={COLUMNS}
        onChoose={(year) => onChange(add(month, Number(year) - shown, 'years'))}
      />
    </ScrollView>
  )
}

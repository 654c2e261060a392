import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { today } from '@/api/helpers/time'
import type { LeaveMonth } from '@/api/leaves'
import { LongList, useSheet } from '@/ui'
import { LeavesCalendar } from './LeavesCalendar'
import { LeavesTalentModal } from './LeavesTalentModal'
import { firstDayOf } from './rules'

/** The months one below the other. At first the present one is open, in whichever year. */
export function MonthList({ months }: { months: LeaveMonth[] }) {
  const { height } = useWindowDimensions()
  const [openIds, setOpenIds] = useState(() => months.filter(({ val }) => val === today().slice(5, 7)).map(firstDayOf))
  const day = useSheet<string>()
  const toggle = (id: string) =>
    setOpenIds((ids) => (ids.includes(id) ? ids.filter((each) => each !== id) : [...ids, id]))
  return (
    <>
      <LongList
        data={months}
        extraData={openIds}
        keyExtractor={firstDayOf}
        showsVerticalScrollIndicator={false}
        // The last months can be pulled out from under the talents.
        contentContainerStyle={{ paddingBottom: height / 2 + 200 }}
        renderItem={({ item }) => (
          <LeavesCalendar
            month={item}
            isOpen={openIds.includes(firstDayOf(item))}
            onToggle={toggle}
            onOpenDay={day.open}
          />
        )}
      />
      <LeavesTalentModal reference={day.reference} day={day.item} />
    </>
  )
}

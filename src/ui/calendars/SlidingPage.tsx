/*
 * Remounts its content whenever `page` changes, so that each new page starts unseen and 60 points
 * to one side, and gets its place once it has been laid out. The first page stands in place at
 * once.
 */
import { useState, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { Moving } from '../motion/Moving'

type SlidingPageProps = {
  /** Names the page. A later one comes from the right, an earlier one from the left. */
  page: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/**
 * Names are compared as strings, which suits days written "YYYY-MM-DD": going from "2024-05-13" to
 * "2024-05-20" gives 1, so the page comes from the right.
 */
export function SlidingPage({ page, ...rest }: SlidingPageProps) {
  const [shown, setShown] = useState({ page, from: 0 })
  // Setting state while rendering makes React render again before it goes on to the children. The
  // comparison ends this after one extra turn.
  if (shown.page !== page) setShown({ page, from: page > shown.page ? 1 : -1 })
  return <Page key={page} from={shown.from} {...rest} />
}

function Page({ from, style, children }: Omit<SlidingPageProps, 'page'> & { from: number }) {
  const [isLaidOut, setIsLaidOut] = useState(false)
  const isHere = isLaidOut || from === 0
  return (
    <Moving
      pointerEvents="box-none"
      onLayout={() => setIsLaidOut(true)}
      style={[style, { opacity: isHere ? 1 : 0, transform: [{ translateX: isHere ? 0 : from * DISTANCE }] }]}
    >
      {children}
    </Moving>
  )
}

const DISTANCE = 60

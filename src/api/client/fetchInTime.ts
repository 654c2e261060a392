import { onlineManager } from '@tanstack/react-query'

const MINUTE = 60_000

/** Ends a reading that began before the network went away: its connection is gone, so it is sent again. */
const NETWORK_IS_BACK = new Error('There is a network again')

const readings = new Set<(reason: Error) => void>()

onlineManager.subscribe((isOnline) => {
  if (isOnline) readings.forEach((end) => end(NETWORK_IS_BACK))
})

type Limits = {
  /** In milliseconds: until the answer begins, and until all of it is there. */
  beginning?: number
  whole?: number
  /** It changes nothing, and can be sent any number of times. */
  isReading?: boolean
}

/**
 * Sends a request, and answers what `take` makes of the response. Nobody else ends one that stays without an answer; and
 * on phones a body whose connection broke off never comes to its end, not even when it is aborted.
 */
export async function fetchInTime<Result>(
  address: string,
  request: RequestInit,
  limits: Limits,
  take: (response: Response) => Promise<Result>,
): Promise<Result> {
  const { whole = MINUTE, beginning = whole, isReading = false } = limits
  const controller = new AbortController()
  let end = (_reason: Error) => {}
  const ended = new Promise<never>((_, reject) => (end = reject))
  const endAfter = (time: number) => setTimeout(() => end(new Error(`No answer after ${time / 1000} s`)), time)
  const timers = [endAfter(beginning), endAfter(whole)]
  if (isReading) readings.add(end)

  async function answer() {
    const response = await fetch(address, { ...request, signal: controller.signal })
    clearTimeout(timers[0])
    return take(response)
  }

  try {
    return await Promise.race([answer(), ended])
  } catch (error) {
    controller.abort()
    if (error === NETWORK_IS_BACK) return fetchInTime(address, request, limits, take)
    throw error
  } finally {
    timers.forEach(clearTimeout)
    readings.delete(end)
  }
}

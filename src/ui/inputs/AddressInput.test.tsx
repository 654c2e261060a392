/*
 * Drives the address field through its real query hooks down to a replaced `fetch`. Requests
 * gather in `requests` and stay open until a test calls their `answer`, which lets answers come
 * late or in the wrong order. Typing, pressing and answering each let fake time pass, so the field
 * has settled before the next step.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { queryClient } from '@/api/client/queryClient'
import { log } from '@/platform/log'
import { settings } from '@/platform/settings'
import { AddressInput } from './AddressInput'

jest.mock('@/platform/log')
// `secret` stands for whatever the app has stored about the user; the first test looks for it in
// the request's headers.
jest.mock('@/platform/storage', () => ({ stored: async () => 'secret' }))
jest.useFakeTimers()

const SUGGESTION = { place_id: 'a', description: 'Storgatan 5, Norrvik' }
const PLACE = { formatted_address: 'Storgatan 5, 101 50 Norrvik, Sweden' }

type Request = { url: URL; headers: object; answer: (body: object) => Promise<void> }
let requests: Request[]
const onChangeText = jest.fn()
const onPick = jest.fn()

beforeEach(() => {
  requests = []
  jest.clearAllMocks()
  // The client is shared by all tests here, and several type `Stor`: a cached result could spare
  // the request that they wait for.
  queryClient.clear()
  settings.GMAP_API_KEY = 'key'
  globalThis.fetch = ((address: string, { headers }: { headers: object }) =>
    new Promise((resolve) => {
      const answer = (body: object) => {
        resolve({ status: 200, json: async () => body } as Response)
        return pass()
      }
      requests.push({ url: new URL(address), headers, answer })
    })) as typeof fetch
  render(<Form />, {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  })
})

/**
 * Plays the parent that owns the text, since the field shows only the `value` it is given.
 */
function Form() {
  const [text, setText] = useState('')
  const change = (next: string) => {
    setText(next)
    onChangeText(next)
  }
  return (
    <AddressInput label="Address" placeholder="Search address" value={text} onChangeText={change} onPick={onPick} />
  )
}

/**
 * Longer than the 300 ms that the field waits before it searches. The async variant also lets
 * pending promises run on.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000))

function type(text: string) {
  fireEvent.changeText(screen.getByPlaceholderText('Search address'), text)
  return pass()
}

function pressSuggestion() {
  fireEvent.press(screen.getByText(SUGGESTION.description))
  return pass()
}

const offer = (...predictions: object[]) => requests.at(-1)?.answer({ status: 'OK', predictions })

test('the first letter counts, and a text goes to Google as it is, without anything of the user', async () => {
  expect(onChangeText).not.toHaveBeenCalled()
  // Unescaped, this text would end `input` after `Ö` and add a second `key` with the value `x`.
  await type('Ö&key=x')
  expect(onChangeText.mock.calls).toEqual([['Ö&key=x']])
  const [{ url, headers } = { url: null }] = requests
  expect(url?.origin).toBe('https://maps.googleapis.com')
  expect(Object.fromEntries(url?.searchParams ?? [])).toMatchObject({ input: 'Ö&key=x', key: 'key', language: 'en' })
  expect(JSON.stringify(headers)).not.toMatch(/secret|role/)
})

test('a late answer to an older text shows nothing', async () => {
  await type('Stor')
  await type('Hamn')
  const [older, newer] = requests
  await newer?.answer({ status: 'OK', predictions: [{ place_id: 'b', description: 'Hamnvägen 8' }] })
  await older?.answer({ status: 'OK', predictions: [SUGGESTION] })
  screen.getByText('Hamnvägen 8')
  expect(screen.queryByText(SUGGESTION.description)).toBeNull()
})

test('a picked place is handed over, unless the user has typed on meanwhile', async () => {
  await type('Stor')
  await offer(SUGGESTION)
  await pressSuggestion()
  // Kept aside, because typing on sends a new search that then becomes the last request.
  const late = requests.at(-1)
  await type('Storg')
  await late?.answer({ status: 'OK', result: PLACE })
  expect(onPick).not.toHaveBeenCalled()

  await offer(SUGGESTION)
  await pressSuggestion()
  await requests.at(-1)?.answer({ status: 'OK', result: PLACE })
  // Exactly one call: the first pick was forgotten when `Storg` was typed, though its answer did
  // arrive.
  expect(onPick.mock.calls).toEqual([[SUGGESTION, PLACE]])
  expect(screen.queryByText(SUGGESTION.description)).toBeNull()
})

test('a refusal is logged and changes nothing', async () => {
  await type('Stor')
  await offer(SUGGESTION)
  await pressSuggestion()
  // The HTTP status is still 200 here; only the body tells of the refusal.
  await requests.at(-1)?.answer({ status: 'REQUEST_DENIED', error_message: 'Wrong key' })
  expect(log.error).toHaveBeenCalledWith(expect.anything(), 'details', 'REQUEST_DENIED', 'Wrong key')
  expect(onPick).not.toHaveBeenCalled()
  expect(screen.getByPlaceholderText('Search address').props.value).toBe('Stor')
  // The list stays, as the typed text is cleared only when a pick succeeds, so the user can press
  // again.
  screen.getByText(SUGGESTION.description)
})

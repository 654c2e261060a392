/*
 * Renders `Avatar` against a stubbed `fetch` and checks where it ends: at the drawn vector
 * picture, at a plain `Image` of the same address, or at the placeholder. The answer is set before
 * rendering, and the tests then wait, since the picture arrives later.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Image } from 'react-native'
import { Avatar } from './Avatar'

const ADDRESS = 'https://chat.test/avatar/anna?.svg'

const picture = (content: string) =>
  `<?xml version="1.0"?><svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">${content}</svg>`

function showAvatar(status: number, body: string) {
  globalThis.fetch = jest.fn(async () => new Response(body, { status })) as typeof fetch
  // A new client for each call, with a `gcTime` of 0, keeps one case's answer out of the next,
  // which asks for the same address.
  render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { gcTime: 0 } } })}>
      <Avatar shape="square" size={32} avatarUrl={ADDRESS} />
    </QueryClientProvider>,
  )
}

const drawn = () => JSON.stringify(screen.toJSON())

test('a vector picture shows its letters', async () => {
  showAvatar(200, picture('<rect width="100%" height="64" fill="rgb(1, 2, 3)"/><text x="50%" dy=".3em">AE</text>'))
  await waitFor(() => expect(drawn()).toContain('AE'))
  expect(screen.UNSAFE_queryByType(Image)).toBeNull()
})

test.each([
  ['is missing', 404, picture('<text>AE</text>')],
  ['is none', 200, 'GIF89a'],
  ['is cut off', 200, '<svg><text'],
  ['loads something', 200, picture('<image href="https://elsewhere.test/spy.png" width="9" height="9"/>')],
  ['would end the app', 200, picture('<text text-anchor="centre">AE</text>')],
])('a vector picture that %s gives way to a plain one, and that to the placeholder', async (_, status, body) => {
  showAvatar(status, body)
  const plain = await waitFor(() => screen.UNSAFE_getByType(Image))
  expect(plain.props.source).toEqual({ uri: ADDRESS })
  // The failure makes `Avatar` remember the address as broken, so the next source is the bundled
  // placeholder, which has no `uri`.
  fireEvent(plain, 'error')
  expect(screen.UNSAFE_getByType(Image).props.source).not.toHaveProperty('uri')
})

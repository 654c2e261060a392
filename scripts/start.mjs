// Starts the local service and the app for the browser, until Ctrl-C. With --shell the app opens as the shell of the
// hosted web application, for which the service stands in; it then serves the app too, so that both share one origin.
import { createServer } from 'node:net'
import { localApp } from './app.mjs'
import { ended, fail, install, start } from './tools.mjs'

const SERVICE_PORT = 4010
const APP_PORT = 8081

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer()
    server.once('error', () => resolve(false))
    server.listen(port, () => server.close(() => resolve(true)))
  })

/** Waits until an address answers, and answers what it says. */
async function answer(address) {
  for (;;) {
    try {
      const response = await fetch(address)
      return await response.text()
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 200))
    }
  }
}

const service = (...options) =>
  start('node', ['--import', 'tsx', 'service/main.ts', '--port', String(SERVICE_PORT), ...options])

async function startShell() {
  console.log('Preparing the app ...')
  const app = await localApp()
  return { programs: [service('--shell', '--app', app)], address: `http://localhost:${SERVICE_PORT}` }
}

async function startApp() {
  console.log('Starting; the first time takes half a minute ...')
  let port = APP_PORT
  while (!(await isFree(port))) port += 1
  // Without a terminal of its own it prints no menu.
  const bundler = start('expo', ['start', '--port', String(port)], {
    stdio: ['ignore', 'pipe', 'inherit'],
    env: { EXPO_NO_DEPENDENCY_VALIDATION: '1' },
  })
  bundler.stdout.pipe(process.stdout)
  return { programs: [service(), bundler], address: `http://localhost:${port}` }
}

await install()
if (!(await isFree(SERVICE_PORT))) fail(`Port ${SERVICE_PORT} is taken: is Brovanta running already?`)
const { programs, address } = await (process.argv.includes('--shell') ? startShell() : startApp())
for (const program of programs) ended(program).then(() => fail('Stopped.'))

// The page names its bundle; asking for it now makes the first visit quick.
const page = await answer(address)
const [, bundle] = page.match(/src="([^"]+)"/) ?? []
if (bundle) await answer(new URL(bundle.replaceAll('&amp;', '&'), address))

console.log(`
Brovanta is ready: ${address}

Sign in with the password "brovanta" as
  customer@brovanta.test    books staff
  talent@brovanta.test      takes shifts
  supplier@brovanta.test    sends its own talents
  everyone@brovanta.test    is all three

Ctrl-C ends it.
`)

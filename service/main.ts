// The command: npm run service -- --port 4010
import { readFileSync } from 'node:fs'
import { parseArgs } from 'node:util'
import { createService } from './service'

const OPTIONS = {
  host: { type: 'string', default: '127.0.0.1' },
  port: { type: 'string', default: '4010' },
  now: { type: 'string' },
  texts: { type: 'string' },
  app: { type: 'string' },
  shell: { type: 'boolean' },
  test: { type: 'boolean' },
} as const

async function main() {
  // Port and texts are taken out because they need converting: parseArgs gives strings for both.
  // The other options pass on under their own names.
  const { port, texts, ...options } = parseArgs({ options: OPTIONS }).values
  const service = await createService({
    ...options,
    port: Number(port),
    texts: texts ? JSON.parse(readFileSync(texts, 'utf8')) : undefined,
    log: true,
  })
  service.shared.showLinks = (...links) => links.forEach((link) => console.log(`Mailed link: ${link}`))
  console.log(`The service answers at ${service.address}`)
}

// A failed start prints just the message. Setting exitCode instead of calling process.exit() lets
// Node write pending output before it ends.
main().catch((error: Error) => {
  console.error(error.message)
  process.exitCode = 1
})

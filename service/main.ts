// The command: npm run service -- --port 4010
import { parseArgs } from 'node:util'
import { createService } from './service'

async function main() {
  const { values } = parseArgs({
    options: {
      host: { type: 'string', default: '127.0.0.1' },
      port: { type: 'string', default: '4010' },
      now: { type: 'string' },
    },
  })
  const service = await createService({ ...values, port: Number(values.port), log: true })
  service.shared.showLinks = (...links) => links.forEach((link) => console.log(`Mailed link: ${link}`))
  console.log(`The service answers at ${service.address}`)
}

main().catch((error: Error) => {
  console.error(error.message)
  process.exitCode = 1
})

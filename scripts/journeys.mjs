// Runs what people do with the app, in Chromium: `node scripts/journeys.mjs signing-in`
import { startJourneys } from './app.mjs'
import { ended, install } from './tools.mjs'

await install()
process.exit(await ended(await startJourneys(process.argv.slice(2))))

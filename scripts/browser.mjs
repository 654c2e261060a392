// Runs a program that opens the app in Chromium: `node scripts/browser.mjs e2e/look.ts`
import { startInBrowser } from './app.mjs'
import { ended, install } from './tools.mjs'

const [program, ...args] = process.argv.slice(2)
await install()
process.exit(await ended(await startInBrowser(program, args)))

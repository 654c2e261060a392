// Runs a command with all libraries at hand: `node scripts/run.mjs expo run:android`
import { install, run } from './tools.mjs'

const [command, ...args] = process.argv.slice(2)
await install()
process.exit(await run(command, args))

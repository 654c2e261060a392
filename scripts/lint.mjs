// Rules of code, imports and formatting.
import { check, lint } from './checks.mjs'
import { install } from './tools.mjs'

await install()
process.exit((await check(lint)) ? 1 : 0)

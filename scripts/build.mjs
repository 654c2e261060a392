// Exports the app for phones (bytecode) and the browser into `dist/`.
import { exportAll } from './app.mjs'
import { install } from './tools.mjs'

await install()
process.exit(await exportAll())

// Exports of the app: for the stores and a server of one's own, or for use on this machine.
import { createHash } from 'node:crypto'
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs'
import { join } from 'node:path'
import { chromium, root, run, runQuietly, start } from './tools.mjs'

const SOURCES = [
  'src',
  'public',
  'index.js',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'tsconfig.json',
  'package-lock.json',
]
const DAY = 24 * 60 * 60 * 1000

const filesOf = (path) =>
  statSync(path).isDirectory() ? readdirSync(path).flatMap((name) => filesOf(join(path, name))) : [path]

function stateOfSources() {
  const files = SOURCES.map((path) => join(root, path))
    .filter(existsSync)
    .flatMap(filesOf)
  const state = files.map((file) => [file, statSync(file).mtimeMs])
  return createHash('sha256').update(JSON.stringify(state)).digest('hex').slice(0, 12)
}

/** A folder below `.cache/`, without whatever nobody has used for a day: other commands may be running. */
function cacheFolder(name) {
  const folder = join(root, '.cache', name)
  mkdirSync(folder, { recursive: true })
  for (const path of readdirSync(folder).map((entry) => join(folder, entry))) {
    const used = statSync(path, { throwIfNoEntry: false })?.mtimeMs
    if (Date.now() - used > DAY) rmSync(path, { recursive: true, force: true })
  }
  return folder
}

const SHARED_CODE = /<script src="([^"]+\/__common-[^"]+)" defer><\/script>/

/**
 * The bundler lets the page load what several pages share before anything shows. It shall only name that file, for the
 * first `import()` to load it (`src/platform/import.js`).
 */
function loadSharedCodeLater(folder) {
  const path = join(folder, 'index.html')
  const page = readFileSync(path, 'utf8')
  const [script, address] = page.match(SHARED_CODE) ?? []
  if (!script) throw new Error(`${path} has no script of shared code: does the bundler name it otherwise now?`)
  const later = page
    .replace(script, '')
    .replace('</head>', `  <meta name="shared-code" content="${address}" />\n  </head>`)
  writeFileSync(path, later)
}

/** Exports the app for phones (bytecode) and the browser into `dist/`. */
export async function exportAll() {
  const code = await run('expo', ['export', '--output-dir', 'dist'], { env: { CI: '1' } })
  if (!code) loadSharedCodeLater(join(root, 'dist'))
  return code
}

/**
 * The folder of the browser app as the sources are now, with the framework's warnings where `isDev`. Each state has a
 * folder of its own, so that what runs on an older one isn't disturbed.
 */
export async function localApp(isDev = false) {
  const app = join(cacheFolder('web'), stateOfSources() + (isDev ? '-dev' : ''))
  if (existsSync(app)) {
    utimesSync(app, new Date(), new Date())
    return app
  }

  const draft = `${app}.${process.pid}`
  const target = ['--platform', 'web', '--output-dir', draft, ...(isDev ? ['--dev'] : [])]
  const { code, output } = await runQuietly('expo', ['export', ...target], { env: { CI: '1' } })
  if (code) throw new Error(`The app could not be exported.\n${output}`)
  loadSharedCodeLater(draft)
  if (existsSync(app)) rmSync(draft, { recursive: true })
  else renameSync(draft, app)
  return app
}

const withoutDev = (args) => args.filter((arg) => arg !== '--dev')

/** Starts a program of `e2e/` with Chromium and the app as it is now; `--dev` brings the framework's warnings. */
export async function startInBrowser(program, args) {
  const env = { CHROMIUM: await chromium(), APP: await localApp(args.includes('--dev')) }
  return start('node', ['--import', 'tsx', program, ...withoutDev(args)], { env })
}

/**
 * Starts the journeys whose file or name holds the given words, or all of them. With `--dev` all of them use the app for
 * development, as those of the component kit always do; other options are Playwright's (`--repeat-each=9`).
 */
export async function startJourneys(args, settings) {
  const options = withoutDev(args).filter((arg) => arg.startsWith('--'))
  const words = args.filter((arg) => !arg.startsWith('--')).join(' ')
  const env = { ...settings, CHROMIUM: await chromium(), DEV_APP: await localApp(true) }
  env.APP = args.includes('--dev') ? env.DEV_APP : await localApp()
  // Each run empties its folder first.
  const output = join(cacheFolder('failures'), String(process.pid))
  return start('playwright', ['test', '-c', 'e2e', '-g', words, '--output', output, ...options], { env })
}

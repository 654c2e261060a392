// Exports of the app: for the stores and a server of one's own, or for use on this machine.
import { createHash } from 'node:crypto'
import { existsSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs'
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
const KEPT_MS = 24 * 60 * 60 * 1000

const filesOf = (path) =>
  statSync(path).isDirectory() ? readdirSync(path).flatMap((name) => filesOf(join(path, name))) : [path]

function stateOfSources() {
  const files = SOURCES.map((path) => join(root, path))
    .filter(existsSync)
    .flatMap(filesOf)
  const state = files.map((file) => [file, statSync(file).mtimeMs])
  return createHash('sha256').update(JSON.stringify(state)).digest('hex').slice(0, 12)
}

const exportTo = (folder, platforms) => [
  'export',
  ...platforms.flatMap((platform) => ['--platform', platform]),
  '--output-dir',
  folder,
]

/** Exports the app for the given platforms into `dist/`. */
export const exportAll = (platforms) => run('expo', exportTo('dist', platforms), { env: { CI: '1' } })

/**
 * The folder of the browser app as the sources are now. Each state has a folder of its own, so that what runs on an
 * older one isn't disturbed.
 */
export async function localApp() {
  const folder = join(root, '.cache/web')
  const app = join(folder, stateOfSources())
  if (existsSync(app)) return app

  const draft = `${app}.${process.pid}`
  const { code, output } = await runQuietly('expo', exportTo(draft, ['web']), { env: { CI: '1' } })
  if (code) throw new Error(`The app could not be exported.\n${output}`)
  if (existsSync(app)) rmSync(draft, { recursive: true })
  else renameSync(draft, app)

  const isOld = (path) => Date.now() - statSync(path).mtimeMs > KEPT_MS
  readdirSync(folder)
    .map((name) => join(folder, name))
    .filter(isOld)
    .forEach((path) => rmSync(path, { recursive: true }))
  return app
}

/** Starts a program of `e2e/` with Chromium and the app as it is now. */
export async function startInBrowser(program, args, options) {
  const [browser, app] = await Promise.all([chromium(), localApp()])
  return start('node', ['--import', 'tsx', program, ...args], { ...options, env: { CHROMIUM: browser, APP: app } })
}

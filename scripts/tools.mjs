// What the project's commands share. They run before anything is installed, so this needs Node alone.
import { spawn, spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

const env = {
  ...process.env,
  PATH: join(root, 'node_modules', '.bin') + delimiter + process.env.PATH,
  EXPO_NO_TELEMETRY: '1',
}

// Whatever was started ends with this process, also when that one is interrupted.
const running = new Set()
process.on('exit', () => running.forEach((child) => child.kill()))
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(130))

/** Starts a command in the project's folder. */
export function start(command, args, options = {}) {
  const child = spawn(command, args, { cwd: root, stdio: 'inherit', ...options, env: { ...env, ...options.env } })
  running.add(child)
  child.once('close', () => running.delete(child))
  return child
}

/** The exit code of a started command. */
export const ended = (child) =>
  new Promise((resolve, reject) => {
    child.once('error', reject)
    child.once('close', (code) => resolve(code ?? 1))
  })

/** Runs a command to its end and answers its exit code. */
export const run = (command, args, options) => ended(start(command, args, options))

/** Runs a command without showing anything; answers its exit code and all it printed. */
export async function runQuietly(command, args, options) {
  const child = start(command, args, { stdio: ['ignore', 'pipe', 'pipe'], ...options })
  let output = ''
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text))
  return { code: await ended(child), output }
}

/** Ends this process with a line for the person who started it. */
export function fail(message) {
  console.error(message)
  process.exit(1)
}

const packagesOf = (lockFile) => JSON.parse(readFileSync(join(root, lockFile), 'utf8')).packages

function isInstalled() {
  if (!existsSync(join(root, 'node_modules/.package-lock.json'))) return false
  const installed = packagesOf('node_modules/.package-lock.json')
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  )
}

/** Installs the libraries that the lock file names, unless they are there. */
export async function install() {
  if (isInstalled()) return
  console.log('Installing the libraries, which takes a minute ...')
  if (await run('npm', ['ci', '--no-audit', '--no-fund'])) fail('The libraries could not be installed.')
}

const BROWSERS = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const MAC_BROWSER = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'

function findChromium() {
  const onPath = BROWSERS.flatMap((name) => process.env.PATH.split(delimiter).map((folder) => join(folder, name)))
  return [process.env.CHROMIUM, ...onPath, MAC_BROWSER].find((path) => path && existsSync(path))
}

/** The path of Chromium, which Debian's packages bring where it is missing. */
export async function chromium() {
  const found = findChromium()
  if (found) return found
  if (process.getuid?.() === 0 && !spawnSync('apt-get', ['--version']).error) {
    console.log('Installing Chromium ...')
    const { output } = await runQuietly('sh', ['-c', 'apt-get update && apt-get install -y chromium'], {
      env: { DEBIAN_FRONTEND: 'noninteractive' },
    })
    return findChromium() ?? fail(`${output}\nChromium could not be installed.`)
  }
  return fail('Chromium is missing: install "chromium" or Google Chrome, or name its path in CHROMIUM.')
}

// Checks that need no running app. They run side by side; what they print shows only when they fail.
import { runQuietly } from './tools.mjs'

export const lint = {
  'code rules': ['eslint', '.', '--max-warnings', '0'],
  'import rules on phones': ['depcruise', 'index.js', 'src'],
  'import rules in the browser': ['env', 'PLATFORM=web', 'depcruise', 'index.js', 'src'],
  formatting: ['prettier', '--check', '.'],
  'dead files': ['knip'],
}

export const types = { types: ['tsc', '--noEmit'] }

/** Runs the checks, given as name and command, and answers how many failed. */
export async function check(checks) {
  const results = Object.entries(checks).map(async ([name, [command, ...args]]) => {
    const started = Date.now()
    const { code, output } = await runQuietly(command, args)
    const seconds = ((Date.now() - started) / 1000).toFixed(1)
    console.log(code ? `✗ ${name}\n${output}` : `✓ ${name} (${seconds} s)`)
    return code
  })
  return (await Promise.all(results)).filter(Boolean).length
}

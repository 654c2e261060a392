type Level = 'debug' | 'info' | 'warn' | 'error'

function write(level: Level, values: unknown[]) {
  const time = new Date().toTimeString().slice(0, 8)
  // Printed a moment later, so that logging never delays its caller.
  setTimeout(() => console[level](`${time} | ${level.toUpperCase()} |`, ...values), 0)
}

/** The app's one logger. Never hand it tokens, passwords or settings. */
export const log = {
  debug: (...values: unknown[]) => write('debug', values),
  info: (...values: unknown[]) => write('info', values),
  warn: (...values: unknown[]) => write('warn', values),
  error: (...values: unknown[]) => write('error', values),
}

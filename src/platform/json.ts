// What servers send as JSON.

/**
 * Servers say null where a member is missing; types and defaults know only the latter, so it is taken out. Entries of
 * lists stay where they are.
 */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) value.forEach(withoutNulls)
  else if (value && typeof value === 'object') {
    const record = value as Record<string, unknown>
    for (const name of Object.keys(record)) {
      if (record[name] === null) delete record[name]
      else withoutNulls(record[name])
    }
  }
  return value
}

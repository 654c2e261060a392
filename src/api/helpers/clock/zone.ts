// The clock of a time zone. The engine's own data are slow to ask on phones, so every clock change is looked up once
// and kept.
import { DAY, MINUTE, wallOf, type Wall } from './wall'

/** Short enough that no zone changes its clocks twice in it. */
const STRETCH = 32 * DAY
/** Earlier and later years have fewer or more digits than the engine's answers are read for. */
const [FIRST, LAST] = [wallOf(101, 1, 1), wallOf(9999, 1, 1)]

export type Zone = {
  toWall: (moment: number) => Wall
  /** Of an hour that comes twice the first; in an hour that is skipped as much later as the clocks go forward. */
  fromWall: (wall: Wall) => number
}

type Stretch = { before: number; change: number; after: number }

function createZone(timeZone: string): Zone {
  const clock = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hour12: false,
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
  })
  const stretches = new Map<number, Stretch>()

  /** For whole minutes. */
  function askEngine(moment: number) {
    const [month = 0, day = 0, year = 0, hour = 0, minute = 0] = (clock.format(moment).match(/\d+/g) ?? []).map(Number)
    // Midnight is hour 24 to some engines.
    return wallOf(year, month, day, hour % 24, minute) - moment
  }

  function lookUp(start: number): Stretch {
    const before = askEngine(start)
    const after = askEngine(start + STRETCH)
    let unchanged = start
    let change = start + STRETCH
    while (before !== after && change - unchanged > MINUTE) {
      const middle = unchanged + Math.floor((change - unchanged) / 2 / MINUTE) * MINUTE
      if (askEngine(middle) === before) unchanged = middle
      else change = middle
    }
    return { before, change, after }
  }

  function offsetAt(moment: number) {
    if (!(moment > FIRST && moment < LAST)) return NaN
    const index = Math.floor(moment / STRETCH)
    const stretch = stretches.get(index) ?? lookUp(index * STRETCH)
    stretches.set(index, stretch)
    return moment < stretch.change ? stretch.before : stretch.after
  }

  const toWall = (moment: number) => moment + offsetAt(moment)

  function fromWall(wall: Wall) {
    const byOffsetBefore = wall - offsetAt(wall - DAY)
    const byOffsetAfter = wall - offsetAt(wall + DAY)
    return toWall(byOffsetBefore) !== wall && toWall(byOffsetAfter) === wall ? byOffsetAfter : byOffsetBefore
  }

  return { toWall, fromWall }
}

const zones = new Map<string, Zone>()

export function zoneNamed(name: string): Zone {
  const zone = zones.get(name) ?? createZone(name)
  zones.set(name, zone)
  return zone
}

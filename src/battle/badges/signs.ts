import { row_in } from '../common/names'
import type { Badge, FigureChange } from '../sim/orders'

/** What stands beside a figure. */
export interface Sign {
  /** A sign that waits gives way to a newer one of its key. */
  key: string
  icon: string
  colour: number
  count?: string
  /** Charges that were paid. */
  spent?: number
  /** It flashes. */
  jin?: boolean | undefined
  /** It stays until the next. */
  stays?: boolean
  /** The costume effect whose words stand in its place. */
  ycfs?: number
}

export type Charge = Pick<Extract<FigureChange, { op: 'charge' }>, 'key' | 'count' | 'needs'>

const thing = (form: string): string => `thing-${form}_png`
/** The colours of a counter that fills, and of a full one. */
const FILLING = 3
const FULL = 6
const STEPS = 8
/** By hero type. */
const LINKS = ['axe', 'book', 'feather']
/** By the name of a counter. */
const COUNTERS: Partial<Record<string, string>> = {
  guard: 'horn',
  guardj: 'horn',
  huanhua: 'mirror',
  jq: 'wheel',
  skcloth: 'gown',
  skzh: 'conch',
  skpet: 'bell',
  ccheng: 'scroll',
}

/** Of all counters, lamps and links, and what lies beneath them. */
export const COUNTER_SIGNS = [...Object.values(COUNTERS), 'orb', 'lantern', ...LINKS].map((form) => thing(String(form)))
export const COUNTER_GROUNDS = [1, 2, FILLING, 4, 5, FULL].map((colour) => `round-${colour}_png`)

export function sign_of_charge({ key, count, needs }: Charge, change: number): Sign {
  const icon = thing(COUNTERS[key.split(':', 1)[0] ?? ''] ?? 'orb')
  const full = count >= needs
  return {
    key,
    icon,
    colour: full ? FULL : FILLING,
    count: `${count}/${needs}`,
    spent: Math.max(0, -change),
    jin: full,
  }
}

const SIGNS: Record<Badge['kind'], (id: number, num: number) => Omit<Sign, 'key'>> = {
  stamp: (id, num) => ({ icon: `item${id}_png`, colour: num, stays: true }),
  rapt: (id) => ({ icon: thing('lantern'), colour: (row_in('HERORAPT', { id })?.talent ?? 0) - 2, stays: true }),
  fruit: (id) => ({ icon: `fruit${id}_png`, colour: 2 }),
  fruitjl: (type) => ({ icon: thing(LINKS[type - 1] ?? 'knot'), colour: 2 }),
  baoju: (id) => ({ icon: `baoju${id}_png`, colour: 5 }),
  bdqx: (_, count) => sign_of_charge({ key: 'bdqx', count: Math.min(count, STEPS), needs: STEPS }, 0),
  ycfs: (ycfs) => ({ icon: '', colour: 1, ycfs }),
  count: (_, num) => ({ icon: thing('wheel'), colour: FILLING, count: `×${num}` }),
}

export function sign_of({ kind, id = 0, num = 0, jin }: Badge): Sign {
  return { ...SIGNS[kind](id, num), key: `${kind}${id}`, ...(jin && { jin, stays: false }) }
}

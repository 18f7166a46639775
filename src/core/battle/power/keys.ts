import { type AttrObject, attrAll, isAttribute, keyOf } from '../attr/keys'
import { round } from '../attr/numbers'
import type { battle_mode } from '../battle_mode'
import { check_pvp } from '../modes'

type Fight = 'pvp' | 'pve'

/** What a key of a source means. */
interface Meaning {
  attr: string
  /** How many of its value make the attribute twice as large; 0 for an amount. */
  whole: number
  only?: Fight
}

/** From here on an id also says how it is added: its fourth digit from the right is 2 for percent, its fifth the fight. */
const COMPOSITE = 10_000
const FIGHTS: Readonly<Record<number, Fight>> = { 2: 'pvp', 3: 'pve' }

function of_id(id: number): Meaning {
  if (id <= COMPOSITE) return { attr: keyOf(id), whole: 0 }
  const digit = (place: number): number => Math.floor(id / 10 ** place) % 10
  return { attr: keyOf(id % 1000), whole: digit(3) === 2 ? 100 : 0, only: FIGHTS[digit(4)] }
}

const SUFFIXED = /^(.+?)(_ALL|_all|_sxall)?(?:[#_](pvp|pve))?(_add|_mul|_PCT)?$/

/** "_mul" is a fraction; "_PCT" is in ten-thousandths, for all heroes in percent; "#pvp" and "#pve" name the fight. */
function of_name(key: string): Meaning {
  const [, attr = key, all, only, way] = SUFFIXED.exec(key) ?? []
  return {
    attr,
    whole: way === '_mul' ? 1 : way === '_PCT' ? (all ? 100 : 10_000) : 0,
    only: only as Fight | undefined,
  }
}

const meanings = new Map<string, Meaning>()

function meaning_of(key: string): Meaning {
  const meaning = meanings.get(key) ?? (Number(key) ? of_id(Number(key)) : of_name(key))
  if (isAttribute(meaning.attr)) meanings.set(key, meaning)
  return meaning
}

/** Every attribute: all its amounts, raised by all its percentages together. Keys that are no attribute are left out. */
export function settle(sums: AttrObject, mode?: battle_mode): AttrObject {
  const fight = mode === undefined ? undefined : check_pvp(mode) ? 'pvp' : 'pve'
  const amounts: AttrObject = {}
  const fractions: AttrObject = {}
  for (const key in sums) {
    const { attr, whole, only } = meaning_of(key)
    const into = whole ? fractions : amounts
    if (!only || only === fight) into[attr] = (into[attr] ?? 0) + (sums[key] ?? 0) / (whole || 1)
  }
  const settled: AttrObject = {}
  for (const key of attrAll) settled[key] = (amounts[key] ?? 0) * (1 + (fractions[key] ?? 0))
  return settled
}

/** The same to be read: by attribute its amount, and with "%" behind its name how many percent more. */
export function by_attribute(sums: AttrObject): AttrObject {
  const told: AttrObject = {}
  for (const key in sums) {
    const { attr, whole, only } = meaning_of(key)
    if (!isAttribute(attr) || only === 'pve') continue
    const name = whole ? `${attr}%` : attr
    told[name] = (told[name] ?? 0) + (whole ? (100 * (sums[key] ?? 0)) / whole : (sums[key] ?? 0))
  }
  const entries = Object.entries(told).map(([name, value]) => [name, round(value, 2)] as const)
  return Object.fromEntries(entries.filter(([, value]) => value))
}

/** Her spirits as screens list them: copies, and none that is on sale. */
import { get_elf } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { server_clock } from '#core/tools/server_clock'
import { type ElfRecord, ties_of } from './record'

export interface ElfListEntry extends ElfRecord {
  shine: number
  Talent: number
  elf_type: number
  /** Its place in the main lineup, from 1; else 0. */
  chuzhan: number
  /** The lineups in which it stands. */
  query: number[] | ''
  /** Its state, a key of `card_states`. */
  stateres: string
}

/** What is marked, and where it goes. */
export interface ListOptions {
  /** 1: who assists comes last. 2: after them, who is assisted. */
  zzhan?: 1 | 2
  /** Who stands in a lineup, and who wears a weapon: 1 first, 2 last. */
  query?: 1 | 2
  elf_weapon?: 1 | 2
  /** Who cannot be sold, at all or yet. */
  sell?: boolean
  buy_time?: boolean
}

export const ASSISTS = 'zzstate_png'
const ASSISTED = 'bezzstate_png'
const FIGHTS = 'szstate_png'
const ARMED = 'elf_weapon_using_png'
const TYPES: readonly unknown[] = [1, 2, 3]
const COOLS_FROM = 6
const PLAIN_UP_TO = 2

type Keyed = readonly [entry: ElfListEntry, key: number]

/** Of the states that hold, the last. */
const last = (states: Record<string, unknown>): string => Object.keys(states).findLast((state) => states[state]) ?? ''
const sorted = (all: Keyed[], way: 1 | -1): ElfListEntry[] =>
  all.sort(([one, a], [other, b]) => way * (a - b || other.id - one.id)).map(([entry]) => entry)

function entries(): ElfListEntry[] {
  const all = retrv('LingYaoProxy')
  const main = all.get_team()
  return Object.values(all.lingyaos)
    .filter(({ sell }) => sell <= server_clock.s_time)
    .map((spirit) => {
      const { shine = 0, Talent = 0, elf_type = 0 } = get_elf(spirit.mid) ?? {}
      const chuzhan = main.indexOf(spirit.id) + 1
      const query = all.get_lingyao_queue(spirit.id)
      return { ...spirit, shine, Talent, elf_type, chuzhan, query, stateres: '' }
    })
}

/** The less, the more it is worth; what she may lead is worth more than all that she may not. */
const rank = ({ Talent, shine, star, talent_star, level }: ElfListEntry): number =>
  -(1e6 * Talent + 1e5 * shine + 1e4 * star + 1e3 * talent_star + level) -
  (level <= retrv('GameProxy').user_lv ? 1e7 : 0)

/** The main lineup, then the best. A type other than 1, 2 or 3 is all. */
export function get_elf_by_type(type: unknown = 0, options: ListOptions = {}, kind = 0, name = ''): ElfListEntry[] {
  const { zzhan, query, elf_weapon, sell, buy_time } = options
  const found = entries()
    .filter(({ elf_type }) => !TYPES.includes(Number(type)) || elf_type === Number(type))
    .filter((entry) => (!kind || entry.mid === kind) && entry.name.includes(name))
  const keyed = found.map((entry): Keyed => {
    const ties = ties_of(entry, {})
    const assists = zzhan && ties.assists
    const assisted = zzhan === 2 && ties.assisted
    const fights = query && entry.query
    const armed = elf_weapon && ties.armed
    const stateres = last({
      [ASSISTS]: assists,
      [ASSISTED]: assisted,
      [FIGHTS]: query === 2 && fights,
      [ARMED]: armed,
      nosellstate_png: sell && (entry.talent_star || entry.assist_level),
      lquezhong_png: buy_time && entry.Talent >= COOLS_FROM && entry.buy_time > server_clock.s_time,
    })
    const moves = [
      entry.chuzhan && -1e8 * (6 - entry.chuzhan),
      assists && 2e9,
      assisted && 3e9,
      fights && (query === 1 ? -1e8 : 1e9),
      armed && (elf_weapon === 1 ? -2e8 : 2e8),
    ]
    return [{ ...entry, stateres }, moves.reduce<number>((key, move) => key + Number(move || 0), rank(entry))]
  })
  return sorted(keyed, 1)
}

/** What may be refined: the cheapest first, the tied ones last. A kind is a talent, or "zd" for the untouched plain ones. */
export function get_lianhua_elf(kind?: number | 'zd'): ElfListEntry[] {
  const fits = ({ query, Talent, level, star, mid }: ElfListEntry): boolean =>
    kind === 'zd'
      ? !query && Talent <= PLAIN_UP_TO && level <= 1 && star <= (get_elf(mid)?.InitialStars ?? 1)
      : !TYPES.includes(kind) || (!query && Talent === kind)
  const keyed = entries()
    .filter(fits)
    .map((entry): Keyed => {
      const { assists, assisted, armed } = ties_of(entry, {})
      const stateres = last({ [ASSISTS]: assists, [ASSISTED]: assisted, [FIGHTS]: entry.query, [ARMED]: armed })
      return [{ ...entry, stateres }, rank(entry) - (entry.query ? 1e8 : 0) - (stateres ? 1e9 : 0)]
    })
  return sorted(keyed, -1)
}

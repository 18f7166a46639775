/** The four kinds of seals that a hero carries, and what it takes to raise one. */
import { get_hero } from '#core/battle/lookup'
import type { LevelTable } from '#core/battle/power/sources/seals'
import { type Cost, in_stock, item, silver, sum } from '#core/growth/cost'
import { as_items, by_exp, type Curve, cost_of, type Feed, gain, type Portion, pick } from '#core/growth/curve'
import { fyin_type } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { prices } from '#core/prices'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { type HeroRecord, ids_in, type Seal } from '../record'

export interface SealLine {
  kind: fyin_type
  /** Of the hero's record. */
  field: 'fy_skill' | 'hshi' | 'soul_ice_frost' | 'soul_holy'
  /** What requests and answers call a seal and its state. */
  id: 'soul_id' | 'soul_beast_id' | 'soul_ice_frost_id' | 'soul_holy_id'
  text: 'soul' | 'soul_beast' | 'soul_ice_frost' | 'soul_holy'
  /** Soul seals have none. */
  table?: LevelTable
}

export const SEAL_LINES: Readonly<Record<fyin_type, SealLine>> = {
  [fyin_type.rjue]: { kind: fyin_type.rjue, field: 'fy_skill', id: 'soul_id', text: 'soul' },
  [fyin_type.hshi]: {
    kind: fyin_type.hshi,
    field: 'hshi',
    table: 'HSHI',
    id: 'soul_beast_id',
    text: 'soul_beast',
  },
  [fyin_type.bs]: {
    kind: fyin_type.bs,
    field: 'soul_ice_frost',
    table: 'SOULICE',
    id: 'soul_ice_frost_id',
    text: 'soul_ice_frost',
  },
  [fyin_type.holy]: {
    kind: fyin_type.holy,
    field: 'soul_holy',
    table: 'SOULHOLY',
    id: 'soul_holy_id',
    text: 'soul_holy',
  },
}

export const EMPTY_SEAL: Seal = { level: 0, jindu: 0, juexing: 0 }

/** The category of what heroes wear, and what the spare of it is turned into. */
export const EQUIPMENT = 1
export const ASHES = 50
const FEEDS_OF: Readonly<Record<number, readonly number[]>> = {
  12: [3080, 3081, 3082, 3083, 3378],
  13: [3084, 3085, 3086, 3087, 3433],
}
const STONES: Readonly<Record<number, number>> = { 12: 3374, 13: 3375 }
const COMMON_STONE = 3080
const RARE_STONE = 3084
const LAST_STONE = 3
const FEED_CATEGORIES = [1, 2, 3, 5, 6, 9, 10]
/** Levels of a soul seal up to its next awakening. */
const STAGE = 10
/** Heroes of this talent have more than soul seals. */
const GIFTED = 4

/** The seals of a kind that a hero can ever have, in their order. */
export function seal_ids({ kind, field }: SealLine, hero: Pick<HeroRecord, 'mid' | 'Talent' | 'hshi'>): number[] {
  if (kind === fyin_type.rjue) return ids_in(get_hero(hero.mid)?.fyin)
  if (field === 'hshi') return Object.keys(hero.hshi).map(Number)
  return hero.Talent >= GIFTED ? [1, 2] : []
}

export interface SealRules {
  curve: Curve
  /** The highest level after so many awakenings. */
  cap(juexing: number): number
  feeds: readonly Feed[]
  /** Those that the one key takes. */
  quick: readonly Feed[]
  /** Silver a point of experience, up to that cap. */
  price(cap: number): number
  /** The next awakening. */
  awakening(juexing: number): Cost
}

function soul_rules(id: number, mid: number): SealRules {
  const seals = ids_in(get_hero(mid)?.fyin)
  const place = seals.indexOf(id) + 1
  const special = STONES[id]
  const group = special ? 2 : 1
  const awakenings = ApiTool.getAPI('SOULBREAK').filter((row) => Math.floor(row.id / 100) === group)
  const top = STAGE * (awakenings.length + 1)
  const first = seals[0] ?? 0
  const common = first > 4 && first < 100 ? RARE_STONE : COMMON_STONE
  const feeds = ApiTool.getAPI('EQUIP')
    .filter((item) => item.fyin && (FEEDS_OF[id]?.includes(item.id) ?? FEED_CATEGORIES.includes(item.Category)))
    .map((item) => ({ id: item.id, exp: Number(item.fyin) }))
    .sort((a, b) => Number(b.id === ASHES) - Number(a.id === ASHES))
  const quick = FEEDS_OF[id]?.at(-1) ?? ASHES
  return {
    // A row tells the experience with which its level ends.
    curve: by_exp(ApiTool.getAPI('SOULUPCOST').slice(0, top - 1), (row) => [
      row.id + 1,
      Number(row[`ex${place}_cost`]) || 0,
    ]),
    cap: (juexing) => Math.min(top, STAGE * (juexing + 1)),
    feeds,
    quick: feeds.filter((feed) => feed.id === quick),
    price: (cap) => ApiTool.getAPINode('SOULUPCOST', { id: cap })?.coin_cost ?? 0,
    awakening(juexing) {
      const row = awakenings.find(({ id: next }) => next === 100 * group + juexing + 1)
      const stone = special ?? common + Math.min(juexing, LAST_STONE)
      return row ? [item(stone, row.stone_num), silver(row.silvecoin)] : []
    },
  }
}

function table_rules(table: LevelTable, id: number): SealRules {
  const rows = ApiTool.getAPI(table)
  const feeds = (
    table === 'HSHI'
      ? ApiTool.getAPINodes('HSHIEXP', { soul_beast_type: id })
      : table === 'SOULICE'
        ? ApiTool.getAPINodes('SOULICEEXP', { soul_ice_frost_type: id })
        : ApiTool.getAPINodes('SOULHOLYEXP', { soul_holy_type: id })
  )?.map(({ equip_id, exp }) => ({ id: equip_id, exp }))
  return {
    curve: by_exp(rows, (row) => [row.id, row.exp]),
    cap: (juexing) => Math.min(rows.length, 100 * juexing + 100),
    feeds: feeds ?? [],
    quick: feeds ?? [],
    price: () => prices.seal_point,
    awakening: (juexing) => awards.get_award(ApiTool.getAPINode(`${table}BREAK`, { id: juexing + 1 })?.cost),
  }
}

export const seal_rules = ({ table }: SealLine, id: number, mid: number): SealRules =>
  table ? table_rules(table, id) : soul_rules(id, mid)

/** It has reached its cap, and waits for an awakening. */
export const at_gate = ({ curve, cap }: SealRules, { level, juexing }: Seal): boolean =>
  level >= cap(juexing) && level < curve.top

/** The seal after a meal, and the cost. `awaken` opens a gate first. What carries beyond the cap is paid and lost. */
export function fed_seal(rules: SealRules, seal: Seal, portions: readonly Portion[], awaken = false) {
  const opened = awaken && at_gate(rules, seal)
  const juexing = seal.juexing + Number(opened)
  const cap = rules.cap(juexing)
  const jindu = Math.min(seal.jindu + gain(portions), rules.curve.total(cap))
  const level = Math.max(seal.level, Math.min(cap, rules.curve.level_of(jindu)))
  const meal = [...cost_of(portions), silver(gain(portions) * rules.price(cap))]
  return { seal: { level, jindu, juexing }, cost: sum(meal, opened ? rules.awakening(seal.juexing) : []) }
}

/** What it has taken: feed, the silver for it, and awakenings. */
export function seal_paid({ curve, cap, price, awakening, quick }: SealRules, { jindu, juexing }: Seal): Cost {
  const stages = Array.from({ length: juexing + 1 }, (_, stage) => {
    const fed = Math.min(jindu, curve.total(cap(stage))) - (stage && curve.total(cap(stage - 1)))
    return [silver(Math.max(0, fed) * price(cap(stage))), ...(stage ? awakening(stage - 1) : [])]
  })
  return sum(as_items(jindu, quick), ...stages)
}

/** What the one key feeds to bring it to a level. */
export const quick_meal = (rules: SealRules, { jindu }: Seal, level: number, owned = in_stock): Portion[] =>
  pick(rules.curve.total(level) - jindu, rules.quick, true, owned)

/** Spare equipment, and the ashes that one of it leaves. */
export const ashes_in = (id: number): number => {
  const row = ApiTool.getItem(id)
  return row && Number(row.Category) === EQUIPMENT ? Number(row.Quality) : 0
}

export const ashes_of = (portions: Cost): number =>
  portions.reduce((all, { type, id, num }) => all + (type === itemtype.ITEM ? ashes_in(id) * num : 0), 0)

import { gem_type } from '#core/names/gear'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { FIRST_CS_QUALITY, type Gem } from '#core/tools/gems'
import { type AttrObject, idOf, isAttribute, keyOf } from '../../attr/keys'
import { round } from '../../attr/numbers'
import { add_attr_prop, attid2attr } from '../../attr/strings'
import { get_hero_type } from '../../lookup'
import type { GrownHero, Side } from '../records'
import {
  type Adds,
  achieved,
  add_to,
  attributes_by_id,
  by_quality,
  first_reward,
  json_list,
  plus_percent,
  stepped,
  sum_of,
  total,
} from './rules'
import { held_in, type Inlaid } from './seats'

export interface WornGem extends Gem {
  id?: Cell
  /** The slot that it fits. */
  type: number
  /** Its random attributes: JSON of [id, value] pairs. */
  suiji?: string
  /** Its rare attribute: id#value. */
  special?: string
}

export interface GemAttr {
  att_id: number
  value: number
}

const BY_ID = { read: attributes_by_id }
/** Percent that each star above the first adds to the main attribute. */
const A_STAR = 10

const listed = (sums: Adds): GemAttr[] => Object.entries(sums).map(([id, value]) => ({ att_id: Number(id), value }))

export const gems_of = ({ equip_gem = [] }: GrownHero, { gem_info }: Side): WornGem[] =>
  equip_gem.flatMap((gem) => (typeof gem === 'object' ? gem : gem_info?.[gem]) ?? [])

/** What its kind, level and star add. */
function main_add({ type, quality, level = 1, star = 1 }: WornGem): Adds {
  if (quality < FIRST_CS_QUALITY) {
    const plain = attributes_by_id(ApiTool.getAPINode('EQUIPGEMLEVEL', { level })?.[`att${type}`])
    return plus_percent(add_to({}, plain, quality), A_STAR * (star - 1))
  }
  const main = stepped(ApiTool.getAPINodes('GEMCSLV', { quality }), level, 'add', BY_ID)
  return plus_percent(main, ApiTool.getAPINode('GEMCSSTAR', { star, quality })?.add)
}

export const get_suiji_attr = (suiji: string | undefined): (GemAttr & { attr: string })[] =>
  json_list<unknown>(suiji)
    .filter((pair) => Array.isArray(pair))
    .map(([id, value]) => ({ att_id: Number(id), attr: keyOf(id), value: round(Number(value) || 0, 2) }))

/** Its main and its random attributes. */
export const get_gem_lv = (gem: WornGem): GemAttr[] => [
  ...listed(main_add(gem)),
  ...get_suiji_attr(gem.suiji).map(({ att_id, value }) => ({ att_id, value })),
]

export function gem_wing_add({ quality, wings_level: level }: WornGem): Adds {
  if (!level) return {}
  const bands = ApiTool.getAPINodes('WINGCSLEVEL', { quality })
  if (bands) return stepped(bands, level, 'add', BY_ID)
  const row = ApiTool.getAPINode('WINGLEVEL', { level })
  return add_to({ ...attributes_by_id(row?.att) }, attributes_by_id(row?.[`quality${quality}_att`]))
}

export const gem_stamp_add = ({ stamp_level: level }: WornGem): Adds =>
  level ? attributes_by_id(ApiTool.getAPINode('EQUIPGEMSTAMPLEVEL', { level })?.att) : {}

const gem_talent_add = ({ type, talent_star: star }: WornGem): Adds =>
  star ? attributes_by_id(ApiTool.getAPINode('GEMADVANCE', { type, star })?.att_add) : {}

export const get_gem_talent = (gem: WornGem): GemAttr[] => listed(gem_talent_add(gem))

const treasures_of = (gem: WornGem, inlaid?: Inlaid) => held_in(gem, inlaid).filter(({ j_id }) => j_id)

const treasures = new WeakMap<Row<'EQUIPINLAY'>, readonly Adds[]>()

/** Its columns tell two amounts: in wings, and in any other gem. */
const amounts_of = (row: Row<'EQUIPINLAY'>): readonly Adds[] =>
  [0, 1].map((place) => {
    const sums: AttrObject = {}
    for (const key in row) {
      const value = isAttribute(key) && Number(String(row[key]).split('|')[place])
      if (value) add_attr_prop(sums, String(idOf(key)), value)
    }
    return sums
  })

/** What a treasure adds by its kind, in a gem that fits that slot. */
export function treasure_add(id: number, slot: number): Adds {
  const row = ApiTool.getAPINode('EQUIPINLAY', { id })
  if (!row) return {}
  const amounts = treasures.get(row) ?? amounts_of(row)
  treasures.set(row, amounts)
  return amounts[slot === gem_type.wing ? 0 : 1] ?? {}
}

/** What its refinement adds. */
export const treasure_refine_add = (level: number): Adds =>
  level > 0 ? attributes_by_id(ApiTool.getAPINode('EQUIPGEMINLAYREFINING', { level })?.att) : {}

/** What the treasures in it add. */
export function inlay_add(gem: WornGem, inlaid: Inlaid): AttrObject {
  const sums: AttrObject = {}
  for (const { j_id, refine_level } of treasures_of(gem, inlaid))
    add_to(add_to(sums, treasure_add(j_id, gem.type)), treasure_refine_add(refine_level))
  return sums
}

/** What refining adds: at its own level, or at the given one. */
export function get_gem_jladd({ type, quality, refine_level = 0 }: WornGem, at = -1): Adds {
  const level = at < 0 ? refine_level : at
  if (!level) return {}
  if (quality >= FIRST_CS_QUALITY) return stepped(ApiTool.getAPINodes('GEMCSRF', { quality }), level, 'add', BY_ID)
  return attributes_by_id(ApiTool.getAPINode('GEMREFINE', { type_place: type, level })?.att)
}

/** What its kind and its steps add, beside the main attribute. */
const steps_add = (gem: WornGem): Adds[] => [
  get_gem_jladd(gem),
  gem_talent_add(gem),
  gem_wing_add(gem),
  gem_stamp_add(gem),
]

/** All that a gem adds; an id may come several times. */
export const gem_attributes = (gem: WornGem, inlaid: Inlaid): GemAttr[] => [
  ...get_gem_lv(gem),
  ...[inlay_add(gem, inlaid), ...steps_add(gem), attributes_by_id(gem.special)].flatMap(listed),
]

/** What gems of one kind with the same steps have in common, by both. */
type Alike = Map<string, Adds>

function common_add(gem: WornGem, alike: Alike): Adds {
  const { type, quality, level, star, refine_level, talent_star, wings_level, stamp_level } = gem
  const key = `${type} ${quality} ${level} ${star} ${refine_level} ${talent_star} ${wings_level} ${stamp_level}`
  const known = alike.get(key)
  if (known) return known
  const sums = sum_of([main_add(gem), ...steps_add(gem)], (adds) => adds)
  alike.set(key, sums)
  return sums
}

export function gems_add(gems: readonly WornGem[], inlaid: Inlaid, alike: Alike = new Map()): AttrObject {
  const sums: AttrObject = {}
  for (const gem of gems) {
    add_to(add_to(add_to(sums, common_add(gem, alike)), inlay_add(gem, inlaid)), attributes_by_id(gem.special))
    for (const { att_id, value } of get_suiji_attr(gem.suiji)) add_attr_prop(sums, String(att_id), value)
  }
  return attid2attr(sums)
}

interface Answers {
  heroes: WeakMap<GrownHero, AttrObject>
  alike: Alike
}
const answers = new WeakMap<Side, Answers>()

/** What all gems of a hero add. A side is made for one question: it keeps the answer for whoever asks again. */
export function hero_gems_add(hero: GrownHero, side: Side): AttrObject {
  const { heroes, alike } = answers.get(side) ?? { heroes: new WeakMap(), alike: new Map() }
  const sums = heroes.get(hero) ?? gems_add(gems_of(hero, side), side.inlay_zhenbao_info, alike)
  answers.set(side, { heroes: heroes.set(hero, sums), alike })
  return sums
}

export const gem_master_info = (gems: readonly WornGem[]) => ({
  star: total(gems, (gem) => gem.star),
  quality: by_quality(gems.map((gem) => gem.quality)),
  gem_inlay: total(gems, (gem) => treasures_of(gem).length),
})

/** The achievements of the gems that one hero wears. */
export function master_attr(gems: readonly WornGem[], mid: number) {
  const info = gem_master_info(gems)
  const rows = gems.length ? ApiTool.getAPINodes('EQUIPGEMACHV', { hero_type: get_hero_type(mid) }) : []
  const reached = achieved(
    rows,
    ({ type, num, quality, gem_inlay }) =>
      type === 2 ? num <= (info.quality[quality] ?? 0) : type === 3 && gem_inlay <= info.gem_inlay,
    first_reward,
  )
  return { ...reached, ...info }
}

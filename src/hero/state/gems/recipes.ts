/** Gems and treasures that are composed of others. */
import { retrv } from '#core/facade/proxies'
import { type Cost, in_stock, silver } from '#core/growth/cost'
import { gem_type } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { holds_treasures, is_wing, mark_field } from './gem_lines'
import type { GemField } from './gem_tools'
import type { GemRecord } from './record'
import type { SentTreasure } from './treasure'

export type Recipe = Row<'GEM_MIX_CONFIG'>
/** What a gem has to be in order to serve as a material. */
export type Shape = Partial<Pick<GemRecord, GemField | 'equip_gem' | 'type' | 'quality'>>

export interface Material {
  j_id: number
  refine_level: number
  need: number
}

/** What a composed gem may take over, and from which materials. */
export enum mix_kind {
  own = 1,
  /** Any wings of the fifth quality serve. */
  wild,
  /** Gems of all slots make wings, which take over from wings. */
  wings,
  high,
}

const WILD_TARGET = 41_149
/** Of the wings that serve where a recipe names no kind. */
const WILD_QUALITY = 5
const WINGS_QUALITY = 7
const SLOT_ORDER = [1, 2, 5, 4, 3]

const quality_of = ({ equip_gem_inlay_id: id }: Recipe): number => ApiTool.getAPINode('EQUIPGEM', { id })?.quality ?? 0

export const recipe_of = (id: number): Recipe | undefined => ApiTool.getAPINode('GEM_MIX_CONFIG', { id })

/** All that make this thing; a gem has one. */
export const recipes_for = (type: number, target: number): Recipe[] =>
  (ApiTool.getAPINodes('GEM_MIX_CONFIG', { type }) ?? []).filter((row) => row.equip_gem_inlay_id === target)

export const book_of = ({ craft }: Recipe): AwardEntry => awards.get_cost(craft)
export const silver_of = ({ craft }: Recipe): AwardEntry =>
  silver(awards.get_award(craft).find(({ type }) => type === itemtype.YINBI)?.num ?? 0)

/** The gems that a cost asks for. Without a kind it asks for wings. */
const get_gem_craft = (craft: string): Shape[] =>
  awards
    .get_award(craft)
    .filter(({ type }) => type === itemtype.GEM)
    .map(({ id, refine_level = 0, wing_level: mark = 0, talent_star = 0, star = 0, level = 0 }) => {
      const type = ApiTool.getAPINode('EQUIPGEM', { id })?.type_place ?? gem_type.wing
      const kind = id ? { equip_gem: id } : { type, quality: WILD_QUALITY }
      return { ...kind, refine_level, talent_star, star, level, [mark_field({ type })]: mark }
    })

export function get_mfbook_type(row: Recipe): mix_kind {
  if (row.equip_gem_inlay_id === WILD_TARGET) return mix_kind.wild
  const quality = quality_of(row)
  if (quality === WINGS_QUALITY) return mix_kind.wings
  return quality > WINGS_QUALITY ? mix_kind.high : mix_kind.own
}

const slot_of = ({ equip_gem: id = 0 }: Shape): number => ApiTool.getAPINode('EQUIPGEM', { id })?.type_place ?? 0

/** The gems that it takes: as the recipe names them, for the best targets the first slot first. */
export function gem_slots(row: Recipe): Shape[] {
  const place = (shape: Shape): number => SLOT_ORDER.indexOf(slot_of(shape))
  const shapes = get_gem_craft(row.craft)
  return quality_of(row) < WINGS_QUALITY ? shapes : shapes.sort((a, b) => place(a) - place(b))
}

/** Those of the kind and growth that the slot asks for. */
export const gems_like = (shape: Shape, all: readonly GemRecord[]): GemRecord[] =>
  all.filter((gem) => (Object.keys(shape) as (keyof Shape)[]).every((field) => gem[field] === shape[field]))

/** Those that can fill the slot: the treasures in a gem would be lost with it. */
export const candidates = (shape: Shape, all: readonly GemRecord[]): GemRecord[] =>
  gems_like(shape, all).filter((gem) => !holds_treasures(gem))

/** Do these gems fill all slots? Nobody may wear one. */
export function fills(row: Recipe, chosen: readonly GemRecord[]): boolean {
  const slots = gem_slots(row)
  return (
    new Set(chosen).size === slots.length &&
    slots.every((shape, place) => candidates(shape, chosen.slice(place, place + 1)).some(({ mid }) => !mid))
  )
}

/** Those of the materials that the new gem may take over from. */
export const heirs_of = (row: Recipe, chosen: readonly GemRecord[]): GemRecord[] =>
  get_mfbook_type(row) === mix_kind.wings ? chosen.filter(is_wing) : [...chosen]

/** What it takes over. */
export const inherited = (base: GemRecord): Partial<GemRecord> => {
  const { star, level, talent_star, refine_level, wings_level, stamp_level, kong_num, special } = base
  return { star, level, talent_star, refine_level, wings_level, stamp_level, kong_num, special }
}

export const treasures_in = ({ craft }: Recipe): Material[] =>
  awards
    .get_award(craft)
    .filter(({ type }) => type === itemtype.ZHENBAO)
    .map(({ id: j_id, num, rate: refine_level = 0 }) => ({ j_id, refine_level, need: num || 1 }))

/** The free stacks that serve as the material. */
export const stacks_for = <T extends SentTreasure>(
  { j_id, refine_level }: Pick<Material, 'j_id' | 'refine_level'>,
  all: readonly T[],
): T[] => all.filter((each) => !each.gem_id && each.j_id === j_id && each.refine_level === refine_level)

export const count_in = (stacks: readonly SentTreasure[]): number => stacks.reduce((all, { num }) => all + num, 0)

/** How often each part of its cost is covered. */
export function mix_counts(
  row: Recipe,
  owned = in_stock,
  treasures: readonly SentTreasure[] = Object.values(retrv('HeroProxy').zhenbao_info),
) {
  const times = (entry: AwardEntry): number => (entry.num ? Math.floor(owned(entry) / entry.num) : Infinity)
  const covered = treasures_in(row).map((material) =>
    Math.floor(count_in(stacks_for(material, treasures)) / material.need),
  )
  return { book: times(book_of(row)), silver: times(silver_of(row)), treasures: Math.min(...covered) }
}

interface CopyTest {
  field: GemField
  need: number
  met: boolean
}

/** How far a kind must have grown to be copied, and whether this gem has. */
export function copy_tests(equip_gem_id: number, gem?: GemRecord): CopyTest[] {
  const [star = 0, level = 0, wings_level = 0, stamp_level = 0, refine_level = 0] = String(
    ApiTool.getAPINode('GEMCSCOPY', { equip_gem_id })?.level_star_sum ?? '',
  )
    .split('#')
    .map(Number)
  const mark = mark_field({ type: slot_of({ equip_gem: equip_gem_id }) })
  const needs = { star, level, [mark]: mark === 'wings_level' ? wings_level : stamp_level, refine_level }
  return (Object.keys(needs) as GemField[]).map((field) => {
    const need = needs[field as keyof typeof needs] ?? 0
    return { field, need, met: !!gem && gem[field] >= need }
  })
}

/** What the copy is like: as grown as it takes, with the random and rare attributes of the other. */
export const copied = ({ equip_gem, suiji, special }: GemRecord): Partial<GemRecord> => ({
  ...Object.fromEntries(copy_tests(equip_gem).map(({ field, need }) => [field, need])),
  suiji,
  special,
})

/** Those of her gems of the kind that may be copied. */
export const copyable = (kind: number, all: readonly GemRecord[]): GemRecord[] =>
  all.filter((gem) => gem.equip_gem === kind && copy_tests(kind, gem).every(({ met }) => met))

export const copy_price = (equip_gem_id: number): Cost =>
  awards.get_award(ApiTool.getAPINode('GEMCSCOPY', { equip_gem_id })?.item1_cost).slice(0, 1)

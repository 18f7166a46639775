import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from './awards'
import { colours } from './colours'
import { fronts } from './fronts'
import { texts } from './texts'

/** What a gem's rules need to know of it. */
export interface Gem {
  equip_gem?: Cell
  quality: number
  level?: number
  exp?: number
  star?: number
  talent_star?: number
  mid?: Cell
  kong_num?: number
  refine_level?: number
  refine_exp?: number
  wings_level?: number
  stamp_level?: number
  j_inlay?: readonly Cell[] | Readonly<Record<string, Cell>>
}

/** From this quality on gems have levels, stars and requests of their own. */
export const FIRST_CS_QUALITY = 6
/** Of gems below that quality. */
export const LEVELS_A_STAR = 10
const MOST_TREASURES = 4

/** The star a gem of that quality starts with, its "max_star" or its "max_level". */
function gem_basic_info(quality: number, field?: 'max_star' | 'max_level'): number {
  const row = ApiTool.getAPINode('EQUIPGEMSTAR', { quality })
  const top = row?.max_star ?? 1
  if (!field) return row?.basis_star ?? 1
  if (field === 'max_star') return top
  const cs = quality < FIRST_CS_QUALITY ? undefined : ApiTool.getAPINode('GEMCSSTAR', { quality, star: top })
  return Number(cs?.level ?? top * LEVELS_A_STAR)
}

/** The treasures in a gem: entries that hold one. */
const simple_inlay = (inlay: Gem['j_inlay']): Cell[] =>
  Object.values(inlay ?? {}).filter((entry) => Number(entry) !== 0)

/** A first hole from the second quality on. */
const get_basic_kong = ({ quality }: Gem): number => (quality > 1 ? 1 : 0)

/** Why a gem cannot be taken apart, as the key of a text; the first reason counts. */
function kept_because(gem: Gem): string | undefined {
  const reasons: Record<string, boolean> = {
    gemmix360: gem.quality >= FIRST_CS_QUALITY,
    gem027: Boolean(Number(gem.mid)),
    gem102: (gem.kong_num ?? 0) > get_basic_kong(gem),
    gemxq029: Boolean(gem.refine_level || gem.refine_exp),
    gem069: simple_inlay(gem.j_inlay).length > 0,
    gem106: Boolean(gem.talent_star),
  }
  return Object.keys(reasons).find((key) => reasons[key])
}

const POTIONS: Record<number, number> = { 991: 1, 992: 2, 993: 3 }

/** Rules of gems, and small ones of other gear. */
export const gems = {
  gem_basic_info,
  simple_inlay,
  get_basic_kong,
  /** Levels that a new or reborn gem starts with. */
  get_basic_refine: (_gem: Gem): number => 0,
  get_basic_wing: (_gem: Gem): number => 0,
  get_basic_stamp: (_gem: Gem): number => 0,
  get_gem_name: (id: Cell): string => ApiTool.getAPINode('EQUIPGEM', { id })?.equip_gem ?? '',
  /** How many treasures it can hold. */
  check_xqian_num: ({ quality }: Gem): number => Math.min(MOST_TREASURES, Math.max(0, quality - 1)),
  /** Would a rebirth return nothing? */
  check_basic_gem: (gem: Gem): boolean =>
    (gem.level ?? 1) <= 1 &&
    (gem.star ?? 1) <= gem_basic_info(gem.quality) &&
    (gem.kong_num ?? 0) <= get_basic_kong(gem) &&
    !(gem.exp || gem.talent_star || gem.refine_level || gem.refine_exp || gem.wings_level || gem.stamp_level) &&
    !simple_inlay(gem.j_inlay).length,
  /** May it be taken apart? If not, a toast says why. */
  check_gem_fjie(gem: Gem, toast = true): boolean {
    const reason = kept_because(gem)
    if (reason && toast) fronts.float(text_of(reason))
    return !reason
  },

  /** What refining a fruit of that quality costs more. */
  get_fruit_jlblv: (quality: number): number => (quality > 5 ? 2 : quality > 4 ? 1.5 : 1),
  /** Picture variant of a guardian's gear. */
  get_guard_equip_icon: (_advance: number): string => 'icon',
  /** The refine stage of a custom suit: its name and colour. */
  get_pjjl(refine: number): { desc: string; cor: number } {
    const [tier, step] = colours.cal_hero_scxz_cornow(refine)
    const stage = `${texts.num2chinese(tier, false)}${Lang.zbaohc09}${Lang.xinzh05[step]}`
    return { desc: refine ? stage : Lang.xuemai09[0], cor: colours.cal_item_cor(tier + 1) }
  },
  /** Which effect in battle the potion has; 0 for what is none. */
  yao2type: (item: Cell): number => POTIONS[Number(item)] ?? 0,
  hb_awards: <T extends { type: number; id: number }>(list: readonly T[]): T[] =>
    awards.costhb(list, { numkey: 'shuliang' }),
}

import { getAttrName } from '#core/battle/attr/display'
import { EVERYWHERE, weapon_score } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { lacking, sum } from '#core/growth/cost'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { CARRIED, type Forge, FREE, kind_of, LISTED, of_type, read_addition, type SpaceWeapon } from './weapon_rules'

const wardrobe = () => retrv('ClothesProxy')

/** A weapon that could be linked into a main one. */
export interface Candidate extends SpaceWeapon {
  talent: number
  scorep: number
  order: number
}

/** As lists show it. */
export type Listed = SpaceWeapon & {
  /** Newly identified. */
  identify?: boolean
}

/** What a weapon's bonus says, by its tier, `xjie`. */
interface AdditionLine {
  txt: string
  type: number
  color: number
  xjie: number
  width: number
}

/** By tier. */
const ADDITION_COLOURS = [0x5cb3f5, 0xcc86f5, 0xffa545, 0xff6060]
const LINE = 223

type Compare = (a: Listed, b: Listed) => number

/** The first of the two that answers yes; none where both say the same. */
const first =
  (test: (weapon: Listed) => unknown): Compare =>
  (a, b) =>
    Number(!!test(b)) - Number(!!test(a))
const up =
  (figure: (weapon: Listed) => number): Compare =>
  (a, b) =>
    figure(a) - figure(b)
const down =
  (figure: (weapon: Listed) => number): Compare =>
  (a, b) =>
    figure(b) - figure(a)

const is_main = ({ id }: Listed): boolean => !!id && id === wardrobe().equip_weapon_id
const is_known = ({ star }: Listed): boolean => star > 0

const trade_rank = ({ level, star, status, cold_time }: Listed): number =>
  level +
  star -
  (status === CARRIED ? 1e4 : 0) -
  (status === LISTED ? 1e5 : 0) -
  (star ? 0 : 1000) -
  (server_clock.s_time < cold_time ? 1e6 : 0)

const identify_rank = ({ level, star, status }: Listed): number =>
  (status === CARRIED ? 1e4 : 0) + (status === LISTED ? 1000 : 0) + (star ? 0 : 1e5) - level - star

/** Of the overview, of what is for sale, of what is taken apart, and of what is identified. */
const ORDERS: Readonly<Record<1 | 2 | 3 | 4, readonly Compare[]>> = {
  1: [first(is_main), first(({ identify }) => identify), first(is_known), down(weapon_score), down(({ id }) => id)],
  2: [down(trade_rank)],
  3: [
    up((weapon) => (is_main(weapon) ? 2 : Number(weapon.status !== FREE))),
    first(is_known),
    up(({ level }) => level),
    up(({ star }) => star),
  ],
  4: [up(identify_rank)],
}

/** What the screens list of her weapons. */
export class WeaponLists {
  spaceweapon_sort<T extends Listed>(weapons: T[], kind: 1 | 2 | 3 | 4): T[] {
    return weapons.sort((a, b) => ORDERS[kind].reduce((found, compare) => found || compare(a, b), 0))
  }

  /** Kinds that could be forged, then what is in the forges. Of each kind one is forged at a time. */
  get_can_forge_weapons(type: number): Forge[] {
    const { forge_weapon } = wardrobe()
    const free = (ApiTool.getAPI('SPACEWEAPON') ?? []).filter(
      ({ id }) => !forge_weapon.some(({ weapon_id }) => weapon_id === id),
    )
    const candidates = free.map(({ id, type, level, equip_cost }) => ({
      weapon_id: id,
      type,
      level,
      end_time: 0,
      can_dz: !lacking(sum(equip_cost)),
    }))
    return of_type<Forge>([...candidates, ...forge_weapon], type)
  }

  /** Weaker weapons of its type: those that are linked into it, the free ones, then those that something holds. */
  get_weapon_gmlist(main: SpaceWeapon): Candidate[] {
    const talent_of = ({ weapon_id }: SpaceWeapon): number => kind_of(weapon_id)?.talent ?? 0
    if (!main.star) return []
    return wardrobe()
      .get_spaceweapons_by_type(main.type)
      .map((weapon) => ({ ...structuredClone(weapon), talent: talent_of(weapon), scorep: weapon_score(weapon) }))
      .filter(({ talent }) => talent < talent_of(main))
      .map((weapon) => ({ ...weapon, order: link_order(weapon, main) }))
      .sort((a, b) => b.order - a.order || b.scorep - a.scorep || b.talent - a.talent)
  }

  /** A line for each bonus. One that no table knows says nothing. */
  get_addition_txt(weapon?: Pick<SpaceWeapon, 'addition'>): AdditionLine[] {
    const lines = Object.entries(read_addition(weapon?.addition)).flatMap(([id, { type: tier, value }]) => {
      const row = ApiTool.getAPINode('SPACEWEAPONARTISAN', { id })
      if (!row) return []
      const name = Lang.spaceweapon66[tier - 1]
      const shown = `${value}${row.percentage ? '%' : ''}`
      const txt =
        row.add_type < EVERYWHERE
          ? texts.format(
              Lang.spaceweapon68,
              ...[name, text_of(`mode2sm.${Lang.spaceweapon88[row.add_type - 1]}`), getAttrName(row.effect), shown],
            )
          : row.effect === 'wear'
            ? texts.format(Lang.spaceweapon70, name, shown)
            : texts.format(Lang.spaceweapon69, name, getAttrName(row.effect), shown)
      return [{ txt, type: row.type, color: ADDITION_COLOURS[tier - 1] ?? 0, xjie: tier, width: LINE }]
    })
    return lines.sort((a, b) => a.type - b.type)
  }
}

function link_order({ status, main_weapon_id, gm_total_score }: SpaceWeapon, main: SpaceWeapon): number {
  if (status !== FREE) return { [CARRIED]: -4, [LISTED]: -3 }[status] ?? 0
  if (main_weapon_id) return main_weapon_id === main.id ? 1 : -1
  return gm_total_score > 0 ? -2 : 0
}

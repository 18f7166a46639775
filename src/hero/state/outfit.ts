/** The six pieces that a hero wears at each quality, and what it takes to advance with them. */
import { get_hero_type } from '#core/battle/lookup'
import { type Cost, in_stock, item, type Owned } from '#core/growth/cost'
import { type Ladder, reach } from '#core/growth/ladder'
import { zhb_zht } from '#core/names/hero'
import { price_of, recipe_of } from '#core/system/recipes'
import { ApiTool } from '#core/tables/ApiTool'
import type { HeroRecord } from './record'

type Wearer = Pick<HeroRecord, 'mid' | 'level' | 'quality' | 'equip'>

const SLOTS = [1, 2, 3, 4, 5, 6] as const

/** Each slot's piece, and whether it is worn. There are none at the top quality. */
export function outfit({ mid, quality, equip }: Wearer): { id: number; worn: boolean }[] {
  const row = ApiTool.getAPINode('HEROEQUIP', { hero_type: get_hero_type(mid), quality })
  if (!row) return []
  const left = equip.map(Number)
  return SLOTS.map((slot) => {
    const id = Number(row[`Equip${slot}ID`])
    const place = left.indexOf(id)
    if (place >= 0) left.splice(place, 1)
    return { id, worn: place >= 0 }
  })
}

export const unworn = (hero: Wearer): number[] => outfit(hero).flatMap(({ id, worn }) => (worn ? [] : id))

/** The state of a piece that is not worn. */
export function check_equip_state(id: number): zhb_zht {
  if (in_stock(item(id, 1))) return zhb_zht.kzhb
  if (!recipe_of(id)) return zhb_zht.wu
  return price_of([id]) ? zhb_zht.khch : zhb_zht.clbz
}

export const can_fill = ({ etype }: { etype: zhb_zht }): boolean => etype === zhb_zht.kzhb || etype === zhb_zht.khch

/** The level from which a hero may leave this quality. */
export const advance_level = (quality: number): number =>
  ApiTool.getAPINode('HEROUPGRADE', { quality })?.upgrade ?? Number.POSITIVE_INFINITY

/** The hero at a higher quality. It keeps the pieces of the one before until new ones take their slots. */
export const advanced = (hero: Wearer, quality: number): Wearer => ({
  ...hero,
  quality,
  equip: outfit({ ...hero, quality: quality - 1 }).map(({ id }) => id),
})

/** What the hero wears once it has put on a piece that one of its slots lacks. */
export function with_piece(hero: Wearer, piece: number): number[] {
  const slot = outfit(hero).findIndex(({ id, worn }) => id === piece && !worn)
  const old = hero.equip.indexOf(advanced(hero, hero.quality).equip[slot] ?? 0)
  return [...hero.equip.filter((_, place) => place !== old), piece]
}

/** The qualities that the hero's level allows, paid with pieces, owned or made. Those that cannot be made are the price. */
function advance_ladder(hero: Wearer, owned: Owned): Ladder {
  const last = ApiTool.getAPI('HEROUPGRADE').findLast(
    ({ quality, upgrade }) => upgrade <= hero.level && outfit({ ...hero, quality }).length,
  )
  return {
    top: (last?.quality ?? 0) + 1,
    cost(from, to) {
      const steps = Array.from({ length: to - from }, (_, step) => from + step)
      const pieces = steps.flatMap((quality) => unworn(quality === hero.quality ? hero : advanced(hero, quality)))
      return price_of(pieces, owned) ?? pieces.map((id) => item(id, 1))
    },
  }
}

/** The highest quality that the hero's level allows and the stock has pieces for, and what that takes. */
export function plan_advance(hero: Wearer, owned = in_stock): { quality: number; cost: Cost } {
  const { level: quality, cost } = reach(advance_ladder(hero, owned), hero.quality, {}, owned)
  return { quality, cost }
}

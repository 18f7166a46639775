import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import type { Noble } from './attendants'
import { attributes, stepped } from './rules'

const as_percent = (amounts: AttrObject): AttrObject =>
  Object.fromEntries(Object.entries(amounts).map(([key, percent]) => [`${key}_mul`, percent / 100]))

const star_row = ({ noble, star }: Partial<Noble>) => {
  const { quality = 0 } = ApiTool.getAPINode('BAOJU', { id: noble ?? 0 }) ?? {}
  return ApiTool.getAPINode('BAOJUSTAR', { quality, star: star ?? 0 })
}

/** What a treasure at its level gives the hero whom its holder attends. */
export function get_baoju_add({ noble, level }: Pick<Noble, 'noble' | 'level'>): AttrObject {
  const { type = 0, quality = 0 } = ApiTool.getAPINode('BAOJU', { id: noble }) ?? {}
  return stepped(ApiTool.getAPINodes('BAOJUADD', { type, quality }), level)
}

/** Chances, in percent, that a treasure raises for that hero in battle. */
export enum treasure_bonus {
  skill = 1, // of her second skill
  bangle = 2, // that the gem of her bangle acts
  resist = 3, // that she resists what else nothing resists
  mayfly_control = 6, // that her mayfly controls twice as well
  mayfly_blow = 7, // that it strikes twice as hard
}

export function get_baoju_gems({
  noble,
  level,
}: Pick<Noble, 'noble' | 'level'>): { kind: treasure_bonus; value: number }[] {
  const { type = 0, quality = 0 } = ApiTool.getAPINode('BAOJU', { id: noble }) ?? {}
  const band = ApiTool.getAPINodes('BAOJUADD', { type, quality })?.findLast((row) => row.level <= level)
  return String(band?.equip_gem_add ?? '')
    .split('|')
    .flatMap((entry) => {
      const [kind = 0, value = 0] = entry.split('#').map(Number)
      return value ? { kind, value } : []
    })
}

/** By how many percent its stars raise all heroes. */
export const get_baoju_star = (treasure: Partial<Noble>): AttrObject => attributes(star_row(treasure)?.add)

/** By how many percent they raise the life of the hero whom its holder attends. */
export const get_baoju_aura = (treasure: Partial<Noble>): number => star_row(treasure)?.aura ?? 0

export const held_treasure_add = (treasure: Noble): AttrObject => ({
  ...get_baoju_add(treasure),
  HP_mul: get_baoju_aura(treasure) / 100,
})

export const treasure_stars_add = (treasure: Noble): AttrObject => as_percent(get_baoju_star(treasure))

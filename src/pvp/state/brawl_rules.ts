/** The brawl between servers: two heroes of the event fight for each player, and keep their wounds. For client and server alike. */
import { ld_mid_arr } from '#core/names/lists'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { brawl_supply } from '#core/tools/rules'
import type { GiftChannel } from '#guild/state/gifts/channels'
import type { Supply } from '#stage/state/tower_rules'
import type { RivalRules } from './rivals'

/** Its editions, by their acts. One runs at a time; if there are more, the first of them counts. */
export const BRAWLS = Object.keys(ld_mid_arr).map(Number)

/** Where her two heroes stand. */
export const SEATS = [1, 2]

/** An opponent's `state` is what both of his heroes have left, in percent. */
const UNHURT = 200
export const BRAWL_RIVALS: RivalRules = {
  multipliers: [6, 8, 10, 1, 2, 3],
  open_up_to: 5,
  untouched: UNHURT,
  battles: 6,
}

/** What may be brought into a duel, by slot, and the field by which a battle knows it. */
export const BRAWL_ITEMS = [
  { item: OZ_ITEM.mytp, field: 'tp_set' },
  { item: OZ_ITEM.lyjc, field: 'hx_set' },
  { item: OZ_ITEM.hcyp, field: 'st_set' },
] as const

export enum item_use {
  never,
  once,
  always,
}

/** What its tasks count. */
export enum brawl_task {
  fought = 40,
  won = 41,
  /** While she was in a guild. */
  in_guild = 42,
}

/** What the server says to supplies, settings and items, and to a summons: entries of the texts that are shown. */
export enum brawl_aid {
  bad = 0,
  closed = 1,
  over = 2,
  too_few = 3,
  set = 4,
  too_often = 5,
  done = 6,
}
export enum summons {
  bad = 0,
  closed = 1,
  over = 2,
  twice = 3,
  too_few = 4,
  done = 5,
}
export enum boon_renewal {
  bad = 0,
  closed = 1,
  too_few = 3,
  done = 4,
}

/** What other boons to choose from cost during a battle. */
export const BOON_RENEWAL = OZ_ITEM.nbf

/** Members of a guild give each other supplies; each edition has its own. */
export const BRAWL_GIFTS: readonly GiftChannel[] = BRAWLS.map((act) => ({
  secret: 5,
  act,
  items: [OZ_ITEM.brawl_salve, OZ_ITEM.brawl_tea, OZ_ITEM.brawl_whetstone],
  dot: `acty${act}_shop_zl_get`,
}))

/** What feeds them, by item. */
export const brawl_supplies = (): ReadonlyMap<number, Supply> =>
  new Map(ApiTool.getAPI('KFLDEQUIP').map((row) => [row.equip, brawl_supply(row)]))

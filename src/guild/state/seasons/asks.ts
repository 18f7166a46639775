/** What is asked about a battle between guilds. */
import { OZ_NETS } from '#core/names/nets'
import { address_of, WAR_GIFTS } from '../gifts/channels'
import { is_open_now } from './hours'
import { GUILD_WARS, type guild_war, war_list, type war_log } from './wars'

/** The lists of opponents whom she may meet at this hour. */
export const lists_now = (act: number): war_list[] =>
  Object.entries(GUILD_WARS.get(act)?.rivals ?? {})
    .filter(([, { hours }]) => is_open_now(hours))
    .map(([list]) => Number(list))

/** Requests name a list only where it is not the open one. */
export const named = (list: war_list): { is_develop?: war_list } => (list === war_list.open ? {} : { is_develop: list })

export const rivals_ask = (act_id: number, list: war_list) => ({
  t: OZ_NETS.CS_UNIONPVP_MAIN2,
  act_id,
  ...named(list),
})

/** With `enter_by`, the answer opens its place. */
export const entrance = (act: number) =>
  rivals_ask(act, lists_now(act).includes(war_list.raising) ? war_list.raising : war_list.open)

/**
 * The battles of hers, or of her guild. Those against opponents who hide, and the lessons by day, stand in a log apart from that
 * of the evening, when only the open list is fought.
 */
export function log_ask(act_id: number, type: war_log) {
  const apart = !!GUILD_WARS.get(act_id)?.rivals[war_list.masked] && lists_now(act_id).length !== 1
  return { t: OZ_NETS.CS_UNIONPVP_ZB, type, act_id, ...(apart && { is_develop: 1 }) }
}

/** All that its place shows: how she stands, the opponents of this hour, and gifts that wait for her. Each list is asked for. */
export const war_asks = (act_id: guild_war) => [
  { t: OZ_NETS.CS_UNIONPVP_MAIN, act_id },
  ...lists_now(act_id).map((list) => ({ ...rivals_ask(act_id, list), difinfo: true })),
  ...WAR_GIFTS.filter(({ act }) => act === act_id).map((gifts) => ({
    t: OZ_NETS.CS_JZSZ_RANK,
    ...address_of(gifts),
  })),
]

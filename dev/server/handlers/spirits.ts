/*
 * Hands out spirits as awards, sells places for them, lists what a player has and stores the
 * lineups. It all works on the player's menagerie record, where lineups are kept by team number.
 * Lineups of events that are over are removed when the list is asked for, so they can linger until
 * then.
 */
import { BOSS_ACTS } from '#activity/state/boss/bosses'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { LINEUP_SIZE } from '#hero/state/lineups'
import { seat_purchase } from '#palace/state/outcomes'
import { spirit_lineup } from '#spirit/state/outcomes'
import { ids_of, SPIRIT_PLACES } from '#spirit/state/record'
import { TOWER_SEASON } from '#stage/state/season_rules'
import { act_run } from '../calendar'
import type { Handlers, Visit } from '../define'
import { type Gives, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { add_spirit, menagerie, spirit_of, spirit_ties } from '../spirits'
import type { Player } from '../World'

export const gives: Gives = {
  /** The award names the record of the last one, for whoever announces it. */
  [itemtype.LINGYAO](visit, award) {
    // Each spirit is a record of its own, so an award of three calls add_spirit three times.
    for (let given = 0; given < award.shuliang; given++)
      Object.assign(award, { elf_id: add_spirit(visit, award.id).id })
  },
}

export function buy_spirit_places(visit: Visit) {
  const own = menagerie(visit.player)
  // The rows are steps bought in order: after two purchases the third row is next. When there is
  // no such row she has bought them all.
  const step = rows('ELFLIMITBUY').find(({ id }) => id === own.extended + 1)
  if (!step) return { state: seat_purchase.sold_out }
  if (!take(visit, step.cost)) return { state: seat_purchase.too_poor }
  // Counted up only after the payment, and told as the new number of purchases.
  return { state: seat_purchase.done, type: SPIRIT_PLACES, buy_num: ++own.extended }
}

/** Why this spirit may not stand in a lineup. */
function why_not(player: Player, id: number): keyof typeof spirit_lineup | undefined {
  const spirit = spirit_of(player, id)
  if (!spirit) return 'no_spirit'
  // Levels are compared again for each lineup saved, so a spirit above its owner's level cannot be
  // set up.
  if (spirit.level > profile(player).user_lv) return 'low_level'
  return spirit_ties(player, spirit).assists ? 'assists' : undefined
}

/** Only these events open the editor of their lineup. */
const OF_EVENTS = { [lingyao_team.nianshou]: BOSS_ACTS, [lingyao_team.towerjj]: [TOWER_SEASON] }

export const handlers: Handlers = {
  CS_LINGYAO_INFO(_, visit) {
    const { all, tips, teams } = menagerie(visit.player)
    // Once an event has gone, its lineup no longer holds a spirit.
    for (const [team, acts] of Object.entries(OF_EVENTS))
      if (!acts.some((act) => act_run(visit, act))) delete teams[team]
    return { data: all, tips, team_data: Object.entries(teams).map(([team_id, team]) => ({ team_id, team })) }
  },

  CS_YAOQI_INIT: (_, { player }) => ({ data: menagerie(player).weapons }),

  CS_LINGYAO_SAVE(ask, { player }) {
    const team_id = Number(ask.team_id)
    const team = ids_of(ask.team)
    // The team number must be a known one, as it becomes a key of the stored lineups. No spirit
    // may stand twice. An empty team passes and clears the lineup.
    const sound = team_id in lingyao_team && team.length <= LINEUP_SIZE && new Set(team).size === team.length
    // The first spirit with a reason against it decides the answer, and nothing is stored.
    const refusal = sound ? team.map((id) => why_not(player, id)).find(Boolean) : 'bad'
    if (refusal) return { state: spirit_lineup[refusal] }
    const { teams } = menagerie(player)
    // The old lineup is kept for comparison: going from 1, 2, 3 to 2, 3, 4 tells 4 as goon and 1
    // as down.
    const before = teams[team_id] ?? []
    teams[team_id] = team
    const goon = team.filter((id) => !before.includes(id))
    const down = before.filter((id) => !team.includes(id))
    return { state: spirit_lineup.done, team_id, team, goon, down, show_tip: true }
  },
}

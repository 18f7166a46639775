import { item } from '#core/growth/cost'
import type { Supporter } from '#core/names/messages/arena'
import { plain_outcome } from '#core/names/outcomes'
import { arena_act } from '#pvp/state/arena_acts'
import { PALACE_HERO } from '#pvp/state/palace_rules'
import { PALACES, support_given, support_rules } from '#pvp/state/support_rules'
import { act_run } from '../calendar'
import { day_start, week_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { card } from '../faces'
import { take } from '../give'
import { by_guild, DAWN, type Guild, guild_of, members, office_of } from '../guilds'
import { is_resident, player_of } from '../others'
import { share } from '../ranks'
import { awakenings } from '../rivals'
import { login_days, season_visits } from '../season_visits'
import type { Player } from '../World'

/** Supports of a resident who does all that there is to do, each day. */
const DAILY = 4

/** How often each member has supported something since that moment. */
const supports = by_guild('supports', (): Record<number, { since: number; given: Record<number, number> }> => ({}))

/** Those for the palaces begin anew with their season, those for the secret realm each week. */
const begun = (visit: Visit, kind: number): number =>
  kind === PALACES ? (act_run(visit, arena_act.palaces)?.start ?? day_start(visit)) : week_start(visit, DAWN)

export function given_to(guild: Guild, visit: Visit, kind: number): Record<number, number> {
  const all = supports(guild, visit)
  const since = begun(visit, kind)
  const known = all[kind]?.since === since ? all[kind] : { since, given: {} }
  all[kind] = known
  return known.given
}

/** All who have supported it, also those who have left the guild. */
function supporters(guild: Guild, visit: Visit, kind: number): Supporter[] {
  const given = given_to(guild, visit, kind)
  const since = begun(visit, kind)
  const now = members(visit.world, guild)
  const gone = Object.keys(given).flatMap((id) => player_of(visit.world, id) ?? [])
  return [...new Set([...now, ...gone])].flatMap((player) => {
    const num = is_resident(player)
      ? Math.floor(DAILY * share(player, `support ${kind}`, since, visit.now))
      : (given[player.user_id] ?? 0)
    const state = Number(!now.includes(player))
    return num ? { ...card(player), num, state, zhiwu: office_of(guild, player) } : []
  })
}

/** How often a guild has supported it, at most as often as it can. */
export function support_num(guild: Guild, visit: Visit, kind = PALACES): number {
  const sum = supporters(guild, visit, kind).reduce((all, { num }) => all + num, 0)
  return Math.min(support_rules(kind)?.most ?? 0, sum)
}

/** How the guild of an opponent strengthens her in the season of the palaces. */
export function backing(visit: Visit, opponent: Player | undefined) {
  const theirs = opponent && { ...visit, player: opponent }
  const guild = theirs && guild_of(theirs)
  return {
    inspire_num: guild ? support_num(guild, visit) : 0,
    gh_awake_data: theirs ? awakenings(theirs, PALACE_HERO) : {},
  }
}

/** The days of the palaces' season on which she has played, and those whose award she has claimed. */
function streak(visit: Visit) {
  const run = act_run(visit, arena_act.palaces)
  return run ? { day: login_days(visit, run), award_arr: season_visits(run).claimed } : {}
}

export const handlers: Handlers = {
  CS_KFJJC_SUPPORT({ type, secret = PALACES }, visit) {
    const guild = guild_of(visit)
    const kind = Number(secret)
    const days = kind === PALACES && !type ? streak(visit) : {}
    if (!guild || !support_rules(kind)) return { state: plain_outcome.refused, ...days }
    return {
      state: plain_outcome.done,
      ...days,
      self_support: given_to(guild, visit, kind)[visit.player.user_id] ?? 0,
      support_num: support_num(guild, visit, kind),
      support_data: supporters(guild, visit, kind),
    }
  },

  CS_KFJJC_SUPPORT_CHANGE({ type = PALACES, num, valkyrie_num }, visit) {
    const guild = guild_of(visit)
    const kind = Number(type)
    const rules = support_rules(kind)
    if (!guild || !rules) return { state: support_given.refused }
    if (kind === PALACES && !act_run(visit, arena_act.palaces)?.running) return { state: support_given.closed }
    const now = support_num(guild, visit, kind)
    if (now >= rules.most) return { state: support_given.full }
    if (Number(valkyrie_num) !== now || now + Number(num) > rules.most) return { state: support_given.changed }
    if (!take(visit, item(rules.item, rules.price), num)) return { state: support_given.too_poor }
    const given = given_to(guild, visit, kind)
    given[visit.player.user_id] = (given[visit.player.user_id] ?? 0) + Number(num)
    return { state: support_given.done }
  },
}

/*
 * Opens assist teams, lets further heroes join them, raises their level and binds them to lineups.
 * A request finds the player's stored record through team_of and changes it in place, so the
 * records in assist_teams are the state that all three handlers share. A team has to be opened by
 * its main hero before anyone else can join, and before it can grow or be bound. Where something
 * is paid for, the payment is the last check, so a refusal costs nothing.
 */
import { itemtype } from '#core/names/items'
import {
  condition_of,
  members_of,
  price_of_member,
  stage_cap,
  stage_ladder,
  team_kind,
  unlocked_in,
} from '#hero/state/awakening/assist_rules'
import { assist_choice, assist_growth, assist_joining } from '#hero/state/awakening/outcomes'
import { type AssistTeam, new_assist_team } from '#hero/state/awakening/records'
import type { Handlers, Visit } from '../define'
import { assist_teams } from '../formations'
import { spent, take } from '../give'
import type { Player } from '../World'
import { hero_of } from './heroes'

/**
 * The flag that unties a team from a lineup; any other value ties them.
 */
const RELEASE = 1

/**
 * Gives the stored record itself, not a copy: the handlers below write to what they get. An id
 * that is no number becomes NaN and matches no team.
 */
const team_of = (player: Player, id: unknown): AssistTeam | undefined =>
  assist_teams(player).assist_team_info.find(({ assist_team_id }) => assist_team_id === Number(id))

/** Its main hero opens a team, and is the first who has joined it. */
function open_team({ player }: Visit, id: number, mid: number) {
  const kind = team_kind(id)
  if (!kind || kind.hero1 !== mid) return { state: assist_joining.unknown }
  // The condition can name a form besides the hero; then that form needs at least one star.
  const condition = condition_of(kind)
  const hero = hero_of(player, { mid: condition.mid })
  if (!hero || (condition.form && !hero.csjx[condition.form]?.star)) return { state: assist_joining.no_hero }
  // unlock_hero holds the joined heroes as one string, parted by '|', and starts with the main
  // hero alone.
  const user_team = { ...new_assist_team(), assist_team_id: id, unlock_hero: String(mid) }
  assist_teams(player).assist_team_info.push(user_team)
  // The answer gets a copy, so later changes to the record's own fields don't reach it.
  return { state: assist_joining.done, user_team: { ...user_team } }
}

export const handlers: Handlers = {
  // The first request for a team opens it and later ones add members, so a team not yet opened
  // goes to open_team before membership or price is looked at.
  CS_SUPPORT_UNLOCK: ({ mid: asked, assist_team_id }, visit) => {
    const mid = Number(asked)
    const team = team_of(visit.player, assist_team_id)
    const kind = team_kind(Number(assist_team_id))
    if (!kind) return { state: assist_joining.unknown }
    if (!team) return open_team(visit, kind.id, mid)
    if (unlocked_in(team).includes(mid)) return { state: assist_joining.twice }
    if (!members_of(kind).includes(mid)) return { state: assist_joining.bad }
    if (!hero_of(visit.player, { mid })) return { state: assist_joining.no_hero }
    const cost = price_of_member(kind, mid)
    if (!take(visit, cost)) return { state: assist_joining.short }
    // Hero 15 joining '12' makes it '12|15'. The separator is needed, or the two numbers would run
    // together.
    team.unlock_hero += `|${mid}`
    return { state: assist_joining.done, user_team: { ...team } }
  },

  CS_SUPPORT_LVUP: ({ assist_team_id }, visit) => {
    const team = team_of(visit.player, assist_team_id)
    if (!team) return { state: assist_growth.unknown }
    const ladder = stage_ladder(team.assist_team_id)
    // The end of the ladder is asked before the team's present cap, so a finished team hears that
    // it is at the top and not that it is capped.
    if (team.level >= ladder.top) return { state: assist_growth.top }
    if (team.level >= stage_cap(team)) return { state: assist_growth.capped }
    // The price of one step, say from 4 to 5, reckoned before the level changes.
    const cost = ladder.cost(team.level, team.level + 1)
    if (!take(visit, cost)) return { state: assist_growth.short }
    team.level++
    // Costs of other types are taken as well, but only the items are told.
    const consume = spent(cost.filter(({ type }) => type === itemtype.ITEM))
    return { state: assist_growth.done, assist_team_id: team.assist_team_id, consume }
  },

  /** A lineup has one assist team, and a team one lineup. */
  CS_SUPPORT_SELECT({ team_id: lineup, assist_team_id, flag }, { player }) {
    const own = assist_teams(player)
    const team = team_of(player, assist_team_id)
    const team_id = Number(lineup)
    if (!team) return { state: assist_choice.locked }
    const { assist_team_id: id } = team
    const bound = own.assist_team_binding_info
    // Releasing drops only the entry where both lineup and team match; if there is none, the list
    // stays as it is and the answer is still done. Binding needs a positive lineup number, which
    // also turns away NaN, and fails if either side is already bound. With lineup 1 tied to team
    // 7, both 1 with 8 and 2 with 7 are taken.
    if (Number(flag) === RELEASE)
      own.assist_team_binding_info = bound.filter((one) => one.team_id !== team_id || one.assist_team_id !== id)
    else if (!(team_id > 0)) return { state: assist_choice.bad }
    else if (bound.some((one) => one.team_id === team_id || one.assist_team_id === id))
      return { state: assist_choice.taken }
    else bound.push({ team_id, assist_team_id: id })
    return { state: assist_choice.done, flag: String(flag), team_id, assist_team_id: id }
  },
}

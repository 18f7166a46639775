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
import { type AssistTeam, new_assist_team } from '#hero/state/awakening/records'
import type { Handlers, Visit } from '../define'
import { assist_teams } from '../formations'
import { spent, take } from '../give'
import type { Player } from '../World'
import { hero_of } from './heroes'

const RELEASE = 1

const team_of = (player: Player, id: unknown): AssistTeam | undefined =>
  assist_teams(player).assist_team_info.find(({ assist_team_id }) => assist_team_id === Number(id))

/** Its main hero opens a team, and is the first who has joined it. */
function open_team({ player }: Visit, id: number, mid: number) {
  const kind = team_kind(id)
  if (!kind || kind.hero1 !== mid) return { state: 3 }
  const condition = condition_of(kind)
  const hero = hero_of(player, { mid: condition.mid })
  if (!hero || (condition.form && !hero.csjx[condition.form]?.star)) return { state: 2 }
  const user_team = { ...new_assist_team(), assist_team_id: id, unlock_hero: String(mid) }
  assist_teams(player).assist_team_info.push(user_team)
  return { state: 5, user_team: { ...user_team } }
}

export const handlers: Handlers = {
  CS_SUPPORT_UNLOCK: ({ mid: asked, assist_team_id }, visit) => {
    const mid = Number(asked)
    const team = team_of(visit.player, assist_team_id)
    const kind = team_kind(Number(assist_team_id))
    if (!kind) return { state: 3 }
    if (!team) return open_team(visit, kind.id, mid)
    if (unlocked_in(team).includes(mid)) return { state: 1 }
    if (!members_of(kind).includes(mid)) return { state: 0 }
    if (!hero_of(visit.player, { mid })) return { state: 2 }
    const cost = price_of_member(kind, mid)
    if (!take(visit, cost)) return { state: 4 }
    team.unlock_hero += `|${mid}`
    return { state: 5, user_team: { ...team } }
  },

  CS_SUPPORT_LVUP: ({ assist_team_id }, visit) => {
    const team = team_of(visit.player, assist_team_id)
    if (!team) return { state: 0 }
    const ladder = stage_ladder(team.assist_team_id)
    if (team.level >= ladder.top) return { state: 1 }
    if (team.level >= stage_cap(team)) return { state: 2 }
    const cost = ladder.cost(team.level, team.level + 1)
    if (!take(visit, cost)) return { state: 3 }
    team.level++
    const consume = spent(cost.filter(({ type }) => type === itemtype.ITEM))
    return { state: 5, assist_team_id: team.assist_team_id, consume }
  },

  /** A lineup has one assist team, and a team one lineup. */
  CS_SUPPORT_SELECT({ team_id: lineup, assist_team_id, flag }, { player }) {
    const own = assist_teams(player)
    const team = team_of(player, assist_team_id)
    const team_id = Number(lineup)
    if (!team) return { state: 2 }
    const { assist_team_id: id } = team
    const bound = own.assist_team_binding_info
    if (Number(flag) === RELEASE)
      own.assist_team_binding_info = bound.filter((one) => one.team_id !== team_id || one.assist_team_id !== id)
    else if (!(team_id > 0)) return { state: 0 }
    else if (bound.some((one) => one.team_id === team_id || one.assist_team_id === id)) return { state: 3 }
    else bound.push({ team_id, assist_team_id: id })
    return { state: 4, flag: String(flag), team_id, assist_team_id: id }
  },
}

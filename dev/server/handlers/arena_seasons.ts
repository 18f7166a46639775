/** The arenas that are open as seasons: when they are, and who leads them. */
import { arena_act } from '#pvp/state/arena_acts'
import type { Run } from '../calendar'
import type { Handlers } from '../define'
import { like_in_season, mail_season_prize, season_lists } from '../season_boards'

const season = (act_id: arena_act, name: string, level: number): Run => ({
  act_id,
  name,
  level,
  days: 7,
  results: 2,
  settle: mail_season_prize,
})

export const runs: Run[] = [
  season(arena_act.asura, '修罗场', 50),
  season(arena_act.day_and_night, '昼夜竞技', 55),
  season(arena_act.raids, '平叛讨逆', 55),
  season(arena_act.duels, '赛季竞技', 56),
]

export const handlers: Handlers = {
  CS_KFJJC_RANK: (_, visit) => ({ info: season_lists(visit, arena_act.palaces) }),
  CS_KFJJC3_PH: (_, visit) => ({ info: season_lists(visit, arena_act.day_and_night) }),
  CS_ASURA_PH: ({ act_id = arena_act.asura }, visit) => ({ info: season_lists(visit, act_id) }),
  CS_ASURA_DIANZAN: (ask, visit) => like_in_season(visit, ask),
  CS_KFJJC_DIANZAN: (ask, visit) => like_in_season(visit, ask),
}

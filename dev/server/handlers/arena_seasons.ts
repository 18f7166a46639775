/** The arenas that are open as seasons: when they are. */
import { arena_act } from '#pvp/state/arena_acts'
import type { Run } from '../calendar'

const season = (act_id: arena_act, name: string, level: number): Run => ({ act_id, name, level, days: 7, results: 2 })

export const runs: Run[] = [
  season(arena_act.palaces, '跨服竞技', 35),
  season(arena_act.asura, '修罗场', 50),
  season(arena_act.day_and_night, '昼夜竞技', 55),
  season(arena_act.raids, '平叛讨逆', 55),
  season(arena_act.duels, '赛季竞技', 56),
]

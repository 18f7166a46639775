/** The arenas that are open as seasons: when they are, who leads them, and what their players have done there. */

import type { Fight } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { arena_act } from '#pvp/state/arena_acts'
import { kept_fight } from '#pvp/state/outcomes'
import { season_like } from '#pvp/state/season_lists'
import { streak_act, streak_claim, streak_days } from '#pvp/state/streak_rules'
import { act_run, type Run } from '../calendar'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import { stored_fight, told_fights } from '../rivals'
import { arena_lists, like_in_season, mail_season_prize } from '../season_boards'
import { season_visits } from '../season_visits'

/**
 * Duels and patrols are not listed here; they get the same `usual` where `runs` spreads their
 * season.
 */
const OPEN = [arena_act.asura, arena_act.day_and_night, arena_act.raids]

/**
 * For an act outside `OPEN` the spread of `false` adds no field, so `usual` stays unset. All
 * seasons share the seven days, the `results` and the mailing of prizes at the end.
 */
const season = (act_id: arena_act, name: string, level: number): Run => ({
  act_id,
  name,
  level,
  // Open to everybody once its scene is there.
  ...(OPEN.includes(act_id) && { usual: 'open' }),
  days: 7,
  results: 2,
  settle: mail_season_prize,
})

export const runs: Run[] = [
  season(arena_act.asura, '修罗场', 50),
  season(arena_act.day_and_night, '昼夜竞技', 55),
  season(arena_act.raids, '平叛讨逆', 55),
  { ...season(arena_act.duels, '赛季竞技', 56), usual: 'open' },
  { ...season(arena_act.patrols, '巡边考核', 56), usual: 'open' },
]

/** By what has kept her from an award. */
const CLAIMS = {
  done: streak_claim.done,
  early: streak_claim.too_early,
  twice: streak_claim.done_before,
  bad: streak_claim.bad,
}

/**
 * Marks this season as visited. Repeating it changes nothing, and the answer is empty with or
 * without a run.
 */
function enter_zone(visit: Visit, act: arena_act) {
  const run = act_run(visit, act)
  if (run) season_visits(run).been = true
  return {}
}

/**
 * Value of `sl` in a logged fight, as the `is_won` tests below read it.
 */
const ATTACKER_WON = 2

/**
 * The `sl` of the log is replaced in the answer: 1 where `is_won` holds, 2 where not. The log
 * itself is not changed, as each fight is copied. Without a run the list is empty.
 */
function fights(visit: Visit, act: arena_act, is_won: (fight: Fight) => boolean) {
  const run = act_run(visit, act)
  const list = run ? told_fights(visit, season_visits(run).log) : []
  return { list: list.map((fight) => ({ ...fight, sl: is_won(fight) ? 1 : 2 })) }
}

/** How the details of battles name their arena. */
const NAMES: Partial<Record<arena_act, number>> = { [arena_act.asura]: 4, [arena_act.day_and_night]: 5 }

/**
 * Looks in the same log that `fights` lists, so an id from that list fits only while the same run
 * is held; without a run the fight is told as gone. An act without an entry in `NAMES` passes
 * undefined.
 */
function stored(visit: Visit, act: arena_act, id: Num) {
  const run = act_run(visit, act)
  return run ? stored_fight(season_visits(run).log, id, NAMES[act]) : { state: kept_fight.gone }
}

export const handlers: Handlers = {
  CS_KFJJC_RANK(_, visit) {
    // The challengers are taken out here because CS_KFJJC_JHTPH sends them on their own.
    const { kfjjc_jhrank: _challengers, ...info } = arena_lists(visit, arena_act.palaces)
    return { info }
  },
  CS_KFJJC_JHTPH: (_, visit) => ({ list: arena_lists(visit, arena_act.palaces).kfjjc_jhrank ?? [] }),
  CS_KFJJC3_PH: (_, visit) => ({ result: arena_lists(visit, arena_act.day_and_night) }),
  // The asura arena stands in only where the request names no act.
  CS_ASURA_PH: ({ act_id = arena_act.asura }, visit) => ({ info: arena_lists(visit, act_id) }),
  CS_ASURA_DIANZAN: (ask, visit) => like_in_season(visit, ask, season_like),
  CS_KFJJC_DIANZAN: (ask, visit) => like_in_season(visit, ask, season_like),

  CS_ASURA_FIRST: (_, visit) => enter_zone(visit, arena_act.asura),
  CS_KFJJC3_FIRST: (_, visit) => enter_zone(visit, arena_act.day_and_night),

  CS_ASURA_DAILY_LQ({ type, day }, visit) {
    // A type without an act becomes 0, so the lookup still gets a number.
    const run = act_run(visit, streak_act(type) ?? 0)
    if (!run) return { state: streak_claim.closed }
    const { claimed } = season_visits(run)
    // `claim` is asked by id, and here the day serves as one: the row of day 3 gets id 3, and the
    // `day` of the request is matched with it.
    const days = streak_days(run.act_id, run.day, claimed).map((row) => ({ ...row, id: row.day }))
    const { outcome } = claim(visit, days, claimed, day)
    return { state: CLAIMS[outcome], type: Number(type), day: Number(day) }
  },

  /** In the asura arena a 1 says that who attacked has won, in that of day and night that she has. */
  CS_ASURA_PVPZB: (_, visit) => fights(visit, arena_act.asura, ({ sl }) => sl === ATTACKER_WON),
  // Both sides must agree. She attacked and `sl` is 2: true and true, won. Another attacked and
  // `sl` is 1: false and false, so she held out and has won too. Another attacked and `sl` is 2:
  // lost.
  CS_KFJJC3_PVPZB: (_, visit) =>
    fights(
      visit,
      arena_act.day_and_night,
      ({ sl, user_id }) => (sl === ATTACKER_WON) === (user_id === visit.player.user_id),
    ),
  CS_ASURA_PVPZBXQ: ({ id }, visit) => stored(visit, arena_act.asura, id),
  CS_KFJJC3_PVPZBXQ: ({ id }, visit) => stored(visit, arena_act.day_and_night, id),
}

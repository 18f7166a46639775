/** Lists of opponents from all servers who bring their points several times: what the seasons that have one share. */
import type { Num } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import { ARENA_CONTEST, CONTEST_RIVALS, type ContestRules, PATROL_CONTEST } from '#pvp/state/contest_rules'
import type { ContestRival } from '#pvp/state/rivals'
import { star_bonus } from '#pvp/state/season_rules'
import { act_run, type Held, per_run } from './calendar'
import { daily, day_of } from './daily'
import type { Visit } from './define'
import { give, multiplied } from './give'
import { grants } from './grants'
import { draw_rivals, type FightLog, keep_fight, new_log, rivals_of, stars_of } from './rivals'

/** Points of a win over the weakest opponent, and of a defeat. */
const WIN = 60
const LOSS = 20

const season = per_run('arena_contest', () => ({ points: 0, log: new_log() }))

interface Report {
  pvp_id: Num
  sl: string
  detail?: string
}

function contest({ act_id, hero, support, column, prize: coins }: ContestRules) {
  /** States of her opponents: 1 has been beaten, -1 has beaten her. */
  const today = daily(`contest_day_${act_id}`, () => ({
    used: 0,
    list: undefined as number[] | undefined,
    states: {} as Record<number, number>,
  }))
  const battles = grants(`contest_${act_id}`)
  const held = (visit: Visit): Held | undefined => act_run(visit, act_id)

  function rivals(visit: Visit): ContestRival[] {
    const day = today(visit)
    day.list ??= draw_rivals(visit, CONTEST_RIVALS.multipliers.length, visit.player.user_id + day_of(visit) + hero)
    const drawn = rivals_of(visit.world, day.list, CONTEST_RIVALS, (id) => day.states[id] ?? 0)
    return drawn.map(({ zhanli: _shown_by_her_lineup, ...rival }) => rival)
  }

  const rival_of = (visit: Visit, id: Num): ContestRival | undefined =>
    rivals(visit).find((each) => each.id === Number(id))

  return {
    held,
    rivals,
    used: (visit: Visit): number => today(visit).used,
    points: (run: Held): number => season(run).points,
    log(visit: Visit): FightLog {
      const run = held(visit)
      return run ? season(run).log : new_log()
    },

    /** Why she may not fight that opponent; nothing when the battle has begun. */
    begin(visit: Visit, id: Num): 'closed' | 'spent' | 'changed' | 'beaten' | undefined {
      if (!held(visit)?.running) return 'closed'
      if (today(visit).used >= CONTEST_RIVALS.battles) return 'spent'
      const rival = rival_of(visit, id)
      if (!rival) return 'changed'
      if (rival.state === 1) return 'beaten'
      battles.grant(visit.player, rival.id, {})
      today(visit).used++
      return undefined
    },

    /** What the battle has brought; nothing for one that has not begun. */
    settle(visit: Visit, { pvp_id, sl, detail = '' }: Report) {
      const run = held(visit)
      const rival = rival_of(visit, pvp_id)
      if (!run || !rival || !battles.settle(visit.player, rival.id)) return undefined
      const own = season(run)
      const won = sl === 'succ'
      const bonus = star_bonus(support, stars_of(visit.player, hero))
      today(visit).states[rival.to_id] = won ? 1 : -1
      own.points += won ? (WIN + Number(bonus?.[column] ?? 0)) * rival.bx_level : LOSS
      keep_fight(own.log, { other: rival.to_id, won, time: visit.now, detail })
      const each = multiplied(coins, rival.bx_level)
      const prize = won ? [...each, ...awards.get_award(bonus?.extra_item)] : []
      return { run, points: own.points, pvp_id: rival.id, awards: give(visit, prize, 'add') }
    },
  }
}

/** On the second page of the arena, and beside the ladder of the patrol's season. */
export const arena_contest = contest(ARENA_CONTEST)
export const patrol_contest = contest(PATROL_CONTEST)

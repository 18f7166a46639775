/** The road through the wild domain: most of it is cleared with tribute, and its bosses are fought. */

import { awards } from '#core/tools/awards'
import { route_fight } from '#stage/state/wilds/outcomes'
import {
  attack,
  BOSS,
  battle_row,
  clear_way,
  current,
  last_won,
  type RouteBattle,
} from '#stage/state/wilds/route_rules'
import { believed_damage } from '../blows'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { power } from '../faces'
import { give } from '../give'
import { vip_limit } from '../vip'
import { domain, settle_all } from '../wilds'

/** Battles with bosses. */
export const bosses_today = daily('wild_bosses', () => ({ done: 0 }))

const TEN = 10

const most_today = ({ player }: Visit): number => vip_limit(player, 'huangyu_boss_limt')

/** The way is open as soon as nothing is left; what she has won goes along. */
function advance(visit: Visit, row: RouteBattle, left: number) {
  const own = domain(visit)
  settle_all(own, visit.now)
  own.progress = { stage: row.id, hp: left }
  if (left > 0) return []
  own.damage = 0
  return give(visit, awards.get_award(row.award), 'add')
}

/** She asks for another battle than the next one. */
function not_next(visit: Visit, stage: number) {
  if (!battle_row(stage)) return route_fight.bad
  return stage > last_won(domain(visit).progress) ? route_fight.earlier_first : route_fight.open
}

export const handlers: Handlers = {
  CS_HY_FIGHT({ stage, type = 0, damage = 0 }, visit) {
    const own = domain(visit)
    const next = current(own.progress)
    const wish = Number(type)
    const today = bosses_today(visit)
    if (!next || next.row.id !== Number(stage)) return { state: not_next(visit, Number(stage)) }
    const { row, left } = next
    const answer = { state: route_fight.done, stage: row.id, type: wish }

    if (row.type !== BOSS) {
      if (own.guoyun < 1) return { state: route_fight.no_fortune }
      const way = clear_way(left, row.zl ?? 0, power(visit.player), own.guoyun)
      own.guoyun -= way.spent
      return { ...answer, cost_gy: way.spent, res_hp: way.left, awards: advance(visit, row, way.left) }
    }

    // The battle's report is believed. What is repeated deals as much as the best one did; ten battles take one of the day's.
    const fought = wish === attack.settle
    const times = Math.min(wish === attack.ten ? TEN : 1, Math.floor(own.guoyun / row.monster_gy))
    if (most_today(visit) <= today.done) return { state: route_fight.spent }
    if (times < 1) return { state: route_fight.no_fortune }
    const blow = fought ? believed_damage(visit.player, undefined, damage) : own.damage
    if (blow === undefined) return { state: route_fight.bad }
    if (!blow && !fought) return { state: route_fight.unfought }
    const needed = fought ? 1 : Math.min(times, Math.ceil(left / blow))
    const cost_gy = needed * row.monster_gy
    const res_hp = Math.max(0, left - needed * blow)
    own.damage = Math.max(own.damage, blow)
    own.guoyun -= cost_gy
    today.done++
    return { ...answer, cishu: needed, cost_gy, res_hp, awards: advance(visit, row, res_hp) }
  },
}

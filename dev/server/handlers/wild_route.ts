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
import { grants } from '../grants'
import { profile } from '../profile'
import { rows } from '../rows'
import { domain, settle_all } from '../wilds'

/** Battles with bosses. */
export const bosses_today = daily('wild_bosses', () => ({ done: 0 }))

const fights = grants<Record<string, never>>('wild_boss')
const TEN = 10

const most_today = ({ player }: Visit): number =>
  rows('VIP').find(({ id }) => id === profile(player).user_vip)?.huangyu_boss_limt ?? 0

/** The way is open as soon as nothing is left; what she has won goes along. */
function advance(visit: Visit, row: RouteBattle, left: number) {
  const own = domain(visit)
  settle_all(own, visit.now)
  own.progress = { stage: row.id, hp: left }
  if (left > 0) return []
  own.damage = 0
  return give(visit, awards.get_award(row.award), 'add')
}

/** She asks for another battle than the next one. What she has paid for a boss who has fallen meanwhile comes back. */
function not_next(visit: Visit, stage: number) {
  const row = battle_row(stage)
  const own = domain(visit)
  if (!row) return route_fight.bad
  if (stage > last_won(own.progress)) return route_fight.earlier_first
  if (fights.settle(visit.player, stage)) {
    own.guoyun += row.monster_gy
    bosses_today(visit).done--
  }
  return route_fight.open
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
      const way = clear_way(left, row.zl, power(visit.player), own.guoyun)
      own.guoyun -= way.spent
      return { ...answer, cost_gy: way.spent, res_hp: way.left, awards: advance(visit, row, way.left) }
    }

    if (wish === attack.settle) {
      if (!fights.settle(visit.player, row.id)) return { state: route_fight.bad }
      const dealt = Math.min(left, believed_damage(visit.player, undefined, damage) ?? 0)
      own.damage = Math.max(own.damage, dealt)
      return { ...answer, damage: dealt, cost_gy: 0, res_hp: left - dealt, awards: advance(visit, row, left - dealt) }
    }

    const count = wish === attack.ten ? TEN : 1
    const times = Math.min(count, most_today(visit) - today.done, Math.floor(own.guoyun / row.monster_gy))
    if (most_today(visit) <= today.done) return { state: route_fight.spent }
    if (times < 1) return { state: route_fight.no_fortune }
    if (wish === attack.begin) {
      own.guoyun -= row.monster_gy
      today.done++
      fights.grant(visit.player, row.id, {})
      return { ...answer, cost_gy: row.monster_gy, res_hp: left, awards: [] }
    }
    if (!own.damage) return { state: route_fight.unfought }
    const needed = Math.min(times, Math.ceil(left / own.damage))
    const cost_gy = needed * row.monster_gy
    const res_hp = Math.max(0, left - needed * own.damage)
    const best = own.damage
    own.guoyun -= cost_gy
    today.done += needed
    return { ...answer, cishu: needed, damage: best, cost_gy, res_hp, awards: advance(visit, row, res_hp) }
  },
}

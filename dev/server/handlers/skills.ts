/*
 * Raises the skills of a hero by level, awakening and advance, and keeps the skill points that
 * levels and awakenings use up. Points refill with time, so they are read and changed through
 * `points`, which brings them up to the present first. Skills are worked on as `Skill` objects
 * built from the hero, and a change lasts only once `keep` has written it back. Points can also be
 * bought or gained from an item.
 */
import type { Skill } from '#core/battle/Skill'
import { item } from '#core/growth/cost'
import { reach } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { manual_use, skill_growth, skill_point_purchase, skill_upgrade } from '#hero/state/outcomes'
import { levels_in, new_record, type SentHero } from '#hero/state/record'
import {
  advance_ladder,
  BUYING_VIP,
  most_points,
  next_lesson,
  opened_by,
  POINTS_A_LOT,
  type Points,
  points_price,
  refilled,
} from '#hero/state/skill_rules'
import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { pay, stock, take } from '../give'
import { profile } from '../profile'
import { side_lines } from '../side_lines'
import { corner, type Player } from '../World'
import { bag } from './bag'
import { hero_of } from './heroes'
import { change } from './purse'

const most = (player: Player): number => most_points(profile(player).user_vip)

/**
 * A new player starts with the full number of points for her VIP level, and with no wait running.
 */
export const skill_points = corner('skill_points', (player): Points => ({ num: most(player), cold: 0 }))
const purchases = daily('skill_point_purchases', () => ({ buy: 0 }))

/** Her points now, after so many more or fewer. */
function points({ player, now }: Visit, more = 0): Points {
  // The stored points are refilled before `more` is added, so the change applies to the number as
  // of now. The second pass settles the result, which is written into the same stored record.
  const { num, cold } = refilled(skill_points(player), most(player), now)
  return Object.assign(skill_points(player), refilled({ num: num + more, cold }, most(player), now))
}

function told(visit: Visit) {
  const { num, cold } = points(visit)
  // `cold` is kept as a moment and sent as the time left until then; 0 stays 0 instead of turning
  // negative.
  return { num, cold: cold && cold - visit.now, ...purchases(visit) }
}

const skill_of = (hero: SentHero | undefined, skill_id: Num): Skill | undefined =>
  new_record(hero)?.skills[Number(skill_id)]

function keep({ skill_info }: SentHero, { skill_id, skill_level, skill_advance, skill_awake }: Skill): void {
  // The stored level is one below the level of the `Skill`: level 5 is kept as 4. Levels are
  // stored as JSON text, so the others are read out and written back along with it.
  skill_info.level = JSON.stringify({ ...levels_in(skill_info.level), [skill_id]: skill_level - 1 })
  skill_info.advance = { ...skill_info.advance, [skill_id]: skill_advance }
  skill_info.awake = { ...skill_info.awake, [skill_id]: skill_awake }
}

/**
 * Makes the handler for one step or, with `one_key`, for as many steps as her stock pays for.
 */
const advance =
  (one_key: boolean) =>
  ({ mid, skill_id }: { mid: Num; skill_id: Num }, visit: Visit) => {
    const hero = hero_of(visit.player, { mid })
    const skill = skill_of(hero, skill_id)
    if (!hero || !skill || hero.star < opened_by(skill)) return { state: skill_upgrade.locked }
    const ladder = advance_ladder(skill)
    const from = skill.skill_advance
    if (from >= ladder.top) return { state: skill_upgrade.top }
    // At least one step is asked for, even if the stock reaches none, so that `pay` can tell what
    // is short. From 3, a reach of 3 gives 4 and a reach of 6 gives 6.
    const to = Math.max(from + 1, one_key ? reach(ladder, from, {}, stock(visit)).level : 0)
    const short = pay(visit, ladder.cost(from, to), skill_upgrade)
    if (short) return short
    keep(hero, skill.advanced(to - from))
    return {
      state: skill_upgrade.done,
      mid: hero.mid,
      skill_id: skill.skill_id,
      skill_advance: to,
      ...(one_key && { add_level: to - from }),
    }
  }

export const handlers: Handlers = {
  CS_INIT_SKILL: (_, visit) => ({
    ...told(visit),
    teyin: side_lines(visit.player).teyin ?? 0,
    rapt_total: side_lines(visit.player).rapt_total,
  }),

  CS_BUY_SKILLPOINT(_, visit) {
    const today = purchases(visit)
    if (profile(visit.player).user_vip < BUYING_VIP) return { state: skill_point_purchase.low_vip }
    if (today.buy >= OZ_COMMON.MAX_JND_BUY) return { state: skill_point_purchase.used_up }
    // The price depends on how many purchases she has made today, so it must be worked out before
    // the count goes up.
    if (!change(visit, { [itemtype.YBAO]: -points_price(today.buy) })) return { state: skill_point_purchase.too_poor }
    today.buy++
    points(visit, POINTS_A_LOT)
    return { state: skill_point_purchase.done }
  },

  CS_WGMJ_USE({ num }, visit) {
    if (!take(visit, item(OZ_ITEM.wgmj), num)) return { state: manual_use.short }
    const current_skill_point = points(visit, POINTS_A_LOT * Number(num)).num
    return {
      state: manual_use.done,
      num: Number(num),
      current_skill_point,
      current_wugongmiji: bag(visit.player)[OZ_ITEM.wgmj] ?? 0,
    }
  },

  CS_SKILL_LVUP: ({ id, skill_id }, visit) => {
    const hero = hero_of(visit.player, { id })
    const skill = skill_of(hero, skill_id)
    if (!hero || !skill) return { state: hero ? skill_growth.locked : skill_growth.no_hero }
    const lesson = next_lesson(hero, skill)
    if ('refused' in lesson) return { state: skill_growth[lesson.refused] }
    // Checked before the payment, so that nothing is spent when no point is left. The point itself
    // goes at the end, while the answer is built.
    if (points(visit).num < 1) return { state: skill_growth.no_points }
    const short = pay(visit, lesson.cost, skill_growth)
    if (short) return short
    // An awakening uses a point as well, but does not count as the deed of raising a skill.
    if (lesson.gives === 'awakening') skill.skill_awake++
    else {
      skill.skill_level++
      deed(visit, 'skill_up')
    }
    keep(hero, skill)
    const { skill_level, skill_awake } = skill
    return {
      state: skill_growth.done,
      id: hero.id,
      skill_id: skill.skill_id,
      skill_level,
      skill_awake,
      num: points(visit, -1).num,
    }
  },

  CS_SKILL_JJ: advance(false),
  CS_SKILL_YJJJ: advance(true),
}

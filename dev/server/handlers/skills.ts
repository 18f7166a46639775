import type { Skill } from '#core/battle/Skill'
import { reach } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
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
import { item, pay, stock, take } from '../give'
import { profile } from '../profile'
import { side_lines } from '../side_lines'
import { corner, type Player } from '../World'
import { bag } from './bag'
import { hero_of } from './heroes'
import { change } from './purse'

const most = (player: Player): number => most_points(profile(player).user_vip)

export const skill_points = corner('skill_points', (player): Points => ({ num: most(player), cold: 0 }))
const purchases = daily('skill_point_purchases', () => ({ buy: 0 }))

/** Her points now, after so many more or fewer. */
function points({ player, now }: Visit, more = 0): Points {
  const { num, cold } = refilled(skill_points(player), most(player), now)
  return Object.assign(skill_points(player), refilled({ num: num + more, cold }, most(player), now))
}

function told(visit: Visit) {
  const { num, cold } = points(visit)
  return { num, cold: cold && cold - visit.now, ...purchases(visit) }
}

const skill_of = (hero: SentHero | undefined, skill_id: Num): Skill | undefined =>
  new_record(hero)?.skills[Number(skill_id)]

function keep({ skill_info }: SentHero, { skill_id, skill_level, skill_advance, skill_awake }: Skill): void {
  skill_info.level = JSON.stringify({ ...levels_in(skill_info.level), [skill_id]: skill_level - 1 })
  skill_info.advance = { ...skill_info.advance, [skill_id]: skill_advance }
  skill_info.awake = { ...skill_info.awake, [skill_id]: skill_awake }
}

const advance =
  (one_key: boolean) =>
  ({ mid, skill_id }: { mid: Num; skill_id: Num }, visit: Visit) => {
    const hero = hero_of(visit.player, { mid })
    const skill = skill_of(hero, skill_id)
    if (!hero || !skill || hero.star < opened_by(skill)) return { state: 1 }
    const ladder = advance_ladder(skill)
    const from = skill.skill_advance
    if (from >= ladder.top) return { state: 2 }
    const to = Math.max(from + 1, one_key ? reach(ladder, from, {}, stock(visit)).level : 0)
    const short = pay(visit, ladder.cost(from, to), { item: 3, silver: 4 })
    if (short) return short
    keep(hero, skill.advanced(to - from))
    return {
      state: 0,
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
    if (profile(visit.player).user_vip < BUYING_VIP) return { state: 0 }
    if (today.buy >= OZ_COMMON.MAX_JND_BUY) return { state: 3 }
    if (!change(visit, { [itemtype.YBAO]: -points_price(today.buy) })) return { state: 2 }
    today.buy++
    points(visit, POINTS_A_LOT)
    return { state: 1 }
  },

  CS_WGMJ_USE({ num }, visit) {
    if (!take(visit, item(OZ_ITEM.wgmj), num)) return { state: 2 }
    const current_skill_point = points(visit, POINTS_A_LOT * Number(num)).num
    return { state: 1, num: Number(num), current_skill_point, current_wugongmiji: bag(visit.player)[OZ_ITEM.wgmj] ?? 0 }
  },

  CS_SKILL_LVUP: ({ id, skill_id }, visit) => {
    const hero = hero_of(visit.player, { id })
    const skill = skill_of(hero, skill_id)
    if (!hero || !skill) return { state: hero ? 1 : 0 }
    const lesson = next_lesson(hero, skill)
    if ('refused' in lesson) return { state: lesson.refused }
    if (points(visit).num < 1) return { state: 4 }
    const short = pay(visit, lesson.cost, { item: 7, silver: 5 })
    if (short) return short
    if (lesson.gives === 'awakening') skill.skill_awake++
    else {
      skill.skill_level++
      deed(visit, 'skill_up')
    }
    keep(hero, skill)
    const { skill_level, skill_awake } = skill
    return { state: 6, id: hero.id, skill_id: skill.skill_id, skill_level, skill_awake, num: points(visit, -1).num }
  },

  CS_SKILL_JJ: advance(false),
  CS_SKILL_YJJJ: advance(true),
}

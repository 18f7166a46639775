/*
 * Takes the server's answers about a hero's growth and carries them into the hero record, then on
 * to tasks, screens and shown power. An ordinary level goes through hero_uplv, which answers the
 * old level so that its caller can tell how many were gained. Levels beyond are written straight
 * onto the record. In both, the old value is read before the record changes, and a reply that
 * names no known hero ends before items are spent.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype, weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { exceeding_growth, level_growth } from './outcomes'

/** The daily task of levelling a hero. */
const DAILY = 32

/** The levels of heroes, and those beyond. */
export class Levels {
  /** The hero takes a level. Answers the one that it had; nothing for an unknown hero or level. */
  hero_uplv(id: Id, level: Id, exp: Id): number | undefined {
    const heroes = retrv('HeroProxy')
    // Read before set_level, so that it is still the old level that callers subtract from the new
    // one.
    const before = heroes.heroes[id]?.level
    const hero = heroes.set_level({ id, level, exp })
    if (!hero) return undefined
    // Both ends of the step go out: from 49 to 50, `cid` is 49 and `num` is 50.
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.h_level, cid: before, num: hero.level })
    heroes.fresh_equips(hero)
    if (heroes.check_in_team(id)) {
      heroes.check_gl_rp(id)
      heroes.check_hero_skin_level()
    }
    return before
  }

  chero_uplv_cb = answer<'SC_HERO_UPLV'>({
    [level_growth.no_hero]: 'h0000',
    [level_growth.capped]: 'h0018',
    [level_growth.short]: 'h0019',
    other: 'p0007',
    [level_growth.done]: ({ hero_info, xiaohao }) => {
      const { id, level, exp } = hero_info ?? {}
      const before = this.hero_uplv(id, level, exp)
      // Compared with undefined and not by truth, so that an old level of 0 still counts as a
      // success.
      if (before === undefined) return
      const gained = level - before
      awards.check_xh(xiaohao)
      // True just for the step that crosses the threshold. Were it 100, then 99 to 101 would give
      // true, and 100 to 101 false.
      const opency = before < OZ_COMMON.CY_OPEN_LV && level >= OZ_COMMON.CY_OPEN_LV
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'sj', opency })
      if (retrv('HeroProxy').check_in_team(id)) retrv('HeroProxy').addzl()
      // The daily task counts one per reply, the two below count levels: from 10 to 15 gives 1
      // here and 5 there.
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY, num: 1 })
      fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.level_up, add: gained })
      fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'UpHeroLevel', num: gained })
    },
  })

  chero_upcylv_cb = answer<'SC_HERO_LVCY'>({
    [exceeding_growth.bad]: 'err01',
    [exceeding_growth.top]: 'herocy10',
    [exceeding_growth.short]: 'h0078',
    other: 'p0007',
    [exceeding_growth.done]: ({ mid, exceed_level, exceed_exp, use_item }) => {
      const heroes = retrv('HeroProxy')
      const hero = heroes.get_hero_by_mid(mid)
      // The negated comparison also refuses a level or experience that is missing or not a number;
      // 0 passes.
      if (!hero || !(exceed_level >= 0 && exceed_exp >= 0)) return
      // `teamzl` is reckoned anew at each read, so it must be taken before the two writes.
      // check_zl_tishi reads it again afterwards and stays silent if both are equal.
      const before = heroes.teamzl
      hero.exceed_level = exceed_level
      hero.exceed_exp = exceed_exp
      awards.check_xh(use_item)
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'cysj' })
      heroes.check_zl_tishi(before)
    },
  })
}

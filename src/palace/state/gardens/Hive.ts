/*
 * Works out what the bee hive is worth and when it can rise, from three numbers the server sends:
 * experience, skill level and level limit. The hive's own level is not stored but derived from the
 * experience in fchao_info, so whoever wants to compare levels must read it before and after a
 * change. Until the limit is known the hive counts as closed and the checks find nothing to light.
 * Feeding and skill growth update the numbers first and the dots afterwards.
 */
import { hive_bonus } from '#core/battle/power/sources/gardens'
import { apiProp, plus_percent } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { can_step } from '#core/growth/ladder'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { palace_dots } from '../dots'
import { bee_keeper, bee_skill, HONEY, hive_at } from '../hive'
import { hive_feeding, hive_skill_growth } from './outcomes'

/** The bee hive of the imperial garden. */
export class Hive {
  cur_exp = 0
  /** 0 until the keeper has taught the bees. */
  fchao_skill_lv = 0
  /** The highest level that the server allows now; 0 until it has told. */
  fchao_limit_lv = 0

  /**
   * Read from the stock at each use, so there is no second count to keep in step.
   */
  get fchao_fengmi_num(): number {
    return get_item_num(HONEY.id)
  }

  /**
   * Undefined while no limit has been told, the table is lacking or hive_at finds no level. The
   * attributes are those of the level's row, raised by the bonus of the bees' skill.
   */
  get fchao_info() {
    if (!this.fchao_limit_lv || !ApiTool.getAPI2('FENGCHAO')) return undefined
    const now = hive_at(this.cur_exp)
    const row = now && ApiTool.getAPINode('FENGCHAO', { level: now.fchao_lv })
    const attr_info = plus_percent(apiProp(row), hive_bonus(this.fchao_skill_lv))
    return now && { ...now, attr_info, sk_lv: this.fchao_skill_lv }
  }

  /**
   * Asks whether all the honey in stock would reach the next level: 299 experience and one honey
   * worth 50 make 349, enough for a threshold of 300. At the limit the answer is no, however much
   * honey there is.
   */
  is_fchao_upgrade(): boolean {
    const info = this.fchao_info
    if (!info || this.fchao_limit_lv <= info.fchao_lv) return false
    return HONEY.exp * this.fchao_fengmi_num + this.cur_exp >= info.fchao_next_exp
  }

  check_hive(): void {
    light(palace_dots.hive, this.is_fchao_upgrade())
    retrv('YhyProxy').check_yhy_tishi()
  }

  /**
   * Until the bees have a skill level, the keeper must be owned for the dots to light; later the
   * skill itself is proof enough.
   */
  check_fchao_skill_red(): void {
    if (!this.fchao_limit_lv || !ApiTool.getAPI2('FCHAO_SKILL')) return
    const taught = this.fchao_skill_lv > 0 || !!retrv('HeroProxy').get_hero_by_mid(bee_keeper())
    const ready = taught && can_step(bee_skill(), this.fchao_skill_lv)
    for (const key of ['yhy_fchao_skill_up', 'palace_yhyopen_fchao']) light(key, ready)
  }

  /**
   * A reply without `max` is ignored; a missing experience or skill counts as 0.
   */
  yhy_fchao_info({ exp, sk_lv, max }: Replies['SC_FENGCHAO_INFO']): void {
    if (max === undefined) return
    this.cur_exp = exp || 0
    this.fchao_skill_lv = sk_lv || 0
    this.fchao_limit_lv = max
    this.check_hive()
    this.check_fchao_skill_red()
  }

  yhy_fchao_feed = answer<'SC_FENGCHAO_FEED'>({
    [hive_feeding.bad]: 'kq002',
    [hive_feeding.top]: 'yhy057',
    [hive_feeding.short]: 'yhy056',
    [hive_feeding.done]: [
      'yhy058',
      ({ exp, item_num }) => {
        if (exp === undefined) return
        // Must be read before cur_exp changes, as the getter works from the present experience.
        const lv1 = this.fchao_info?.fchao_lv ?? 0
        // The new stock has to be in place before check_hive, which counts the honey left.
        awards.set_item_num(HONEY.id, item_num)
        this.cur_exp = exp
        const lv2 = this.fchao_info?.fchao_lv ?? 0
        this.check_hive()
        if (lv2 > lv1) fronts.pop_view('YHYuanSJAlert', { type: 5, lv1, lv2 })
      },
    ],
  })

  yhy_fchao_skill_sj = answer<'SC_FENGCHAO_SKILL_SJ'>({
    [hive_skill_growth.bad]: 'yhy073',
    [hive_skill_growth.top]: 'yhy074',
    [hive_skill_growth.short]: 'yhy075',
    [hive_skill_growth.done]: [
      'yhy076',
      ({ sk_lv, cost = [] }) => {
        if (!sk_lv) return
        // Taken before the skill rises, so that check_zl_tishi has the old value to compare with.
        const before = retrv('HeroProxy').teamzl
        awards.check_xh(cost)
        this.fchao_skill_lv = sk_lv
        this.check_fchao_skill_red()
        retrv('HeroProxy').check_zl_tishi(before)
      },
    ],
  })
}

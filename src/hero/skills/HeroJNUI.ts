/*
 * Shows the current hero's skills by slot, the skill points at hand and the wait for the next one.
 * Each fresh_pop reads hero and points anew from HeroProxy, so nothing is kept between draws.
 * Buying points goes through the proxy too, and its success notice draws the page again.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CCSkillZPRender } from '#hero/common/CCSkillZPRender'
import { on_notices } from '#hero/common/on_notices'
import { most_points } from '#hero/state/skill_rules'
import { widget } from '#ui/base/view'
import skin from './HeroJNUI.skin.xml'
import { HeroSkillRender } from './HeroSkillRender'

/** The skills of the current hero, and the points that raise them. */
export class HeroJNUI extends widget(skin) {
  static readonly NEEDS = ['api.SKILLPOINTPRICE', 'api.CCSKILLUNLOCKCFG']

  override pre_init(): void {
    this.skill_list.renderer = HeroSkillRender
    this.slot_list.renderer = CCSkillZPRender
    this.oz_evter(this.buy_b, 'touchTap', () => retrv('HeroProxy').buy_skill(false))
    this.oz_mediator(on_notices({ [OZ_NOTICE.BUY_SKILLPOINT_SUCCESS]: () => this.fresh_pop() }))
  }

  fresh_pop(): void {
    const hero = retrv('HeroProxy').get_chero_info()
    const { num = 0, cold = 0 } = retrv('HeroProxy').c_skill_info ?? {}
    this.points_t.text = Tools.format(Lang.skills_points, num, most_points(retrv('GameProxy').user_vip))
    // A cold of 0 means that no point is on its way, so the timer gets no data.
    this.time_t.set_data(cold ? { until: cold, text: Lang.skills_next_point } : undefined)
    // Object.values makes a new array, so sorting by Slot leaves the hero's own record as it was.
    const skills = Object.values(hero?.skills ?? {}).sort((a, b) => a.Slot - b.Slot)
    this.skill_list.data = skills.map((skill) => ({ hero, skill }))
    this.slot_list.data = retrv('HeroProxy').get_heir_skill_zp(hero?.mid ?? 0)
  }
}

/*
 * Shows what a hero's special skill does at each star and lets her start it. The skill's record in
 * den and the present time give a state, and this state decides between the button and the
 * countdown. When the countdown ends, the view draws itself again from the same record.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { skill_shown } from '../state/beast/rules'
import { beast_skill } from '../state/outcomes'
import skin from './Acty264SkillAlert.skin.xml'
import { SkillStepRender } from './SkillStepRender'

/** The special skill of one of the event's two heroes: once a day it makes blows or remedies stronger for a while. */
export class Acty264SkillAlert extends popup(skin)<{ hero_id: number }> {
  static override readonly S_NAME = 'Acty264SkillAlert'
  static override readonly oz_support = () => ['api.ACTNIANHEROAWAKE']

  override init_view_by_type(): void {
    const { act_nian_id: act_id } = retrv('Acty2Proxy')
    const { hero_id } = this.adata
    this.effect_list.renderer = SkillStepRender
    this.oz_evter(this.trigger_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_DNS_CFSKILL, act_id, hero_id }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { hero_id } = this.adata
    const stars = retrv('HeroProxy').get_hero_csstar(hero_id)
    const name = hero_name(hero_id)
    const skill = retrv('Acty2Proxy').den.skills[hero_id]
    const state = skill_shown(skill, Tools.s_time)
    this.name_t.text = name
    this.text_t.text = Tools.format(Lang.dns68, stars, name)
    const effects = ApiTool.getAPINodes('ACTNIANHEROAWAKE', { hero_id }) ?? []
    // Steps count from 0 and stars from 1: with 3 stars the places 0, 1 and 2 are reached and
    // shown as steps 1 to 3. An add of "5#10" fills two placeholders of the step's text.
    this.effect_list.data = effects.map(({ text, add }, place) => ({
      text: Tools.format(Lang.mjsf35, place + 1, Tools.format(text, ...add.split('#'))),
      reached: stars > place,
    }))
    this.trigger_b.present = state === 'ready'
    this.trigger_b.dimmed = !stars
    const over = Lang.dns72[beast_skill.used]
    // Undefined leaves no countdown when the skill is ready or has no record. Otherwise it runs to
    // end_time and then has the words for a used skill.
    this.time_t.set_data(
      state === 'ready' || !skill
        ? undefined
        : { until: skill.end_time, text: Lang.dns73, over, done: () => this.fresh_cview() },
    )
  }
}

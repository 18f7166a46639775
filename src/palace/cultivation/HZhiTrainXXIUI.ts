/*
 * Shows the chosen skill at its present and next level, with a step to raise it and a button to
 * forget it. `fresh_pop` builds one tab for each known skill and `draw` fills in the rest from the
 * tab chosen.
 */
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { address_of } from '../state/address'
import { FORGET_PRICE, skill_ladder } from '../state/cultivation'
import type { Person } from '../state/records'
import skin from './HZhiTrainXXIUI.skin.xml'

/** Raises her skills, one of which at a time is shown. */
export class HZhiTrainXXIUI extends widget(skin) {
  fresh_pop(who?: Person): void {
    if (!who) return
    // An id without a row yields an empty array, which `flatMap` drops, so it gets no tab.
    const skills = who.skill.flatMap((id) => ApiTool.getAPINode('ZINVSKILL', { id }) ?? [])
    this.tab_ui.set_list({ data: skills.map(({ id, name }) => ({ txt: name, type: id })) }, () => this.draw(who))
    this.draw(who)
  }

  private draw(who: Person): void {
    const skill_id = Number(this.tab_ui.type)
    const skill = ApiTool.getAPINode('ZINVSKILL', { id: skill_id })
    this.step.present = !!skill
    // Emptied first, so that the text of another skill does not remain when there is no next
    // level.
    this.next_t.text = ''
    if (!skill) {
      this.now_t.text = Lang.hzs75
      return
    }
    const ladder = skill_ladder()
    // The level is found by the place of the id in `skill`, not by the place of the tab, since ids
    // without a row have no tab. A missing level or 0 counts as 1.
    const level = who.skill_level[who.skill.indexOf(skill_id)] || 1
    const describe = (at: number): string => `${at}${Lang.ji}　${Tools.get_skill_desc(skill.desc, at)}`
    const about = { ...address_of(who, 'growth'), skill_id }
    this.now_t.text = describe(level)
    if (level < ladder.top) this.next_t.text = describe(level + 1)
    this.step.set_data({
      ladder,
      level,
      top: Lang.jnxx_upLevel_tips[2],
      judge: 'server',
      request: () => ({ t: OZ_NETS.CS_JNXX_LVUP, ...about }),
      beside: {
        label: Lang.znzban02[0],
        dimmed: level < 2,
        // At level 1 a tap only shows a message; from level 2 on it leads to the question in
        // `forget`.
        act: () => (level < 2 ? Tools.float(Lang.jnxx_reset_tips[1]) : forget(skill.name, about)),
      },
    })
  }
}

const forget = (name: string, about: { type: number; id: number; skill_id: number }): void =>
  Tools.ask_first(Tools.format(Lang.cultivate_forget, name, FORGET_PRICE), { t: OZ_NETS.CS_JNXX_RESET, ...about })

/*
 * Shows one skill of a person as a caption followed by its name and level, or by a text for an
 * empty slot. `set_data` looks the skill up and stores the tip that the tap handler reads later.
 */
import { hz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { Label } from '#engine/text/Label'
import { styled } from '#ui/theme/styled'
import type { Person } from '../state/records'
import type { SkillTipData } from './ZNSkillTipUI'

export type Skilled = Pick<Person, 'skill' | 'skill_level'> & { zhuangtai?: number }

/** One of the two skills of a consort or child; a tap tells what it does. */
export class SkillLabel extends Label {
  /**
   * Stays undefined when no row is found, so a tap on an empty slot does nothing.
   */
  private tip: SkillTipData | undefined

  constructor() {
    super()
    styled(this, 'note')
    this.on('touchTap', () => this.tip && Tools.show_tip(this, this.tip))
  }

  set_data({ skill, skill_level, zhuangtai = hz_zt.adult }: Skilled, slot: 0 | 1): void {
    const row = ApiTool.getAPINode('ZINVSKILL', { id: skill[slot] ?? 0 })
    // `||` and not `??`, so that a level of 0 counts as 1, just as a missing one does.
    const level = skill_level[slot] || 1
    const none = zhuangtai < hz_zt.adult || !skill.length ? Lang.hzs75 : Lang.wclwu
    this.tip = row && { type: 'znskill', skillid: row.id, skill_lvl: level, isOpenSkill: row.main_attribute_add }
    this.textFlow = [
      { text: Lang.yxdfzxq0[slot] },
      ...(row ? Tools.get_skill_textFlow(row.name, level) : [{ text: none }]),
    ]
  }
}

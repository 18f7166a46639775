import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { dressed } from '#ui/base/view'
import { ImageTip, type TipData } from '#ui/tips/ImageTip'
import skin from './ZNSkillTipUI.skin.xml'

export interface SkillTipData extends TipData {
  skillid: Cell
  skill_lvl: number
  /** What each level adds to her main attribute, in ten-thousandths, joined by "|". */
  isOpenSkill?: Cell
}

/** What a skill of a consort or child does at its level. */
export class ZNSkillTipUI extends dressed(ImageTip<SkillTipData>, skin) {
  override init_view_by_type(): void {
    const { skillid: id, skill_lvl, isOpenSkill = '' } = this.adata
    const { name = '', desc = '' } = ApiTool.getAPINode('ZINVSKILL', { id }) ?? {}
    const at_level = (levels: Cell) => String(levels).split('|').slice(0, skill_lvl).at(-1)
    const bonus = Number(at_level(isOpenSkill)) / 100
    this.desc_t.textFlow = [
      ...Tools.get_skill_textFlow(name, skill_lvl),
      { text: `\n${at_level(desc)}${bonus ? `\n${Lang.znskill001}+${bonus}%` : ''}` },
    ]
  }
}

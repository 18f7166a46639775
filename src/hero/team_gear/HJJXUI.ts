/*
 * Turns the awakening rows of one piece into stages with a text and the names of the heroes
 * needed, then hands them to the stages part with the value that awakened finds for the present
 * team.
 */
import { hero_name } from '#core/battle/lookup'
import { get_team_info } from '#core/battle/power/side'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import { effect_text } from '#hero/common/effect_text'
import { awakened, awakening_heroes, awakenings, type JointPiece } from '#hero/state/gear/team_gear'
import { widget } from '#ui/base/view'
import skin from './HJJXUI.skin.xml'

/** What a piece of joint gear gains from the heroes whom she owns. */
export class HJJXUI extends widget(skin) {
  static override readonly S_NAME: string = 'HJJXUI'

  fresh_pop(shown?: Shown<JointPiece>): void {
    if (!shown) return
    const { id } = shown.info
    // Rows count from 0 and stages from 1, so the first row stands at 1. A row's own text goes
    // before the one made from its skill.
    const stages = awakenings(id).map((row, place) => {
      const names = awakening_heroes(row).map(hero_name)
      return {
        at: place + 1,
        text: row.text || effect_text(row.skill),
        hint: Tools.format(Lang.joint_needs, names.join('、')),
      }
    })
    this.stages.set_data({ stages, value: awakened(id, get_team_info()), of: id })
  }
}

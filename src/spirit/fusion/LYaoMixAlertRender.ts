/*
 * Fills one row of a fusion alert from the spirit record in `data`, whether she owns that spirit
 * or it was made up for a preview.
 */
import { getAttrName } from '#core/battle/attr/display'
import { get_elf } from '#core/battle/lookup'
import { get_elf_skill_list } from '#spirit/state/describe'
import { type ElfRecord, growth_ranges } from '#spirit/state/record'
import { row } from '#ui/base/view'
import { LYaoSkillRender } from '../common/LYaoSkillRender'
import skin from './LYaoMixAlertRender.skin.xml'

const SCALE = 0.55

/** A spirit with its growth, or with that which its kind may have. */
export class LYaoMixAlertRender extends row(skin)<ElfRecord> {
  override oz_dataChanged(): void {
    const spirit = this.data
    if (!spirit) return
    this.figure_ui.set_data(spirit)
    // A growth value that is known replaces the range: 61.2 is shown as it is, a missing one as
    // least~most.
    this.growth_t.text = growth_ranges(get_elf(spirit.mid))
      .map(([key, least, most]) => `${getAttrName(key)} ${spirit.growth[key] ?? `${least}~${most}`}`)
      .join('\n')
    const skills = get_elf_skill_list(spirit, { scale: SCALE, notype: true, len: 0 })
    this.skill_list.renderer = LYaoSkillRender
    this.skill_list.data = skills.filter(({ id }) => id)
  }
}

/*
 * Fills a sheet with the figure, power, growth and skills of one spirit. The data comes from
 * facts_of, growth_ranges and the skill list, and is written once the skin is ready.
 */
import { getAttrName, mainAttr } from '#core/battle/attr/display'
import { get_elf } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { get_elf_skill_list } from '#spirit/state/describe'
import { type ElfRecord, growth_ranges } from '#spirit/state/record'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import { facts_of } from './facts'
import { LYaoSkillRender } from './LYaoSkillRender'
import skin from './SpiritSheetUI.skin.xml'

/**
 * The first two places of the skill list are the active ones; what follows is passive.
 */
const ACTIVE = 2

/** What a spirit is, at a glance. */
export class SpiritSheetUI extends widget(skin) {
  /** Where it has no growth of its own, that which its kind may have is shown. */
  set_data(spirit: ElfRecord, { power = 0, show_body = false } = {}): void {
    this.when_ready(() => {
      const { text, aptitude } = facts_of(spirit)
      const skills = get_elf_skill_list(spirit, { len: 0 })
      // Only the main attributes are kept from the ranges of its kind.
      const ranges = growth_ranges(get_elf(spirit.mid)).filter(([key]) => mainAttr.some((main) => main === key))
      this.figure_ui.set_data(spirit)
      // A power of 0, the default, means that none was given, and the aptitude is shown instead.
      this.power_t.text = power ? `${Lang.fb046} ${amount_text(power)}` : `${Lang.spirit_aptitude} ${aptitude}`
      write_line(this.body_t, show_body && spirit.body_level > 0 ? `${Lang.ly024}${spirit.body_level}` : '')
      this.text_t.text = text
      this.growth_t.text = ranges
        .map(([key, least, most]) => `${getAttrName(key)} ${spirit.growth[key] ?? `${least}~${most}`}`)
        .join('\n')
      this.active_list.renderer = LYaoSkillRender
      this.active_list.data = skills.slice(0, ACTIVE)
      this.passive_list.renderer = LYaoSkillRender
      this.passive_list.data = skills.slice(ACTIVE)
      // With two skills or fewer the passive list is empty, and the note takes its place.
      this.none_t.visible = skills.length <= ACTIVE
    })
  }
}

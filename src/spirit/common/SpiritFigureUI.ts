/*
 * Draws a spirit large, with its name, stars, type and a line of facts, all from facts_of; a
 * spirit known by its kind alone gets the defaults there.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { facts_of, type Shown } from './facts'
import skin from './SpiritFigureUI.skin.xml'

/** A spirit in full, on a scene or on lacquer. */
export class SpiritFigureUI extends widget(skin) {
  set_data(spirit: Shown): void {
    this.when_ready(() => {
      const { name, level, talent_name, shine, type_sign, stars } = facts_of(spirit)
      this.figure_p.source = Tools.get_elf_res(spirit.mid, 'role')
      this.type_p.source = type_sign
      this.name_t.text = name
      this.star_ui.init_multiui(stars)
      // The shine adds a third part to the line only where there is one.
      this.level_t.text = [`${Lang.dji}${level}`, talent_name, ...(shine ? [Lang.spirit_shine] : [])].join(' · ')
    })
  }
}

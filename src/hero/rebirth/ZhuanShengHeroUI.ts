import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import type { Unit } from './units'
import skin from './ZhuanShengHeroUI.skin.xml'

/** The place of a hero or spirit who is to be chosen. */
export class ZhuanShengHeroUI extends widget(skin) {
  /** What the place is for. */
  word = ''

  set_data(unit: Unit | undefined, kind_word: string): void {
    this.when_ready(() => {
      this.choose_g.visible = !unit
      this.info_g.visible = !!unit
      this.choose_t.text = `${Lang.heroborn03}\n${this.word}${kind_word}`
      if (!unit) return
      this.role_p.source = unit.portrait
      this.type_p.source = unit.sign
      Object.assign(this.name_t, unit.title)
      this.lv_t.text = `${Lang.dji}${unit.level}`
      this.stars.init_multiui(unit.stars)
    })
  }
}

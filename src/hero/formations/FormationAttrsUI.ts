import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { kind_of } from '#hero/state/awakening/formation_rules'
import { widget } from '#ui/base/view'
import skin from './FormationAttrsUI.skin.xml'

/** What a formation gives the heroes of each type. */
export class FormationAttrsUI extends widget(skin) {
  /** Without a formation there is nothing; without a level it is hers, or the first. */
  show(way_id?: number, level = 0): void {
    const kind = kind_of(way_id ?? 0)
    this.when_ready(() => {
      this.row_g.visible = !!kind
      this.none_t.visible = !kind
      if (!kind) return
      const { id, herotype1, herotype2, herotype3 } = kind
      for (const [place, label] of [this.type1_t, this.type2_t, this.type3_t].entries())
        label.text = `${Lang.zhenfa03[place]}${retrv('HeroProxy').get_attr_text([herotype1, herotype2, herotype3][place] ?? '', id, level)}`
    })
  }
}

import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { show_stars } from '../common/show_stars'
import { dressed } from '../cutins/subjects'
import type { Contest, Contestant } from '../sim/orders'
import skin from './DuelHalf.skin.xml'

/** The form that stands for each contest; in the others she comes herself. */
export const SIGNS: Partial<Record<Contest['name'], string>> = {
  star: 'star',
  fchao: 'peony',
  jtuan: 'banner',
  wgdq1: 'brush',
  wgdq2: 'flame',
  wgdq3: 'bolt',
  wgdq4: 'orb',
}

export class DuelHalf extends widget(skin) {
  set_data(contest: Contest['name'], camp: Camp, { name, level, star, ts, suit_id, dress }: Contestant): void {
    const sign = SIGNS[contest]
    if (camp === 2) this.currentState = 'enemy'
    if (sign) this.sign_p.source = `thing-${sign}_png`
    else this.role_p.source = dressed(suit_id, dress)
    this.name_t.text = name || (Lang.zd_sides[camp - 1] ?? '')
    Object.assign(this.level_t, ts ? { text: ts, size: 26 } : { text: `${Tools.num2str(level)}${Lang.ji}` })
    show_stars(this.stars, star)
  }

  stamp(word: string): void {
    this.stamp_t.text = word
    this.oz_tween(this.stamp_g)
      .set({ scaleX: 4, scaleY: 4, alpha: 0.3 })
      .to({ scaleX: 0.9, scaleY: 0.9, alpha: 1 }, pace.ms(3), 'in')
      .to({ scaleX: 1, scaleY: 1 }, pace.ms(2))
  }
}

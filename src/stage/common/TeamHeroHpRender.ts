/*
 * Draws a hero's card with bars for hp and mp, a mark for what supplies will add, and a sign when
 * she has fallen. `oz_dataChanged` sets all of this from the record, while `show_effect` only
 * plays on a bar that is already drawn. `added_text` also words the lines of the supply check, so
 * both read alike.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { HeroCardData } from '#hero/common/TeamHeroRender'
import { row } from '#ui/base/view'
import type { Condition } from '../state/tower_rules'
import skin from './TeamHeroHpRender.skin.xml'

export interface TowerCardData extends HeroCardData, Partial<Condition> {
  id?: number
  /** What her supplies add to the next battle. */
  buji?: Readonly<Record<string, number>>
}

const WIDTH = 120
const LOW = 50
const FULL_ENERGY = 1000
const BLINK = 300

/** "攻击+10%": what something adds to an attribute. */
export function added_text(key: string, value: number): string {
  // The key tells the unit: a value of 10 under a key that ends in _PCT is written "+10%", and the
  // ending is cut off before the name is looked up.
  const percent = key === 'hp_prc' || key.endsWith('_PCT')
  const name = key.replace('_PCT', '')
  return `${text_of(`tower10.${name}`) ?? AttrTools.getAttrName(name)}+${value}${percent ? '%' : ''}`
}

export class TeamHeroHpRender extends row(skin)<TowerCardData> {
  override init_render(): void {
    this.card.touchEnabled = false
    this.oz_evter(this.buji_p, 'touchTap', (event) => {
      // The tap is used up by the tip, so that it does not also choose the hero.
      event.stop()
      const text = Object.entries(this.data?.buji ?? {}).map(([key, value]) => added_text(key, value))
      Tools.show_tip(this.buji_p, { type: 'text', text: text.join('\n') })
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { width = WIDTH, buji = {}, ...card } = this.data
    const { hp_prc, mp = 0 } = card
    this.scaleX = this.scaleY = width / WIDTH
    this.card.data = { ...card, hui: card.hui || hp_prc === 0 }
    // An unknown hp_prc hides the bars without calling her fallen; only 0 does that.
    this.bars_g.visible = !!hp_prc
    this.fallen_t.visible = hp_prc === 0
    this.buji_p.visible = Object.keys(buji).length > 0
    this.hp_bar.value = hp_prc ?? 0
    this.hp_bar.alpha = 1
    this.mp_bar.max = FULL_ENERGY
    this.mp_bar.value = mp
    this.hp_bar.alpha = (hp_prc ?? 0) > LOW ? 1 : 0.55
  }

  /** The bar that has just been filled blinks. */
  show_effect(kind: string): void {
    const bar = { hp_prc: this.hp_bar, mp: this.mp_bar }[kind]
    if (!bar) return
    // The last step goes back to this value, so a bar dimmed for low hp is dim again after 1200
    // ms.
    const { alpha } = bar
    this.oz_tween(bar).to({ alpha: 0 }, BLINK).to({ alpha: 1 }, BLINK).to({ alpha: 0 }, BLINK).to({ alpha }, BLINK)
  }
}

/*
 * Draws one boon on offer: whom it is for, its name, and its gain at level lv under the rules of
 * act_id.
 */
import { boon_name, boon_value, type Choice } from '#core/battle/boons'
import { get_hero } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './BoonRender.skin.xml'

interface Offered extends Choice {
  act_id: number
  /** By so many levels it grows. */
  lv: number
}

export class BoonRender extends row(skin)<Offered> {
  override dataChanged(): void {
    if (!this.data) return
    const { act_id, type, hero_id, lv } = this.data
    const gain = boon_value({ type, lv }, act_id)
    // Without a hero_id the lotus stands in for the portrait, and Lang.fight13 for the name below.
    this.head_p.source = hero_id ? Tools.get_mn_res(hero_id, 'tx') : 'thing-lotus_png'
    this.name_t.text = `${hero_id ? get_hero(hero_id)?.hero_name : Lang.fight13} · ${boon_name(type, act_id)}`
    // A boon without a value clears the text, so nothing of the previous data remains.
    this.text_t.text = gain ? Tools.format(gain.text, lv, gain.value) : ''
  }
}

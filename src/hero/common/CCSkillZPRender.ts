/*
 * Draws one slot for an heir skill and answers taps on it. The slot's data decide between two
 * faces: an unlocked one opens the skill's details or, if empty, the scene for equipping, and a
 * locked one asks to be unlocked at its price.
 */
import { get_hero } from '#core/battle/lookup'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { HeirSlot } from '#hero/state/awakening/HeirSkills'
import { play_then } from '#ui/base/play_then'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import skin from './CCSkillZPRender.skin.xml'

/** A slot of a hero for an heir skill. */
export class CCSkillZPRender extends row(skin)<HeirSlot> {
  override init_render(): void {
    this.oz_evter(this.unlock_g, 'touchTap', this.open)
    this.oz_evter(this.lock_b, 'touchTap', this.unlock)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { order, type, ts, islock, cost } = this.data
    const [price] = cost
    this.unlock_g.visible = !islock
    this.lock_b.visible = islock
    this.icon_p.source = type ? `ccskill${type}_png` : ''
    this.add_p.visible = !type
    this.kuang_p.source = `round-${type ? 5 : 3}_png`
    this.cost_p.present = !!price
    this.cost_p.source = price ? `item${price.id}_png` : ''
    // A slot with a price shows the amount; one without shows its number in the order instead.
    this.order_t.text = price ? `×${price.num}` : String(order)
    set_tishi(this.unlock_g, ts)
  }

  private open(): void {
    const { type } = this.data ?? {}
    if (type) Tools.pop_view('CCSkillXQView', { type })
    else Tools.scene_change('CCEquipScreen')
  }

  private unlock(): void {
    const { mid = 0, cost = [] } = this.data ?? {}
    const [price] = cost
    // A slot without a price is refused just like one she cannot pay for.
    if (!price || Tools.get_item_num(price.id, price.type) < price.num) {
      Tools.float(Lang.ccskill34[1])
      return
    }
    const thing = Tools.get_item_name(price.type, price.id)
    const text = Tools.format(Lang.ccskill35, price.num, get_hero(mid)?.hero_name, thing)
    // Nothing is sent until she has agreed and `play_then` calls back.
    Tools.ask_first(Tools.setKeywordColor2(text, [colors.red]), () =>
      play_then(this, 'ccjnjfeng', () => Tools.cs_data({ t: OZ_NETS.CS_CCSKILL_UNLOCK, mid })),
    )
  }
}

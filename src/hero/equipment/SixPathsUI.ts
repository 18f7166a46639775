/*
 * Draws one row for each of the six-path slots and routes the taps. A filled slot opens the
 * details of its piece, an empty one opens LDPackAlert to choose from the bag, and one button asks
 * the server to fit the best gear. The rows carry the slot and the hero's mid along, so a tap
 * needs nothing else.
 */
import { in_stock } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { pieces_for, SLOTS, score } from '#hero/state/awakening/six_paths_gear'
import type { HeroRecord } from '#hero/state/record'
import type { Trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import { LDZBRender, type SixPathsSlot } from './LDZBRender'
import skin from './SixPathsUI.skin.xml'

const BEST = 1

/** The gear that an awakened hero wears on the six paths. */
export class SixPathsUI extends widget(skin) {
  private hero: HeroRecord | undefined

  override pre_init(): void {
    this.slot_list.renderer = LDZBRender
    this.oz_evter(this.slot_list, 'itemTap', ({ item }: ListEvent<SixPathsSlot>) => item && this.open_slot(item))
    // The popup receives the score as it stands on the screen, as text.
    this.oz_evter(this.tx_b, 'touchTap', () => Tools.pop_view('LDPFAlert', String(this.point_t.text)))
    this.oz_evter(this.yj_b, 'touchTap', () => {
      if (this.hero) Tools.cs_data({ t: OZ_NETS.CS_LDZB, mid: this.hero.mid, type: BEST })
    })
  }

  fresh_pop(who?: Trainee): void {
    const hero = who?.hero
    this.hero = hero
    if (!hero) return
    this.point_t.text = score(hero.liudao_equip)
    // Slots without an entry get id 0, which LDZBRender draws as free. Stock is checked for filled
    // slots too, so their plus sign can also show.
    this.slot_list.data = SLOTS.map((type) => ({
      type,
      mid: hero.mid,
      id: Number(hero.liudao_equip[type]) || 0,
      ld_kzb: pieces_for(type, in_stock).length > 0,
    }))
  }

  private open_slot({ id, type, mid }: SixPathsSlot): void {
    if (id) Tools.pop_view('EquipInfoPop', { item_id: id, seat: type, is_ld: true })
    else Tools.pop_view('LDPackAlert', { equip_id: id, seat: type, mid })
  }
}

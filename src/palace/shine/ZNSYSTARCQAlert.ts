/*
 * Lets the player put held cards in by tapping and swaps them all in one message. The taps are
 * kept by card id in `chosen`, but everything shown or sent goes through taken, which limits them
 * to what she still has.
 */
import { keyed } from '#core/keyed'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { ChuanChengRender, type Collectible } from '../common/ChuanChengRender'
import { CARD_WORTH } from '../state/cultivation'
import { held_cards } from './cards'
import skin from './ZNSYSTARCQAlert.skin.xml'

/** Turns portrait cards into star herbs. Each tap on a card puts one more in, until all are in. */
export class ZNSYSTARCQAlert extends popup(skin)<void> {
  static override readonly oz_support = () => ['api.LIHUIRES']

  /**
   * May hold more than she owns after cards were spent elsewhere, so it should be read through
   * taken.
   */
  private readonly chosen = keyed<number>()

  override init_view_by_type(): void {
    this.paged.list.renderer = ChuanChengRender
    this.oz_evter(this.pick_b, 'touchTap', () => this.swap())
    this.draw()
  }

  override fresh_cview(): void {
    this.draw()
  }

  /** How many of that card she puts in: none that she has no longer. */
  private taken(id: number): number {
    // With 3 chosen and 2 left in the bag this gives 2; a card never tapped gives 0.
    return Math.min(this.chosen[id] ?? 0, Tools.get_item_num(id))
  }

  private get count(): number {
    return held_cards().reduce((sum, { id }) => sum + this.taken(id), 0)
  }

  private draw(): void {
    const { count } = this
    this.paged.set_data(held_cards().map((card) => this.tile(card)))
    this.chosen_t.text = Tools.format(Lang.shine_worth, CARD_WORTH * count)
    this.pick_b.dimmed = !count
  }

  private tile({ id, name, Quality: quality }: { id: number; name: string; Quality: number }): Collectible {
    const { chosen } = this
    const has = Tools.get_item_num(id)
    const taken = this.taken(id)
    return {
      quality,
      name,
      picture: Tools.get_item_res(itemtype.ITEM, id),
      note: `${taken}/${has}`,
      open: () => {
        // With two cards held the taps go 1, 2 and then back to 0.
        chosen[id] = taken < has ? taken + 1 : 0
        this.draw()
      },
    }
  }

  /** A card stands for any portrait that it lights. */
  private swap(): void {
    const cards = held_cards().flatMap(({ id }) => {
      const num = this.taken(id)
      const avatar = ApiTool.getAPINode('LIHUIRES', { equip_id: id })?.sharp_id
      // Drops cards with none put in, and those for which no portrait is found.
      return avatar && num ? [{ avatar, num }] : []
    })
    if (!cards.length) {
      Tools.float(Lang.shine_cards_hint)
      return
    }
    Tools.cs_data({ t: OZ_NETS.CS_ZNXY_CQSTAR, avatar: JSON.stringify(cards) })
    // Emptied at once, without waiting for the answer, so a second tap cannot send the same choice
    // again. The keys are deleted in place because the tiles hold this very object.
    for (const id of Object.keys(this.chosen)) delete this.chosen[id]
    this.draw()
  }
}

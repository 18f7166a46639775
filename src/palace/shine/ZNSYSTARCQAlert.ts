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

  private readonly chosen = keyed<number>()

  override init_view_by_type(): void {
    this.paged.list.renderer = ChuanChengRender
    this.oz_evter(this.pick_b, 'touchTap', () => this.swap())
    this.draw()
  }

  override fresh_cview(): void {
    for (const id of Object.keys(this.chosen)) delete this.chosen[id]
    this.draw()
  }

  private get count(): number {
    return Object.values(this.chosen).reduce((sum, num) => sum + num, 0)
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
    const taken = chosen[id] ?? 0
    return {
      quality,
      name,
      picture: Tools.get_item_res(itemtype.ITEM, id),
      note: `${taken}/${has}`,
      open: () => {
        chosen[id] = taken < has ? taken + 1 : 0
        this.draw()
      },
    }
  }

  /** A card stands for any portrait that it lights. */
  private swap(): void {
    const cards = Object.entries(this.chosen).flatMap(([id, num]) => {
      const avatar = ApiTool.getAPINode('LIHUIRES', { equip_id: Number(id) })?.sharp_id
      return avatar && num ? [{ avatar, num }] : []
    })
    if (cards.length) Tools.cs_data({ t: OZ_NETS.CS_ZNXY_CQSTAR, avatar: JSON.stringify(cards) })
    else Tools.float(Lang.shine_cards_hint)
  }
}

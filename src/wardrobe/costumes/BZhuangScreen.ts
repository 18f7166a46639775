/*
 * Lists the costume cards, previews the figure of the chosen one and sends the request to use it.
 * `fresh_cview` rebuilds the cards from the tables and the wardrobe proxy, selects one and calls
 * `show_card`, while a change of selection calls `show_card` alone. Both the preview and `use` go
 * through `chosen`, so the list's selected index is the one record of the choice.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { animations } from '#engine/motion/animations'
import { view } from '#ui/base/view'
import { FIGURE } from '#ui/clothes/Dressed'
import { CARD_HOURS } from '../state/outfit'
import { is_card_here } from '../state/Transformation'
import { BZhuangRender, type CostumeCard } from './BZhuangRender'
import skin from './BZhuangScreen.skin.xml'

/** What is free above her head, and how far her hem lies behind the sheet. */
const HEAD = 140
const HEM = 20

const all_cards = (): CostumeCard[] =>
  [...CARD_HOURS].flatMap(([id, hours]) => {
    const item = ApiTool.getAPINode('EQUIP', { id })
    if (!item || !is_card_here(id)) return []
    return {
      id,
      hours,
      name: item.name,
      description: item.Description,
      quality: item.Quality,
      icon: Tools.get_item_res(itemtype.ITEM, id),
      num: Tools.get_item_num(id),
      on: retrv('ClothesProxy').bzhuang_card.show_id === id,
    }
  })

/** The cards that turn her into somebody else for a while. */
export class BZhuangScreen extends view(skin) {
  private cards: CostumeCard[] = []

  private get chosen(): CostumeCard | undefined {
    return this.cards[this.card_list.selectedIndex]
  }

  override init_view(): void {
    this.oz_fit((height) => {
      const y = height - this.sheet_g.height + HEM
      // Shrinks her to the room above the sheet but does not enlarge her. At a height of 1200 with
      // a sheet of 500, y is 720, which leaves 580 for FIGURE.
      const scale = Math.min(1, (y - HEAD) / FIGURE)
      Object.assign(this.figure_g, { y, scaleX: scale, scaleY: scale })
    })
    this.card_list.renderer = BZhuangRender
    this.oz_evter(this.card_list, 'change', this.show_card)
    this.oz_evter(this.use_b, 'touchTap', this.use)
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('NHZhuangBanScreen'))
    this.fresh_cview()
  }

  override fresh_cview({
    show_id = retrv('ClothesProxy').bzhuang_card.show_id,
  }: {
    show_id?: number | null
  } = {}): void {
    this.cards = all_cards()
    this.card_list.data = this.cards
    // No match gives -1, and a null `show_id` matches no card; either way the first card is
    // selected.
    this.card_list.selectedIndex = Math.max(
      0,
      this.cards.findIndex(({ id }) => id === show_id),
    )
    this.show_card()
  }

  private show_card(): void {
    if (!this.chosen) return
    const { id, name, description, hours, on } = this.chosen
    const wardrobe = retrv('ClothesProxy')
    const timed = on && wardrobe.bzhuang_card.state === 0
    // Hands over the id, so that the refresh selects this card again instead of going by the
    // proxy's `show_id`.
    const done = () => this.fresh_cview({ show_id: id })
    const figure = animations.make(Tools.get_bzhuang_info(id).base ?? '')
    this.figure_g.removeChildren()
    if (figure) this.figure_g.addChild(figure.play('idle'))
    this.name_t.text = name
    this.desc_t.text = description
    this.time_t.set_data(timed ? { until: wardrobe.bzhuang_end, text: Lang.bzhuang_left, done } : undefined)
    if (!on) this.time_t.text = Tools.format(Lang.bzhuang_lasts, hours)
    this.use_b.label = Lang.bzhuang_use[Number(on)]
    this.use_b.dimmed = on
  }

  private use(): void {
    if (!this.chosen) return
    const { id, num, on } = this.chosen
    // Only a card that she has, that is not on, and that would take the place of another needs her
    // consent; otherwise the request goes out at once.
    const replaces = num && !on && retrv('ClothesProxy').bzhuang_card.show_id
    const request = { t: OZ_NETS.CS_BZHUANG_USE, item_id: id }
    if (replaces) Tools.ask_first(Lang.bzhuang_replace, request, { danger: true })
    else Tools.cs_data(request)
  }
}

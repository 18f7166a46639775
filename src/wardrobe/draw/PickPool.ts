/*
 * Lets her page through the suits of one pool and wish for a single cloth that she lacks. The
 * place of the suit and that of the chosen cloth are the view's own state, while suits, wishes and
 * the standing wish are read from the pool each time. A page turn or a tap on a cloth changes
 * those places and calls fresh_cview, which redraws from them; make_wish reads them again when the
 * button is tapped.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { type ClothCard, ClothCardRender } from '../common/ClothCardRender'
import { SuitFigure } from '../common/SuitFigure'
import { pool_kind } from '../state/pool_rules'
import { open_days, POOLS } from './drawing'
import skin from './PickPool.skin.xml'

const TALL = 380

const is_missing = ({ cloth_id }: { cloth_id: number }): boolean => !retrv('ClothesProxy').get_cloth_detail(cloth_id)

/** Where she wishes for a cloth of a suit. */
export class PickPool extends popup(skin)<{ type: pool_kind }> {
  static override readonly oz_support = () => ['api.pick_cig', ...SuitFigure.NEEDS, ...POOLS]

  private index = 0
  private chosen = 0

  private get pool() {
    return retrv('ClothesProxy').clothes_pool(this.adata.type)
  }

  /** The suits that can be wished for. */
  private get suit_rows() {
    const { _suit_arr_all, wishes } = this.pool
    return _suit_arr_all.filter(({ id }) => wishes.some(({ suit_id }) => suit_id === id))
  }

  private get wishes() {
    const suit = this.suit_rows[this.index]
    return this.pool.wishes.filter(({ suit_id }) => suit_id === suit?.id)
  }

  /** Turns to a suit, and there to the first cloth that she lacks. */
  private turn_to(index: number): void {
    // A search that finds nothing gives -1, which becomes 0 here and in the next step. The index
    // has to be set first, because wishes picks its suit by it.
    this.index = Math.max(0, index)
    this.chosen = Math.max(0, this.wishes.findIndex(is_missing))
  }

  override init_view_by_type(): void {
    const { pool, suits, cloth_list } = this
    this.date_t.text = open_days(pool.row, Lang.pick012)
    this.alert_title_t.text = Lang.zbcustom23[this.adata.type - 1]
    cloth_list.renderer = ClothCardRender
    suits.tall = TALL
    // The standing wish decides on which suit the view opens, or else the first cloth that she
    // lacks. With neither, the search for the suit gives -1 and turn_to falls back to the first
    // one.
    const first = pool.wishes.find(({ id }) => id === pool.lucky_data.id) ?? pool.wishes.find(is_missing)
    this.turn_to(this.suit_rows.findIndex(({ id }) => id === first?.suit_id))
    this.oz_evter(cloth_list, 'itemTap', ({ itemIndex }: ListEvent<ClothCard>) => {
      this.chosen = itemIndex
      this.fresh_cview()
    })
    this.oz_evter(this.wish_b, 'touchTap', () => this.make_wish())
    this.fresh_cview()
  }

  override fresh_cview(made?: 'wished'): void {
    const { pool, suit_rows, index, wishes, chosen, wish_b } = this
    const suit = suit_rows[index]
    const wished = pool.lucky_data.id
    if (!suit) return
    const here = wishes.some(({ id }) => id === wished)
    const whole = !wishes.some(is_missing)
    this.suits.set_data({
      suits: suit_rows.map(({ suit_id }) => suit_id),
      index,
      moved: (next) => {
        this.turn_to(next)
        this.fresh_cview()
      },
    })
    this.name_t.text = suit.suit_name
    this.stars.init_multiui({ num: suit.suit_star })
    this.cloth_list.data = wishes.map((wish, place) => ({
      cloth_id: wish.cloth_id,
      on: place === chosen,
      flag: !is_missing(wish) ? Lang.pick_owned : wish.id === wished ? Lang.picknew3 : undefined,
    }))
    // The button is present on an incomplete suit while no wish stands, or on the suit that holds
    // the wish. With a wish in suit A, A shows the button dimmed, and an incomplete suit B shows
    // the line about a wish elsewhere instead.
    wish_b.present = !whole && (!wished || here)
    wish_b.label = wished ? Lang.picknew11 : Lang.picknew3
    wish_b.dimmed = !!wished || !wishes[chosen] || !is_missing(wishes[chosen])
    write_line(this.done_t, whole ? Lang.pick008 : wished && !here ? Lang.pick_elsewhere : '')
    // Taps and page turns refresh without an argument, so the effect plays only for a refresh that
    // carries one.
    if (made) play_then(this, 'hd_qiyuan', () => {})
  }

  /**
   * The first check that applies ends it: a standing wish, no cloth at that place, a cloth she
   * already owns. Only then does a request go out, at once for the custom pool and after a
   * question naming the suit for the base pool.
   */
  private make_wish(): void {
    const { type } = this.adata
    const wish = this.wishes[this.chosen]
    const base = type === pool_kind.base
    if (this.pool.lucky_data.id) Tools.float(base ? Lang.picknew12 : Lang.picknew18)
    else if (!wish) return
    else if (!is_missing(wish)) Tools.float(Lang.nhzban24)
    else if (!base) Tools.cs_data({ t: OZ_NETS.CS_CLOTH_PICK_XYUAN_CUSTOM, id: wish.id })
    else {
      const request = { t: OZ_NETS.CS_CLOTH_PICK_XYUAN, id: wish.id }
      const param = Tools.setStrColor(Lang.picknew16, [this.suit_rows[this.index]?.suit_name])
      Tools.ask_first(param, request)
    }
  }
}

/*
 * Runs the draw from two pools. curr_type and cloth_inx say which pool and which suit are in view,
 * and the getters look both up in the wardrobe at each use. fresh_cview redraws from them through
 * show_suit, show_offer and show_draws, while paging through the suits changes cloth_inx alone and
 * goes no further than show_suit. A draw has to pass the daily limit before it reaches
 * draw_clothes.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { petals } from '#ui/hub/place'
import { write_upright } from '#ui/text/upright'
import { SuitFigure } from '../common/SuitFigure'
import type { Pool } from '../state/Pool'
import { DRAWS, pool_kind } from '../state/pool_rules'
import { draw_clothes, draw_price, draws_left, offer_tickets, open_days, POOLS, within_limit } from './drawing'
import { explain_draw } from './odds'
import skin from './PickScreen.skin.xml'

/** Above her head and below her hem. */
const AROUND = 530
const TALLEST = 900
const FADE = 500

const wardrobe = () => retrv('ClothesProxy')

/** The clothes draw: two pools, their suits, and a wish in each. "dingzhi" opens it on the custom pool. */
export class PickScreen extends view(skin)<unknown> {
  static override readonly oz_support = () => [
    ...['api.pick_cig', 'api.FUNCTIONDESC', ...SuitFigure.NEEDS],
    ...[...POOLS, `data.${OZ_NETS.CS_CLOTH_PRESHOW}`],
  ]

  private curr_type = pool_kind.base
  private cloth_inx = 0

  private get pool(): Pool {
    return wardrobe().clothes_pool(this.curr_type)
  }

  private get suit() {
    return this.pool._suit_arr_all[this.cloth_inx]
  }

  override init_view(): void {
    this.back_ui.on_explain = explain_draw
    this.back_ui.change_sm_show(true)
    this.back_ui.btitle = Lang.pick_title
    // At a height of 1200 the figure gets 670; from 1430 on it stays at 900.
    this.oz_fit((height) => this.suits.stand(Math.min(TALLEST, height - AROUND)))
    this.ticket_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.pick_cloth}`)
    this.coming_b.present = wardrobe().coming_suits.length > 1
    for (const [part, act] of [
      [this.back_ui.back_b, () => Tools.scene_change('NHZhuangBanScreen')],
      [this.swap_b, () => Tools.pop_view('PickDH')],
      [this.coming_b, () => Tools.pop_view('PreClothShowAlert', { clothArr: wardrobe().coming_suits })],
      [this.way_b, () => Tools.float(this.pool.config_of(this.suit?.id ?? 0)?.obtain)],
      [this.wish_b, () => this.follow()],
    ] as const)
      this.oz_evter(part, 'touchTap', () => {
        // A draw puts a new object here; these buttons drop it before they act, as the removal of
        // the screen does.
        wardrobe().cloth_msg = null
        act()
      })
    this.addChild(petals())
    if (this.adata === 'dingzhi') this.switch_pool(pool_kind.custom)
    else this.fresh_cview()
  }

  override fresh_cview(body?: unknown): void {
    // A refresh that carries a body is ignored; the calls within this class pass none.
    if (body) return
    const { curr_type, pool, tab_ui } = this
    const data = Lang.pick_pools.map((txt: string, place: number) => ({ txt, type: place + 1 }))
    tab_ui.set_list({ data, width: 200 }, () => this.switch_pool(Number(tab_ui.type)))
    // Kinds count from 1 and tabs from 0, so kind 2 selects the tab at 1.
    tab_ui.selectedIndex = curr_type - 1
    const suits = pool._suit_arr_all
    // The pool may hold fewer suits than before: index 5 among 4 suits becomes 3. With no suits
    // the inner result is -1, which is raised to 0; suit is then undefined and show_suit returns
    // early.
    this.cloth_inx = Math.max(0, Math.min(this.cloth_inx, suits.length - 1))
    this.suits.set_data({
      suits: suits.map(({ suit_id }) => suit_id),
      index: this.cloth_inx,
      moved: (index) => {
        this.cloth_inx = index
        this.show_suit()
      },
    })
    this.way_b.present = curr_type === pool_kind.custom
    this.tip_t.text = curr_type === pool_kind.custom ? Lang.picknew2 : Lang.picknew1
    this.left_t.text = `${Tools.format(Lang.pick022, Lang.pick023[curr_type - 1])}${draws_left(curr_type)}/${pool.row?.limit_num ?? 0}`
    // Shown during the first week after the start. Without a row the start is NaN, the comparison
    // fails and the mark stays hidden.
    this.new_g.visible = Tools.s_time - Number(pool.row?.start) < OZ_COMMON.TIMESTAMP_WEEK
    this.show_suit()
    this.show_draws()
  }

  protected override onRemoved(): void {
    wardrobe().cloth_msg = null
    super.onRemoved()
  }

  private switch_pool(kind: pool_kind): void {
    if (kind === pool_kind.custom && !wardrobe().check_cloth_custom_open())
      Tools.float(Tools.format(Lang.zbcustom13, wardrobe().cloth_count))
    else {
      this.curr_type = kind
      // The place belonged to the other pool's suits, so a switch begins at the first one.
      this.cloth_inx = 0
    }
    // Runs after a refusal as well, so that the selected tab goes back to the pool still in view.
    this.fresh_cview()
  }

  private show_suit(): void {
    const { suit, pool, name_t } = this
    if (!suit) return
    const name = pool.config_of(suit.id)?.suit_name ?? ''
    write_upright(name_t, name)
    this.kind_t.text = Lang.pick_suit
    this.stars.init_multiui({ num: suit.suit_star, align: 'center' })
    this.show_offer()
  }

  /** A suit is wished for, or exchanged. */
  private show_offer(): void {
    const { suit, pool, wish_b, wish_t, hint_t } = this
    const { cloth_id, id } = pool.lucky_data
    // Kept for the comparison below: the button fades in only when the kind of offer changes, not
    // on each turn between suits with the same offer.
    const before = wish_t.text
    wish_t.text = suit?.exchange ? Lang.pick_swap_suit : id ? Lang.pick_wished : Lang.pick_wish
    // An exchange suit shows the days of the pool, even while a wish stands; otherwise comes the
    // name of the wished cloth, or a line on whether a wish can still be made.
    hint_t.text = suit?.exchange
      ? open_days(pool.row)
      : id
        ? (ApiTool.getAPINode('CLOTH', { id: cloth_id })?.name ?? '')
        : pool.check_xyuan_cloth()
          ? Lang.pick001
          : Lang.pick_complete
    if (before === wish_t.text) return
    wish_b.alpha = 0
    this.oz_tween(wish_b).to({ alpha: 1 }, FADE)
  }

  private show_draws(): void {
    const { curr_type, pool } = this
    const { id, num: left } = pool.lucky_data
    this.bar.set_data({
      cost: (count) => draw_price(curr_type, count),
      counts: DRAWS,
      pity: id ? { left, every: pool.wish_every, text: Lang.pick_sure } : undefined,
      // The limit is tested when the inner function runs, not when the bar is drawn. With 3 draws
      // left a count of 10 is refused, and neither the message object nor the request is made.
      draw: (count) => () => {
        if (!within_limit(curr_type, count)) return
        wardrobe().cloth_msg = { cjg: [], star_change: 0 }
        draw_clothes(curr_type, count)
      },
      short: (lack, count) => {
        // Tickets are offered only for a draw that today's limit still allows.
        if (within_limit(curr_type, count)) offer_tickets(lack)
      },
    })
  }

  private follow(): void {
    if (this.suit?.exchange) Tools.pop_view('PickDH')
    else Tools.pop_view('PickPool', { type: this.curr_type })
  }
}

/*
 * Draws the market as a set of houses and leads to the lists behind them. A table gives each house
 * its way and its red dot, and the screen pairs that table with the parts of the skin. Some ways
 * change the scene directly, others send a request whose answer opens the view. Red dots are drawn
 * again whenever a notice about them arrives.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Request } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { view } from '#ui/base/view'
import { go, is_locked, popup, scene, type Way, within } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import { condition } from '#ui/hub/place'
import skin from './HeiShiScreen.skin.xml'

/** The answer opens the view. */
const by_answer = (to: string, request: Request): Way => ({ to, enter: () => Tools.cs_data({ ...request }) })
/**
 * The first page in plain order, shared by the requests for goods, spirits and weapons.
 */
const FIRST = { page_id: 1, paixu: 0 }

/**
 * Goods, spirits and weapons all open MiBaoSellScreen; the request that is sent tells them apart.
 * Those three also hang on a module, which may lock them.
 */
const HOUSES = {
  children: { way: scene('HeiShiBuyScreen'), dot: 'palace_xyd_buy' },
  own: { way: by_answer('HeiShiSellScreen', { t: OZ_NETS.CS_HS_SELL_ZN }), dot: '' },
  goods: {
    way: within(
      MODULE_NAME.zjbjy,
      by_answer('MiBaoSellScreen', { t: OZ_NETS.CS_MIBAO_BUY, ...FIRST, type: 0, sell_goods: 0, tag_type: 1 }),
    ),
    dot: '',
  },
  spirits: {
    way: within(MODULE_NAME.zjbjy, by_answer('MiBaoSellScreen', { t: OZ_NETS.CS_ELF_BUY, ...FIRST, talent: 0 })),
    dot: '',
  },
  weapons: {
    way: within(
      MODULE_NAME.space,
      by_answer('MiBaoSellScreen', { t: OZ_NETS.CS_WQJY_SX, ...FIRST, level: '', type: '', star: '' }),
    ),
    dot: '',
  },
} satisfies Record<string, { way: Way; dot: string }>

const AWARDS_DOT = 'palace_xyd_award'

/** The market, where players deal with each other for zijin. */
export class HeiShiScreen extends view(skin) {
  static override readonly music = 'music2'

  override screen_all = true

  override init_view(): void {
    const signs = [
      [this.award_b, scene('HeiShiAwardScreen')],
      [this.news_b, popup('HeiShiDTAlert')],
      [this.dh_b, popup('HeiShiBiBuyAlert')],
    ] as const
    for (const [button, way] of signs) this.oz_evter(button, 'touchTap', () => go(way))
    for (const [house, { way }] of this.houses) this.oz_evter(house, 'touchEnd', () => go(way))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('PalaceScreen'))
    const fresh = () => this.fresh_cview()
    this.oz_mediator(on_notices({ [OZ_NOTICE.XIAOHONGDIAN]: fresh, [OZ_NOTICE.NEW_XIAOHONGDIAN]: fresh }))
    this.bg_p.source = `scene-grounds_jpg${AppConfig.get_time_wish()}`
    this.fresh_cview()
    // The houses are drawn with what is known already, and the answer to this request can then
    // bring newer data.
    Tools.cs_data({ t: OZ_NETS.CS_XYD_MAIN })
  }

  override fresh_cview(): void {
    for (const [house, { way, dot }, key] of this.houses) {
      // A house without the name of a dot skips the lookup.
      house.data = { key, img: '', ts: dot && Tools.get_tishi(dot) }
      // A locked house is hidden rather than dimmed, and this is judged again at each redraw, so
      // it can appear while the screen is open.
      house.set_visible(!is_locked(way))
      house.set_note(way.module && condition(way.module))
    }
    set_tishi(this.award_b, Tools.get_tishi(AWARDS_DOT))
  }

  /**
   * Pairs the parts of the skin with their entries in HOUSES. A new house needs a line here as
   * well as in the table; otherwise it is neither drawn nor given a tap.
   */
  private get houses() {
    const { children_ui, own_ui, goods_ui, spirits_ui, weapons_ui } = this
    return [
      [children_ui, HOUSES.children, 'children'],
      [own_ui, HOUSES.own, 'own'],
      [goods_ui, HOUSES.goods, 'goods'],
      [spirits_ui, HOUSES.spirits, 'spirits'],
      [weapons_ui, HOUSES.weapons, 'weapons'],
    ] as const
  }
}

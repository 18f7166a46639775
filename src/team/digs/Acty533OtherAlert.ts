/*
 * Shows another player's board, on which a tap lets out a demon instead of digging. fresh_cview
 * hands the proxy's records of that board to board_ui, whose dig callback leads to plant. plant
 * sends a request and changes nothing here itself; the board is drawn again by the next
 * fresh_cview.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { is_covered, RUINS } from '../state/digs/rules'
import skin from './Acty533OtherAlert.skin.xml'
import { explain_dig } from './explain_dig'

/**
 * A height below this takes the lower layout; 1180 itself keeps the usual one.
 */
const LOW = 1180

const digs = () => retrv('Acty533Proxy')

/** The board of somebody else, with the demons that she has let out on it. */
export class Acty533OtherAlert extends popup(skin) {
  static override readonly S_NAME: string = 'Acty533OtherAlert'
  static override readonly oz_support = () => ['api.KAOGUSTONE', 'api.KAOGUTOWER']

  /**
   * The act_id picks the explanation and goes into the request, so a subclass for another dig must
   * set it along with its site.
   */
  protected readonly act_id: number = RUINS
  protected readonly site: string = 'dig-site_jpg'

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    if (this.height < LOW) this.currentState = 'low'
    this.title_ui.btitle = Tools.cut_name(digs().to_data?.name ?? '', 8)
    this.title_ui.add_sm_btn('kaogu')
    this.title_ui.on_explain = () => explain_dig(this.act_id)
    this.site_p.source = this.site
    this.hint_t.text = Lang.kg010
    this.demon_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.ddjs}`, { add: true })
    this.oz_evter(this.title_ui, 'touchTap', () => this.close_self())
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { other_kg_info, other_js_info, other_tower_info } = digs()
    this.host_ui.fresh_cview()
    this.board_ui.set_data({
      board: other_kg_info,
      towers: other_tower_info,
      // Only her own demons are shown, not those of others on the same cell. The ids are made
      // numbers, as includes compares strictly and "7" would not match 7.
      haunted: (index) => !!Main.USER_ID && !!other_js_info[index]?.map(Number).includes(Main.USER_ID),
      dig: (index) => this.plant(index),
      // Nothing can be struck on somebody else's board.
      strike: () => {},
    })
  }

  private plant(index: number): void {
    const { to_data, other_js_info, other_tower_info } = digs()
    const hers = !!Main.USER_ID && other_js_info[index]?.map(Number).includes(Main.USER_ID)
    // She can have one demon on a cell, and none where a tower covers it; such taps send nothing.
    if (hers || is_covered(index, other_tower_info)) return
    Tools.cs_data({
      t: OZ_NETS.CS_KG_ZM,
      act_id: this.act_id,
      to_user_id: to_data?.user_id ?? 0,
      mapIndex: index,
    })
  }
}

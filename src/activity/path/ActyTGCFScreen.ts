/*
 * Shows the whole gift path with its title and countdown. Setup runs once and ends with
 * fresh_cview, which rebuilds the list from the proxy and hands itself to the countdown as
 * callback, so the rows are drawn anew when that calls.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { countdown_of, title_of } from '../state/entry'
import { path_of, winding } from '../state/path/gifts'
import { ActyTGCFRender, type PlacedGift } from './ActyTGCFRender'
import skin from './ActyTGCFScreen.skin.xml'

/** The limited gift path. */
export class ActyTGCFScreen extends view(skin) {
  static override readonly oz_support = () => ['api.ACTY146_LIBAO']

  override screen_all = true

  override init_view(): void {
    const { tgcf_info, tgcf_lq_arr = [] } = retrv('Acty2Proxy')
    this.title_t.text = title_of(tgcf_info)
    this.list.renderer = ActyTGCFRender
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_tianguan' }))
    this.fresh_cview()
    // Comes after fresh_cview, which gives the list its rows. Three claimed gifts scroll to 2;
    // with none claimed, Math.max turns -1 into 0.
    this.list.scrollTo(Math.max(0, tgcf_lq_arr.length - 1))
  }

  override fresh_cview(): void {
    const { tgcf_actid = 0, tgcf_info } = retrv('Acty2Proxy')
    const gifts = path_of(tgcf_actid)
    this.time_t.set_data(tgcf_info && countdown_of(tgcf_info, () => this.fresh_cview()))
    // isLast compares the gift objects themselves with the end of `gifts`, since the last row on
    // the screen need not be the last gift.
    this.list.data = winding(gifts).map((gift, index): PlacedGift => ({ gift, index, isLast: gift === gifts.at(-1) }))
  }
}

/*
 * Draws one consort's card in the hall and decides where a tap on it leads. Treasure count and
 * badge are worked out in her own palace alone; elsewhere the card gets 0 and no badge. A tap
 * stores the chosen consort in a proxy before the scene changes, or hands her id to `WaiJiaoProxy`
 * for a visit.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Badge, FeiziRender } from '../common/FeiziRender'
import { treasure_of } from '../state/busy'
import { as_consort, type ConsortRow, check_fz_sbing } from '../state/records'
import { is_own_palace } from './whose'

/** A consort's card in the hall. */
export class YXDianRender extends FeiziRender<ConsortRow> {
  protected override treasure(who: ConsortRow): number {
    return is_own_palace() ? treasure_of(who) : 0
  }

  /**
   * The first match wins: a running rest, then illness, then the pillow's time. With `Tools.shh`
   * set, a resting consort gets no badge at all, not even a later one.
   */
  protected override check_djs({ zyz_time, status, wqj_res }: ConsortRow): Badge | undefined {
    if (!is_own_palace()) return undefined
    if (zyz_time > Tools.s_time) return Tools.shh ? undefined : { text: Lang.ztlx[3], until: zyz_time }
    if (check_fz_sbing(status)) return { text: text_of(`fzsb${status}`) }
    return wqj_res > Tools.s_time ? { text: Lang.hall_pillow, until: wqj_res } : undefined
  }

  protected override render_click(who: ConsortRow): void {
    // Falsy when the proxy is not found too, so the tap then falls through to the branches below.
    const plunder = AppConfig.is_plundering && find_proxy('LueDuoProxy')
    // The row is copied with `weifen2` in place of `weifen`, which leaves the row in the list as
    // it was.
    if (plunder) plunder.cur_mn = as_consort({ ...who, weifen: who.weifen2 })
    else if (is_own_palace()) retrv('PalaceProxy').set_curr_mn(who.id)
    if (plunder || is_own_palace()) Tools.scene_change('YXDQueen')
    else retrv('WaiJiaoProxy').meet(who.id)
  }
}

/*
 * Shows the rights and the gift of one VIP level at a time. `level` holds the one on show: the two
 * arrow buttons move it, and `fresh_cview` redraws everything from the tables and from
 * `GameProxy`. A claim only sends a request, so the button turns to taken when the view is redrawn
 * after `user_vip_libao` has the level.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { to_recharge } from '../common/GiftsAlert'
import { vip_gift, ZIJIN_PER_MONEY } from '../state/products'
import skin from './VIPTeQuanView.skin.xml'

/** What each VIP level allows, and its gift. It opens at the level `vip`, else at the first gift that she has not had. */
export class VIPTeQuanView extends popup(skin)<{ vip?: number } | undefined> {
  static override readonly oz_support = () => ['api.VIP', 'api.VIPLIBAO', 'api.CLOTH']

  private level = 1

  override init_view_by_type(): void {
    const gifts = ApiTool.getAPI('VIPLIBAO')
    const { user_vip_libao } = retrv('GameProxy')
    // With gifts 1 and 2 taken this gives 3. Once all are taken it falls back to the number of
    // gifts, which counts on their ids running from 1 without a gap.
    this.level = this.adata?.vip ?? gifts.find(({ id }) => !user_vip_libao.includes(id))?.id ?? gifts.length
    this.oz_evter(this.lower_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.higher_b, 'touchTap', () => this.turn(1))
    this.oz_evter(this.claim_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_VIP_LIBAO, vip: this.level }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { level } = this
    const { user_vip, user_vip_libao } = retrv('GameProxy')
    const rights = ApiTool.getAPINode('VIP', { id: level })
    const gift = ApiTool.getAPINode('VIPLIBAO', { id: level })
    if (!rights || !gift) return
    const taken = user_vip_libao.includes(level)
    // The keys of `Lang.vip_rights` are column names of the VIP table, and their order is the
    // order of the lines.
    const lines = Object.entries<string>(Lang.vip_rights).map(([column, text]) =>
      Tools.format(text, Reflect.get(rights, column)),
    )
    this.vip_ui.set_data(Lang.pay_recharge, () => {
      this.close_self()
      to_recharge().go()
    })
    this.level_t.text = Tools.format(Lang.vip_level, level)
    this.lower_b.visible = level > 1
    this.higher_b.visible = level < ApiTool.getAPI('VIPLIBAO').length
    this.rights_t.text = lines.join('\n')
    this.gift.set_data(vip_gift(gift), { has_get: taken })
    this.need_t.text = Tools.format(Lang.vip_need, Number(rights.Recharge) / ZIJIN_PER_MONEY)
    this.claim_b.label = Lang.tylistbtn1[taken ? 2 : 0]
    this.claim_b.dimmed = taken || user_vip < level
  }

  /**
   * Checks no bounds itself: `fresh_cview` hides the arrow that would lead below 1 or past the
   * last gift.
   */
  private turn(by: number): void {
    this.level += by
    this.fresh_cview()
  }
}

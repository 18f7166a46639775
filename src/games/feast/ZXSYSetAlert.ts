/*
 * Lets the player settle whether the feast is for friends and how much intimacy it asks of them,
 * and sends that as the request that begins it. The tick and the number start from what the proxy
 * holds, and the tick and her VIP level decide which parts are present.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { CHOOSY_VIP, MOST_INTIMATE } from '../state/feast/rules'
import skin from './ZXSYSetAlert.skin.xml'

const feast = () => retrv('ActyZXSYProxy')

/** Who may come to her feast. With that it begins. */
export class ZXSYSetAlert extends popup(skin)<undefined> {
  /** She is typing. */
  readonly by_name = true

  override init_view_by_type(): void {
    this.about_t.textFlow = Tools.setKeywordColor2(Lang.zxsy107, [colors.red])
    this.friends_b.selected = !!feast().zxsy_data?.is_friend
    this.oz_evter(this.friends_b, 'change', this.draw)
    // The text is left alone while she types. When the field loses the focus it is replaced by the
    // number that would be sent.
    this.oz_evter(this.sru_t, 'focusOut', () => {
      this.sru_t.text = String(this.intimacy)
    })
    this.sru_t.text = String(feast().zxsy_data?.is_qinmi ?? 0)
    this.draw()
  }

  override btn_click(event: TouchEvent): void {
    const is_friend = Number(this.friends_b.selected)
    // The number counts only with the tick and a high enough VIP level; otherwise 0 is sent,
    // whatever the field says.
    const is_qinmi = is_friend && this.choosy ? this.intimacy : 0
    this.close_self()
    if (event.currentTarget === this.ok_b)
      Tools.cs_data({ t: OZ_NETS.CS_ZXSY_KX, act_id: feast().act_id, is_friend, is_qinmi })
  }

  private get choosy(): boolean {
    return retrv('GameProxy').user_vip >= CHOOSY_VIP
  }

  private get intimacy(): number {
    // All but the digits is dropped, so "1a2" gives 12 and "-5" gives 5. An empty field gives 0,
    // and a number above MOST_INTIMATE is cut down to it.
    return Math.min(MOST_INTIMATE, Number(this.sru_t.text.replace(/\D/g, '')) || 0)
  }

  private draw(): void {
    const { selected } = this.friends_b
    // With the tick one of the two is present, by her VIP level, and without it neither.
    this.qinmi_g.present = selected && this.choosy
    this.vip_t.present = selected && !this.choosy
    // Taking the tick away wipes the number, so a later tick starts from 0. At the opening this
    // also replaces the number from the proxy if there is no tick.
    if (!selected) this.sru_t.text = '0'
  }
}

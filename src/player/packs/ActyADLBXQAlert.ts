/*
 * Shows one pack that can be claimed by watching an advert or by paying coupons. A tap on the
 * watch button goes through watch(), which tries the native advert in an app, else the page's
 * external calls, and at last opens the house's own advert popup. A PLAY_AD_OVER notification with
 * this pack's id brings the flow back to claim(0), while the coupon button calls claim(1)
 * directly. AD.play_ad is shared state: it is raised before the native call and lowered when the
 * popup is removed.
 */
import { build } from '#core/config/build'
import { text_opt } from '#core/config/options'
import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { call_external, callNative } from '#core/host/external'
import { AD, Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'

const OVER = 'PLAY_AD_OVER'
/** How an advert has ended, as the shell tells it. */
const REWARDED = 0
const FAILED = 2

const in_app = (): boolean =>
  build.GamePlatform === 'phone' && (build.IsTag([OZ_TAG.VIVO_WD, OZ_TAG.OPPO_WD]) || build.IsAPPAD)

/** One channel tries its adverts on some accounts first. */
const may_watch = (): boolean =>
  !build.IsTag([OZ_TAG.HUAWEI_H5]) || text_opt('ad_members').split(',').includes(String(Main.USER_ID))

/** A pack for watching an advert, or for coupons. */
export class ActyADLBXQAlert extends PackAlert<Row<'ADLIBAO'>> implements Mediator {
  static override readonly S_NAME = 'ActyADLBXQAlert'

  override init_view_by_type(): void {
    this.oz_mediator(this)
    super.init_view_by_type()
  }

  listNotificationInterests(): readonly string[] {
    return [OVER]
  }

  /**
   * The id must match, since the notification may belong to another pack's advert; a failure is
   * told whatever id it carries.
   */
  handleNotification({ body }: Notification): void {
    const { type, id } = body as { type: number; id: number }
    if (type === REWARDED && id === this.adata.id) this.claim(0)
    if (type === FAILED) Tools.float(Lang.adlibao01)
  }

  protected pack(): ShownPack {
    const { id, name, award, daily_limit: limit, buy_cost } = this.adata
    // Only the first entry of the cost counts. If there is none, price is undefined and so is the
    // second way to pay below.
    const price = awards.get_award(buy_cost)[0]
    return {
      id,
      name,
      award,
      price: 0,
      limit,
      limit_kind: 'watched',
      bought: retrv('Acty2Proxy').adlibao_info[id]?.ad_state,
      picture: 'thing-lantern_png',
      scene: 'scene-theatre_jpg',
      note: Lang.adlibao10,
      tag: Lang.advert_watch,
      buy: () => this.watch(),
      other: price && { price, ask: () => this.claim(1) },
    }
  }

  /** A shell that never answers must not keep her from the next advert. */
  protected override onRemoved(): void {
    super.onRemoved()
    AD.play_ad = false
  }

  private claim(type: 0 | 1): void {
    Tools.cs_data({ t: OZ_NETS.CS_ADLIBAO_LQ, ad_id: this.adata.id, type })
  }

  private watch(): void {
    const { id } = this.adata
    if (in_app()) {
      if (AD.play_ad) Tools.float(Lang.adlibao17)
      else {
        // Raised before the call, so a second tap gets the message above instead of a second
        // advert.
        AD.play_ad = true
        callNative('buildAD', String(id))
      }
      return
    }
    if (may_watch()) {
      call_external('oz_create_ad', id)
      // A falsy answer falls through to the house's advert, as does an account that may not watch.
      if (call_external('oz_play_ads', id)) return
    }
    Tools.float(Lang.adlibao02)
    Tools.pop_view('ActyADPlayAlert', { id })
  }
}

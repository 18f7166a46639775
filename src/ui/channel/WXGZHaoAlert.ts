import { AppConfig } from '#core/config/AppConfig'
import { call_external } from '#core/host/external'
import { OZ_COMMON } from '#core/names/common'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { dressed } from '#ui/base/view'
import { painted } from '#ui/buttons/picture_key'
import { OfferAlert } from './OfferAlert'
import skin from './WXGZHaoAlert.skin.xml'

const { BILIBILI_WD, PF_123, PF_7K, PF_BL_GAME, PF_WX_GAME, PF_YOUXI123 } = OZ_TAG

/** An owner's poster for channels that need other words. */
const POSTERS: Record<string, string> = {
  [PF_123]: 'wxgzhao123bg',
  [PF_YOUXI123]: 'wxgzhao123bg',
  [PF_7K]: 'wxgzhao123bg',
  [PF_BL_GAME]: 'wxgzhaobilibili',
  [BILIBILI_WD]: 'wxgzhaobilibili',
}
/** There the player need not look for the account herself, or cannot. */
const WITHOUT_HINT: readonly string[] = [PF_WX_GAME, PF_123, PF_YOUXI123, PF_7K]

/** Asks the player to follow the game's official account. Where the host can show its code, a button does so. */
export class WXGZHaoAlert extends dressed(OfferAlert, skin) {
  static override readonly oz_support = () => ['res.wxgzhao']

  protected override readonly refusal = {
    key: OZ_COMMON.OZ_LS_GZH,
    mark: 'ls_gzh',
    question: Lang.gzh,
    keep: () => Tools.fresh_view(undefined, 'WXGZHaoAlert'),
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    const { OZTag } = AppConfig
    const poster = painted(POSTERS[OZTag] ?? 'wxgzhaotop')
    const by_host = OZTag === PF_WX_GAME
    this.top_p.source = poster ?? ''
    this.top_p.present = !!poster
    this.di_g.present = !poster || !POSTERS[OZTag]
    this.add_g.present = !Tools.is_wx_union_channel() && !Tools.is_official_ios() && !AppConfig.IsTag(WITHOUT_HINT)
    this.btn_g.present = by_host
    if (by_host) this.invite()
  }

  /** She does not refuse after all. */
  override fresh_cview(): void {
    this.tick_b.selected = false
  }

  private invite(): void {
    const shine = this.oz_dragon('addbtn')
    if (shine) this.ef_g.addChild(shine.play('', -1))
    this.oz_evter(this.gz_b, 'touchTap', () => call_external('wx_pop_code', Tools.is_wx_channel() ? 'wxunion' : 'wx'))
  }
}

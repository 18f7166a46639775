import { AppConfig } from '#core/config/AppConfig'
import { account_transfer } from '#core/host/outcomes'
import { BindWeChat, type Id, Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { top_ui } from '#core/names/views'
import { http } from '#core/net/http'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { texts } from '#core/tools/texts'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './BindWeChatAlert.skin.xml'

/** How the server calls the operating system; the union's app has a number of its own. */
const system = (): number => (AppConfig.IsTag([OZ_TAG.WX_UNION, OZ_TAG.WX_UNION_N]) ? 30 : AppConfig.IsIOS ? 9 : 10)

/** Takes over the account behind a code that the player has got in another app. */
export class BindWeChatAlert extends popup(skin) {
  /** Its layout says all: it has no message to fill in. */
  override init_view_by_type(): void {}

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (!this.code_et.text) fronts.float(Lang.bind_wechat_tip[0])
    else
      fronts.ask_first(
        texts.setKeywordColor2(Lang.bind_phone_notice, [colors.red]),
        () => fronts.fresh_view(undefined, 'BindWeChatAlert'),
        { setquxiao: Lang.yhy011 },
      )
  }

  /** It sends the code. */
  readonly by_name = true

  /** The player is sure. */
  override fresh_cview(): void {
    const form = new URLSearchParams({
      os: String(system()),
      bindingCode: this.code_et.text,
      accept_member_id: Main.MEMBER_ID,
    })
    http.send({ url: AppConfig.SERVER_ADD('App/confirmTransfer'), form: form.toString() }, (text) => this.take(text))
  }

  private take(text?: string): void {
    const { state, member_id } = lists.get_json<{ state: number; member_id: Id }>(text)
    if (state === undefined) return
    fronts.float(Lang.bind_wechat_result[Math.trunc(Number(state))])
    if (Number(state) !== account_transfer.done || !member_id) return
    Main.MEMBER_ID = String(member_id)
    BindWeChat.refrsh_serverlist = true
    fronts.cs_data({ t: OZ_NETS.CS_SERVER_INFO, member_id, skip: true })
    if (!this.is_gone) this.close_self()
    fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: top_ui.alert, param: Lang.bind_wechat_tip[3], bindWeChat: true })
  }
}

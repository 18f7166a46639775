import { AppConfig } from '#core/config/AppConfig'
import { BindWeChatTool } from '#core/host/BindWeChatTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './ActyApp.skin.xml'

/** The first two texts of `app001` are the heading. */
const HEADING = 2

export class ActyApp extends popup(skin)<{ award: string }> {
  override init_view_by_type(): void {
    const store = Lang.app002[AppConfig.IsIOS ? 'ios' : 'yyb']
    const steps = (Lang.app001 as string[]).slice(HEADING).map((text, place) => {
      const more = !place && AppConfig.IsIOS ? Lang.app010 : ''
      return `${place + 1}. ${Tools.format(text, store)}${more}`
    })
    this.steps_t.text = steps.join('\n')
    this.cells.set_data(this.adata.award)
    this.show_code()
    if (!BindWeChatTool.get_wx_bind_code()) BindWeChatTool.c2s_get_code()
    this.oz_evter(this.code_et, 'focusOut', this.show_code)
  }

  /** The code has come. */
  override fresh_cview(): void {
    this.show_code()
  }

  /** It stands in a field so that she can copy it. */
  private show_code(): void {
    this.code_et.text = BindWeChatTool.get_wx_bind_code() || Lang.bind_wechat_tip[2]
  }
}

/*
 * Asks for confirmation and runs the callback that the opener passed in. A tap closes the popup
 * first; on ok_b the callback comes next, and only then is the wish for no more questions
 * recorded.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './LYaoCLAlert.skin.xml'

/** Asks before a roll, until she wants no more questions. */
export class LYaoCLAlert extends popup(skin)<{ skillCount: number; cb: () => void }> {
  override init_view_by_type(): void {
    const text = Tools.format(Lang.lyao_cl_alert[1], this.adata.skillCount)
    this.str_t.textFlow = Tools.setKeywordColor2(text, [colors.red])
  }

  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    this.close_self()
    if (tapped !== this.ok_b) return
    this.adata.cb()
    if (!this.never_b.selected) return
    // The local flag makes the next roll skip the question at once, while the message tells the
    // server, so that the wish outlasts a reload.
    retrv('LingYaoProxy').cl_tips = false
    Tools.cs_data({ t: OZ_NETS.CS_CL_TIPS })
  }
}

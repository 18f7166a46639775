/*
 * Shows what the chosen spirits would return and, once confirmed, asks the server to refine them.
 * Both steps start from LH_team in the proxy, which the popup reads but does not change.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { refining_returns } from '#spirit/state/returns'
import { popup } from '#ui/base/view'
import skin from './LYaoLHAwardAlert.skin.xml'
import { refined_spirits } from './LYaoLHScreen'

/** The last look at what the chosen spirits become. */
export class LYaoLHAwardAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.ELFADVANCECOST']

  override init_view_by_type(): void {
    this.award_ui.set_data(refining_returns(refined_spirits()))
  }

  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    // Whichever button arrives here closes the popup; only ok_b goes on to send. Ids 3 and 8
    // travel as "3|8".
    this.close_self()
    if (tapped === this.ok_b)
      Tools.cs_data({ t: OZ_NETS.CS_LINGYAO_LIANHUA, ids: retrv('LingYaoProxy').LH_team.join('|') })
  }
}

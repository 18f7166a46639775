/*
 * Shows one of two sums over all owned contraptions, levels or talent stars, against the stages
 * listed for the shown piece. Choosing a type in the list runs the whole refresh again with the
 * same piece.
 */
import { get_jqhl_info } from '#core/battle/power/sources/worn_gear'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import type { WornPiece } from '#hero/state/gear/wearing'
import { widget } from '#ui/base/view'
import skin from './JQHLUI.skin.xml'

/** What the levels and the talent stars of all her contraptions add to one of the highest quality. */
export class JQHLUI extends widget(skin) {
  fresh_pop(shown?: Shown<WornPiece>): void {
    if (!shown) return
    const data = [Lang.sbeast08, Lang.sbeast09].map((txt, place) => ({ type: place + 1, txt }))
    this.type_list.set_list({ data }, () => this.fresh_pop(shown))
    // Read only after the list is filled, as the selected entry supplies it: 1 for levels, 2 for
    // talent stars. The same number selects the table rows below.
    const type = Number(this.type_list.type)
    const { lv, tstar } = get_jqhl_info(retrv('HeroProxy').jq_gear.infos)
    const [value, need] = type === 1 ? [lv, Lang.jq45] : [tstar, Lang.jq46]
    // A piece without rows gets an empty list of stages, but its sum is still shown.
    const rows = ApiTool.getAPINodes('URGENTHL', { urgent_id: shown.info.id, type }) ?? []
    this.sum_t.text = Tools.format(Lang.worn_sum, value)
    this.stages.set_data({
      stages: rows.map(({ num, add_describe }) => ({ at: num, text: add_describe, hint: Tools.format(need, num) })),
      value,
    })
  }
}

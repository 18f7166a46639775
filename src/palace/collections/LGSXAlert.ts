/*
 * Fills an explanation popup with a title line and one line for each TRAVELNATION row of the
 * nation, naming the custom from TRAVELTEXT and listing its gains. No row is held back: the colour
 * alone tells whether num has reached it.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { getsx } from '#core/battle/attr/strings'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import { colors } from '#ui/theme/colors'

/** What each custom of a nation adds; those that are not known yet stand in grey. */
export class LGSXAlert extends GeneralExplainAlert<{ nation_id: number; num: number }> {
  static override readonly S_NAME = 'LGSXAlert'

  protected override get explained(): Explanation {
    const { nation_id, num } = this.adata
    const customs = ApiTool.getAPINodes('TRAVELNATION', { nation_id }) ?? []
    const textFlow = customs.map(({ id, attribute, unlock_num }) => {
      const name = ApiTool.getAPINode('TRAVELTEXT', { id })?.fengwu_name ?? ''
      const adds = AttrTools.attr_gains(getsx(attribute))
      // Reaching the number is enough: with num at 2, a row with unlock_num 2 is green and one
      // with 3 is not.
      const textColor = num >= unlock_num ? colors.green : colors.softInk
      return { text: `${name}：${Lang.attr15}${adds.join(' ')}\n`, style: { textColor } }
    })
    return { title: Lang.nation06, textFlow: [{ type2: 'title', text: Lang.nation04 }, ...textFlow] }
  }
}

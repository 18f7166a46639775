import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { amount_text } from '#ui/cells/amounts'
import { type Runs, RunsAlert, runs_of } from '#ui/fights/RunsAlert'
import { mark_award } from '../state/asura_rules'

/** What one battle has brought; claims bring coins alone. */
interface Sweep {
  num: number
  points?: number
  coins?: number
}

/** Several battles against the bosses of the asura arena at once, or several rewards for victories there. */
export class JJCKF2YJTZView extends RunsAlert<Sweep> {
  static override readonly S_NAME = 'JJCKF2YJTZView'

  protected result({ num, points, coins = 0 }: Sweep): Runs {
    const claims = points === undefined
    const awards = claims ? mark_award() : [{ type: itemtype.ITEM, id: OZ_ITEM.xlb, num: coins }]
    const caption = claims ? Lang.kfjjc225 : `${Lang.kfjjc224}${amount_text(points)}`
    const runs = runs_of(num, (at) => ({
      title: Tools.format(claims ? Lang.kfjjc223 : Lang.jjc85, at + 1),
      groups: [{ caption, awards }],
    }))
    return { title: claims ? Lang.tyviewbtn4[2] : Lang.jjc86, runs }
  }
}

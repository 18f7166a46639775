import { PoolAlert, type PoolSection } from '#activity/common/PoolAlert'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { rules_around } from '#ui/alerts/TYwordShuoMingAlert'
import type { Entry } from '#ui/text/ExplainUI'
import { is_great } from '../state/maps/rules'

type Prize = Row<'TREASUREMIBAOAWARD'>

/** The row of the rule that speaks of fights against the toad. */
const TOAD_RULE = 22

const maps = () => retrv('CbtuProxy')

/** The rules of the treasure maps, what fights against the toad bring, and what secret maps hold in this season. */
export class BZMWenSMAlert extends PoolAlert {
  static override readonly S_NAME = 'BZMWenSMAlert'
  static override readonly oz_support = () => ['api.FUNCTIONDESC', 'api.TREASUREMIBAODPS', 'api.TREASUREMIBAOAWARD']
  protected readonly title = Lang.ntask01[1]

  protected override rules(): Entry[] {
    const tiers = Tools.award2sm(ApiTool.getAPI('TREASUREMIBAODPS'), battle_mode.cbtmb)
    return rules_around('treasure', TOAD_RULE, [{ text: `${tiers.replaceAll('|', '').replaceAll('&', '\n')}\n` }])
  }

  protected sections(): PoolSection[] {
    const { cycle, inc_id } = maps()
    const [from, to] = [cycle.start, cycle.end - 1].map((time) => date_text(time, 'yr'))
    const prizes = (great: boolean) =>
      this.pool()
        .filter((prize) => is_great(prize) === great)
        .flatMap((prize) =>
          Tools.get_award(prize.awards).map((thing) => ({
            thing,
            rate: prize.rate,
            won: great && inc_id.includes(thing.id),
          })),
        )
    return [
      { title: Lang.acty7507[139], text: Tools.format(Lang.mbcbt14, from, to), prizes: prizes(true) },
      { title: Lang.mbcbt16, text: Lang.mbcbt15, prizes: prizes(false) },
    ]
  }

  /** What she has found does not make the others likelier. */
  protected pool(): readonly Prize[] {
    return ApiTool.getAPINodes('TREASUREMIBAOAWARD', { type_a: maps().type_a }) ?? []
  }
}

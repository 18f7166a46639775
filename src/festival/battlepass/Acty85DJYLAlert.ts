/*
 * Builds the text of the great awards from the rows of POLICYAWARDSHOW for the running pass: one
 * opening line, then a title and a list of things for each row.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import type { Entry } from '#ui/text/ExplainUI'

/** The greatest awards of the pass. */
export class Acty85DJYLAlert extends GeneralExplainAlert<undefined> {
  static override readonly S_NAME = 'Acty85DJYLAlert'
  static override readonly oz_support = () => ['api.POLICYAWARDSHOW']

  protected override get explained(): Explanation {
    // A pass without rows shows the opening line alone.
    const rows = ApiTool.getAPINodes('POLICYAWARDSHOW', { act_id: Number(retrv('Acty85Proxy').run) }) ?? []
    const titles = [Lang.acty85yl001, Lang.acty85yl002]
    // Types count from 1 and titles from 0, so type 2 takes titles[1]; a type beyond the two gets
    // an empty title.
    const sections = rows.flatMap(({ type, show }): Entry[] => [
      { type2: 'title', text: titles[type - 1] ?? '' },
      {
        type2: 'odds',
        rows: Tools.get_award(show).map((thing) => ({ thing, text: '' })),
      },
    ])
    return { title: Lang.pass_entries.awards, textFlow: [{ text: Lang.acty85yl003 }, ...sections] }
  }
}

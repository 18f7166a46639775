/*
 * Tells her the rank she has reached and sets what a worship gives there against the rank below.
 * The things of both ranks are matched by name.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { CompareLine } from '#ui/growth/CompareRender'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { DEEP_RANK, rank_name } from '../state/temple/rank_rules'

const SIZE = 300

/** What a worship gives at a rank: how many of each thing, by its name. */
function worship_at(level: number): Map<string, number> {
  const rows = ApiTool.getAPINodes('TMJL', { level }) ?? []
  // Of two rows with the same name, the later number replaces the earlier.
  return new Map(rows.map(({ type, item_id, num }) => [Tools.get_item_name(type, item_id), num]))
}

function lines(rank: number): CompareLine[] {
  const before = worship_at(rank - 1)
  // Only things of the new rank get a line, and one that is new starts from 0: A 2 before, A 3 and
  // B 1 now, give A 2 to 3 and B 0 to 1.
  return [...worship_at(rank)].map(([name, next]) => ({ name, now: before.get(name) ?? 0, next }))
}

/** She has risen to another rank, whose worship gives more. */
export class XianUpAlert extends ResultAlert<{ xian_lv: number } | undefined> {
  static override readonly S_NAME = 'XianUpAlert'
  static override readonly oz_support = () => ['api.TMJL', 'api.TAIMIAO']

  protected result(): Result {
    // The rank passed in goes before the one in GameProxy.
    const rank = this.adata?.xian_lv ?? retrv('GameProxy').user_xlv
    return {
      title: Lang.tm_risen,
      picture: { source: 'house-temple_png', width: SIZE, height: SIZE },
      names: [rank_name(rank - 1), rank_name(rank)],
      lines: lines(rank),
      note: rank === DEEP_RANK ? Lang.tm_raids : '',
    }
  }

  protected override closed(): void {}
}

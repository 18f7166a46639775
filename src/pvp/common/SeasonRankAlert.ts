/*
 * Builds the tabs of a season's ranking popup: one for each list of `season_tabs`, then one with
 * the prize tiers from `ACTY146_RANK`.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { row_look, type SeasonEntry, season_name, season_tabs } from './season_tabs'

/** All rankings of a season, and what its places bring. A subclass says of which. */
export abstract class SeasonRankAlert extends RankAlert<SeasonEntry, { tab: number } | undefined> {
  static readonly NEEDS = ['api.ACTY146_RANK']

  protected override readonly first_tab = this.adata?.tab ?? 0

  /** Its act, which `season_view` sets. */
  declare protected readonly actid: number

  protected get title(): string {
    return Tools.format(Lang.xlph04, season_name(this.actid))
  }

  protected tabs(): RankTab<SeasonEntry>[] {
    const lists = season_tabs(this.actid)
    const tiers = ApiTool.getAPINodes('ACTY146_RANK', { act_id: this.actid }) ?? []
    // The prizes come last, so a `tab` counted along `season_tabs` still opens the same list.
    // Their `rank` is her place in the first list, and undefined if she has none.
    return [
      ...lists.map(({ txt, list: rows, own, guilds, heads }) => ({ txt, rows, own, guilds, heads, look: row_look })),
      { txt: Lang.acty7543[1], tiers, rank: lists[0]?.own?.rank },
    ]
  }
}

import type { Ranked } from '#core/names/messages/player'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

/** Who has felled the bosses of the reading room most often. */
export class WSFRank extends RankAlert<Ranked, { rankList: readonly Ranked[]; self: Ranked | undefined }> {
  static override readonly S_NAME = 'WSFRank'

  protected readonly title = Tools.format(Lang.xlph04, Lang.wsf10)

  protected tabs(): RankTab<Ranked>[] {
    const { rankList: rows, self: own } = this.adata
    return [
      {
        rows,
        own,
        look: ({ name, gonghui_name, point }) => ({
          name,
          note: gonghui_name,
          point: Tools.format(Lang.boss_kills, point),
        }),
      },
    ]
  }
}

/*
 * Fills the shared RankAlert with a single tab. The list and her own row both come from adata, so
 * nothing is asked of the server here, and a player without a gonghui_name gets an empty note.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

interface Feller {
  name: string
  point: number
  gonghui_name?: string
}

/** Who has felled the bosses of the reading room most often. */
export class WSFRank extends RankAlert<Feller, { rankList: readonly Feller[]; self: Feller }> {
  static override readonly S_NAME = 'WSFRank'

  protected readonly title = Tools.format(Lang.xlph04, Lang.wsf10)

  protected tabs(): RankTab<Feller>[] {
    const { rankList: rows, self: own } = this.adata
    return [
      {
        rows,
        own,
        look: ({ name, gonghui_name, point }) => ({
          name,
          note: gonghui_name ?? '',
          point: Tools.format(Lang.boss_kills, point),
        }),
      },
    ]
  }
}

/*
 * Shows two rankings by damage for one special stage, first members and then guilds. Each tab
 * carries its own request, with type 0 for members and 1 for guilds, and the answers come to tabs
 * in the same order. Until an answer is there its rows stay undefined.
 */
import type { RealmPlace } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { plain_rules } from '#ui/alerts/TYwordShuoMingAlert'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_guild, own_place } from '../common/own_place'

const MEMBERS = 50
const GUILDS = 10

const has_struck = ({ damage }: RealmPlace): boolean => damage > 0
/**
 * A guild without a logo gets badge 1.
 */
const guild_row = ({ name, logo = 1 }: RealmPlace): RankRowData => ({ name, badge: logo })

/** Who has dealt most to a special boss this week: members of the guild, and guilds of all servers. */
export class UnionMJSFPHAlert extends RankAlert<RealmPlace, number, readonly RealmPlace[]> {
  static override readonly S_NAME = 'UnionMJSFPHAlert'
  static override readonly oz_support = () => ['api.FUNCTIONDESC']
  protected readonly title = Lang.realm_tools[3]

  /**
   * Those who have dealt no damage are dropped from the rows, but own_place and own_guild get the
   * whole list, so her own standing is looked up before anything is cut. Guilds are cut to 10
   * after the filter, so idle ones take no place.
   */
  protected tabs([members, guilds]: readonly (readonly RealmPlace[] | undefined)[]): RankTab<RealmPlace>[] {
    const ask = (type: number) => ({ t: OZ_NETS.CS_UNIONMJ_SFRANK, type, stage_id: this.adata })
    const note = plain_rules('secret_paihang')
    return [
      {
        txt: Lang.mjsf10[0],
        note,
        score: 'damage',
        heads: Lang.mjsf11[3],
        rows: members?.filter(has_struck),
        ...own_place(members),
        places: MEMBERS,
        ask: ask(0),
      },
      {
        txt: Lang.mjsf10[1],
        note,
        score: 'damage',
        heads: Lang.mjsf12[3],
        guilds: true,
        rows: guilds?.filter(has_struck).slice(0, GUILDS),
        ...own_guild(guilds),
        places: GUILDS,
        look: guild_row,
        ask: ask(1),
      },
    ]
  }
}

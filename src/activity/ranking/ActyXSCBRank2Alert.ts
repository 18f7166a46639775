import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { SeasonGuild } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { row_look, type SeasonEntry } from '#pvp/common/season_tabs'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { PHASE, phases_of, RACE, race_kind, SETTLING, tiers_of } from '../state/ranking/rules'

type RaceRankReply = Partial<Replies['SC_XSCB_RANK']>

/** A ranking of the race, phase by phase, and what its places bring. */
export class ActyXSCBRank2Alert extends RankAlert<SeasonEntry, { rank_type: race_kind }, RaceRankReply> {
  static override readonly S_NAME = 'ActyXSCBRank2Alert'
  static override readonly oz_support = () => ['api.BOOSTRANKINGAWARD']

  protected override readonly first_phase = Math.max(0, retrv('Acty2Proxy').xscb_phase - 1)

  protected get title(): string {
    return Lang.xscb26[this.adata.rank_type - 1] ?? ''
  }

  protected override phases(): string[] {
    const count = phases_of(this.run_id, this.adata.rank_type)
    return Array.from({ length: count }, (_, place) => Tools.format(Lang.acty75104, Lang.numword2[place + 1]))
  }

  protected tabs([reply]: readonly (RaceRankReply | undefined)[], phase: number): RankTab<SeasonEntry>[] {
    const { rank_type } = this.adata
    const step = phase + 1
    const tiers = tiers_of(this.run_id, rank_type, step)
    const now = step === retrv('Acty2Proxy').xscb_phase
    const guilds = rank_type === race_kind.guild
    const own = guilds ? reply?.myGhRankData : reply?.myRankData
    return [
      {
        txt: Lang.acty7541[0],
        rows: guilds ? reply?.familyListMsg?.map(with_server) : reply?.personalListMsg,
        own: now && own ? own : undefined,
        places: tiers.at(-1)?.bottom,
        look: row_look,
        note: this.settling(step),
        ask: { t: OZ_NETS.CS_XSCB_RANK, step },
      },
      { txt: Lang.acty7541[1], tiers, rank: now ? own?.rank : 0, note: this.settling(step) },
    ]
  }

  private get run_id(): number {
    return Number(retrv('Acty2Proxy').get_acty(RACE)?.id)
  }

  /** When the prizes of that phase come. */
  private settling(step: number): string {
    const run = retrv('Acty2Proxy').get_acty(RACE)
    const time = run ? date_text(run.startTime + step * PHASE + SETTLING) : ''
    return Tools.format(Lang.xscb25, Lang.numword2[step], this.title, time)
  }
}

const with_server = (guild: SeasonGuild): SeasonEntry => ({
  ...guild,
  gh_sid_name: retrv('GameProxy').get_serd_name(guild.sid),
})

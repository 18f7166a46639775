import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { SeasonGuild } from '#core/names/messages/arena'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { row_look, type SeasonEntry } from '#pvp/common/season_tabs'
import type { RankTab } from '#ui/ranks/RankAlert'
import { PHASE, RACE, race_kind, SETTLING, tiers_of } from '../state/ranking/rules'

export type RaceRankReply = Partial<Replies['SC_XSCB_RANK']>

const run_now = () => retrv('Acty2Proxy').get_acty(RACE)

const with_server = (guild: SeasonGuild): SeasonEntry => ({
  ...guild,
  gh_sid_name: retrv('GameProxy').get_serd_name(guild.sid),
})

/** When the prizes of that phase come, or those of a race without phases. */
function settling(kind: race_kind, step: number): string {
  const run = run_now()
  const name = Lang.xscb26[kind - 1]
  if (!run) return ''
  return step
    ? Tools.format(Lang.xscb25, Lang.numword2[step], name, date_text(run.startTime + step * PHASE + SETTLING))
    : Tools.format(Lang.race_prizes, name, date_text(run.endTime + 1 + SETTLING))
}

/** The players or the guilds of a phase, and what their places bring. A race without phases has only 0. */
export function race_tabs(kind: race_kind, step: number, reply: RaceRankReply | undefined): RankTab<SeasonEntry>[] {
  const tiers = tiers_of(Number(run_now()?.id), kind, step)
  const guilds = kind === race_kind.guild
  const place = guilds ? reply?.myGhRankData && with_server(reply.myGhRankData) : reply?.myRankData
  const own = step === retrv('Acty2Proxy').xscb_phase ? place : undefined
  const note = settling(kind, step)
  // Before the start an answer has neither.
  const { personalListMsg = [], familyListMsg = [] } = reply ?? {}
  return [
    {
      txt: Lang.acty7541[0],
      rows: reply && (guilds ? familyListMsg.map(with_server) : personalListMsg),
      guilds,
      own,
      places: tiers.at(-1)?.bottom,
      look: row_look,
      note,
    },
    { txt: Lang.acty7541[1], tiers, rank: own?.rank, note },
  ]
}

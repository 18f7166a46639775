/*
 * Turns one reply about the race into the two tabs of a ranking window, the places and their
 * prizes. The kind chooses which half of the reply is used, and the step chooses the tiers, the
 * date of the prizes and whether her own place is shown. Both ranking windows of the race build
 * their tabs here.
 */
import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import type { RaceGuild, RaceGuildPlace, RacePlace } from '#core/names/messages/timed'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { SeasonEntry } from '#pvp/common/season_tabs'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import type { RankTab } from '#ui/ranks/RankAlert'
import { PHASE, RACE, race_kind, SETTLING, tiers_of } from '../state/ranking/rules'

export type RaceRankReply = Told<'SC_XSCB_RANK'>

const run_now = () => retrv('Acty2Proxy').get_acty(RACE)

/**
 * The id stays beside its copy in gh_id, because a like is sent with the id of the entry.
 */
export const guild_entry = ({ name, logo, id, ...guild }: RaceGuild): SeasonEntry => ({
  ...guild,
  id,
  gh_id: id,
  gh_name: name,
  gh_logo: logo,
})

/** A player or a guild as a row of the ranking. */
function place_row({ num, sid_name, ...place }: Partial<RacePlace & RaceGuildPlace>): RankRowData {
  // The badge is added only where there is a logo, so players get no such key. Comparing with
  // undefined lets a logo of 0 count.
  return { ...place, point: num, note: sid_name, ...(place.logo !== undefined && { badge: place.logo }) }
}

/** When the prizes of that phase come, or those of a race without phases. */
function settling(kind: race_kind, step: number): string {
  const run = run_now()
  const name = Lang.xscb26[kind - 1]
  if (!run) return ''
  // Step 2 ends at startTime + 2 * PHASE, and SETTLING is added to that. Step 0 counts from
  // endTime + 1, the first moment after the race.
  return step
    ? Tools.format(Lang.xscb25, Lang.numword2[step], name, date_text(run.startTime + step * PHASE + SETTLING))
    : Tools.format(Lang.race_prizes, name, date_text(run.endTime + 1 + SETTLING))
}

/** The players or the guilds of a phase, and what their places bring. A race without phases has only 0. */
export function race_tabs(kind: race_kind, step: number, reply: RaceRankReply | undefined): RankTab[] {
  const tiers = tiers_of(Number(run_now()?.id), kind, step)
  const guilds = kind === race_kind.guild
  const { myRankData, myGhRankData, personalListMsg = [], familyListMsg = [] } = reply ?? {}
  const place = guilds ? myGhRankData : myRankData
  const is_now = step === retrv('Acty2Proxy').xscb_phase
  // Her own place is shown only for the running phase. A place without a name counts as none, and
  // a guild then gets the unplaced row instead.
  const own = is_now && place?.name ? place_row(place) : undefined
  const note = settling(kind, step)
  // Without a reply, rows is undefined; a reply without a list gives an empty array, so waiting
  // and empty stay distinct. The bottom of the last tier sets how many places there are.
  return [
    {
      txt: Lang.acty7541[0],
      rows: reply && (guilds ? familyListMsg : personalListMsg).map(place_row),
      guilds,
      own,
      ...(is_now && guilds && !own && { unplaced: { name: Lang.jz216 } }),
      places: tiers.at(-1)?.bottom,
      note,
    },
    { txt: Lang.acty7541[1], tiers, rank: own?.rank, note },
  ]
}

/** The contest between guilds: its tasks, for client and server alike. */
import type { WarRecord } from '#core/names/messages/guild'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

/** What its tasks count, by the `type` of JZJJTASK. */
export enum contest_score {
  points = 1,
  seals = 2,
  guild_points = 3,
  guild_seals = 4,
}

/** Seals stand where other events have what the guild's beast has learned. */
const contest_scores = ({
  points: [own = 0, guild = 0],
  fed,
  own: { beast_exp },
}: Pick<WarRecord, 'points' | 'fed' | 'own'>): Record<contest_score, number> => ({
  [contest_score.points]: own,
  [contest_score.seals]: fed,
  [contest_score.guild_points]: guild,
  [contest_score.guild_seals]: beast_exp,
})

/** Stars of her own hero; nothing while she has not got him. */
type StarsOf = (hero: number) => number | undefined

export type ContestTask = Row<'JZJJTASK'> & Pick<Standing, 'now' | 'need' | 'reached'>

/** Some tasks also ask for a hero, or for one that has been awakened. */
export function contest_tasks(record: WarRecord, stars_of: StarsOf): ContestTask[] {
  const scores = contest_scores(record)
  return ApiTool.getAPI('JZJJTASK').map((row) => {
    const now = scores[row.type as contest_score]
    const stars = row.hero_id ? stars_of(row.hero_id) : Infinity
    const has_hero = stars !== undefined && (!row.hero_type || stars > 0)
    return { ...row, now, need: row.point, reached: now >= row.point && has_hero }
  })
}

/** What a win earns her, for each time that the opponent counts: for her badge and for her frame. */
export const HONOUR_EXP = { badge: 20, frame: 10 }

/** What the server says to who claims its tasks. */
export enum contest_claim {
  closed = 0,
  no_member = 1,
  bad = 2,
  twice = 3,
  early = 4,
  done = 5,
}

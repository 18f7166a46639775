/** The contest between guilds: its tasks, for client and server alike. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'
import type { WarRecord } from '../seasons/war_record'

/** In the place of an event, the hall of fame of the server's best players. */
export const BEST_OF_SERVER = 0

/** What its tasks count, by the `type` of JZJJTASK. */
export enum contest_score {
  points = 1,
  seals = 2,
  guild_points = 3,
  guild_seals = 4,
}

export type ContestScores = Readonly<Record<contest_score, number>>

/** Seals stand where other events have what the guild's beast has learned. */
export const contest_scores = ({ points, fed, own }: WarRecord): ContestScores => ({
  [contest_score.points]: points[0],
  [contest_score.seals]: fed,
  [contest_score.guild_points]: points[1],
  [contest_score.guild_seals]: own.beast_exp,
})

/** Stars of her own hero; nothing while she has not got him. */
type StarsOf = (hero: number) => number | undefined

export type ContestTask = Row<'JZJJTASK'> & Pick<Standing, 'now' | 'need' | 'reached'>

/** Some tasks also ask for a hero, or for one that has been awakened. */
export function contest_tasks(scores: ContestScores, stars_of: StarsOf): ContestTask[] {
  return ApiTool.getAPI('JZJJTASK').map((row) => {
    const now = scores[row.type as contest_score]
    const stars = row.hero_id ? stars_of(row.hero_id) : Infinity
    const has_hero = stars !== undefined && (!row.hero_type || stars > 0)
    return { ...row, now, need: row.point, reached: now >= row.point && has_hero }
  })
}

/** What a win earns her, for each time that the opponent counts: for her badge and for her frame. */
export const HONOUR_EXP = { badge: 20, frame: 10 }

/** What the server says to who looks into a hall of fame. */
export const hall_look = { closed: 0, told: 3 } as const

/** To who asks what each member has done. */
export const contest_look = { closed: 0, over: 1, no_member: 2, told: 3 } as const

/** And to who claims its tasks. */
export enum contest_claim {
  closed = 0,
  over = 1,
  bad = 2,
  twice = 3,
  early = 4,
  done = 5,
}

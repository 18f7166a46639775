/** What the season of duels pays for challenges and for the best place, for client and server alike. */
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { texts } from '#core/tools/texts'
import { rank_prizes } from './ladder_rules'

/** The `type` of the rows in KFJJCCSJJ by which the guild strengthens her fighters: in this season, and in that of the patrol. */
export const DUEL_SUPPORT = 12
export const PATROL_SUPPORT = 20

enum paid {
  challenges = 1,
  place = 2,
}

/** Each run has its own; `run` is its schedule id. */
const rows_of = (run: Id, type: paid) => ApiTool.getAPINodes('KFJJC5CJ', { act_open_id: Number(run), type }) ?? []

/** Is that row a prize for her place, and no achievement? */
export const is_place_prize = (run: Id, id: number): boolean => rows_of(run, paid.place).some((row) => row.id === id)

export const duel_achievements = (run: Id, fought: number, claimed: readonly number[]) =>
  rows_of(run, paid.challenges).map(({ id, num, name, award }) => ({
    id,
    text: texts.format(name, num),
    award,
    now: fought,
    need: num,
    done: claimed.includes(id),
  }))

export const duel_prizes = (run: Id, best: number, claimed: readonly number[]) =>
  rank_prizes(
    best,
    claimed,
    rows_of(run, paid.place).map(({ id, num: rank, award }) => ({ id, rank, award })),
  )

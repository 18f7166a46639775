/** Awards for the days on which she plays during a season, for client and server alike. */
import { ApiTool } from '#core/tables/ApiTool'
import { arena_act } from './arena_acts'

/** What the server says to a claim. */
export enum streak_claim {
  closed = 0,
  too_early = 1,
  done_before = 2,
  bad = 3,
  done = 4,
}

/** Two seasons share the question, which names them by these types. */
const TYPES = [arena_act.asura, arena_act.day_and_night] as const

export const streak_act = (type: unknown): (typeof TYPES)[number] | undefined => TYPES[Number(type)]
export const streak_type = (act: number): number => TYPES.findIndex((each) => Number(each) === act)

/** The palaces name a claimed award by its row, other seasons by its day. */
export const streak_days = (act: number, login_days: number, claimed: readonly number[]) =>
  ApiTool.getAPI('KFJJCDAILY').map((row) => ({
    ...row,
    reached: row.day <= login_days,
    done: claimed.includes(act === arena_act.palaces ? row.id : row.day),
  }))

import { corner, type Player } from './World'

/** What is known of a role everywhere. */
export interface Profile {
  user_lv: number
  user_vip: number
  /** Her rank in the temple. */
  user_xlv: number
  tg_stage_id: number
  tg_jying_stage: number
  /** The last row of the guide that is done, the companion, and later guides; nothing for whom nothing is new. */
  guide: { yd_id: number; slt: number; done: number[] } | null
  /** Gifts fill the stamina up to here. */
  max_tili: number
  /** The gift of the first week: whether it runs, its day and its time. */
  user_sc: number[]
  /** Claimed rows of the unlock board. */
  hbang_log: number[]
  /** Her server was merged with another: 1 while its gift waits, and which gift that is. */
  coop_award?: number
  coop_award_id?: number
  /** How she shows herself, once she has chosen. */
  cloth_flag?: number
  /** She has come back after a long time. */
  was_away?: boolean
  /** Her guild, or 0. */
  union_id: number
  /** What her guild is called, and the levels of its tracks, as everybody sees them. */
  union_name?: string
  union_levels?: Record<number, number>
  /** A heart stands beside what she says until then. */
  roseheart_time?: number
  /** Red dots that her client has asked to remember. */
  dots: Record<string, number>
  /** When some of them are forgotten, and since when the others are out. */
  dots_end: Record<string, number>
}

/** A role that somebody creates starts at the beginning. */
export const profile = corner(
  'profile',
  (): Profile => ({
    user_lv: 1,
    user_vip: 0,
    user_xlv: 0,
    tg_stage_id: 0,
    tg_jying_stage: 0,
    guide: { yd_id: 0, slt: 0, done: [] },
    max_tili: 4000,
    user_sc: [0, 0, 0],
    hbang_log: [],
    union_id: 0,
    dots: {},
    dots_end: {},
  }),
)

export const last_seen = corner('last_seen', ({ since }) => ({ time: since }))

export const level = (player: Player): number => profile(player).user_lv

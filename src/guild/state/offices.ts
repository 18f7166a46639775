/** The offices of a guild: their names, their seats and their order. */
import type { GuildMember } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'

export const MEMBER = 0
export const LEADER = 1
export const DEPUTY = 2
/** Offices of honour. */
export const HONORARY: readonly number[] = [3, 4, 5, 6]

/** From the highest to the lowest. */
export const OFFICES: readonly number[] = [LEADER, DEPUTY, ...HONORARY, MEMBER]

/** From the leader on; who has left the guild stands behind its members. */
export const office_rank = (office: number, has_left: unknown): number =>
  has_left ? OFFICES.length : OFFICES.indexOf(office)

export const office_name = (office: number): string => Lang.jz087[office] ?? Lang.jz087[MEMBER]

/** The leader and her deputies accept applicants, remove members and give offices. */
export const is_manager = (office: number): boolean => office === LEADER || office === DEPUTY

/** How many may hold an office, by the row of the guild's office level. */
export function seats(office: number, row: Rows['GHZHIWEI'] | undefined): number {
  if (office === LEADER) return 1
  const places = [row?.name1, row?.name2, row?.name3, row?.name4, row?.name5]
  return places[office - DEPUTY] ?? 0
}

type Placed = Pick<GuildMember, 'user_id' | 'zhiwu' | 'lj_hy'>

/** Who stands first in a list of members: by office, then by what she has contributed. */
export function by_office(a: Placed, b: Placed): number {
  const offices = OFFICES.indexOf(a.zhiwu) - OFFICES.indexOf(b.zhiwu)
  return offices || b.lj_hy - a.lj_hy || a.user_id - b.user_id
}

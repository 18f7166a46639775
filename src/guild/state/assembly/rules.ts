/** The guild's assembly and its red packets, for client and server alike. */

import { OZ_COMMON } from '#core/names/common'
import type { PacketSlip } from '#core/names/messages/guild'

export const ASSEMBLIES: readonly number[] = [214, 215, 216]

/** The `type` of its packets' wishes in REDDEC. */
export const GUILD_WISH = 2

/** Gold for each slip that somebody has put into a packet. */
export const GOLD_OF_SLIP = 10

/** What the server says to who looks at the assembly. */
export const assembly_look = { closed: 0, told: 2 } as const

/** And to who asks for its red packets. */
export const packets_look = { told: 0, closed: 1 } as const

/** A packet whose day is over. */
export const OVER = 2

/** What the server says to who sends a packet: places in `Lang.jz322`. */
export enum packet_sent {
  done = 0,
  bad = 1,
  closed = 2,
  too_few = 3,
  too_early = 4,
}

/** And to who opens one: places in `Lang.jz323`. */
export enum packet_opened {
  done = 0,
  bad = 1,
  closed = 2,
  no_member = 3,
  gone = 4,
  late = 5,
  empty = 6,
  own = 7,
  enough_today = 8,
  twice = 9,
}

export const is_late = ({ time }: Pick<PacketSlip, 'time'>, now: number): boolean =>
  time + OZ_COMMON.TIMESTAMP_DAY < now

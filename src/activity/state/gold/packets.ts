import { chance } from '#core/chance'
import type { Num } from '#core/names/messages/fields'
import { packet_state, type SharedPacket } from '../packets'

export const GOLD_PACKETS = 60
/** Of the packets that nobody has sent. */
export const SYSTEM = 0

/** What it says to who sends one. */
export enum packet_sending {
  none_left = 0,
  sent = 1,
  over = 2,
}

/** A red packet of gold. */
export interface RedPacketRecord extends SharedPacket {
  id: number
  /** 0: the game's own. */
  user_id: number
  name: string
  avatar: Num | Num[]
  level: Num
  vip: Num
  noble_id?: number
  grade_id?: number
  /** Its wish, a row of REDDEC. */
  content: number
  total: number
}

/** What somebody has found in it. */
export interface GoldShare {
  user_id: number
  name: string
  avatar: Num | Num[]
  diamond_num: number
}

/** The game's own packets come first, as long as something is in them. */
export const stands_first = (packet: RedPacketRecord): boolean =>
  packet.user_id === SYSTEM && packet_state(packet, undefined) === 'open'

/** Who has found the most: of equals each. */
export const luckiest = (shares: readonly GoldShare[]): number =>
  Math.max(0, ...shares.map((share) => share.diamond_num))

/** Cuts an amount into so many shares as chance has it, none of them empty. */
export function cut(total: number, count: number): number[] {
  const shares = Array.from({ length: count }, () => 1)
  for (let left = total - count; left > 0; ) {
    const piece = Math.min(left, 1 + chance.below(Math.ceil((2 * total) / count)))
    const place = chance.below(count)
    shares[place] = (shares[place] ?? 0) + piece
    left -= piece
  }
  return shares
}

import type { Id } from '#core/Main'

/** A red packet that several players may claim. */
export interface SharedPacket {
  /** Ids of those who have, joined by ",". */
  get_people: string
  people_limit: number
  time: number
}

/** What the server says to who opens a packet. */
export enum packet_claim {
  bad = 0,
  opened = 1,
  over = 2,
  none_left_today = 3,
  opened_before = 4,
  expired = 5,
  empty = 6,
}

type PacketState = 'open' | 'claimed' | 'empty'

const takers = ({ get_people }: SharedPacket): string[] => String(get_people).split(',').filter(Boolean)

const is_full = (packet: SharedPacket): boolean => takers(packet).length >= packet.people_limit

export function packet_state(packet: SharedPacket, user_id: Id | null | undefined): PacketState {
  if (takers(packet).includes(String(user_id))) return 'claimed'
  return is_full(packet) ? 'empty' : 'open'
}

/** First those of which something is left, then those that she has not claimed, then the newest. */
export const by_packet =
  (user_id: Id | null | undefined) =>
  (a: SharedPacket, b: SharedPacket): number => {
    const claimed = (packet: SharedPacket): number => Number(packet_state(packet, user_id) === 'claimed')
    return Number(is_full(a)) - Number(is_full(b)) || claimed(a) - claimed(b) || b.time - a.time
  }

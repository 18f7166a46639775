/** Of a chat message only the sender and the time are the server's. All else she chose, and is read through these. */
import type { ChatMessage } from '#core/chat/messages'
import { plain } from '#core/tools/plain'
import type { TextRun } from '#engine/text/look'
import { type EmojiItem, emoji } from './emoji'
import type { TextLayout } from './layout'

export type Fields = Readonly<Record<string, unknown>>

/** A child on offer. What she is like, the game server says: see `Offers`. Until then she has only a name and a portrait. */
export interface DealPost {
  hname: string
  avatar: number
  /** The grade of the betrothal gift, or "x" and a price. */
  pinli: string
  zinv_id: number
  hei_id: string
  /** A bargain: its number, whose post it is about, and 1 once agreed or -1 once refused. */
  kjia_id: number
  to_id: number
  shixiao?: number
}

export interface RedPacket {
  type: 'hongbao' | 'union_hb'
  hb_id: number
}

/** A message as it is kept and shown: every field is sound. */
export interface Line extends ChatMessage, Partial<TextLayout> {
  type: string
  user_id?: number
  to_id?: number
  /** What somebody says, or a notice in our own words. */
  content: string | TextRun[]
  other?: string | { express: EmojiItem } | RedPacket | DealPost
  pingbi?: number
  system_type?: number | string
  union_id?: number
  /** A boss that the guild has lost. */
  boss_id?: number
  /** Somebody's room that looks for members, and its event. */
  room_id?: number
  act_id?: number
  libaoid?: number
  yuyin?: string
  yuyintime?: number
}

const LONGEST_NAME = 24

export const fields_of = (value: unknown): Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Fields) : {}

/** An id, a count or a time; 0 for what is none. */
export function whole(value: unknown): number {
  const number = typeof value === 'string' ? Number(value) : value
  return typeof number === 'number' && Number.isSafeInteger(number) && number > 0 ? number : 0
}

export const word = (value: unknown): string => plain(value, LONGEST_NAME)

const matching = (value: unknown, form: RegExp): string => (form.test(word(value)) ? word(value) : '')

/** Things as "type#id#count", joined by "|". */
export const award_text = (value: unknown): string => matching(value, /^\d+(?:#\d+)+(?:\|\d+(?:#\d+)+)*$/)

/** The big emoji that a payload names. */
export const express_in = ({ express }: Fields): EmojiItem | undefined => emoji('big', whole(fields_of(express).key))

export function deal_post(sent: Fields): DealPost | undefined {
  const pinli = matching(sent.pinli, /^(?:[1-5]|x\d{1,9})$/)
  if (!pinli) return undefined
  return {
    hname: word(sent.hname),
    avatar: whole(sent.avatar),
    pinli,
    zinv_id: whole(sent.zinv_id),
    hei_id: matching(sent.hei_id, /^\d+$/),
    kjia_id: whole(sent.kjia_id),
    to_id: whole(sent.to_id),
  }
}

/** What every message has. Its kind adds the rest. */
export function bare_line(type: string, said: ChatMessage): Line {
  const [user_id, to_id, time, pingbi] = [said.user_id, said.to_id, said.time, said.pingbi].map(whole)
  return {
    type,
    content: plain(said.content),
    ...(user_id ? { user_id } : {}),
    ...(to_id ? { to_id } : {}),
    ...(time ? { time } : {}),
    ...(pingbi ? { pingbi } : {}),
    ...(said.hist ? { hist: true } : {}),
  }
}

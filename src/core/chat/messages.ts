import { find_proxy, retrv } from '#core/facade/proxies'
import { is_record } from '#core/keyed'
import { Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import type { ChatRoom } from '#social/state/chat/Lines'

/** One chat message as the server sends it; `content` may be a record that holds the sender's own fields. */
export interface ChatMessage {
  user_id?: number | string
  to_id?: number | string
  time?: number
  type?: string
  content?: unknown
  /** The sender's profile, as `self_info` makes it. */
  info?: readonly unknown[]
  other?: unknown
  pingbi?: unknown
  libaoid?: unknown
  /** It comes from a history. */
  hist?: boolean
  [more: string]: unknown
}

const is_message = (value: unknown): value is ChatMessage => is_record(value) && !Array.isArray(value)

/** The messages of a list. Nothing when it is none: the frame is broken. */
export const messages_of = (list: unknown): ChatMessage[] | undefined =>
  Array.isArray(list) ? list.filter(is_message) : undefined

/** The world's rooms, as a list of the server names them. */
export const rooms_of = (list: unknown): ChatRoom[] =>
  (messages_of(list) ?? []).map(({ id, name, online }) => ({
    id: Number(id),
    name: String(name),
    online: Number(online),
  }))

/** The player's profile, which travels with everything she says. */
export function self_info(): unknown[] {
  const game = retrv('GameProxy')
  return [
    game.user_name,
    [game.user_avatar0, game.user_txkuang],
    game.user_vip,
    game.user_lv,
    Main.SER_ID,
    game.user_qpao,
    game.user_title,
    game.roseheart_time,
    find_proxy('TongPaoProxy')?.tp_info?.other?.name ?? '',
    retrv('ChatProxy').stranger,
    game.user_vipframe,
    game.user_grade_id,
  ]
}

/**
 * Who has sent it. The frame's `user_id` is the server's word. Where it has none, the sender is whom the message names, but
 * nobody speaks as the customer service in this way.
 */
export function sender_of(frame: ChatMessage, named: unknown): ChatMessage['user_id'] {
  if (frame.user_id) return frame.user_id
  const id = Number(named)
  return id && id !== OZ_COMMON.ZSKF_UID ? id : undefined
}

/**
 * The message with the fields that its content wraps. What the sender is called, only the server says: of her profile in
 * `info` only looks are used that it does not tell.
 */
export function parseChat(message: ChatMessage): ChatMessage {
  const parsed = { ...message }
  const { content } = message
  if (is_message(content)) {
    parsed.user_id = sender_of(message, content.user_id)
    parsed.info = message.info ?? content.info
    parsed.content = content.content || content
    parsed.pingbi = message.pingbi ?? content.pingbi
    parsed.libaoid = content.libaoid ?? 1
    parsed.other = content.other || message.other
  }
  return parsed
}

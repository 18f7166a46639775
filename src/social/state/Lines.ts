import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { type Id, Main } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_NOTICE } from '#core/names/notices'
import { storage } from '#core/storage'
import { clock } from '#core/tools/clock'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import type { ViewName } from '#core/views/names'

/** A line of the chat, as the socket hands it over. */
export interface ChatMessage {
  type?: string
  user_id?: Id
  to_id?: Id
  content?: unknown
  /** Chat-server seconds. */
  time?: number
  other?: unknown
  /** It comes from a history. */
  hist?: boolean
  pingbi?: unknown
  [more: string]: unknown
}

const STORED = 'LOCAL_UNREAD'
const MOST_UNREAD = 99

/** Nobody counts what is unread there. */
const UNCOUNTED: readonly string[] = [MSG_TYPE.world, MSG_TYPE.chat, MSG_TYPE.system]
/** On these the player does not hear whom she has blocked. */
const BLOCKABLE: readonly string[] = [MSG_TYPE.world, MSG_TYPE.chat, MSG_TYPE.union, MSG_TYPE.private]
/** Scene > its chat. */
const CHATS: Readonly<Record<string, ViewName>> = {
  ChatScreen: 'ChatScreen',
  MainScreen: 'ChatUI',
  ActyTeamScreen: 'ActyTeamChatUI',
}

type Unread = Record<string, number>

/** Everybody's unread counts on this device, by role. */
function stored_unread(): Record<string, Unread> {
  try {
    return (JSON.parse(storage.get(STORED) ?? '{}') as Record<string, Unread> | null) ?? {}
  } catch {
    return {}
  }
}

const is_own = ({ user_id }: ChatMessage): boolean => Number(user_id) === Main.USER_ID

/** May the player see the line? */
function is_meant({ type, user_id, to_id, pingbi, other, zhuanfu }: ChatMessage): boolean {
  const deal = other as { kjia_id?: unknown; to_id?: Id } | undefined
  if (type === MSG_TYPE.private && pingbi && Number(to_id) === Main.USER_ID) return false
  if (type === MSG_TYPE.deal && deal?.kjia_id) return [user_id, deal.to_id].some((id) => Number(id) === Main.USER_ID)
  return type !== MSG_TYPE.world || !zhuanfu || zhuanfu === AppConfig.OZTag
}

/** What is said, by channel and by private partner. */
export class Lines {
  /** Channel, or "SL" and the partner's id > its lines, oldest first. A queue is there once its history is. */
  _msg_que: Record<string, ChatMessage[]> = keyed({ [MSG_TYPE.horse]: [] })
  /** The channel that the chat screen showed last. */
  last_type: string = MSG_TYPE.chat
  /** The player's room of the world channel, the rooms there are and how many they hold. */
  curr_kf_channel_id: unknown = undefined
  _rooms: unknown = []
  channel_max: unknown = 0
  /** Goes with each login and joining. */
  key = ''
  /** This page has not greeted the others yet. */
  is_first = true
  /** The last things said on each channel, against repeating. */
  last_send: Record<string, unknown> = keyed()
  /** Comments on event battles. */
  nshow_msg2: ChatMessage[] = []

  /** Unread lines of the role that plays. */
  #unread = { user_id: undefined as unknown, counts: keyed<number>() }

  /** Chat-server seconds ahead of the game server's. */
  #ahead = 0

  get s_time(): number {
    return clock.s_time + this.#ahead
  }
  set_delay(time: unknown): void {
    if (Number.isFinite(Number(time ?? Number.NaN))) this.#ahead = Number(time) - clock.s_time
  }

  /** Unread lines by queue, as the device remembers them. */
  get unread_num(): Unread {
    const user_id = Main.USER_ID
    if (this.#unread.user_id !== user_id) this.#unread = { user_id, counts: keyed(stored_unread()[String(user_id)]) }
    return this.#unread.counts
  }

  get get_rooms(): unknown {
    return this._rooms
  }

  /** The lines of a channel or partner. Nothing before its history is there, which is asked for then. */
  get_web_type_msg(key: string): ChatMessage[] | undefined {
    const queue = this._msg_que[key]
    if (!queue) WebTool.web_history(key)
    return queue
  }

  /** Stores a line, counts it as unread and shows it, if the player may see it. */
  set_web_type_msg(type = '', said: ChatMessage): void {
    const message = { ...said, type }
    const { user_id, time } = message
    if (user_id && !retrv('ChatProxy').get_common_info(user_id)) return
    if (!is_meant(message) || (BLOCKABLE.includes(type) && user_id && players.in_hmd(user_id))) return
    const key = this.#store(message)
    if (message.hist) return
    if (time) {
      this.set_delay(time)
      if (!is_own(message)) this.set_unread(key)
    }
    this.sendFreshMsg(message)
  }

  #store(message: ChatMessage): string {
    const { type = '', user_id, to_id, time } = message
    const partner = is_own(message) ? to_id : user_id
    const key = type === MSG_TYPE.private ? `SL${partner}` : type
    const queue = this._msg_que[key]
    if (queue && time) {
      const place = queue.findLastIndex((line) => Number(line.time) <= time)
      queue.splice(place + 1, 0, message)
    } else if (type === MSG_TYPE.private && partner) {
      retrv('ChatProxy').add_pri(partner)
      this.get_web_type_msg(key)
    }
    return key
  }

  /** How many lines nobody has read: of a channel or partner, or of all. */
  get_unread(key?: string): number {
    const counts = Object.entries(this.unread_num)
    const counted = counts.filter(
      ([name]) => !key || name === key || (key === MSG_TYPE.private && name.startsWith('SL')),
    )
    return counted.reduce((sum, [, count]) => sum + count, 0)
  }

  /** Raises a count, or clears it. The device remembers it. */
  set_unread(key: string, clear = false, by: unknown = 1): void {
    if (UNCOUNTED.includes(key)) return
    if (clear) delete this.unread_num[key]
    else this.unread_num[key] = Math.min(MOST_UNREAD, (this.unread_num[key] ?? 0) + (Number(by) || 0))
    storage.set(STORED, JSON.stringify({ ...stored_unread(), [String(Main.USER_ID)]: this.unread_num }))
    if (clear && !this.get_unread()) fronts.notice(OZ_NOTICE.PRI_CHAT)
  }

  /** Shows a line, or a channel's change, in the chat of the current scene; with a name in that view alone. */
  sendFreshMsg(body: ChatMessage | string, view?: ViewName): void {
    const chat = view ?? CHATS[AppConfig.CURR_SCENE_ID]
    if (chat) fronts.fresh_view(body, chat)
    if (!view && typeof body === 'object' && body.type === MSG_TYPE.private) fronts.notice(OZ_NOTICE.PRI_CHAT, body)
  }
}

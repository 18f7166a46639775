import type { Frame } from '#core/chat/Delivery'
import type { ChatMessage } from '#core/chat/messages'
import { awaited, place_of } from '#core/chat/send'
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { server_clock } from '#core/tools/server_clock'
import type { ViewName } from '#core/views/names'
import { clock } from '#engine/clock'
import { bare_line, type Line, whole } from './foreign'
import { read_kind } from './kinds'

/** A room of the world channel. */
export interface ChatRoom {
  id: number
  name: string
  online: number
}

/** Of each queue. Older ones are forgotten. */
export const MOST_LINES = 500

/** On these the player does not hear whom she has blocked. */
const BLOCKABLE: readonly string[] = [MSG_TYPE.world, MSG_TYPE.chat, MSG_TYPE.union, MSG_TYPE.private]
/** Scene > its chat. */
const CHATS: Readonly<Record<string, ViewName>> = {
  ChatScreen: 'ChatScreen',
  MainScreen: 'ChatUI',
  ActyTeamScreen: 'ActyTeamChatUI',
  ActyTeamRoomScreen: 'ActyTeamChatMsgUI',
}

const chat = () => retrv('ChatProxy')
export const is_own = ({ user_id }: Line): boolean => user_id === Main.USER_ID
const partner_of = (line: Line): number | undefined => (is_own(line) ? line.to_id : line.user_id)

/** The queue that a line belongs in. */
export const key_of = (line: Line): string => (line.type === MSG_TYPE.private ? `SL${partner_of(line)}` : line.type)

const is_same = (one: Line, other: Line): boolean =>
  one.time === other.time &&
  one.user_id === other.user_id &&
  JSON.stringify(one.content) === JSON.stringify(other.content)

/** May the player see the line? */
function is_meant({ type, to_id, pingbi }: Line, { zhuanfu }: ChatMessage): boolean {
  if (type === MSG_TYPE.private) return !pingbi || to_id !== Main.USER_ID
  return type !== MSG_TYPE.horse && (type !== MSG_TYPE.world || !zhuanfu || zhuanfu === AppConfig.OZTag)
}

const is_blocked = ({ type, user_id }: Line): boolean => BLOCKABLE.includes(type) && players.in_hmd(user_id ?? 0)

/** Does a partner's line deserve a warning against fraud? */
function check_pri_fzp(line: Line): boolean {
  if (line.type !== MSG_TYPE.private || is_own(line) || players.check_is_zskf(line.user_id ?? 0)) return false
  const text = String(line.content).toLowerCase()
  return (
    AppConfig.GameLanguage !== OZ_TAG.GT_LAN_TW && Lang.chat_fraud_words.some((word: string) => text.includes(word))
  )
}

/** What is said, by channel and by private partner. */
export class Lines {
  /**
   * Channel, or "SL" and the partner's id > its lines, oldest first. A queue is there once its history is, or once something is
   * said while that is awaited.
   */
  _msg_que: Record<string, Line[]> = keyed({ [MSG_TYPE.horse]: [], [MSG_TYPE.xteam]: [] })
  /** The channel that the chat screen showed last. */
  last_type: string = MSG_TYPE.chat
  /** The player's room of the world channel, the rooms there are and how many they hold. */
  curr_kf_channel_id = 0
  _rooms: readonly ChatRoom[] = []
  channel_max = 0
  /** Goes with each login and joining. */
  key = ''
  /** This page has not greeted the others yet. */
  is_first = true
  /** The offers of children that she is bargaining on, has tapped last, and the gift grade of the one she looks at. */
  chat_lyzn_data: Line | undefined = undefined
  kanjia_lyzn_data: Line | undefined = undefined
  pinli_selected = 0

  /** Chat-server seconds ahead of the game server's. */
  #ahead = 0
  readonly #late = new Set<string>()

  get s_time(): number {
    return server_clock.s_time + this.#ahead
  }
  set_delay(time: unknown): void {
    if (whole(time)) this.#ahead = whole(time) - server_clock.s_time
  }

  get get_rooms(): readonly ChatRoom[] {
    return this._rooms
  }

  /** The lines of a channel or partner. Nothing before its history is there, which is asked for then. */
  get_msg_type(key: string): Line[] | undefined {
    const queue = this._msg_que[key]
    if (!queue) WebTool.web_history(key)
    return queue
  }

  /**
   * Takes a message of the socket. It is kept when the game server has told who speaks, which may take a moment. An echo
   * repeats to all servers what its sender has said in her own room.
   */
  set_web_type_msg(type = '', said: ChatMessage, echo = false): void {
    const bare = bare_line(type, said)
    if (!is_meant(bare, said) || is_blocked(bare)) return
    const key = key_of(bare)
    const queue = this._msg_que[key]
    const place = place_of(bare.type)
    let late = false
    read_kind(bare, said, (line) => {
      if (!chat().announce(line, echo)) return
      // Meanwhile she may have left that room or guild. A line of a history goes with it, which may come before the room is known.
      if (line.hist ? this._msg_que[key] !== queue : place_of(line.type) !== place) return
      this.saveMessage(line, late)
      if (said.jump && !line.hist) this.#call_up(line)
      if (late && line.hist) this.#show_late(type)
    })
    late = true
  }

  /**
   * A message may call her to its conversation. What she says herself and what the service says bring up the chat. Anybody else
   * would take her from what she is doing: that channel is the one on which she next opens the chat.
   */
  #call_up(line: Line): void {
    const in_chat = AppConfig.CURR_SCENE_ID === 'ChatScreen'
    const to_id = line.type === MSG_TYPE.private && partner_of(line)
    if (!in_chat) this.last_type = line.type
    const heeded = is_own(line) || players.check_is_zskf(line.user_id ?? 0)
    if (!heeded || checks.check_view_state('FightView', 'alert')) return
    if (!in_chat) fronts.scene_change('ChatScreen', to_id ? { to_id } : undefined)
    else if (to_id) fronts.fresh_view({ to_id }, 'ChatScreen')
  }

  /** Lines of a history that have waited are shown together. */
  #show_late(type: string): void {
    if (!this.#late.size)
      clock.after(0, () => {
        const types = [...this.#late]
        this.#late.clear()
        for (const each of types) this.sendFreshMsg(each)
      })
    this.#late.add(type)
  }

  /** Stores a line, counts it as unread and shows it. `again`: a history may have brought it already. */
  saveMessage(line: Line, again = false): void {
    if (!again || !this._msg_que[key_of(line)]?.some((each) => is_same(each, line))) this.#store(line)
    if (line.hist) {
      if (is_own(line) && typeof line.content === 'string' && line.content) chat().check_chat_cd(line)
      return
    }
    this.set_delay(line.time)
    if (line.time && !is_own(line) && (line.type !== MSG_TYPE.private || line.user_id)) chat().set_unread(key_of(line))
    this.sendFreshMsg(line)
  }

  #store(line: Line): void {
    const key = key_of(line)
    const { type, time } = line
    const partner = partner_of(line)
    if (type === MSG_TYPE.private && partner) {
      chat().add_pri(partner)
      this.get_msg_type(key)
    }
    if (awaited.has(key)) this._msg_que[key] ??= []
    const queue = this._msg_que[key]
    if (!queue || !time) return
    const warning = check_pri_fzp(line) ? [{ type, time, content: '', other: 'fzp' }] : []
    queue.splice(queue.findLastIndex((each) => Number(each.time) <= time) + 1, 0, line, ...warning)
    queue.splice(0, queue.length - MOST_LINES)
  }

  /** In another room of a challenge nothing has been said yet. */
  clear_room(): void {
    this._msg_que[MSG_TYPE.xteam] = []
  }

  delete_one_world_msg(user_id: number, time: number): void {
    const queue = this._msg_que[MSG_TYPE.world] ?? []
    const place = queue.findIndex((line) => line.user_id === user_id && line.time === time)
    if (place < 0) return
    queue.splice(place, 1)
    this.sendFreshMsg(MSG_TYPE.world)
  }

  /** Nothing of it is left, and its history is awaited no more. */
  end_talk(key: string): void {
    delete this._msg_que[key]
    awaited.delete(key)
    chat().set_unread(key, true)
  }

  /** A player has moved to another server: talks with her end; all of them, if it is the player herself. */
  onZhuanfu({ transfer_uid }: Frame): void {
    const moved = whole(transfer_uid)
    const ends = (partner: string): boolean => moved === Main.USER_ID || moved === Number(partner)
    for (const key of [...Object.keys({ ...this._msg_que, ...chat().unread_num }), ...awaited.keys()])
      if (key.startsWith('SL') && ends(key.slice(2))) this.end_talk(key)
    chat().pri_list = chat().pri_list.filter((partner) => !ends(partner))
    this.sendFreshMsg(MSG_TYPE.private)
  }

  /** Shows a line, or a channel's change, in the chat of the current scene; with a name in that view alone. */
  sendFreshMsg(body: Line | string, view?: ViewName): void {
    const shown = view ?? CHATS[AppConfig.CURR_SCENE_ID]
    if (shown) fronts.fresh_view(body, shown)
    if (!view && typeof body === 'object' && body.type === MSG_TYPE.xteam) fronts.fresh_view(body, 'ActyTeamChatAlert')
    if (!view && typeof body === 'object' && body.type === MSG_TYPE.private) fronts.notice(OZ_NOTICE.PRI_CHAT, body)
  }
}

import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST, WEB_CHAT } from '#core/names/chat'
import { game_area } from '#core/names/lists'
import { self_info } from './messages'
import { chat_socket } from './socket'

type Fields = Readonly<Record<string, unknown>>

/** The player's guild on the chat server. */
const union_channel = (): string => {
  const { union_id } = retrv('UnionProxy')
  return Number(union_id) ? `union|${Main.SER_ID}|${union_id}` : 'none'
}

/** The player's channel of each kind. */
const CHANNELS: Record<string, () => unknown> = {
  [MSG_TYPE.chat]: () => Main.SER_ID,
  [MSG_TYPE.union]: union_channel,
  [MSG_TYPE.world]: () => game_area,
  [MSG_TYPE.fightarea]: () => find_proxy('ActyTeamProxy')?.fight_area_id,
  [MSG_TYPE.xteam]: () => find_proxy('ActyTeamProxy')?.cur_room_id,
}

/** Where she says and hears it: in the world, in her room there. */
export const place_of = (kind: string): unknown =>
  (kind === MSG_TYPE.world && retrv('ChatProxy').curr_kf_channel_id) || CHANNELS[kind]?.()

/** The game server as the rooms of several servers know it: without the protocol. */
const server_name = (): string => AppConfig.SERVER_ADD('').replace(/^.*\/\//, '')

const OPENS_ROOM: readonly string[] = [OZ_WEB_CONST.OZ_WEB_CREATE_TEAM, OZ_WEB_CONST.OZ_WEB_JOIN_TEAM]

/** These belong to a room, which may have closed meanwhile. */
const OF_ROOMS: readonly string[] = [MSG_TYPE.fightarea, MSG_TYPE.xteam]

/** Channels of WEB_CHAT kinds that concern others than the player's server. */
const PLACES: Record<string, string> = {
  [WEB_CHAT.xteam_changehero]: MSG_TYPE.xteam,
  [WEB_CHAT.xteam_lt]: MSG_TYPE.xteam,
  [WEB_CHAT.ban_msg]: MSG_TYPE.public,
}

/** Channel kinds that the player is on, and whether the server has agreed. */
const joined = new Map<string, boolean>()

export function on_joined(type: string): void {
  if (joined.has(type)) joined.set(type, true)
}

/** Keys of the queues that wait for a history > the lines that it replaces. It may be late, or never come. */
export const awaited = new Map<string, ReadonlySet<unknown>>()

function await_history(key: string): void {
  if (!awaited.has(key)) awaited.set(key, new Set(retrv('ChatProxy')._msg_que[key]))
}

const is_talk = (key: string): boolean => key.startsWith('SL')

/** Like joining a channel, this is lost with the line, and each login asks again. */
function ask_talk(key: string): void {
  const content = key.slice(2)
  if (chat_socket.state === 'ready') {
    chat_socket.write({ action: OZ_WEB_CONST.OZ_WEB_HIST, user_id: Main.USER_ID, content })
  }
}

/** The page is on no channel. */
export function leave_channels(): void {
  joined.clear()
  awaited.clear()
}

/** After a login. A server that still knows the page is told only what it has not agreed to yet. */
export function join_channels(known: boolean): void {
  for (const key of awaited.keys()) if (is_talk(key)) ask_talk(key)
  for (const [type, agreed] of joined) {
    const closed = OF_ROOMS.includes(type) && !CHANNELS[type]?.()
    if (!closed && !(known && agreed)) senders.web_add(type)
  }
}

/** What features say to other players. Before the login it waits. */
export const senders = {
  /** Joins the channel of that kind, or joins it again; its history follows. From now on every login joins it too. */
  web_add(type: string, rejoin = false): void {
    joined.set(type, false)
    await_history(type)
    if (chat_socket.state !== 'ready') return
    const { curr_kf_channel_id, key } = retrv('ChatProxy')
    chat_socket.write({
      action: rejoin ? OZ_WEB_CONST.OZ_WEB_CHANNEL_RE : OZ_WEB_CONST.OZ_WEB_CHANNEL_ADD,
      type,
      user_id: Main.USER_ID,
      md5: key,
      channel_id: CHANNELS[type]?.(),
      old_channel_id: OF_ROOMS.includes(type) ? null : curr_kf_channel_id || undefined,
    })
  },

  /** To another room of the world. */
  change_room(id: number): void {
    await_history(MSG_TYPE.world)
    senders.web_msg(id, OZ_WEB_CONST.OZ_WEB_CHANGEROOM)
  },

  /** Asks once for a queue of the chat by its key: a channel's comes with joining it, "SL102" is that with player 102. */
  web_history(key: string): void {
    if (awaited.has(key)) return
    if (is_talk(key)) {
      await_history(key)
      ask_talk(key)
    } else senders.web_add(key)
  },

  /**
   * Says something on a channel, a MSG_TYPE; or sends an action of OZ_WEB_CONST with its content.
   * A private message names its receiver in `other.to_id`.
   */
  web_msg(content: unknown, kind: string, other?: unknown, sticker = false): void {
    if (Object.hasOwn(OZ_WEB_CONST, kind)) {
      chat_socket.send({ action: kind, user_id: Main.USER_ID, content })
      return
    }
    const to_id = (other as Fields | undefined)?.to_id
    const line = { type: kind, user_id: Main.USER_ID, content, other, info: self_info(), ...(sticker && { sticker }) }
    if (kind === MSG_TYPE.private) chat_socket.send({ action: OZ_WEB_CONST.OZ_WEB_PRI, to_id, ...line })
    else chat_socket.send({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, channel_id: place_of(kind), ...line })
  },

  /** A notice, of a WEB_NOTICE kind, to the player `to_id`. */
  web_notice(record: Fields & { type: string; to_id: number | string }): void {
    chat_socket.send({ ...record, action: OZ_WEB_CONST.OZ_WEB_NOTICE, user_id: Main.USER_ID })
  },

  /** A message that the chat acts on, of a WEB_CHAT kind. */
  web_chat(record: Fields & { type: string }): void {
    senders.web_msg(record, PLACES[record.type] ?? MSG_TYPE.chat, record)
  },

  /** A broadcast to the player's guild. */
  web_union(record: Fields & { type: string }): void {
    senders.web_msg('', MSG_TYPE.union, record)
  },

  /** An action in a team challenge's room. */
  web_zdtz(action: string, record: Fields = {}): void {
    const ser = OPENS_ROOM.includes(action) ? { ser: server_name() } : {}
    chat_socket.send({ ...ser, ...record, action, user_id: Main.USER_ID })
  },

  /** The same in a team-fishing room, which belongs to no server. */
  web_teamfish(action: string, record: Fields = {}): void {
    senders.web_zdtz(action, { ...record, ser: '' })
  },

  /** Fight news for the marquees of these servers. */
  web_fight(servers: readonly number[], content: Fields): void {
    const player = retrv('GameProxy')
    const sender = {
      server_name: player.get_serd_name(),
      gh_name: find_proxy('UnionProxy')?.union_name ?? '',
      user_name: player.user_name,
    }
    chat_socket.send({
      action: OZ_WEB_CONST.OZ_WEB_NWS_FIGHT,
      user_id: Main.USER_ID,
      servers,
      content: { ...sender, ...content },
    })
  },
}

/*
 * Takes each frame of the chat server and does what its action asks for. `receive` first sorts out
 * refusals meant for the player, then looks the action up in `ACTIONS`, whose handlers mostly
 * change the state of `ChatProxy`. Notices from other players go on to the features that
 * registered for their kind. Messages and notices run `by_itself`, so a pop-up that they open
 * waits its turn.
 */
import { by_itself } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { type ProxyOf, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_WEB_CONST as A, MSG_TYPE } from '#core/names/chat'
import { Lang, text_of } from '#core/tables/Lang'
import { branding } from '#core/tools/branding'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { clock } from '#engine/clock'
import { announce } from './announce'
import type { Frame } from './Delivery'
import { set_history, set_page } from './history'
import { type ChatMessage, messages_of, parseChat, rooms_of, sender_of } from './messages'
import { awaited, join_channels, on_joined } from './send'
import { chat_socket } from './socket'

type Chat = ProxyOf<'ChatProxy'>
type PlayerNotice = (record: Frame) => void

const notices = new Map<string, PlayerNotice>()

/** From now on the feature hears what another player tells this one: a notice of that WEB_NOTICE kind. */
export function on_web_notice(kind: string, hear: PlayerNotice): void {
  // There is one listener for each kind: a second registration replaces the first.
  notices.set(kind, hear)
}

function on_other_channel(chat: Chat, frame: ChatMessage): void {
  const { type } = frame
  // Only an own key of `MSG_TYPE` names a queue, so an inherited name such as "constructor" is
  // dropped. `hist` is set last, so a live message cannot pass as an old one.
  if (typeof type === 'string' && Object.hasOwn(MSG_TYPE, type))
    by_itself(() => chat.set_web_type_msg(type, parseChat({ ...frame, hist: false })))
}

function on_priHistory_back(_: Chat, frame: Frame): void {
  const { to_id, type = MSG_TYPE.private } = frame as ChatMessage
  const content = messages_of(frame.content)
  // A broken list is ignored here, because `set_history` would empty the queue before filling it.
  if (content && Object.hasOwn(MSG_TYPE, type)) set_history({ to_id, type, content })
}

/** `known`: the server goes on where the last line stopped. */
function on_login_back(chat: Chat, frame: Frame): void {
  const { ret, msg, time, pri_list, offline_pri_count, known } = frame
  if (Number(ret) !== 1) return
  // Partners are taken over only while the page has none; a later login leaves its list alone.
  if (Array.isArray(pri_list) && !chat.pri_list.length) set_page(pri_list)
  chat.set_delay(time)
  for (const [partner, count] of Object.entries(offline_pri_count ?? {})) chat.set_unread(`SL${partner}`, false, count)
  // The order matters: the line is made ready, then the channels are joined, and only then does
  // `flush` follow.
  chat_socket.ready(msg === 'golang server')
  join_channels(Boolean(known))
  chat_socket.flush()
  // `announce` clears `is_first`, so it runs for one login of the page. After that, `line_renewed`
  // is called only if the server did not know the page again.
  if (chat.is_first) announce()
  else if (!known) chat.line_renewed()
}

/** A broadcast to all servers. The world's queue is asked for first, to be there a second later. */
function on_broadcast(chat: Chat, frame: Frame): void {
  // `Object` turns a missing content into an empty record, which can be taken apart without an
  // error.
  const { data } = Object(frame.content) as { data?: ChatMessage }
  // The sender and `hist` come after the spread, so they override what the message says of itself.
  const message = { ...data, user_id: sender_of(frame, data?.user_id), hist: false }
  chat.get_web_type_msg(MSG_TYPE.world)
  clock.after(1000, () => chat.set_web_type_msg(MSG_TYPE.world, message, true))
}

function on_priDelete_back(chat: Chat, { to_id }: Frame): void {
  chat.end_talk(`SL${to_id}`)
  // Ids may be numbers or texts, so both sides are compared as texts.
  chat.pri_list = chat.pri_list.filter((id: unknown) => String(id) !== String(to_id))
  chat.sendFreshMsg(MSG_TYPE.private)
}

const while_fishing = (): boolean =>
  ['FishScreen', 'TeamFishScreen'].includes(AppConfig.CURR_SCENE_ID) || AppConfig.PREV_SCENE_ID === 'FishScreen'

/** What each action of the server does. Any other is ignored. */
const ACTIONS: Record<string, (chat: Chat, frame: Frame) => void> = {
  [A.OZ_WEB_LOGIN_CB]: on_login_back,
  [A.OZ_WEB_CHANNEL]: on_other_channel,
  // The type is set after the spread: a private message stays private whatever type the frame
  // names.
  [A.OZ_WEB_PRI]: (chat, frame) => on_other_channel(chat, { ...frame, type: MSG_TYPE.private }),
  [A.OZ_WEB_HISTORY_CB]: on_priHistory_back,
  [A.OZ_WEB_HIST_CB]: on_priHistory_back,
  [A.OZ_WEB_PAGE_CB]: (_, { content }) => Array.isArray(content) && set_page(content),
  [A.OZ_WEB_DELETE_CB]: on_priDelete_back,
  // A kind for which no feature has registered is passed over.
  [A.OZ_WEB_NOTICE]: (_, frame) =>
    typeof frame.type === 'string' && by_itself(() => notices.get(String(frame.type))?.(frame)),
  [A.OZ_WEB_DISABLE_CHAT]: () => fronts.float(Lang.p0159),
  [A.OZ_WEB_CHANNEL_ADD_CB](chat, { type, channel_id }) {
    on_joined(String(type))
    if (type === MSG_TYPE.world) chat.curr_kf_channel_id = Number(channel_id)
  },
  [A.OZ_WEB_CHANGEROOMCB](chat, { channel_id }) {
    chat.curr_kf_channel_id = Number(channel_id)
    // What was said in the old room is not heard here. The new one's history follows, or has come already.
    if (awaited.has(MSG_TYPE.world)) chat._msg_que[MSG_TYPE.world] = []
    chat.sendFreshMsg(MSG_TYPE.world)
  },
  [A.OZ_WEB_ROOMSCB](chat, { content, max }) {
    chat._rooms = rooms_of(content)
    chat.channel_max = Number(max)
    // The rooms are stored in any case, but the list opens only if she is still on the chat screen
    // when the answer comes.
    if (AppConfig.CURR_SCENE_ID === 'ChatScreen') fronts.pop_view('ChatRoomList')
  },
  [A.OZ_WEB_NYM_CB](chat, frame) {
    const comment = { ...frame, type: MSG_TYPE.world, time: chat.s_time }
    // Only the newest `WEB_GAP_NUM` comments are kept. `set_history` puts them in again when it
    // rebuilds the world's queue.
    chat.nshow_msg2 = [...chat.nshow_msg2, comment].slice(-A.WEB_GAP_NUM)
    on_other_channel(chat, comment)
  },
  [A.OZ_WEB_NYM_HISTORY_CB]: (chat, frame) => chat.get_nshou_msg(frame),
  [A.OZ_WEB_NOTICE_ALL_CB]: on_broadcast,
  [A.OZ_WEB_NWS_FIGHTCB]: (chat, { content, user_id }) => chat.cal_kfjjc_horseui(content, user_id),
  [A.OZ_WEB_ZHUANFU_CB]: (chat, frame) => chat.onZhuanfu(frame),
  [A.OZ_WEB_JOIN_TEAM_CB]: (chat) => chat.zdtz_join_room_back(),
  [A.OZ_WEB_TEAMINFO_CB]: (chat, { players }) => chat.on_zudui_info(players),
  [A.OZ_WEB_FIGHT_TEAM_CB]: (chat, frame) => chat.zudui_fight(frame),
  [A.OZ_WEB_OUT_TEAM_CB]: (chat, frame) => chat.zdtz_out_room(frame),
  [A.OZ_WEB_DESTROY_TEAM_CB]: (chat, frame) => while_fishing() || chat.zdtz_destroy_room(frame),
}

/** The player may not write: the chat screen says why, and until when. */
function show_ban(code: number, { err_num, end_time }: Frame): void {
  // Elsewhere a ban is not mentioned at all.
  if (AppConfig.CURR_SCENE_ID !== 'ChatScreen') return
  const reason = text_of(`forbid${err_num}`) ?? ''
  const text = texts.format(text_of(`weberror${code}`), reason, format.format_time2(Number(end_time)))
  fronts.pop_view('AlertView', { param: text + branding.qq_gonggao, btn_n: 1 })
}

function refused(code: number, frame: Frame): void {
  // Code -5 is answered by a new login, without a message to her.
  if (code === -5) chat_socket.login_again()
  else if (code === -2 || code === -3) show_ban(code, frame)
  else fronts.float({ [-6]: Lang.err01, [-7]: Lang.lt009 }[code] ?? text_of(`weberror${code}`))
}

/** Takes a frame of the chat server. It refuses nothing by what another player says, whatever she has put there. */
export function receive(frame: Frame): void {
  // A frame without `ret` gives NaN, which is not below 0, so it goes on to its action.
  const code = Number(frame.ret)
  // A missing `user_id` or 0 counts as hers. A negative `ret` in a frame from someone else is no
  // refusal for her, and the frame is handled like any other.
  const is_hers = [0, Main.USER_ID].includes(Number(frame.user_id ?? 0))
  if (code < 0 && is_hers) refused(code, frame)
  else if (Object.hasOwn(ACTIONS, frame.action)) ACTIONS[frame.action]?.(retrv('ChatProxy'), frame)
}

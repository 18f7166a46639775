import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { cs_data } from '#core/net/NetLoader'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { store } from '#core/tools/store'
import { type ChatMessage, parseChat } from './messages'
import { awaited } from './send'

type Service = Row<'WEBCHATLIMIT'>

const ask_players = (ids: readonly unknown[]): void => {
  if (ids.length) cs_data({ t: OZ_NETS.CS_USER_CHAT, other_id: ids.join('|') })
}

/** The partners of private chats: who is new is looked up. */
export function set_page(partners: readonly (number | string)[]): void {
  const ids = partners.filter((id) => Number(id) !== OZ_COMMON.ZSKF_UID)
  if (!ids.length) return
  const chat = retrv('ChatProxy')
  const fresh = ids.filter((id) => chat.add_pri(id, false))
  chat.pri_list_completed = !fresh.length
  ask_players(fresh)
}

/** Is the line of the customer service meant for this player? */
export function concerns({ vip, level, times }: Service): boolean {
  const { user_vip, user_lv, day_num } = retrv('GameProxy')
  const range = String(vip ?? '')
  const [low = 0, high = low] = range.split('|').map(Number)
  const fits = !range || (low <= user_vip && user_vip <= high)
  return fits && level <= user_lv && times <= day_num
}

function from_service(row: Service, partner: number | string): ChatMessage {
  const spoken = Number(row.type) === 1
  return {
    user_id: partner,
    time: Number(row.starttime),
    other: spoken ? 'chatyuyin' : '',
    content: spoken ? `${' '.repeat(7)}${row.seconds}''${' '.repeat(4)}` : row.text,
    ...(spoken && { yuyin: row.yuyin, yuyintime: row.seconds }),
    info: [Lang.zskfname, [partner, 3400], 16, 120, Main.SER_ID, partner, partner],
  }
}

/** Adds the customer service's lines to its history, which has the newest first: spoken ones by time, others at the end. */
export function check_pri_yuyin(history: ChatMessage[], partner: number | string): void {
  if (Number(partner) !== OZ_COMMON.ZSKF_UID) return
  for (const row of ApiTool.getAPI('WEBCHATLIMIT').filter(concerns).reverse()) {
    const line = from_service(row, partner)
    const older = line.other ? history.findIndex(({ time = 0 }) => time <= (line.time ?? 0)) : -1
    history.splice(older < 0 ? history.length : older, 0, line)
  }
}

/** Once a day the server's channel ends with a warning against fraud. */
const warning = (): ChatMessage[] => {
  const due = AppConfig.GameLanguage !== OZ_TAG.GT_LAN_TW && store.check_user_locals('ltfzp', { kind: 'm', date: true })
  return due ? [{ other: { type: 'fzp' }, time: retrv('ChatProxy').s_time }] : []
}

interface History {
  /** The partner of a private chat. */
  to_id?: number | string
  type: string
  /** Newest first. */
  content: readonly ChatMessage[]
}

/** A history replaces what its queue held when it was asked for. What has been said since stays, though it may lack that. */
export function set_history({ to_id, type, content }: History): void {
  const chat = retrv('ChatProxy')
  const lines = [...content]
  const key = to_id ? `SL${to_id}` : type
  const replaced = awaited.get(key)
  const since = replaced ? (chat._msg_que[key] ?? []).filter((line) => !replaced.has(line)) : []
  awaited.delete(key)
  const tell = (line: ChatMessage): void => chat.set_web_type_msg(type, parseChat(line))
  chat._msg_que[key] = []
  if (to_id) check_pri_yuyin(lines, to_id)
  if (lines.length) {
    lines.reverse()
    if (type === MSG_TYPE.chat) lines.push(...warning())
    if (type === MSG_TYPE.world) {
      delete chat.last_send[type]
      chat.nshow_msg2.forEach(tell)
    }
    for (const line of lines) tell({ ...line, hist: true })
  }
  for (const line of since) chat.saveMessage({ ...line, hist: true }, true)
  chat.sendFreshMsg(type)
  if (Number(to_id) === OZ_COMMON.ZSKF_UID) chat.check_zskf_lastread()
}

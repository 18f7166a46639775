import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { type Line, whole } from './foreign'

/** Heads a page of lines, which stand from `start` to `end` in their queue. */
interface ChatTimeHeader {
  other: 'time'
  time: number
  str: string
  start: number
  end: number
}
export type ChatRow = Line | ChatTimeHeader

export const is_header = (row: ChatRow): row is ChatTimeHeader => row.other === 'time'

const STORED = 'LOCAL_UNREAD'
const SERVICE_READ = 'zsfk_time'
const SERVICE = `SL${OZ_COMMON.ZSKF_UID}`
const MOST_UNREAD = 99

/** Nobody counts what is unread there, or no tab could show it. */
const UNCOUNTED: readonly string[] = [MSG_TYPE.world, MSG_TYPE.chat, MSG_TYPE.system, MSG_TYPE.public, MSG_TYPE.xteam]

type Unread = Record<string, number>

/** Everybody's unread counts on this device, by role. */
function stored_unread(): Record<string, Unread> {
  try {
    return (JSON.parse(storage.get(STORED) ?? '{}') as Record<string, Unread> | null) ?? {}
  } catch {
    return {}
  }
}

/** When something was said, in the device's time. */
export function time_text(seconds: number, now: number): string {
  const then = new Date(seconds * 1000)
  const today = new Date(now * 1000)
  const ago = today.getDate() - then.getDate()
  const hour = then.getHours()
  const date = `${then.getMonth() + 1}${Lang.yue}${then.getDate()}${Lang.ri} `
  const day = then.getMonth() !== today.getMonth() || ago > 1 ? date : ago === 1 ? `${Lang.ztian} ` : ''
  const minutes = String(then.getMinutes()).padStart(2, '0')
  return `${day}${hour < 12 ? Lang.swu : Lang.xwu}${hour > 12 ? hour - 12 : hour}:${minutes}`
}

function page(queue: readonly Line[], start: number, end: number): ChatRow[] {
  const lines = queue.slice(start, end + 1)
  const time = lines[0]?.time
  return time ? [{ other: 'time', time, str: time_text(time, retrv('ChatProxy').s_time), start, end }, ...lines] : []
}

/** Pages that end at `from`, until they are worth showing. */
function older_pages(queue: readonly Line[], from: number): ChatRow[] {
  const { WEB_GAP_NUM, WEB_GAP_TIME } = OZ_WEB_CONST
  const rows: ChatRow[] = []
  for (let end = from; queue[end] && rows.length < WEB_GAP_NUM / 2; ) {
    const earliest = Number(queue[end]?.time) - WEB_GAP_TIME
    let start = end
    while (end - start + 1 < WEB_GAP_NUM && Number(queue[start - 1]?.time) >= earliest) start--
    rows.unshift(...page(queue, start, end))
    end = start - 1
  }
  return rows
}

/** Reading the chat: page by page, and how much is unread. */
export class Paging {
  /** Unread lines of the role that plays. */
  #unread = { user_id: undefined as unknown, counts: keyed<number>() }

  /** Unread lines by queue, as the device remembers them. */
  get unread_num(): Unread {
    const user_id = Main.USER_ID
    if (this.#unread.user_id !== user_id) {
      this.#unread = { user_id, counts: keyed(stored_unread()[String(user_id)]) }
      // Its tab comes only with the event.
      delete this.#unread.counts[MSG_TYPE.fightarea]
    }
    return this.#unread.counts
  }

  /**
   * A whole queue; with a direction its older (-1) or newer (1) rows from that place on, and then it counts as read.
   * Nothing before its history is there, which is asked for then.
   */
  get_web_type_msg(key: string): Line[] | undefined
  get_web_type_msg(key: string, direction: -1 | 1, from?: number): ChatRow[] | undefined
  get_web_type_msg(key: string, direction?: -1 | 1, from?: number): ChatRow[] | undefined {
    const chat = retrv('ChatProxy')
    const queue = key ? chat.get_msg_type(key) : []
    if (!queue || !direction) return queue
    this.set_unread(key, true)
    if (key === SERVICE) storage.set(SERVICE_READ, String(chat.s_time))
    const last = queue.length - 1
    return direction < 0 ? older_pages(queue, from ?? last) : page(queue, from ?? last, last)
  }

  /** How many lines nobody has read: of a channel or partner, or of all. Without a guild she can read none of its lines. */
  get_unread(key?: string): number {
    const { union_id } = retrv('UnionProxy')
    const counts = Object.entries(this.unread_num).filter(([name]) => union_id || name !== MSG_TYPE.union)
    const counted = counts.filter(
      ([name]) => !key || name === key || (key === MSG_TYPE.private && name.startsWith('SL')),
    )
    return counted.reduce((sum, [, count]) => sum + whole(count), 0)
  }

  /** Raises a count, or clears it. The device remembers it. */
  set_unread(key: string, clear = false, by: unknown = 1): void {
    if (UNCOUNTED.includes(key)) return
    if (clear) delete this.unread_num[key]
    else this.unread_num[key] = Math.min(MOST_UNREAD, whole(this.unread_num[key]) + whole(by))
    storage.set(STORED, JSON.stringify({ ...stored_unread(), [String(Main.USER_ID)]: this.unread_num }))
    if (clear && !this.get_unread()) fronts.notice(OZ_NOTICE.PRI_CHAT)
  }

  /** Fetches the customer service's lines, to see whether there are new ones. */
  init_zskf_lastread(): void {
    if (storage.get(SERVICE_READ)) retrv('ChatProxy').get_msg_type(SERVICE)
  }

  /** Unread is what the service has written since she last read or answered. */
  check_zskf_lastread(): void {
    const chat = retrv('ChatProxy')
    const read = whole(storage.get(SERVICE_READ))
    const queue = chat._msg_que[SERVICE] ?? []
    const seen = queue.findLastIndex(({ user_id, time = 0 }) => user_id !== OZ_COMMON.ZSKF_UID || time <= read)
    const count = queue.length - 1 - seen
    if (!read || !count) return
    this.unread_num[SERVICE] = count
    chat.sendFreshMsg({ type: MSG_TYPE.private, user_id: OZ_COMMON.ZSKF_UID, content: '' })
  }
}

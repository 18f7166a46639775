import { acty_type } from '#core/names/activity'
import type { Handlers, Visit } from '../define'

const DAY = 86_400
const HOUR = 3600

/** What is on, and when it ends, in seconds from now. */
interface Event {
  act_id: number
  name: string
  text?: string
  banner?: number
  /** Its list; without one it stands in none. */
  kind?: acty_type
  ends: number
  /** For so long afterwards its results can be seen. */
  shown?: number
}

const { tuijian, xianshi, changqi } = acty_type

/** Those of a few days, one that lasts, and the seasons of the city: the tower's runs, the patrol's is over. */
const EVENTS: readonly Event[] = [
  { act_id: 247, name: '元宵灯会', text: '猜灯谜，迎贵客', banner: 1, kind: xianshi, ends: 2 * DAY + 14.5 * HOUR },
  { act_id: 516, name: '雾湾垂钓', text: '钓一条，问一条', banner: 2, kind: xianshi, ends: 5 * DAY + 6 * HOUR },
  { act_id: 538, name: '拼图小筑', text: '少的那片在猫垫下', banner: 2, kind: tuijian, ends: 3 * DAY },
  { act_id: 19_031, name: '限时礼包', text: '掌柜就要改主意了', banner: 3, kind: xianshi, ends: 5.7 * HOUR },
  { act_id: 74, name: '纸坊月课', text: '每天一页，月底成册', banner: 3, kind: changqi, ends: 21 * DAY },
  { act_id: 537, name: '摘星赛季', ends: 6 * DAY },
  { act_id: 273, name: '巡边赛季', ends: -DAY, shown: 4 * DAY },
]

/** The schedule as the server sends it: all events began last week. */
export function schedule({ now, player }: Visit): object {
  const begin = Math.floor(now / DAY - 7) * DAY
  const data = EVENTS.map(({ act_id, name, text = '', banner = 1, kind = 0, ends, shown = 0 }, place) => ({
    ...{ id: 1000 + act_id, act_id, name, banner, title: banner, activity_type: 0, openType: 1, isOpen: 1 },
    ...{ startTime: begin, show_startTime: begin, endTime: now + ends, show_endTime: now + ends + shown },
    ...{ showType: kind, paixu: place, describe1: text, describe2: text, ret: [1, 0, 0], poster_show: 0 },
  }))
  return { begintime: player.since - 30 * DAY, register_time: player.since, data }
}

export const handlers: Handlers = {
  CS_ACTY_INFO: (_, visit) => schedule(visit),
  CS_TGCF_INIT: () => ({ state: 1 }),
  CS_JZSZ_RANK: ({ secret, act_id }) => ({ secret: Number(secret), act_id: Number(act_id), score: [] }),
}

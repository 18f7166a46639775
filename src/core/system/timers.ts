import { notice } from '#core/facade/facade'
import { call_proxy, type Proxies } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { clear_loader_log } from '#core/net/throttle'
import { clock as server } from '#core/tools/clock'
import { times } from '#core/tools/times'
import { attempt } from '#engine/attempt'
import { clock } from '#engine/clock'

/** Asks to be called back at a server time. */
export interface AutoTimerRecord {
  type: auto_type
  /** Server seconds. */
  time: number
  /** Tells several records of one kind apart. */
  id?: Id
}

/** Who hears of a due record: the proxy's `auto_cb`, or the operation named. */
const RECEIVERS: { readonly [type: number]: keyof Proxies | readonly [keyof Proxies, string] } = {
  [auto_type.qn2cn]: 'PalaceProxy',
  [auto_type.hysc]: 'PalaceProxy',
  [auto_type.skill_cd]: 'HeroProxy',
  [auto_type.ybao]: 'XXiuProxy',
  [auto_type.ybi]: 'XXiuProxy',
  [auto_type.tm_test]: 'TempleProxy',
  [auto_type.huyao]: 'ActyProxy',
  [auto_type.avatar]: 'GameProxy',
  [auto_type.yhy]: 'YhyProxy',
  [auto_type.yhy_b]: 'YhyProxy',
  [auto_type.ldd]: 'LueDuoProxy',
  [auto_type.xxiu]: 'XXiuProxy',
  [auto_type.sd_task]: 'Acty55Proxy',
  [auto_type.daily]: 'Acty75Proxy',
  [auto_type.dynamic_tx]: 'UnionProxy',
  [auto_type.dynamic_title]: 'GameProxy',
  [auto_type.acty146]: 'Acty146Proxy',
  [auto_type.acty153]: 'Acty153Proxy',
  [auto_type.tp_gepao]: 'TongPaoProxy',
  [auto_type.tp_food]: ['TongPaoProxy', 'food_auto_cb'],
  [auto_type.limit_avatar]: 'GameProxy',
  [auto_type.zjin]: 'XXiuProxy',
  [auto_type.yuanfen]: 'XXiuProxy',
  [auto_type.zyz]: 'PalaceProxy',
  [auto_type.by_jsuan]: ['BieYuanProxy', 'auto_jsuan_cb'],
  [auto_type.mermaid]: 'GameProxy',
  [auto_type.asura_pve]: 'JingJiProxy',
  [auto_type.xuanshang]: 'LueDuoProxy',
  [auto_type.kfjjc4]: 'JingJiProxy',
  [auto_type.space_weapon]: 'ClothesProxy',
  [auto_type.acty234]: 'ActyZXSYProxy',
  [auto_type.jingli]: 'ActyTeamProxy',
  [auto_type.noble_frame]: 'GameProxy',
  [auto_type.grade_frame]: 'GameProxy',
  [auto_type.yeli]: 'ActyTeamProxy',
  [auto_type.dns_scskill]: 'Acty2Proxy',
  [auto_type.dns_scskill1]: 'Acty2Proxy',
  [auto_type.ncnl]: 'TeamFishProxy',
  [auto_type.lingli]: 'ActyTeamProxy',
  [auto_type.kgnl]: 'Acty533Proxy',
  [auto_type.shzl]: 'Acty533Proxy',
}

/** The hours at which a day begins anew. */
const RESETS: { readonly [type: number]: number } = { [auto_type.zero]: 0, [auto_type.five]: 5 }

const LOOK = 1000

/** By kind and id: a new record takes the place of the one before. */
const records = new Map<string, AutoTimerRecord>()
let looking = 0

function look(): void {
  looking = 0
  const due = [...records].filter(([, { time }]) => time <= server.s_time)
  for (const [key] of due) records.delete(key)
  due.sort(([, a], [, b]) => a.time - b.time)
  for (const [, record] of due) attempt(() => timers.up_auto_d(record))
  watch()
}

function watch(): void {
  if (records.size && !looking) looking = clock.after(LOOK, look)
}

interface Loop {
  deal: () => void
  /** Is another try needed? */
  check: () => boolean
  /** The tries are used up. */
  final: () => void
  /** Milliseconds between two tries. */
  delay: number
  max: number
}

export const timers = {
  /** Each record comes back once, at the first look after its time, even when that is past already. */
  add_auto_r(added: readonly AutoTimerRecord[]): void {
    for (const record of added) records.set(`${record.type} ${record.id ?? ''}`, record)
    watch()
  },

  /** Hands a due record to the proxy that knows its kind. */
  up_auto_d(record: AutoTimerRecord): void {
    if (record.type in RESETS) {
      timers.await_reset(record.type)
      clear_loader_log(record.type)
      notice(OZ_NOTICE.TIME_CHECK, record.type)
      return
    }
    const receiver = RECEIVERS[record.type]
    if (typeof receiver === 'string') call_proxy(receiver, 'auto_cb', record)
    else if (receiver) call_proxy(...receiver, record)
  },

  /** The next 0:00 or 5:00 of the server sends TIME_CHECK, and so does each one after it. */
  await_reset(type: auto_type): void {
    timers.add_auto_r([{ type, time: times.get_hour_time(server.s_time, RESETS[type], true) }])
  },

  /** Deals at once and then again for as long as it is needed. */
  oz_loop({ deal, check, final, delay, max }: Loop): void {
    deal()
    clock.after(delay, () => {
      if (!check()) return
      if (max > 1) timers.oz_loop({ deal, check, final, delay, max: max - 1 })
      else final()
    })
  },

  /** For tests: nobody waits. */
  clear(): void {
    records.clear()
    looking = 0
  },
}

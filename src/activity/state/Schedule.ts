import { oz_get_opt } from '#core/config/options'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { acty_type } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { clock } from '#core/tools/clock'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { recharge } from '#core/tools/recharge'
import { times } from '#core/tools/times'
import { type ActyTimeItem, PERMANENT, settle_times, to_entry } from './entry'

/** The rows of one list kind: their ids and pictures, and what is asked before the list is shown. */
export interface ActyGroupInfo {
  type: string[]
  name: string[]
  cs: object[]
}

/** Server seconds at which time begins for a server that does not say when it opened. */
const LONG_AGO = 1_535_760_000

/** Re-runs > the activity whose rules they follow. */
const RERUNS: Record<string, string> = {
  ...{ 104: '99', 117: '99', 143: '99', 111: '106', 134: '106', 122: '110', 140: '110', 145: '124', 147: '139' },
}

/** Acts of the limited gift path. */
const is_gift_path = (act: string): boolean => Number(act) >= 19_031 && Number(act) <= 19_060

/** The series of heroes of one event follow each other every three days. */
const SERIES = 168
const SERIES_DAYS = 3

const within = (from: number, to: number): boolean => from <= clock.s_time && clock.s_time <= to
const is_listed = (entry: ActyTimeItem): boolean => within(entry.show_startTime, entry.show_endTime)
const is_running = (entry: ActyTimeItem): boolean => within(entry.startTime, entry.endTime)

/** Which activities there are now, which are listed and which can be played. */
export class Schedule {
  /** By schedule id. Nothing until the server has sent it. */
  acty_time: Record<string, ActyTimeItem> | undefined = undefined
  /** The days on which the server opened and the player registered, and the times as they were sent. */
  begintime = 0
  register_time = 0
  t_begintime = 0
  t_register_time = 0
  /** Content that the operators have withdrawn > until when, or from when until when. */
  readonly offline = (oz_get_opt('offline_acty') ?? {}) as Record<string, readonly number[]>

  /** The limited gift path that runs. */
  tgcf_actid: number | undefined = undefined
  tgcf_endTime = 0
  tgcf_info: ActyTimeItem | undefined = undefined
  tgcf_lq_arr: number[] | undefined = undefined

  /** The poster of activity 54 was not shown yet. */
  build_first = true

  init_acty({ begintime, register_time, data }: Partial<Replies['SC_ACTY_INFO']>): void {
    if (typeof data !== 'object' || !data) return
    this.t_begintime = Number(begintime) || LONG_AGO
    this.t_register_time = Number(register_time) || LONG_AGO
    this.begintime = times.get_hour_time(this.t_begintime)
    this.register_time = times.get_hour_time(this.t_register_time)
    const entries = (Object.values(data) as Record<string, unknown>[]).flatMap((sent) => this.#settle(sent) ?? [])
    this.acty_time = lists.arr2obj([PERMANENT, ...entries], 'id')
    this.#find_gift_path(entries)
    retrv('ActyProxy').set_acty_time(this.acty_time)
    retrv('GameProxy').reportUserInfo()
    retrv('Acty2Proxy').tell_scheduled()
    this.#choose_brawl()
  }

  #settle(sent: Record<string, unknown>): ActyTimeItem | undefined {
    const entry = to_entry(sent)
    if (entry.openType === 1) entry.act_id = this.check_fanchang(entry.act_id)
    // Where things cost coins, the second of a pair is left out.
    if (entry.openType === 1 && entry.banner === 3002 && recharge.pay_zjb) return undefined
    settle_times(entry, this.begintime, this.register_time)
    if (entry.act_id === '4000') fronts.cs_data({ t: OZ_NETS.CS_WXACTY_DATA1, id: entry.id })
    return entry
  }

  #find_gift_path(entries: readonly ActyTimeItem[]): void {
    const path = entries.find((entry) => entry.openType === 1 && is_gift_path(entry.act_id))
    this.tgcf_info = path
    this.tgcf_actid = path && Number(path.act_id)
    this.tgcf_endTime = path?.endTime ?? 0
  }

  /** Of the cross-server brawls one is on at a time. */
  #choose_brawl(): void {
    const arena = find_proxy('JingJiProxy')
    const open = arena?.kfld_act_arr?.find((act: number) => this.check_act_open_by_type(act))
    if (arena && open) arena.kfld_act_id = open
  }

  /** Is the activity listed, or in mode 2, can it be played? */
  check_act_open_by_type(act_id: Id, mode = 0): boolean {
    return this.#entries_of(act_id).some((entry) => (mode === 2 ? is_running(entry) : is_listed(entry)))
  }

  /** The activity's run that counts now: the one that can be played, else the one that is listed, else the last. */
  get_acty(act_id: Id): ActyTimeItem | undefined {
    const entries = this.#entries_of(act_id)
    return entries.find(is_running) ?? entries.find(is_listed) ?? entries.at(-1)
  }

  /** Its schedule id, or "". */
  check_acty_by_type(act_id: Id): string {
    return this.get_acty(act_id)?.id ?? ''
  }

  /** The activities of a list kind that are listed now. */
  get_acty_by_type(kind: acty_type): ActyGroupInfo {
    const entries = Object.values(this.acty_time ?? {})
      .filter((entry) => entry.showType === kind && entry.isOpen && is_listed(entry))
      .sort((a, b) => a.paixu - b.paixu)
    return {
      type: entries.map(({ activity_type, act_id, id }) => (activity_type ? id : act_id)),
      name: entries.map(({ banner }) => `actybanner${banner}_jpg`),
      cs: [],
    }
  }

  /** In which list the row is: the middle word of its red-dot key. */
  check_acty_type(id: Id): keyof typeof acty_type | undefined {
    const kinds = [acty_type.tuijian, acty_type.xianshi, acty_type.changqi, acty_type.xstz]
    const kind = kinds.find((each) => this.get_acty_by_type(each).type.includes(String(id)))
    return kind && (acty_type[kind] as keyof typeof acty_type)
  }

  check_fanchang(act_id: Id): string {
    return RERUNS[act_id] ?? String(act_id)
  }

  /** Is that content withdrawn? */
  check_offline(key: string): boolean {
    const [from = 0, until] = this.offline[key] ?? []
    return until === undefined ? clock.s_time < from : within(from, until)
  }

  /** The row of an open blood-line activity that has these values; of several in a cell one is enough. */
  get_blood(match: Readonly<Record<string, Id>> = {}, mode = 2): Row<'BLOODHERO'> | null {
    const fits = (row: Row<'BLOODHERO'>): boolean =>
      Object.entries(match).every(([column, value]) =>
        String(row[column as keyof Row<'BLOODHERO'>])
          .split('|')
          .includes(String(value)),
      )
    const open = (row: Row<'BLOODHERO'>): boolean => this.check_act_open_by_type(row.act_id, mode)
    return ApiTool.getAPI('BLOODHERO').find((row) => fits(row) && open(row)) ?? null
  }

  /** Which series of the state's heroes is on, from 1; 0 while there is none. */
  check_act_gsyj_issue(): number {
    const event = this.get_acty(SERIES)
    if (!event || !is_running(event)) return 0
    const days = (clock.s_time - event.startTime) / OZ_COMMON.TIMESTAMP_DAY
    return Math.min(6, 1 + Math.floor(days / SERIES_DAYS))
  }

  /** How long the limited gifts are still there. */
  get_xslvlb_end_time(end: number): string {
    const rest = end - clock.s_time
    return rest > 0 ? format.format_second(rest) : Lang.hd147
  }

  #entries_of(act_id: Id): ActyTimeItem[] {
    return Object.values(this.acty_time ?? {}).filter((entry) => entry.act_id === String(act_id))
  }
}

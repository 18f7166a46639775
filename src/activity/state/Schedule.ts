import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { act_tid, acty_type } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { charge_of } from '#core/tools/packs'
import { recharge } from '#core/tools/recharge'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import {
  type ActyTimeItem,
  is_listed,
  is_running,
  PAIR,
  PERMANENT,
  run_now,
  settle_times,
  to_entry,
  within,
} from './entry'
import { ISSUES, issue_at } from './issues/rules'
import { fanchang } from './reruns'

/** Server seconds at which time begins for a server that does not say when it opened. */
const LONG_AGO = 1_535_760_000

/** Withdrawn content that comes back with a hero, and the act that brings her. */
const LATE_HERO = 'hero156'
const HER_ACT = '110'
const HER_THINGS = `gem40907 gem40957 lh61411 lh61412 lh62411 lh62412 item8449 item8450 item8451 item8452 tx101 tx2034
  tx5018 tx6015 tx7012 tx103 tx2036 tx3048 tx4049 tx5019 tx6016 tx7013`.split(/\s+/)
const FOR_GOOD = 99_999_999_999

type Offline = Record<string, readonly number[]>
const operators_offline = (): Offline => (oz_get_opt('offline_acty') ?? {}) as Offline

/** A greeting card lasts so many days unless the language table says otherwise. */
const CARD_DAYS = 60

/** Acts of the limited gift path. */
export const is_gift_path = (act: string): boolean => Number(act) >= 19_031 && Number(act) <= 19_060

/** Which activities there are now, which are listed and which can be played. */
export class Schedule {
  #runs: Readonly<Record<string, ActyTimeItem>> | undefined
  /** The same by act: screens ask for hundreds of acts. */
  #runs_of: Readonly<Record<string, readonly ActyTimeItem[]>> = {}
  /** The days on which the server opened and the player registered, and the times as they were sent. */
  begintime = 0
  register_time = 0
  t_begintime = 0
  t_register_time = 0
  /** Content that the operators have withdrawn > until when, or from when until when. */
  readonly offline = keyed<readonly number[]>({
    hero156: [1_612_936_800],
    dwzz: [1_687_363_200],
    ...operators_offline(),
  })
  /** The limited gift path that runs. */
  tgcf_actid: number | undefined = undefined
  tgcf_endTime = 0
  tgcf_info: ActyTimeItem | undefined = undefined
  tgcf_lq_arr: number[] | undefined = undefined

  /** By schedule id. Nothing until the server has sent it. */
  get acty_time(): Readonly<Record<string, ActyTimeItem>> | undefined {
    return this.#runs
  }
  set acty_time(runs: Readonly<Record<string, ActyTimeItem>> | undefined) {
    this.#runs = runs
    this.#runs_of = lists.arr2objarr(Object.values(runs ?? {}), 'act_id')
  }

  init_acty({ begintime, register_time, data }: Told<'SC_ACTY_INFO'>): void {
    if (!data) return
    this.t_begintime = begintime || LONG_AGO
    this.t_register_time = register_time || LONG_AGO
    this.begintime = times.get_hour_time(this.t_begintime)
    this.register_time = times.get_hour_time(this.t_register_time)
    if (AppConfig.OZTag === OZ_TAG.PF_YYB_AS) retrv('GameProxy').reportUserInfo()
    const entries = data.flatMap((entry) => this.#settle(entry) ?? [])
    const runs = lists.arr2obj([{ ...PERMANENT, describe2: Lang.acty_ty018?.[997] ?? '' }, ...entries], 'id')
    this.acty_time = runs
    retrv('ActyProxy').set_acty_time(runs)
    this.add_paid_cards()
    this.#withdraw()
    this.choose_editions()
    retrv('Acty2Proxy').tell_scheduled()
  }

  #settle(sent: Record<string, unknown>): ActyTimeItem | undefined {
    const entry = to_entry(sent)
    if (entry.openType === 1) {
      if (entry.act_id === HER_ACT && this.check_offline(LATE_HERO)) this.offline[LATE_HERO] = [entry.show_startTime]
      entry.act_id = this.check_fanchang(entry.act_id)
      // Where things cost coins, the second of a pair is left out.
      if (entry.banner === PAIR.second && recharge.pay_zjb) return undefined
    }
    settle_times(entry, this.begintime, this.register_time)
    if (entry.openType === 4 && entry.act_id === '4000') fronts.cs_data({ t: OZ_NETS.CS_WXACTY_DATA1, id: entry.id })
    return entry
  }

  #choose_path(): void {
    const paths = Object.values(this.acty_time ?? {}).filter(
      ({ openType, act_id }) => openType === 1 && is_gift_path(act_id),
    )
    const path = run_now(paths.filter((each) => is_running(each) || is_listed(each)))
    this.tgcf_info = path
    this.tgcf_actid = path && Number(path.act_id)
    this.tgcf_endTime = path?.endTime ?? 0
  }

  /** A greeting card that she has paid for stays listed until its deadline. Due after each schedule and each card's data. */
  add_paid_cards(): void {
    for (const [id, act_id] of Object.entries<string>(Lang.card2acy ?? {})) {
      const card = retrv('Acty2Proxy').get_loong_info(act_id)
      if (!this.acty_time || Number(card?.is_pay) !== 1 || this.check_act_open_by_type(act_id)) continue
      const end = Number(card?.deadline)
      const start = Math.min(server_clock.s_time, end - (Lang.hk_time[act_id] ?? CARD_DAYS) * OZ_COMMON.TIMESTAMP_DAY)
      const card_run = to_entry({
        id,
        act_id,
        name: Lang.hk_name[act_id],
        openType: 1,
        isOpen: 1,
        paixu: 4,
        poster_show: 1,
        startTime: start,
        show_startTime: start,
        endTime: end,
        show_endTime: end,
        showType: Number(act_id) === act_tid.nyhk ? acty_type.xianshi : acty_type.changqi,
      })
      this.acty_time = { ...this.acty_time, [id]: card_run }
    }
  }

  #withdraw(): void {
    const { offline } = this
    Object.assign(offline, operators_offline())
    if (this.check_offline(LATE_HERO)) offline[LATE_HERO] = [FOR_GOOD]
    for (const key of HER_THINGS) offline[key] ??= offline[LATE_HERO] ?? []
  }

  /** Of the limited gift paths and of the cross-server brawls one is on at a time. */
  choose_editions(): void {
    this.#choose_path()
    const arena = find_proxy('JingJiProxy')
    const open = this.current_act(arena?.kfld_act_arr ?? [])
    if (arena && open) arena.kfld_act_id = open
  }

  /** Of a family of acts the run that counts now; nothing while none is listed. */
  current_run(family: readonly Id[]): ActyTimeItem | undefined {
    return run_now(family.flatMap((act) => this.#entries_of(act)).filter(is_listed))
  }

  /** Its act. */
  current_act(family: readonly Id[]): number | undefined {
    const run = this.current_run(family)
    return run && Number(run.act_id)
  }

  /** Is the activity listed, or in mode 2, can it be played? */
  check_act_open_by_type(act_id: Id, mode = 0): boolean {
    return this.#entries_of(act_id).some((entry) => (mode === 2 ? is_running(entry) : is_listed(entry)))
  }

  /** The activity's run that counts now. */
  get_acty(act_id: Id): ActyTimeItem | undefined {
    return run_now(this.#entries_of(act_id))
  }

  /** Is it that one? What is told of any other changes nothing that its activity shows. */
  counts_now({ id, act_id }: ActyTimeItem): boolean {
    return (this.get_acty(act_id)?.id ?? id) === id
  }

  /** Its schedule id, or "". */
  check_acty_by_type(act_id: Id): string {
    return this.get_acty(act_id)?.id ?? ''
  }

  check_fanchang(act_id: Id): string {
    return Object.entries(fanchang).find(([, reruns]) => reruns.includes(Number(act_id)))?.[0] ?? String(act_id)
  }

  /** The product through which that price is paid: its id, or its row. */
  get_charge_id(price: Id): number | undefined
  get_charge_id(price: Id, as_row: true): Row<'RECHARGE'> | undefined
  get_charge_id(price: Id, as_row = false): Row<'RECHARGE'> | number | undefined {
    const row = charge_of(Number(price))
    return as_row ? row : row?.id
  }

  /** Is that content withdrawn? */
  check_offline(key: string): boolean {
    const [from = 0, until] = this.offline[key] ?? []
    return until === undefined ? server_clock.s_time < from : within(from, until)
  }

  /** Which issue of the state's heroes is on, from 1; one past the last when all are over, and 0 while there is none. */
  check_act_gsyj_issue(): number {
    const event = this.get_acty(ISSUES)
    return event && is_running(event) ? issue_at(event, server_clock.s_time) : 0
  }

  /** How long the limited gifts are still there. */
  get_xslvlb_end_time(end: number): string {
    const rest = end - server_clock.s_time
    return rest > 0 ? format.format_second(rest) : Lang.hd147
  }

  #entries_of(act_id: Id): readonly ActyTimeItem[] {
    return this.#runs_of[String(act_id)] ?? []
  }
}

import { find_proxy, retrv } from '#core/facade/proxies'
import { role_request } from '#core/host/role_request'
import { oz_log } from '#core/log'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { type Asked, answered, asked, is_counted_in, may_be_swapped } from '#core/net/dispatch'
import { doubts } from '#core/net/doubts'
import { is_inquiry } from '#core/net/inquiries'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { clock } from '#engine/clock'

const FIELDS = {
  [itemtype.YINBI]: 'ud_coin',
  [itemtype.YBAO]: 'ud_dia',
  [itemtype.TILI]: 'ud_tili',
  [itemtype.NWJY]: 'ud_uexp',
  [itemtype.ZIJIN]: 'ud_zjb',
  [itemtype.XGB]: 'ud_xgb',
} as const

type Kind = keyof typeof FIELDS
const is_kind = (kind: number): kind is Kind => kind in FIELDS

const tell_tasks = (act_id: weekly_type, add: number): void =>
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id, add })

/** What follows when a known amount rises or falls. */
const CHANGES: {
  readonly [kind: number]: { rise?: (by: number, total: number) => void; fall?: (by: number) => void }
} = {
  [itemtype.YINBI]: { fall: (by) => tell_tasks(weekly_type.ybi, by) },
  [itemtype.YBAO]: {
    rise(by) {
      retrv('GameProxy').recharge_yb = by
    },
  },
  [itemtype.ZIJIN]: {
    rise(by, total) {
      players.set_QQ_Score({ type: 2, data: total })
      retrv('GameProxy').recharge_yb = by
    },
    fall: (by) => tell_tasks(weekly_type.zjb, by),
  },
}

/** Had she asked for the one already when the other was answered? */
const was_on_its_way = (one: Asked, other?: Asked): boolean =>
  one.heard_turn !== other?.heard_turn && (one.asked_turn ?? Infinity) < (other?.heard_turn ?? 0)

/** Currencies. Nothing is known of one until the server has told its total. */
export class Currency {
  /** Silver. */
  ud_coin: number | undefined = undefined
  /** Gold. */
  ud_dia: number | undefined = undefined
  /** Stamina. */
  ud_tili: number | undefined = undefined
  /** Experience inside the level. */
  ud_uexp: number | undefined = undefined
  /** Paid coins of some channels. */
  ud_zjb: number | undefined = undefined
  /** Market coins. */
  ud_xgb: number | undefined = undefined
  /** Star coins of the web-game channels. */
  wbxbi = 0

  /** Currencies whose total has come in this frame: see `#is_told`. */
  readonly #told = new Set<number>()
  /** Currency > the answer that told its total. */
  readonly #tellers = new Map<number, Asked>()
  /** Currency > the answer that has changed it last without telling its total. */
  readonly #changers = new Map<number, Asked>()

  /** The amount of the currency of that itemtype. */
  get_currency(kind: number | string): number | undefined {
    const known = Number(kind)
    if (known === itemtype.JIAZU) return find_proxy('UnionProxy')?.user_jiazubi
    return is_kind(known) ? this[FIELDS[known]] : undefined
  }

  set_currency(kind: number | string, total: unknown): void {
    this.set_totals({ [kind]: total })
  }

  /** Takes over the totals by itemtype that an answer tells, but for those that are older by the server's time. */
  set_totals(totals: Readonly<Record<string, unknown>>): void {
    const to = answered()
    const newest: Record<number, unknown> = {}
    for (const [name, total] of Object.entries(totals)) {
      const kind = Number(name)
      if (Number(total) !== this.get_currency(kind)) {
        this.#doubt_order(kind)
        // That change may be missing in this total.
        if (was_on_its_way(to, this.#changers.get(kind))) this.doubt_purse()
      }
      if (to.time && this.#is_older(kind)) this.#told.add(kind)
      else {
        newest[kind] = total
        this.#tellers.set(kind, to)
      }
    }
    this.#take(newest)
  }

  /** All are stored before anybody hears of one. */
  #take(totals: Readonly<Record<string, unknown>>): void {
    const changes = Object.entries(totals).flatMap(([kind, total]) => this.#store(Number(kind), total) ?? [])
    for (const { kind } of changes) this.#told.add(kind)
    clock.after(0, this.#told.clear, this.#told)
    for (const { kind, before, total } of changes) {
      const by = before === undefined ? 0 : total - before
      if (by > 0) CHANGES[kind]?.rise?.(by, total)
      if (by < 0) this.#fallen(kind, -by)
      fronts.notice(OZ_NOTICE.CURRENCY_CHANGED, total, String(kind))
    }
  }

  /**
   * What she spends counts at once. But as long as her purse is in doubt, it may fall by more or less than that, and a mere look only
   * shows what was spent before: then the server is asked for the sums.
   */
  #fallen(kind: number, by: number): void {
    const is_spent_now = !is_inquiry(asked().t ?? '')
    if (is_spent_now) {
      CHANGES[kind]?.fall?.(by)
      retrv('Acty2Proxy').tell_spent(kind, by)
    }
    if (!is_spent_now || doubts.is_wished(role_request())) retrv('Acty2Proxy').doubt_spent(kind)
  }

  /** Raises a currency by so much, or lowers it, when the server did not send its new total along. */
  change_currency(kind: number, by: number): void {
    if (this.#is_told(kind)) return
    this.#doubt_order(kind)
    if (this.#is_older(kind)) return
    this.#take({ [kind]: (this.get_currency(kind) ?? 0) + by })
    this.#told.delete(kind)
    this.#changers.set(kind, answered())
  }

  /** Did the reply that is being handled tell the total? What it spent or gave is in there already, but not what another one did. */
  #is_told(kind: number): boolean {
    const { heard_turn } = answered()
    return this.#told.has(kind) && (!heard_turn || heard_turn === this.#tellers.get(kind)?.heard_turn)
  }

  /** Nobody knows what she has, or has spent, until that is looked up. A login tells all of her purse but the guild's coins. */
  doubt_purse(): void {
    doubts.look_up(role_request(), OZ_NETS.SC_DATA_CURRENCY)
    // Before these are told for the first time, the home screen is about to ask, and loads the tables for the answer first.
    if (find_proxy('UnionProxy')?.union_id && this.#tellers.has(itemtype.JIAZU))
      doubts.look_up({ t: OZ_NETS.CS_UNION_DONATE_INFO })
    for (const kind of Object.keys(FIELDS)) retrv('Acty2Proxy').doubt_spent(Number(kind))
  }

  /** Is the last total older than this answer, or newer? */
  #doubt_order(kind: number): void {
    if (may_be_swapped(answered(), this.#tellers.get(kind))) this.doubt_purse()
  }

  /** Is this answer older than the last total? Then that has its price in it, which may never have shown as a fall. */
  #is_older(kind: number): boolean {
    const is_older = is_counted_in(answered(), this.#tellers.get(kind))
    if (is_older) retrv('Acty2Proxy').doubt_spent(kind)
    return is_older
  }

  #store(kind: number, value: unknown): { kind: number; before?: number; total: number } | undefined {
    const total = Math.max(0, Number(value ?? Number.NaN))
    if (kind === itemtype.JIAZU && Number.isFinite(total)) {
      const guild = retrv('UnionProxy')
      const before = guild.user_jiazubi
      guild.user_jiazubi = total
      return { kind, before, total }
    }
    if (!Number.isFinite(total) || !is_kind(kind)) {
      oz_log(`no currency id of : ${kind}, or no amount: ${value}`, 'error')
      // What another feature keeps is not stored here, but whoever shows it hears of it.
      return Number.isFinite(total) ? { kind, total } : undefined
    }
    const before = this[FIELDS[kind]]
    this[FIELDS[kind]] = total
    return { kind, before, total }
  }
}

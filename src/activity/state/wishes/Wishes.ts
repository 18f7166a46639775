import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { WEB_CHAT } from '#core/names/chat'
import { event_dot } from '#core/names/dots'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { asked } from '#core/net/dispatch'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { choices, DAILY, declared_slots, type PackState, pack_states } from '#core/tools/packs'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { buy_tries } from '#core/tools/tries'
import { state_changed } from '#core/views/changed'
import type { TextRun } from '#engine/text/look'
import { is_over, is_running } from '../entry'
import { table_act } from '../reruns'
import { win_line } from '../wins'
import { boxes_of, cap_of, DRAWS, PITY, pools_of, terms_of, type_of_draws } from './pools'
import { GUILD_RUN, GUILD_WHEEL, home_of, wheel_of } from './wheel_scenes'

const activities = () => retrv('Acty2Proxy')

const box_dot = (act: Id, box: number): string => event_dot(act, `box_${box}`)

/** Draws until a great prize is sure. A server that does not tell them counts what she has drawn. */
const sure_in = (told: number | undefined, drawn = 0): number => told ?? PITY - (drawn % PITY)

/** What the server tells of a pool. */
const read = (reply: Replies['SC_146_MAIN']) => ({
  act_id: reply.act_id,
  pick_pool: reply.wish_pick_data?.award_select ?? [],
  pick_num: reply.wish_pick_data?.pick_num ?? 0,
  point: reply.wish_pick_data?.pick_wish ?? 0,
  pick_buy: reply.pick_buy ?? 0,
  baodi: sure_in(reply.baodi, reply.wish_pick_data?.pick_num),
  box_lq: reply.wish_lq_data ?? [],
  item_id: reply.userPayMsg?.item_id ?? 0,
  money: reply.userPayMsg?.money ?? 0,
})

type Kept = ReturnType<typeof read>

/** The wish pool or wheel that she has entered last, and the packs of all events. */
export class Wishes implements Kept {
  /** Its act id. Empty before she has entered any. */
  acty_type_id = ''
  /** Its schedule id. */
  act_id = 0
  /** By pool: the place of the prize that she has chosen, or -1. */
  pick_pool: number[] = []
  pick_num = 0
  point = 0
  /** Draw items that she has bought today. */
  pick_buy = 0
  /** Draws until a great prize is sure. */
  baodi = PITY
  /** Boxes that she has claimed. */
  box_lq: number[] = []
  /** Above 0 while a reward for paying waits, and what has been paid towards it. */
  item_id = 0
  money = 0

  /** By pack id, which no two events share. */
  libao = keyed<PackState>()
  /** Great prizes that everybody has heard of, the newest first; those of the guilds' wheel apart. */
  big_record: TextRun[][] = []
  big_record_pvp: TextRun[][] = []

  get pick_api() {
    return terms_of(this.act_id)
  }

  get pick_item(): number {
    return this.pick_api?.cost.id ?? 0
  }

  get is_end(): boolean {
    return !!this.closed
  }

  /** Why nothing can be had of it now. */
  get closed(): string | undefined {
    const run = activities().get_acty(this.acty_type_id)
    if (run && is_running(run)) return undefined
    return run && !is_over(run) ? Lang.acty_ty004 : Lang.zhongqiu006
  }

  /** How many draw items she may buy a day. */
  get pick_cap(): number {
    return cap_of(this.acty_type_id, retrv('GameProxy').user_vip)
  }

  enter(act_id: Id): void {
    this.acty_type_id = String(act_id)
    const ask = { t: OZ_NETS.CS_146_MAIN, act_id: activities().check_acty_by_type(act_id) }
    if (wheel_of(act_id)?.embedded) fronts.cs_data(ask)
    else
      fronts.scene_change(home_of(act_id), {
        act_id: Number(act_id),
        net: [ask],
        P_NAME: AppConfig.CURR_SCENE_ID,
      })
  }

  /** A wheel whose event keeps what she has chosen: her next choices change that list. */
  enter_kept(act_id: Id, pick_pool: number[]): void {
    this.acty_type_id = String(act_id)
    this.act_id = Number(activities().check_acty_by_type(act_id))
    this.pick_pool = pick_pool
  }

  /** Her tasks may have come further while the pool is on screen. */
  ask_again(): void {
    const { act_id } = this
    if (AppConfig.CURR_SCENE_ID === 'Acty146Screen') fronts.cs_data({ t: OZ_NETS.CS_146_MAIN, act_id })
  }

  /** The packs and tasks of an event. Of a pool that she has not entered only the red dots change. */
  onMain(reply: Replies['SC_146_MAIN']): void {
    const { act_id, gift_buy, wish_pick_data } = reply
    if (!act_id || activities().hand_over('SC_146_MAIN', act_id, reply)) return
    const run = activities().acty_time?.[act_id]
    const act = run?.act_id ?? this.acty_type_id
    const counts = !run || activities().counts_now(run)
    // Some tasks wait for a pack.
    if (counts) this.format_libao(gift_buy, act)
    retrv('Acty146Proxy').keep_tasks(act_id, reply)
    if (!counts || !wish_pick_data) return
    const kept = read(reply)
    this.#light(act, kept)
    if ([act, String(act_id)].includes(this.acty_type_id)) Object.assign(this, kept)
  }

  /** May she draw so often? With `send` she does, or is told what she lacks. */
  check_pick(count: number, send = true): boolean {
    const { pick_pool, pick_api, act_id } = this
    if (!pick_api) return false
    const refusal = this.closed || (pick_pool.some((idx) => idx < 0) && Lang.acty14601[this.acty_type_id])
    const lack = pick_api.cost.num * count - get_item_num(pick_api.cost.id, pick_api.cost.type)
    if (!send) return !refusal && lack <= 0
    if (refusal) fronts.float(refusal)
    else if (lack > 0) this.buy_items(lack)
    else fronts.cs_data({ t: OZ_NETS.CS_146_PICK, act_id, type: type_of_draws(count) })
    return !refusal && lack <= 0
  }

  buy_items(wanted = 1): void {
    const ask = { t: OZ_NETS.CS_TOWER_TYAO, item_id: this.pick_item, act_id: this.act_id, num: 1 }
    buy_tries({ item: this.pick_item, limit: this.pick_cap, bought: () => this.pick_buy, wanted, ask })
  }

  /** The run that an answer without an id is about: by now she may have entered another. */
  get #asked_run(): number {
    return Number(asked().act_id ?? this.act_id)
  }

  onPick({ type, pick_num, baodi, awards, big }: Replies['SC_146_PICK']): void {
    const act_id = this.#asked_run
    const terms = terms_of(act_id)
    const count = DRAWS[type]
    if (!terms || !count || !awards) return
    const { cost, integral } = terms
    const point = integral * count
    retrv('PackProxy').change_item([{ item_id: cost.id, num: cost.num * count }])
    const again = { t: OZ_NETS.CS_146_PICK, act_id, type }
    fronts.pop_view('XXiuResAlert', { items: awards, num: count, point, great: !!big, again })
    if (act_id !== this.act_id) return
    this.point += point
    this.pick_num = pick_num
    this.baodi = sure_in(baodi, pick_num)
    if (big) WebTool.web_chat({ big: this.chosen(0), type: WEB_CHAT.acty146 })
    this.#light(this.acty_type_id, this)
  }

  /** The award text that she has chosen in that pool, from 0. */
  chosen(place: number): string | undefined {
    const api = pools_of(this.act_id)[place]
    return api && choices({ api, pool: place + 1 })[this.pick_pool[place] ?? -1]
  }

  /** She has chosen a prize: of a pack, whose event does not matter, or of a pool. */
  onSelect(choice: Question<'SC_146_SELECT'>): void {
    const { pool, gift_id, select_seat, award_seat } = choice
    fronts.close_pop('Acty146Sel')
    if (!gift_id && activities().hand_over('SC_146_SELECT', this.#asked_run, { state: plain_outcome.done })) return
    if (!gift_id && this.#asked_run !== this.act_id) return
    if (activities().choose_of_card(choice)) return
    const slots = gift_id ? this.libao[gift_id]?.gift_select : this.pick_pool
    const place = gift_id ? Number(select_seat) : Number(pool) - 1
    if (slots && place in slots) slots[place] = Number(award_seat)
  }

  onBox(wish_id: number): void {
    if (this.#asked_run !== this.act_id) return
    this.box_lq.push(wish_id)
    this.#light(this.acty_type_id, this)
  }

  onacty222rank({ self, rankList = [] }: Replies['SC_ACTY222_RANK']): void {
    const act_id = activities().acty_time?.[this.#asked_run]?.act_id ?? this.acty_type_id
    fronts.pop_view('Acty222RankAlert', { self, rankList, act_id })
  }

  /** The state of all packs of an event, as a reply tells it. Those that begin anew each day do so while she is here. */
  format_libao(sent: readonly PackState[] | undefined, act_id: Id, slots = declared_slots): Record<string, PackState> {
    timers.add_auto_r([{ type: auto_type.acty146, time: times.get_hour_time(server_clock.s_time, 24) }])
    const states = pack_states(sent, ApiTool.getAPINodes('ACTY146_LIBAO', { act_id: table_act(act_id) }) ?? [], slots)
    Object.assign(this.libao, states)
    return states
  }

  /** Midnight, each time. */
  auto_cb(): void {
    for (const pack of Object.values(this.libao)) if (pack.buy_type === DAILY) pack.buy_num = 0
    timers.add_auto_r([{ type: auto_type.acty146, time: times.get_hour_time(server_clock.s_time, 24) }])
    this.pick_buy = 0
    state_changed()
  }

  /** A pack has been paid for, wherever she is by then. */
  onLibao(gift_id: Id | undefined): void {
    const pack = gift_id && this.libao[gift_id]
    if (!pack) return
    pack.buy_num++
    const tasks = retrv('Acty146Proxy')
    for (const run of Object.keys(tasks.event_tasks)) tasks.light_tasks(run)
  }

  add_big_record(user_id: number, { big, act_id }: { big: string; act_id?: number }): void {
    const line = win_line(user_id, big)
    const guilds = act_id === GUILD_RUN
    if (!line) return
    ;(guilds ? this.big_record_pvp : this.big_record).unshift(line)
    if (guilds === (AppConfig.CURR_SCENE_ID === GUILD_WHEEL)) fronts.fresh_view(line, 'Acty146NoticeUI')
    state_changed()
  }

  /** Only pools have boxes. */
  #light(act: Id, kept: Kept): void {
    const wheel = wheel_of(act)
    for (const { id, integral } of wheel ? [] : boxes_of(act))
      light(box_dot(act, id), kept.point >= integral && !kept.box_lq.includes(id))
    const run = activities().get_acty(act)
    if (wheel?.dot) light(wheel.dot, !!run && activities().may_call(run) && kept.item_id > 0)
  }
}

/*
 * Keeps for each run how often its steps have been claimed, and the totals that belong to it. The
 * main answer replaces the record of a run; claims, payments and spending then change it locally,
 * without another request. `get_welfare_info` joins the table row, the run and this record with
 * her level, VIP level, zone and possessions into steps. After each change to a record the dot of
 * its run is checked and the state is announced as changed.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Told } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { asked } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { state_changed } from '#core/views/changed'
import { is_running } from '../entry'
import { SEVEN_DAYS } from '../newcomers/days'
import { type ActyRecord, steps_of, type WelfareStep, welfare_type } from './steps'

type Claim = Told<'SC_WXACTY_DATA1_LQ'>

const IN_BAG: readonly number[] = [itemtype.ITEM, itemtype.YUTU]

/**
 * Made anew for each call, because records and totals are changed in place and must not be shared
 * between runs.
 */
const no_record = (): ActyRecord => ({ record: keyed(), total: {} })
const run_of = (id: Id) => retrv('Acty2Proxy').acty_time?.[id]

const check_dot = (id: string): void => fronts.notice(OZ_NOTICE.CHECK_REDPOINT, { id }, 'acty')

/** Ladders and exchanges that are a row of ACTWELFARE and nothing more. */
export class Welfare {
  /** By schedule id. */
  readonly acty_list = keyed<ActyRecord>()
  /** The run whose ranking she is looking at. */
  czxh_id: string | undefined = undefined

  get_welfare_info(id: Id): WelfareStep[] {
    const run = run_of(id)
    const row = run && ApiTool.getAPINode('ACTWELFARE', { act_id: run.act_id })
    if (!run || !row) return []
    const { user_lv: level, user_vip: vip } = retrv('GameProxy')
    // A run that the server has not told of yet counts as one without claims; this empty record is
    // not stored.
    const own = this.acty_list[id] ?? no_record()
    return steps_of(row, run, own, {
      level,
      vip,
      zone: server_clock.shiqu,
      owned: ({ id, type }) => get_item_num(id, type),
    })
  }

  cal_newacty_cb({ id: ids, result }: Told<'SC_WXACTY_DATA1'>): void {
    // Ids and results belong together by place: for "12|15", `result[1]` is for run 15. Where a
    // result is missing, that run keeps its old record.
    for (const [place, id] of String(ids).split('|').entries()) {
      const sent = result?.[place]
      if (!sent) continue
      const record = keyed<number>()
      // Claims come as a string or as a list of ids or objects. Each mention counts once: "1|1|3"
      // gives step 1 twice and step 3 once.
      const claims = typeof sent.record === 'string' ? sent.record.split('|').filter(Boolean) : (sent.record ?? [])
      for (const claim of claims) {
        const step = typeof claim === 'object' ? claim.step_id : claim
        record[step] = (record[step] ?? 0) + 1
      }
      this.acty_list[id] = { record, total: { ...sent.total, pay_day: keyed(sent.total?.pay_day ?? {}) } }
      for (const line of sent.log ?? []) retrv('Acty2Proxy').push_cat_record?.(line, id)
      check_dot(id)
    }
    state_changed()
  }

  /** Steps have been claimed: each once, or in an exchange `num` times. */
  get_wxacty_data1({ id = 0, step_id, num, awards = [] }: Claim): void {
    const run = run_of(id)
    if (!run || !step_id) return
    const own = this.acty_list[id] ?? no_record()
    // Stored at once, so that a claim made before the main answer is not lost.
    this.acty_list[id] = own
    const type = run.activity_type
    // `num` counts only in an exchange; if it is missing, zero or no number, the count is 1.
    const count = (type === welfare_type.exchange && Number(num)) || 1
    const steps = String(step_id).split('|')
    for (const step of steps) own.record[step] = (own.record[step] ?? 0) + count
    if (type === welfare_type.logins) own.total.today_lq = 1
    if (type === welfare_type.exchange) this.#pay(run.id, steps, count)
    if (type === welfare_type.cat) retrv('Acty2Proxy').cat_lq?.(run.id, Number(num), String(step_id))
    if (Number(run.act_id) === SEVEN_DAYS)
      fronts.fresh_view(awards.find((award) => award.type === itemtype.LINGYAO)?.id, 'Acty7DaysAlert')
    check_dot(run.id)
    state_changed()
  }

  /**
   * Hands the pack the cost of the claimed steps times the count: 5 of an item at a count of 3 is
   * passed on as 15. Costs of types outside `IN_BAG` are left out.
   */
  #pay(id: string, steps: readonly string[], count: number): void {
    const paid = this.get_welfare_info(id).filter(({ step_id }) => steps.includes(String(step_id)))
    const items = paid.flatMap(({ cost }) => cost).filter(({ type }) => IN_BAG.includes(type))
    retrv('PackProxy').change_item(items.map(({ id: item_id, num }) => ({ item_id, num: num * count })))
    fronts.close_pop('PackUseItemView')
  }

  /** For the runs that are running. Each kind reads its own total. */
  add_welfare_payment(money: number): void {
    const time = server_clock.s_time
    const today = times.date_of()
    for (const [id, { total }] of Object.entries(this.acty_list)) {
      const run = run_of(id)
      // Records outlive their runs here, so those that are off the schedule or not running are
      // passed over.
      if (!run || !is_running(run)) continue
      // The payment goes into three totals: 30 after 100 makes `pay_total` 130, adds an entry of
      // 30 with its time, and raises today's sum by 30.
      total.pay_total = (total.pay_total ?? 0) + money
      total.pay_record = [...(total.pay_record ?? []), { num: money, time }]
      total.pay_day = keyed({ ...total.pay_day, [today]: (total.pay_day?.[today] ?? 0) + money })
      check_dot(id)
    }
    state_changed()
  }

  add_welfare_spending(id: string, gold: number): void {
    const own = this.acty_list[id]
    // Before it is told, the server's sum has this in it.
    if (!own) return
    own.total.use_total = (own.total.use_total ?? 0) + gold
    check_dot(id)
    state_changed()
  }

  czxh_init({ result }: Told<'SC_WXACTY_DATA4'>): void {
    // Without a board, the id that was asked for opens an empty ranking; without that id either,
    // nothing opens.
    const board = result?.[0] ?? { id: String(asked().id ?? ''), list: [] }
    if (!board.id) return
    if (checks.check_view_state('ActyCzxhAlert', 'alert')) fronts.fresh_view(board, 'ActyCzxhAlert')
    else fronts.pop_view('ActyCzxhAlert', board)
  }
}

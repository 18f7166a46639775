import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { WEB_CHAT } from '#core/names/chat'
import type { Told } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import type { AwardEntry } from '#core/tools/awards'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import type { TextRun } from '#engine/text/look'
import { win_line } from '../wins'
import {
  GRAND,
  grand_prizes,
  NEW_ROUND,
  opened_in,
  pick_cost,
  type RoundRecord,
  round_prizes,
  round_row,
  round_state,
  SPENT,
} from './rules'

/** Cards in rounds: she chooses a grand prize, and opens cards until it comes out. */
export class Rounds {
  /** Schedule id of the run that the server has told of last. */
  qxbz_act_id: Id | undefined = undefined
  /** The round that she is in. Each answer brings a new record. */
  qxbz_pick_data = NEW_ROUND
  /** How many tokens she has to open cards with. */
  qxbz_yxt = { item_num: 0 }
  /** What the grand prize has brought, until she has seen it. */
  qxbz_won: readonly AwardEntry[] = []
  /** Grand prizes that everybody has heard of, the newest first. */
  big_record: TextRun[][] = []

  on_qxbz_main(reply: Told<'SC_QXBZ_MAIN'>): void {
    const { act_open_id, gift_buy, item_num = 0, data } = reply
    const run = act_open_id && retrv('Acty2Proxy').acty_time?.[act_open_id]
    if (!run) return
    const told: RoundRecord = data?.id ? { ...NEW_ROUND, ...data } : NEW_ROUND
    // A server may tell of the last round until she has chosen a prize in the next one.
    const is_past = this.qxbz_act_id === run.id && told.round < this.qxbz_pick_data.round
    this.qxbz_act_id = run.id
    if (!is_past) this.qxbz_pick_data = told
    this.set_round_tokens(item_num)
    retrv('Acty146Proxy').format_libao(gift_buy, run.act_id)
    const { event_tasks } = retrv('Acty146Proxy')
    // Some counts are never told, since her own deeds here bring them.
    retrv('Acty146Proxy').keep_tasks(run.id, reply, event_tasks[run.id]?.task_info)
  }

  /** The grand prize of this round is chosen. */
  choose_grand(place: number): void {
    this.qxbz_pick_data = { ...this.qxbz_pick_data, choose: place }
  }

  /** The cards have been shuffled, and lie face down. */
  on_qxbz_xp(): void {
    this.qxbz_pick_data = { ...this.qxbz_pick_data, has_get: '{}', state: round_state.dealt }
  }

  /** She is done with this round. */
  next_round(): void {
    this.qxbz_pick_data = { ...NEW_ROUND, round: this.qxbz_pick_data.round + 1 }
    state_changed()
    this.ask_qxbz()
  }

  on_qxbz_pick({ up, jl }: Told<'SC_QXBZ_PICK'>): void {
    const { qxbz_act_id: run = 0, qxbz_pick_data: before } = this
    const row = round_row(run, before.round)
    if (!up) this.ask_qxbz()
    if (!up || !row) return
    const record = { ...before, ...up }
    const opened = opened_in(record)
    const { num } = pick_cost(row, Object.keys(opened).length - 1)
    this.qxbz_pick_data = record
    this.add_round_tokens(-num)
    this.add_qxbz_jd(SPENT, num)
    if (jl === GRAND) this.#win(round_prizes(row, opened, record.choose ?? 0), grand_prizes(row)[record.choose ?? 0])
  }

  add_round_tokens(by: number): void {
    this.set_round_tokens(Math.max(0, this.qxbz_yxt.item_num + by))
  }

  set_round_tokens(item_num: number): void {
    this.qxbz_yxt = { item_num }
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.xxt)
  }

  /** She has done something that the event's tasks count. */
  add_qxbz_jd(type: number, by: number): void {
    if (this.qxbz_act_id) retrv('Acty146Proxy').count_task(this.qxbz_act_id, type, by)
  }

  /** Once: when the cards have turned, or she has left them. */
  show_qxbz_won(): void {
    const item = this.qxbz_won
    this.qxbz_won = []
    if (item.length) fronts.pop_view('PRewardAlert', { item })
  }

  add_big_record(user_id: number, { big }: { big: string }): void {
    const line = win_line(user_id, big)
    if (!line) return
    this.big_record.unshift(line)
    fronts.fresh_view(line, 'Acty240NoticeUI')
    state_changed()
  }

  /** Where she stands is asked of the server again: an answer has been lost, or does not say. */
  ask_qxbz(): void {
    if (this.qxbz_act_id) fronts.cs_data({ t: OZ_NETS.CS_QXBZ_MAIN, act_open_id: this.qxbz_act_id })
  }

  #win(prizes: readonly AwardEntry[], big: string | undefined): void {
    this.qxbz_won = prizes
    if (big) WebTool.web_chat({ big, type: WEB_CHAT.acty240 })
    if (!checks.check_view_state('ActyQXBZScreen')) this.show_qxbz_won()
  }
}

/*
 * Holds what she has gained by paying and lights a dot wherever something waits to be claimed.
 * check_privileges is the way in after news of payments; the replies to claims change the same
 * fields and then run the matching check again, so that the dots agree with them. Days and terms
 * are measured by the server's clock. The first week is kept in user_sc on the player, and the
 * rest in the fields here.
 */
import { is_loaded } from '#activity/state/loaded'
import { find_proxy, retrv } from '#core/facade/proxies'
import { ANNIVERSARY } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import { frame_dots } from '#core/names/dots'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { OZ_AVG } from '#core/names/stage'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { state_changed } from '#core/views/changed'
import { EVENT_CARD, MONTH_CARD_DAYS, vip_gift } from '../products'
import { card_claim, chat_gift, fund_claim, mermaid_gift, prayer, vip_gift_claim } from './outcomes'

const FIRST_WEEK = 7
const LOGGED = 8

const player = () => retrv('GameProxy')
/**
 * The reward views want the amount under shuliang instead of num.
 */
const listed = (text: Cell) => awards.get_award(text).map(({ type, id, num }) => ({ type, id, shuliang: num }))

/** What paying opens: the gifts of the VIP levels and of the first week, prayers, the fund and the cards. */
export class Privileges {
  user_vip_libao: number[] = []
  qifu_data = { qifu: 0, pay_today: 0 }
  /** Newest first. */
  qifu_log: { qifu: number; name: string; vip: number; lable: number }[] = []
  qifu_award: Award[] = []
  /** Steps of the fund that are claimed; -1 while it is not hers. */
  user_jijin = -1
  /** For each card the end of its term and whether today's gift is taken, and the next reset. */
  nhkq_data: { res: number[]; lq: number[]; next: number } | undefined = undefined
  /**
   * Can turn false but never true again here, because init_nhkq_info joins it by "and" with each
   * new answer.
   */
  show_nhkq = true

  /** The server has told what she has paid; `more` when that has just risen. */
  check_privileges(more: boolean): void {
    this.mermaid_red_point()
    this.check_qifu()
    this.check_fund()
    // The dots are renewed at every answer, but the cards are asked for again only after a new
    // payment, which may have changed their terms.
    if (!more) return
    fronts.cs_data({ t: OZ_NETS.CS_NHKQ_INFO })
    fronts.notice(OZ_NOTICE.FRESH_RIGHT, 'scry')
    state_changed()
  }

  vip_libao_cb = answer<'SC_VIP_LIBAO'>({
    [vip_gift_claim.bad]: 'err01',
    [vip_gift_claim.early]: 'p0021',
    [vip_gift_claim.twice]: 'p0014',
    [vip_gift_claim.done]: ({ vip }) => {
      const row = vip && ApiTool.getAPINode('VIPLIBAO', { id: vip })
      if (!row) return
      this.user_vip_libao.push(row.id)
      fronts.notice(OZ_NOTICE.NEXT_AWARD)
      fronts.pop_view('PRewardAlert', listed(vip_gift(row)))
    },
    other: 'p0007',
  })

  /** The day of the first week whose gift waits; 0 for none. */
  get mermaid_day(): number {
    // The three values are whether the week runs, the last day claimed and when that was. With day
    // 3 claimed before today's mark the result is 4; claimed after it, 0. Day 7 ends the row.
    const [runs, day = 0, time = 0] = player().user_sc
    return runs === 1 && day < FIRST_WEEK && time < times.get_hour_time() ? day + 1 : 0
  }

  mermaid_red_point(): void {
    const [runs, day = 0] = player().user_sc
    // The server may have lit any day.
    retrv('DataProxy').clear_tishi(frame_dots.first_week)
    // If nothing waits but days remain, a timer is set for the next mark; without it the dot would
    // stay dark while she plays on past that time.
    if (this.mermaid_day) light(`${frame_dots.first_week}_${this.mermaid_day}`, true)
    else if (runs === 1 && day < FIRST_WEEK)
      timers.add_auto_r([{ type: auto_type.mermaid, time: times.get_hour_time(server_clock.s_time, 0, true) }])
  }

  on_mermaid_get = answer<'SC_MERMAID_LQ'>({
    [mermaid_gift.bad]: 'err01',
    [mermaid_gift.twice]: 'r0015',
    [mermaid_gift.early]: 'schong04',
    [mermaid_gift.not_next]: 'schong04',
    [mermaid_gift.done]: ({ key_id }) => {
      const row = key_id && ApiTool.getAPINode('ACT_RENYU_DAILYAWARD', { day: key_id })
      if (!row) return
      // The claim is dated now, so mermaid_day falls to 0 and the check below puts out the dot and
      // sets the timer for the day after.
      player().user_sc = [1, row.day, server_clock.s_time]
      this.mermaid_red_point()
      fronts.notice(OZ_NOTICE.FRESH_RIGHT, 'scry')
      fronts.notice(OZ_NOTICE.FINISH_MERMAID)
      if (row.day === FIRST_WEEK) fronts.close_pop('MermaidActyAlert')
      // The first award of day 1 is a hero with a view of its own; on other days the awards are
      // shown as a plain list.
      if (row.day === 1) welcome_hero(listed(row.award))
      else fronts.pop_view('PRewardAlert', { item: listed(row.award) })
    },
  })

  get can_pray(): boolean {
    const { qifu, pay_today } = this.qifu_data
    // At the highest level no row follows, and can_pray is false however much she has paid.
    const next = ApiTool.getAPI('QIFULEVEL').find(({ level }) => level === qifu + 1)
    return !!next && pay_today >= next.pay_num
  }

  get prayer_waits(): boolean {
    // Asks for some payment today as well, so a level whose pay_num is 0 can be prayed for but
    // lights no dot.
    return this.qifu_data.pay_today > 0 && this.can_pray
  }

  check_qifu(): void {
    // The levels are read from a table that may not be there yet; until it is, the dot is left as
    // it stands.
    if (is_loaded('QIFULEVEL')) light('acty_changqi_qifu', this.prayer_waits)
  }

  qifu_cb = answer<'SC_QIFU'>({
    [prayer.unpaid]: 'qifu004',
    // Success comes by this way too, so a reply without a level is passed over before anything is
    // changed.
    other: ({ qifu, lable, awards }) => {
      if (!qifu) return
      const { user_name: name, user_vip: vip } = player()
      this.qifu_data.qifu = qifu
      // Her own prayer is put in front here rather than fetched, and the log is cut to eight
      // entries.
      this.qifu_log = [{ qifu, name, vip, lable }, ...this.qifu_log].slice(0, LOGGED)
      this.qifu_award = awards
      this.check_qifu()
      find_proxy('Acty85Proxy')?.check_is_qfTask()
      fronts.pop_view('QiFuResAlert')
      fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.qifu, add: 1 })
    },
  })

  lq_jijin_cb = answer<'SC_LQ_JIJIN'>({
    [fund_claim.bad]: 'err01',
    [fund_claim.early]: 'hd024',
    [fund_claim.unpaid]: 'hd019',
    [fund_claim.finished]: 'hd020',
    [fund_claim.earlier_first]: 'hd021',
    [fund_claim.done]: ({ key_id }) => {
      if (!key_id) return
      // key_id counts the steps claimed, so it is also the index of the next one. After the first
      // claim it is 1, and the view is given 0, the step just taken.
      this.user_jijin = key_id
      this.check_fund()
      fronts.pop_view('TiShiAlert', { type: 3, state: 'success', id: this.user_jijin - 1 })
    },
  })

  init_nhkq_info({ res, lq = [], next, deadline }: Replies['SC_NHKQ_INFO']): void {
    if (!res) return
    const days = Math.floor(deadline / OZ_COMMON.TIMESTAMP_DAY)
    // Cards count from 0 here. One whose term is over sells; cards other than 2 also sell while
    // the full days left are below their limit. For card 1, 29 days and 23 hours count as 29,
    // which is under 30.
    const sells = (rest: number, card: number) => rest <= 0 || (card !== 2 && days < (card ? 30 : MONTH_CARD_DAYS))
    // The server sends the time that is left; the present is added, so that the ends can be
    // compared with the clock later without another request.
    this.nhkq_data = { res: res.map((rest) => server_clock.s_time + rest), lq, next: server_clock.s_time + next }
    this.show_nhkq &&= res.some(sells)
    this.#check_cards()
  }

  lq_nhkq_award = answer<'SC_NHKQ_LQ'>({
    [card_claim.inactive]: 'nhkq003',
    [card_claim.twice]: 'p0045',
    [card_claim.done]: ({ key_id, next }) => {
      if (!this.nhkq_data || !key_id) return
      // key_id counts from 1, so 2 means the card at index 1, unlike the card 2 in init_nhkq_info.
      // Its claim alone moves the next reset.
      if (next && key_id === 2) this.nhkq_data.next = server_clock.s_time + next
      this.nhkq_data.lq[key_id - 1] = 1
      this.#check_cards()
    },
  })

  chatlibao_lq = answer<'SC_CHAT_LIBAO'>({ [chat_gift.bad]: 'error', [chat_gift.done]: 't0014' })

  /** Can the next step of the fund be claimed? */
  get fund_waits(): boolean {
    // There is no step at -1, while the fund is not hers, nor after the last one, so both give
    // false.
    const step = OZ_COMMON.TAB_KFJIJIN[this.user_jijin]
    return !!step && step.level <= player().user_lv
  }

  check_fund(): void {
    light('acty_changqi_kfjj', this.fund_waits)
  }

  /** Does the card give something today? */
  card_runs(card: number): boolean {
    const end = this.nhkq_data?.res[card]
    if (end === undefined) return false
    // The event card also runs without a term of its own, for as long as the anniversary is open.
    return end > server_clock.s_time || (card === EVENT_CARD && !!find_proxy('ActyProxy')?.check_act_open(ANNIVERSARY))
  }

  #check_cards(): void {
    const { res = [], lq = [] } = this.nhkq_data ?? {}
    // A card without an entry in lq counts as not yet claimed. Before the first answer there are
    // no cards, and no dot is touched.
    for (const card of res.keys()) light(`acty_changqi_1001_${card}`, this.card_runs(card) && !lq[card])
    state_changed()
  }
}

/** The first day's hero joins, and hands over the rest in a dialogue. */
function welcome_hero([hero, ...awards]: ReturnType<typeof listed>): void {
  // The list is split: the first award is the hero, and the others travel inside senddata, to be
  // handed to the dialogue through the POP_VIEW notice.
  const senddata = { name: 'AVGView', param: { type: OZ_AVG.RY2, awards } }
  fronts.pop_view('XXiuHeroAlert', { id: hero?.id ?? 0, type: 7, num: 1, notice: OZ_NOTICE.POP_VIEW, senddata })
}

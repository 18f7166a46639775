/*
 * Keeps what the selection knows between server replies and turns it into dots, timers and
 * pop-ups. The info reply replaces the draw records, the guarantees and the fate cycle as a whole;
 * later replies to draws, boxes and claims only amend them. Changes that can affect a dot end in
 * `check_draws`, which must run after the fields are booked because it reads them all. It also
 * sets a timer for each draw still waiting, and when one runs out the path leads back through
 * `auto_cb`. Kinds, costs and fate days come from `../draws`.
 */
import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { in_stock, lacking } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import type { DrawInfo, Guarantees } from '#core/names/messages/palace'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { xuanxiu_type } from '#core/names/palace'
import { task_newtype, weekly_type } from '#core/names/player'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { type AutoTimerRecord, timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { server_clock } from '#core/tools/server_clock'
import { get_item_name } from '#core/tools/things'
import { times } from '#core/tools/times'
import { state_changed } from '#core/views/changed'
import {
  consort_of,
  DRAW_KINDS,
  type DrawKind,
  draw_cost,
  draw_kind,
  FATE_CLAIMS,
  fate_day,
  kind_of_box,
  never_waits,
  POOL,
} from '../draws'
import { selection_box, selection_claim, selection_draw } from '../outcomes'

const { junzi, yuanfen, shitu, paiyi } = xuanxiu_type
const DAILY_TASK = 8

const cost_row = (type: number) => ApiTool.getAPINode('PICKAWARDSCOST', { pool_type: POOL + type })
/**
 * Turns seconds left into a server time: 300 at `s_time` 1000 gives 1300. Zero, missing or
 * unreadable seconds stay 0 and do not become the present moment, so 0 goes on meaning "no wait".
 */
const after = (seconds: unknown): number => (Number(seconds) ? Number(seconds) + server_clock.s_time : 0)

/** The selection: what she has drawn today, when draws are free, and whom fate favours. */
export class XXiuProxy {
  /** By kind. The waits are server times here. */
  xxiu_info: Partial<Record<number, DrawInfo>> = {}
  /**
   * Two kinds of counters share this object: `bizhong` and `bizhong2` are copied from replies,
   * while `diamond` and `Tendiamond` are counted up in `#drawn`.
   */
  xxrecord: Guarantees = {}
  /** Free silver draws left today, and silver packs bought. */
  ybimf = 0
  junzi_buy_num = 0
  /** The fate cycle: when it began, whom it features, and the claims that wait. */
  cycle_start = 0
  hero_id = 0
  /**
   * Goes up by one for each drawn consort who is `hero_id`; a successful claim sets it back to 0
   * in one step, however many were waiting.
   */
  cur_chengjiu_n = 0
  /** The boxes' great prizes, how many of each have gone, and to whom. */
  big_award: (AwardEntry & { limit: number })[] = []
  /**
   * Keyed by the id read out of the prize text, so it can be looked up with the `id` of an entry
   * in `big_award`. A prize nobody has won may be missing and counts as 0.
   */
  get_bigaward_num = new Map<number, number>()
  xxiu_sy_rank: Replies['SC_XXIU_SY_AWARD']['listMsg'] = []

  /** How many of a great prize are still in the boxes. */
  great_left({ id, limit }: { id: number; limit: number }): number {
    // Held at 0 or above: a limit of 3 with 5 gone gives 0.
    return Math.max(0, limit - (this.get_bigaward_num.get(id) ?? 0))
  }

  get cur_day(): number {
    return fate_day(this.cycle_start, server_clock.s_time)
  }

  /**
   * Both conditions must hold; a kind without a module depends on the VIP level alone.
   */
  is_open({ module, vip = 0 }: DrawKind): boolean {
    return retrv('GameProxy').user_vip >= vip && (!module || open.check_fun_open(module, false))
  }

  /** From when on a draw is free; nothing where none will be today. */
  free_at({ type, free }: DrawKind): number | undefined {
    const { user_lv, user_vip } = retrv('GameProxy')
    const record = this.xxiu_info[type]
    // No record means that the info reply has not told of this kind, so nothing is promised. For
    // `junzi` the day's free draws must not be used up either.
    if (!free || !record || (type === junzi && this.ybimf < 1)) return undefined
    // The 0 means "free at once" and differs from `undefined`; callers have to compare with
    // `undefined` and not test for truth.
    return type === junzi && never_waits(user_lv, user_vip) ? 0 : record[free.field]
  }

  /** A fate draw needs a free seat in the main palace; a toast tells where there is none. */
  may_draw(type: number): boolean {
    if (type !== yuanfen) return true
    const { now, max } = retrv('PalaceProxy').check_hougong_num(0)
    if (now >= max) fronts.float(Lang.xx030)
    return now < max
  }

  /** Offers the tickets that she lacks. */
  offer_tickets(type: number, c_n = 1): void {
    // The row serves only to find the ticket's id, hence the cost of a single draw; how many to
    // offer is `c_n`. `shitu` gets the toast even where it has a row.
    const row = cost_row(type)
    if (type === shitu || !row) fronts.float(Lang.xx027)
    else fronts.pop_view('BuyAlertView', { param: { item: draw_cost(row, 1).id, c_n } })
  }

  /**
   * A reply without `data` changes nothing. `pickData` is read by position: cycle start, featured
   * hero, waiting claims, with 0 for entries left out.
   */
  init_xxiu_info({ data, pick = {}, pickData = [], junzi_buy }: Replies['SC_XXIU_INFO']): void {
    if (!data) return
    this.xxiu_info = {}
    for (const record of data) {
      const field = draw_kind(record.type)?.free?.field
      // The seconds sent for the free draw become a server time. Spread last below, it overrides
      // the raw value of the same field; without that, `check_draws` would compare a duration with
      // a clock time.
      const wait = field && { [field]: after(record[field]) }
      this.xxiu_info[record.type] = { ...record, num: record.num || 0, ...wait }
    }
    this.ybimf = Number(this.xxiu_info[junzi]?.coin_free) || 0
    this.junzi_buy_num = junzi_buy || 0
    this.xxrecord = pick
    const [cycle_start = 0, hero_id = 0, cur_chengjiu_n = 0] = pickData.map(Number)
    this.cycle_start = cycle_start
    this.hero_id = hero_id
    this.cur_chengjiu_n = cur_chengjiu_n
    // When this timer runs out, `auto_cb` asks for the info again, and that reply comes through
    // here and sets the next one.
    timers.add_auto_r([{ type: auto_type.xxiu, time: times.get_hour_time(server_clock.s_time, 0, true) }])
    this.check_draws()
  }

  /**
   * Only the `xxiu` timer needs new data from the server. The others mark the end of a single
   * wait, whose time is already stored, so checking the dots again is enough.
   */
  auto_cb({ type }: AutoTimerRecord): void {
    if (type === auto_type.xxiu) fronts.cs_data({ t: OZ_NETS.CS_XXIU_INFO, skip: true })
    else this.check_draws()
  }

  xxiu_type_cb = answer<'SC_XXIU_TYPE'>({
    [selection_draw.bad]: 'err01',
    // Offers just the shortfall: if ten tickets are needed and 7 are in stock, `c_n` is 3. Where
    // no row or no lack is found, it falls back to one.
    [selection_draw.no_tickets]: ({ type }, { request }) => {
      const row = cost_row(type)
      const lack = row && lacking([draw_cost(row, Number(request.num) || 1)])
      this.offer_tickets(type, lack && lack.num - in_stock(lack))
    },
    [selection_draw.done]: (reply) => this.#drawn(reply),
    [selection_draw.short]: 'xx026',
    [selection_draw.full]: 'xx030',
    [selection_draw.used_up]: 'xx037',
  })

  xxiu_yfcj_lq = answer<'SC_XXIU_CHENGJIU'>({
    [selection_claim.nothing]: 'acty11317',
    [selection_claim.bad]: 'err01',
    [selection_claim.done]: () => {
      this.cur_chengjiu_n = 0
      this.check_draws()
    },
  })

  xxiu_sy_cb = answer<'SC_XXIU_SY'>({
    [selection_box.short]: ['h0105', (_, { request }) => this.#offer_keys(request.pool)],
    [selection_box.used_up]: 'xxiusy02',
    [selection_box.bad]: 'acty212_008',
    [selection_box.over]: 'xxiusy01',
    [selection_box.done]: (reply) => this.#opened(reply),
  })

  xxiu_sy_award = answer<'SC_XXIU_SY_AWARD'>({
    [plain_outcome.done]: ({ listMsg = [], bigAwardsLimit, bigAwardsCount = {} }) => {
      // Without limits the three fields stay as they were, so an incomplete reply does not empty
      // the list of prizes.
      if (!bigAwardsLimit) return
      this.xxiu_sy_rank = listMsg
      this.big_award = Object.entries(bigAwardsLimit).map(([text, limit]) => ({ ...awards.get_cost(text), limit }))
      const counts = Object.entries(bigAwardsCount)
      this.get_bigaward_num = new Map(counts.map(([text, count]) => [awards.get_cost(text).id, count]))
    },
    [plain_outcome.refused]: null,
  })

  /** Offers what opens that box, as far as the table tells that she has too little of it. */
  #offer_keys(pool_type: unknown): void {
    const box = ApiTool.getAPINode('PICKAWARDSLOCKKEYCOST', { pool_type: Number(pool_type) })
    const lack = lacking(awards.get_award(box?.cost))
    if (lack) fronts.pop_view('BuyAlertView', { param: { item: lack.id, c_n: lack.num - in_stock(lack) } })
  }

  #drawn(reply: Replies['SC_XXIU_TYPE']): void {
    const kind = draw_kind(reply.type)
    const { num = 0 } = reply
    if (!kind || !reply.awards) return
    const { type, free, achievement, weekly } = kind
    const record = this.xxiu_info[type]
    const row = cost_row(type)
    // The last entry of `awards` is neither shown nor searched for the featured hero: eleven
    // entries leave ten items. `#opened` cuts its list in the same way.
    const items = reply.awards.slice(0, -1)
    // Without a wait nothing is said of the free draw, and 0 is none.
    if (record && free && reply[free.reply]) record[free.field] = after(reply[free.reply])
    // Compared with `undefined` because 0 is a real answer: the last free draw is gone.
    if (reply.coin_free !== undefined) this.ybimf = reply.coin_free
    if (reply.price && row) spend_items([draw_cost(row, num)])
    if (type === xuanxiu_type.mingshi) {
      const field = num === 1 ? 'diamond' : 'Tendiamond'
      this.xxrecord[field] = (Number(this.xxrecord[field]) || 0) + 1
    }
    if (type === yuanfen) this.cur_chengjiu_n += items.filter((each) => consort_of(each) === this.hero_id).length
    if (weekly) fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.pick, add: num })
    if (achievement) fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: achievement, num })
    fronts.pop_view('XXiuResAlert', { items, num, again: { t: OZ_NETS.CS_XXIU_TYPE, type, num, xh: true } })
    // Has to come last, since it ends in `check_draws`, which reads the wait, `ybimf` and the fate
    // claims booked above.
    this.#count(type, reply)
  }

  #opened(reply: Replies['SC_XXIU_SY']): void {
    const { pool, num, act_id } = reply
    const kind = kind_of_box(pool)
    if (!kind || !reply.awards) return
    spend_items(awards.get_award(ApiTool.getAPINode('PICKAWARDSLOCKKEYCOST', { pool_type: pool })?.cost))
    const drawn = reply.awards.slice(0, -1)
    // Finds the first great prize only. The mark `is_xy` below goes by object identity, so a
    // second item with the same id stays unmarked and just one is proclaimed.
    const great = drawn.find(({ id }) => this.big_award.some((prize) => prize.id === id))
    if (great) this.#proclaim(great, act_id)
    const items = drawn.map((each) => ({ ...each, is_xy: each === great }))
    // For kinds other than `paiyi` this spreads `false`, which adds no fields. For `paiyi` the
    // fields of `boxes` follow `pool` and win over it if they share its name.
    const again = { t: OZ_NETS.CS_XXIU_SY, pool, ...(kind.type === paiyi && kind.boxes), xh: true }
    fronts.pop_view('XXiuResAlert', { items, num, great: !!great, again })
    this.#count(kind.type, reply)
  }

  #proclaim({ type, id }: Award, act_id: number): void {
    const name = get_item_name(type, id)
    const other = { type: 'xhsy', name, act_id }
    const data = { other: { ...other, num: 1 }, num: 1, user_id: Main.USER_ID, name }
    senders.web_msg('', MSG_TYPE.world, other)
    senders.web_msg({ type: MSG_TYPE.world, data }, OZ_WEB_CONST.OZ_WEB_NOTICE_ALL)
    // A great prize has just left the boxes, so the counts behind `great_left` are asked for
    // again.
    fronts.cs_data({ t: OZ_NETS.CS_XXIU_SY_AWARD, skip: true })
  }

  #count(type: number, reply: Guarantees & { num: number }): void {
    const { num = 0 } = reply
    const record = this.xxiu_info[type]
    if (record) record.num += num
    // Fields that the reply leaves out keep their old value, while a 0 is taken over.
    for (const field of ['bizhong', 'bizhong2'] as const)
      if (reply[field] !== undefined) this.xxrecord[field] = reply[field]
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY_TASK, num })
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.xxiu, num })
    this.check_draws()
  }

  /** Lights the dots of the draws that are free, and waits for the others. */
  check_draws(): void {
    for (const kind of DRAW_KINDS) {
      if (!kind.free) continue
      // A kind that is not open is treated like one with no free draw: its dot goes out and no
      // timer is set.
      const time = this.is_open(kind) ? this.free_at(kind) : undefined
      light(kind.free.dot, time !== undefined && time <= server_clock.s_time)
      // With a time of 1300 at 1000 the dot stays dark and a timer is set for 1300. A time of 0
      // needs no timer, as that draw is free already.
      if (time && time > server_clock.s_time) timers.add_auto_r([{ type: kind.free.timer, time }])
    }
    light(FATE_CLAIMS, this.cur_chengjiu_n > 0)
    state_changed()
  }
}

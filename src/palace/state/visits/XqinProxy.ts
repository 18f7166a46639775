/*
 * Keeps the carriages of the kind of visitors on show, from picking through setting out to coming
 * home. An answer with carriages rebuilds the list, seats the picks on it and sorts it; later
 * answers change those records. Picks are kept apart in xz_fz_info and appear in carriages as
 * prepared until an answer says that they have left. The kind of the request chooses texts and
 * tasks, since the one on show may have changed meanwhile. Carriages have to be there before
 * children are read, because a child is marked as away by looking into them.
 */
import { retrv } from '#core/facade/proxies'
import { gold } from '#core/growth/cost'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { Trip, Visitor } from '#core/names/messages/palace'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype, weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { asked, is_for_her } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { paying } from '#core/tools/paying'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import {
  by_turn,
  CARRIAGES,
  type CarriageRecord,
  CHILDREN,
  CHILDREN_A_PAGE,
  type ChildVisitor,
  CONSORTS,
  is_free,
  open_carriages,
} from '../carriages'
import type { VisitorRow } from '../household/Lists'
import { carriage_purchase, setting_out, speeding_of_all_visits, visit_end, visit_speeding } from '../outcomes'
import { as_child, check_fz_sbing, LOWEST_RANK, type Person, people_in } from '../records'

/** How the two kinds of visitors differ. `sent` is what is said of one who has set out. */
const KINDS = {
  consorts: {
    field: 'y_id',
    sent: setting_out.consort_gone,
    shenfen: 1,
    weekly: weekly_type.fz_xq,
    achievement: 64,
    gone: 'xq001',
    nobody: 'xq018',
    no_gift: 'xq009',
    on_the_road: 'xq036',
    end_all: 'xq045',
    sold: 'xq032',
  },
  children: {
    field: 'zinv_id',
    sent: setting_out.child_gone,
    shenfen: 3,
    weekly: weekly_type.hz_xq,
    achievement: 65,
    gone: 'xq061',
    nobody: 'xq034',
    no_gift: 'xq035',
    on_the_road: 'xq037',
    end_all: 'xq046',
    sold: 'xq042',
  },
} as const

/**
 * Told of the number who came home, beside the weekly and the main task.
 */
const DAILY_TASK = 24

/** The carriages of one kind of visitors at a time. */
export class XqinProxy {
  /**
   * One more than the type in messages, so type 0 is kept as 1. It starts at 0, when no kind has
   * been loaded and the type reads -1.
   */
  cur_type = 0
  /**
   * Locked carriages are in here too, with what they lack in `suo`. A prepared one holds a pick
   * who has not left yet.
   */
  fz_xq_info: CarriageRecord[] = []
  /** Who is picked to be sent, and for which carriage if she said so. */
  xz_fz_info: { id: string; idx?: number; zinv_info?: ChildVisitor | undefined }[] = []
  readonly xq_page = 4
  /** The last page of married children, and how many there are. */
  zinv_info: ChildVisitor[] = []
  zinv_page = 1
  zinv_total = 0
  /** The carriage for which a child is being picked. */
  zn_idx = 0
  /** The picker is open, and waits for another page. */
  page_click = false

  /** The kind as messages name it. */
  get type(): number {
    return this.cur_type - 1
  }

  /**
   * A prepared carriage has a visitor as well, but that one is still at home and must not count as
   * away.
   */
  get in_xing_qin(): string[] {
    return this.fz_xq_info.flatMap(({ visitor, prepare }) => (visitor && !prepare ? [visitor] : []))
  }

  /** So many can still be sent. */
  get mache_total(): number {
    return this.fz_xq_info.filter((carriage) => carriage.prepare || is_free(carriage)).length
  }

  /** Whom an answer is about: by then she may look at the others. */
  get #asked_type(): number {
    return Number(asked().type ?? this.type)
  }

  /**
   * Whatever is not the children's type falls to the consorts, even the -1 from before the first
   * load.
   */
  get #kind() {
    return this.#asked_type === CHILDREN - 1 ? KINDS.children : KINDS.consorts
  }

  /**
   * Pages count from 1: page 2 holds places 4 to 7 of the sorted list, and a page past the end is
   * empty.
   */
  get_men_data(page: number): CarriageRecord[] {
    return this.fz_xq_info.slice((page - 1) * this.xq_page, page * this.xq_page)
  }

  /**
   * Gives the record, not its idx. Both sides are compared as text, since messages may carry
   * numbers. Prepared visitors are found too, which the answer about setting out relies on.
   */
  find_mache_idx(id: Num | undefined): CarriageRecord | undefined {
    return this.fz_xq_info.find(({ visitor }) => visitor === String(id))
  }

  /** Is somebody away, and nobody back yet? */
  isCD(): boolean {
    // Carriages without a time are left out, but a time of 0 stays in and counts as an end that
    // has passed, so one visitor who is back makes this false.
    const ends = this.fz_xq_info.flatMap(({ time }) => time ?? [])
    return ends.length > 0 && ends.every((end) => end > server_clock.s_time)
  }

  rider_of({ visitor = '', zinv_info }: CarriageRecord): Person | undefined {
    return this.cur_type === CONSORTS ? retrv('PalaceProxy').get_curr_mn(visitor) : zinv_info
  }

  /** The highest rank first; those who are resting, ill or away come last. */
  xq_sort(rows: VisitorRow[]): VisitorRow[] {
    // The worst reason wins: away gives 3, ill 2, resting 1, and none of these 0.
    const behind = ({ xq_select, status, res_time }: VisitorRow): number =>
      xq_select ? 3 : check_fz_sbing(status) ? 2 : Number(res_time > server_clock.s_time)
    // The smallest key comes first, so rank 5 with meili 300 (4700) goes before rank 6 with meili
    // 900 (5100). Meili settles the order inside a rank as long as it differs by less than 1000.
    // The rows are sorted in place.
    const key = (who: VisitorRow): number => 100_000 * behind(who) + 1000 * who.weifen2 - who.meili
    return rows.sort((a, b) => key(a) - key(b))
  }

  /** Adds as many of these to the picks as there are carriages for. */
  fill_picks(candidates: XqinProxy['xz_fz_info']): void {
    // Earlier picks keep their places at the front. The limit counts prepared carriages too, so
    // with 5 places and 3 picks, two of the new ones get in.
    const others = candidates.filter(({ id }) => !this.xz_fz_info.some((pick) => pick.id === id))
    this.xz_fz_info = [...this.xz_fz_info, ...others].slice(0, this.mache_total)
  }

  /** Each pick takes the carriage that it was made for, or else the first free one, and keeps it. */
  seat_picks(): void {
    // Earlier seats are cleared first, or a pick taken back would stay in its carriage. Carriages
    // that are not prepared go over as the same records.
    const carriages = this.fz_xq_info.map((one) => (one.prepare ? { idx: one.idx, cishu: one.cishu } : one))
    this.fz_xq_info = carriages
    for (const pick of this.xz_fz_info) {
      // Taken again for each pick, because seating the one before has changed a carriage.
      const free = carriages.filter(is_free)
      const carriage = free.find(({ idx }) => idx === pick.idx) ?? free[0]
      if (!carriage) break
      // Written back to the pick, so that the next seating finds the same carriage although the
      // list has been sorted since.
      pick.idx = carriage.idx
      carriage.prepare = true
      carriage.visitor = pick.id
      carriage.zinv_info = pick.zinv_info
    }
  }

  /** Whom she has picked, and which kind, stays where the page asks by itself. */
  fz_xq_data({ type, data, mache }: Replies['SC_YXD_XQ_FZDATA']): void {
    // An answer that she did not ask for must not switch the kind on show, so it counts only if it
    // is of that kind.
    if (!mache || (!is_for_her() && type !== this.type)) return
    const { user_lv: level, user_vip: vip } = retrv('GameProxy')
    const usable = Object.values(mache).filter((uses) => uses !== undefined).length
    // Bought carriages are not sent as a number. If 5 have uses and level and vip alone open 3,
    // then 2 were bought; the result never falls below 0.
    const standing = { level, vip, bought: Math.max(0, usable - open_carriages({ level, vip, bought: 0 }).length) }
    // Set before the visits are read, since their kind falls back on this when the request names
    // none.
    this.cur_type = type + 1
    if (is_for_her()) this.xz_fz_info = []
    this.fz_xq_info = CARRIAGES.map(({ idx, by, need }): CarriageRecord => {
      // A carriage that needs level 5 stays locked at level 3, and keeps both numbers, 5 as `need`
      // and 3 as `param`.
      if (standing[by] < need) return { idx, cishu: 0, suo: { by, need, param: standing[by] } }
      const visit = data?.find(({ biaoji }) => biaoji === idx)
      return { idx, cishu: Number(mache[idx]) || 0, ...(visit && this.#visit(visit)) }
    })
    // After the list is built, as seating needs the new records, and before sorting, as it changes
    // them.
    this.seat_picks()
    this.#reorder()
  }

  xingqin_fresh_cd = answer<'SC_YXD_XQ_FRESH_CD'>({
    [visit_speeding.bad]: 'err01',
    [visit_speeding.needless]: 'xq004',
    [visit_speeding.too_poor]: jumps.offer_gold,
    [visit_speeding.done]: [
      'xq047',
      ({ id, time }) => {
        // The answer tells how much time is left, while carriages keep the moment of the end;
        // hence the clock is added.
        const carriage = this.find_mache_idx(id)
        if (carriage) carriage.time = server_clock.s_time + time
        this.#reorder()
      },
    ],
  })

  xingqin_fz_lq_gift = answer<'SC_YXD_FZ_LQ_GIFT'>({
    [visit_end.bad]: 'err01',
    [visit_end.done]: ({ id, num }) => {
      if (id === undefined) return
      // The rider is looked up before coming back, because that empties the carriage. With nobody
      // found the award is shown by a notice instead of the view.
      const carriage = this.find_mache_idx(id)
      const feizi = carriage && this.rider_of(carriage)
      this.#come_back([id], () => num)
      if (feizi) fronts.pop_view('XqGuiLaiView', { shenfen: this.#kind.shenfen, feizi })
      else fronts.notice(OZ_NOTICE.SHOW_AWARD)
    },
    [visit_end.early]: 'xq048',
  })

  xingqin_xq_huigong_all({ id, useMsg }: Replies['SC_YXD_XQ_HUIGONG_ALL']): void {
    // Ids come as one text, so "12|15" brings two visitors home. Their uses are looked up by the
    // idx of the carriage, not by the visitor.
    if (id) this.#come_back(String(id).split('|'), (idx) => useMsg?.[idx])
    else if (id === '') fronts.float(Lang[this.isCD() ? this.#kind.on_the_road : this.#kind.no_gift])
  }

  xq_cjzn_info({ type, data, total, page_id }: Replies['SC_YXD_XQ_CJZN']): void {
    // A page of children that arrives while consorts are on show is dropped.
    if (!data || this.cur_type !== CHILDREN) return
    this.zinv_info = people_in(data).map((sent) => this.#child(sent))
    this.zinv_page = page_id
    this.zinv_total = total
    // Type 1 picks everybody at once and opens no picker. Otherwise the picker opens, unless it is
    // open already and waits for this page.
    if (type === 1) this.#pick_children()
    else if (!this.page_click) fronts.pop_view('SelectFZView', { type: CHILDREN, idx: this.zn_idx })
    this.page_click = false
  }

  /** The carriages are asked for again, so that nobody stays picked whom the server has refused. */
  xingqin_zinv_guixing_all({ type, data }: Replies['SC_YXD_XQ_ZINV_GUIXING_ALL']): void {
    if (!data || type !== this.type) return
    const { field, sent, achievement, gone, nobody } = this.#kind
    // The answer may hold refusals too. Those keep their seats here until the carriages asked for
    // below arrive.
    const left = data.filter(({ state }) => state === sent)
    for (const visit of left) {
      const carriage = this.find_mache_idx(visit[field])
      // The visitor was seated when picked, so the carriage is found by that id. Clearing
      // `prepare` is what turns a pick into somebody away.
      if (carriage) Object.assign(carriage, { zinv_info: carriage.zinv_info, ...this.#visit(visit), prepare: false })
      this.xz_fz_info = this.xz_fz_info.filter(({ id }) => id !== String(visit[field]))
    }
    fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: achievement, num: left.length })
    fronts.float(Lang[left.length ? gone : nobody])
    fronts.cs_data({ t: OZ_NETS.CS_YXD_XQ_FZDATA, type })
  }

  xingqin_xq_add_mc = answer<'SC_XQ_ADD_MC'>({
    [carriage_purchase.sold_out]: () => fronts.float(Lang[this.#kind.sold]),
    [carriage_purchase.too_poor]: jumps.offer_gold,
    [carriage_purchase.done]: [
      'xq030',
      () => {
        // The text has been shown by now, but the locks on show belong to the other kind and must
        // not move.
        if (this.#asked_type !== this.type) return
        // One purchase counts towards all locks of this sort: with none bought before, need 1
        // opens and need 2 goes on to 1 of 2.
        for (const carriage of this.fz_xq_info)
          if (carriage.suo?.by === 'bought' && ++carriage.suo.param >= carriage.suo.need) delete carriage.suo
        this.#reorder()
      },
    ],
  })

  xq_cost_add({ need }: Replies['SC_XQ_CD_COSTALL']): void {
    if (need === undefined) return
    const question = texts.format(Lang[this.#kind.end_all], need)
    // The request keeps the kind that the price was asked for, even if she looks at the others
    // when she pays.
    paying.ask_to_pay([gold(need)], question, { t: OZ_NETS.CS_XQ_CD_CLEARALL, type: this.#asked_type })
  }

  xq_clear_cd_all = answer<'SC_XQ_CD_CLEARALL'>({
    [speeding_of_all_visits.needless]: 'xq004',
    [speeding_of_all_visits.too_poor]: jumps.offer_gold,
    [speeding_of_all_visits.done]: () => {
      if (!this.cur_type) return
      // A time of 0 marks a visitor as back, so isCD turns false. Empty carriages have no time and
      // are passed over.
      if (this.#asked_type === this.type) for (const carriage of this.fz_xq_info) if (carriage.time) carriage.time = 0
      this.#reorder()
      // Sent for the kind that was paid for, whether or not it is on show: those visitors still
      // have to be brought home.
      fronts.cs_data({ t: OZ_NETS.CS_YXD_XQ_HUIGONG_ALL, type: this.#asked_type })
    },
  })

  #child(sent: Visitor): ChildVisitor {
    const child = as_child(sent)
    // A rank that is missing or zero counts as the lowest, so that sorting has a number to work
    // with.
    const weifen2 = Number(sent.weifen) || LOWEST_RANK
    return {
      ...child,
      weifen2,
      status: String(sent.status ?? ''),
      xq_select: this.in_xing_qin.includes(child.id),
      is_lg: Boolean(Number(sent.is_lg)),
    }
  }

  #visit(sent: Partial<Trip>): Partial<CarriageRecord> {
    const left = Number(sent.time) || 0
    // With 600 left at clock 1000 the end is 1600. With nothing left it stays 0, which means back,
    // instead of becoming the present moment. A child is added only if one was sent, so that
    // consorts get no such fields.
    return {
      visitor: String(sent[this.#kind.field]),
      id: Number(sent.id),
      time: left && server_clock.s_time + left,
      ...(sent.zinv_info && { zinv_info: this.#child(sent.zinv_info), hun_id: Number(sent.hun_id) || 0 }),
    }
  }

  /**
   * Works page by page: while carriages are left over and there are further children, it asks for
   * the next page, whose answer leads back here. The screen is refreshed once that ends.
   */
  #pick_children(): void {
    const able = this.zinv_info.filter(({ xq_select, is_lg }) => !xq_select && !is_lg)
    this.fill_picks(able.map((child) => ({ id: child.id, zinv_info: child })))
    if (this.xz_fz_info.length < this.mache_total && this.zinv_page * CHILDREN_A_PAGE < this.zinv_total)
      fronts.cs_data({ t: OZ_NETS.CS_YXD_XQ_CJZN, page_id: this.zinv_page + 1, type: 1 })
    else {
      if (!this.xz_fz_info.length) fronts.float(Lang.xq034)
      fronts.fresh_view('select', 'XQBYuanScreen')
    }
  }

  /**
   * Leaves just idx and uses, which drops visitor, time and child together. Without a new number
   * of uses the old one stays. The tasks count the ids sent, found in a carriage or not.
   */
  #come_back(ids: readonly Num[], uses_of: (idx: number) => Num | undefined): void {
    const back = ids.map((id) => this.find_mache_idx(id))
    this.fz_xq_info = this.fz_xq_info.map((carriage) =>
      back.includes(carriage)
        ? { idx: carriage.idx, cishu: Number(uses_of(carriage.idx) ?? carriage.cishu) }
        : carriage,
    )
    this.#reorder()
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY_TASK, num: ids.length })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: this.#kind.weekly, add: ids.length })
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.xq, num: ids.length })
  }

  /**
   * Sorts in place, so records found earlier are still the ones in the list, and then tells the
   * views.
   */
  #reorder(): void {
    this.fz_xq_info.sort(by_turn)
    state_changed()
  }
}

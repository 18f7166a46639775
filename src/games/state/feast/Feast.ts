/*
 * Holds the state of her own feast and decides which dots light for goals and for the table. The
 * init reply goes through #told, which fills this state and then hands the same reply to the
 * kitchen, guest and challenge parts of the proxy. Later replies and reports from elsewhere change
 * single fields and mostly end in check_goals, which lights the goals' dots and calls check_table.
 * That sets a timer for the next moment when inviting may change by itself. Points are kept twice,
 * in zxsy_data and in cj_data, and scored writes both.
 */
import { has_begun, is_over, is_running } from '#activity/state/entry'
import { is_loaded } from '#activity/state/loaded'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { event_dot } from '#core/names/dots'
import type { Replies } from '#core/names/messages'
import type { FeastRecord, Illness, Plate } from '#core/names/messages/games'
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { auto_type } from '#core/names/timers'
import { answer, entry_by_state } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { get_item_num } from '#core/tools/owned'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { texts } from '#core/tools/texts'
import { times } from '#core/tools/times'
import { address_of } from '#guild/state/gifts/channels'
import { curing, feast_claim, feast_entry, feast_list, inviting } from './outcomes'
import { dish_of, feast_feat, feast_task, HOURS, type plate_state, recipes } from './rules'
import { FEAST_ACTS, FEASTS } from './variants'

/**
 * Shared by the first state, a cure and a reply without illness, so ill_data is replaced as a
 * whole and not written into; a changed field would alter this constant.
 */
const WELL: Illness = { is_ill: 0, time: 0 }

/** A task or an achievement with how far she has come. */
export type FeastGoal = Standing & {
  id: number
  type: number
  num: number
  text: string
  award: string
  act_id?: number
}

/** Why she cannot invite now. */
type Hindrance = 'closed' | 'hour' | 'ill' | 'dishes' | undefined

/** Her own feast, and what it brings her. */
export class Feast {
  /** Nothing until the server has told. */
  zxsy_data: FeastRecord | undefined = undefined
  ill_data = WELL
  /** What the plates of her table show. */
  plate_data = keyed<plate_state>()
  /** Cures of today. */
  treatment_num = 0
  /** How far tasks and achievements have come, by their kinds, and which she has claimed. */
  task_data = keyed<number>()
  cj_data = keyed<number>()
  task_ylq: number[] = []
  cj_ylq: number[] = []

  /** The feast that is on, or else the one that is listed. */
  get act_id(): number {
    return retrv('Acty2Proxy').current_act(FEAST_ACTS) ?? FEAST_ACTS[0] ?? 0
  }

  get feast() {
    return FEASTS[this.act_id]
  }

  get run() {
    return retrv('Acty2Proxy').get_acty(this.act_id)
  }

  /** Her guests are at table. */
  get feasting(): boolean {
    return !!this.zxsy_data?.k_type && this.zxsy_data.type_time > server_clock.s_time
  }

  get ill(): boolean {
    return !!this.ill_data.is_ill && this.ill_data.time > server_clock.s_time
  }

  /** Why she cannot invite. */
  get hindrance(): Hindrance {
    // The first hindrance found wins, from the feast's run down to the dishes, so she may be ill
    // and still be told of the hour.
    if (!this.run || !is_running(this.run)) return 'closed'
    const [first, last] = [HOURS.first, HOURS.last].map((hour) => times.get_hour_time(server_clock.s_time, hour))
    if (server_clock.s_time < (first ?? 0) || server_clock.s_time > (last ?? 0)) return 'hour'
    if (this.ill) return 'ill'
    // A single recipe whose dish she lacks is enough to hinder her.
    return recipes().every((recipe) => get_item_num(dish_of(recipe).id)) ? undefined : 'dishes'
  }

  /** Whether gifts of her guild wait. After the feast nothing leads to them any more. */
  get gift_asks() {
    const union = retrv('UnionProxy')
    const open = union.union_id && this.run && !is_over(this.run)
    const channel = open ? union.gifts_of_act(this.act_id) : undefined
    return channel ? [{ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(channel) }] : []
  }

  /** The way in: a story first, when she comes for the first time. A feast to come does not lead to the one that is on. */
  enter(chosen = this.run): void {
    const { act_id, run } = this
    if (!run || !chosen) return
    if (Number(chosen.act_id) !== act_id && !has_begun(chosen)) {
      fronts.float(Lang.acty_ty004)
      return
    }
    const param = { net: [{ t: OZ_NETS.CS_ZXSY_INIT, act_id }, ...this.gift_asks] }
    // While the feast is not running the scene opens at once, and the local mark is not even
    // looked up.
    if (!is_running(run) || !store.check_user_locals(`OZACTY_${act_id}`)) fronts.scene_change('ZXSYScreen', param)
    else
      fronts.pop_view('AVGView', {
        type: OZ_AVG.ACT,
        title: Lang.zxsy142[act_id],
        cd: { act_id, chapter: 0 },
        success: () => fronts.scene_change('ZXSYScreen', param),
      })
  }

  init_zxsy = answer<'SC_ZXSY_INIT'>({
    [feast_entry.open]: (reply) => this.#told(reply),
    [feast_entry.unopened]: 'hd138.0',
    [feast_entry.settling]: 'zxsy139',
  })

  #told(reply: Replies['SC_ZXSY_INIT']): void {
    const { zxsy_data, ill_data, plate_data, pay_total_day = 0, pay_sum_day = 0 } = reply
    if (!zxsy_data) return
    // Must come before the other parts are told: challenge_told reads the points from here, and
    // the pots read pot_num.
    this.zxsy_data = zxsy_data
    this.ill_data = ill_data ?? WELL
    this.treatment_num = reply.treatment_num || 0
    this.#lay(plate_data)
    const goals = reply.act_zxsy_task_data ?? []
    const claimed = reply.act_zxsy_task_award_data ?? []
    // Sorts by whether is_achi equals feats, so an entry with any other value falls among the
    // tasks.
    const list_of = (list: feast_list) => (entry: { is_achi: number }) =>
      (entry.is_achi === feast_list.feats) === (list === feast_list.feats)
    const counts = (list: feast_list) =>
      keyed(Object.fromEntries(goals.filter(list_of(list)).map(({ type, num }) => [type, num])))
    const ids = (list: feast_list) => claimed.filter(list_of(list)).map(({ task_id }) => task_id)
    this.task_data = counts(feast_list.tasks)
    // These three kinds come from outside the task list and have to be set after counts has built
    // a new object, or they would be lost.
    this.task_data[feast_task.paid_days] = pay_total_day
    this.task_data[feast_task.vip] = retrv('GameProxy').user_vip
    this.task_data[feast_task.paid] = pay_sum_day
    this.cj_data = counts(feast_list.feats)
    this.cj_data[feast_feat.points] = zxsy_data.point
    this.task_ylq = ids(feast_list.tasks)
    this.cj_ylq = ids(feast_list.feats)
    retrv('JingJiProxy').exchanges_in(this.act_id, reply.ex_data ?? [])
    retrv('ActyZXSYProxy').kitchen_told(reply)
    retrv('ActyZXSYProxy').guests_told(reply)
    retrv('ActyZXSYProxy').challenge_told(reply)
    this.check_goals()
  }

  /**
   * Replaces the whole table, so a plate that the reply leaves out is gone, and no list at all
   * empties it.
   */
  #lay(plates: readonly Plate[] = []): void {
    this.plate_data = keyed(Object.fromEntries(plates.map(({ plate_id, state }) => [plate_id, state])))
  }

  /** She has invited: a dish of each kind stands on the table. */
  kx_cb = answer<'SC_ZXSY_KX'>({
    [inviting.done]: ({ zxsy_data, plate_data }) => {
      if (!zxsy_data) return
      // Taken before zxsy_data is replaced, since the gain is a difference: going from 120 to 150
      // floats 30.
      const before = this.zxsy_data?.point ?? 0
      // Pack, feast and plates change before count_feat, because that leads to check_table, which
      // looks at the dishes she owns and at type_time.
      retrv('PackProxy').change_item(recipes().map((recipe) => ({ item_id: dish_of(recipe).id, num: 1 })))
      this.zxsy_data = zxsy_data
      this.#lay(plate_data)
      this.count_feat(feast_feat.feasts)
      this.scored(zxsy_data.point)
      fronts.float(texts.format(Lang.zxsy128[inviting.done], zxsy_data.point - before))
    },
    other: entry_by_state('zxsy128'),
  })

  cure_cb = answer<'SC_ZXSY_CURE'>({
    [curing.bad]: 'err01',
    [curing.done]: [
      'zxsy119',
      () => {
        this.treatment_num++
        this.ill_data = WELL
      },
    ],
    [curing.healthy]: 'zxsy119',
    [curing.no_money]: jumps.offer_zijin,
  })

  tasklq_cb = answer<'SC_ZXSY_TASKLQ'>({
    [feast_claim.done]: ({ is_type, lq_id }) => {
      if (!lq_id) return
      const claimed = is_type === feast_list.tasks ? this.task_ylq : this.cj_ylq
      claimed.push(...lq_id)
      this.check_goals()
    },
    other: entry_by_state('zxsy132'),
  })

  /** Her points are these now. */
  scored(point: number): void {
    // check_shty_red reads the points from zxsy_data, so this write has to come first; the copy in
    // cj_data feeds the goals.
    if (this.zxsy_data) this.zxsy_data.point = point
    this.cj_data[feast_feat.points] = point
    retrv('ActyZXSYProxy').check_shty_red()
    this.check_goals()
  }

  /**
   * Counts on locally until the next init reply brings new figures; a kind not yet seen starts
   * from 0.
   */
  count_feat(feat: feast_feat, by = 1): void {
    this.cj_data[feat] = (this.cj_data[feat] ?? 0) + by
    this.check_goals()
  }

  /** She has done something elsewhere that a task of the feast asks for. */
  add_task_data(task: feast_task, by: number): void {
    this.task_data[task] = (this.task_data[task] ?? 0) + by
    this.check_goals()
  }

  /** Tasks or achievements of a kind. */
  goals(list: feast_list, kind: number): FeastGoal[] {
    const tasks = list === feast_list.tasks
    const rows = ApiTool.getAPINodes(tasks ? 'ZXSYTASK' : 'ZXSYCJ', { type: kind }) ?? []
    // The rows of a kind share one count, so a count of 5 stands against a need of 3 in one row
    // and of 10 in another; claims are told apart by row id.
    const [counts, claimed] = tasks ? [this.task_data, this.task_ylq] : [this.cj_data, this.cj_ylq]
    return rows.map((row) => ({
      ...row,
      award: String(row.award),
      now: counts[kind] ?? 0,
      need: row.num,
      done: claimed.includes(row.id),
    }))
  }

  check_goals(): void {
    if (!this.zxsy_data || !is_loaded('ZXSYTASK') || !is_loaded('ZXSYCJ')) return
    const { act_id, run } = this
    if (!run || !has_begun(run)) return
    for (const kind of Object.keys(Lang.zxsy125)) {
      // Kinds are one above the keys of the text table: key 0 stands for type 1 and the dot rwu_1.
      const type = Number(kind) + 1
      light(event_dot(act_id, `rwu_${type}`), any_ready(this.goals(feast_list.tasks, type)))
    }
    for (const kind of Object.keys(Lang.zxsy126)) {
      const type = Number(kind) + 1
      light(event_dot(act_id, `cjiu_${type}`), any_ready(this.goals(feast_list.feats, type)))
    }
    this.check_table()
  }

  /** Could she invite? */
  check_table(): void {
    if (!is_loaded('ZXSYCOOK')) return
    light(event_dot(this.act_id, 'kx'), !this.feasting && !this.hindrance)
    // Set anew at every check while the feast runs; it carries an id, which the kitchen's timer of
    // the same type does not.
    if (this.run && is_running(this.run))
      timers.add_auto_r([{ type: auto_type.acty234, id: 'table', time: this.#next_turn }])
  }

  /** When that may change by itself: the hours of the feast, the end of an invitation or of an illness. */
  get #next_turn(): number {
    const { s_time } = server_clock
    const opening = times.get_hour_time(s_time, HOURS.first, true)
    // hindrance still lets her invite in the very second of closing, so the change falls one
    // second later: with closing at 1000, 1000 is open and 1001 is not.
    const closing = times.get_hour_time(s_time - 1, HOURS.last, true) + 1
    // Times already past are dropped, or Math.min would choose one and set the timer for the past.
    // With the clock at 800, an end at 900 stays and an illness time of 0 goes.
    const ends = [this.zxsy_data?.type_time ?? 0, this.ill_data.time].filter((time) => time > s_time)
    return Math.min(opening, closing, ...ends)
  }
}

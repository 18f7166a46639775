/*
 * Keeps the clock of a child's growth and the results of its lessons. `grow_until` stores the end
 * of a stage and sets a timer for it; `check_growth` asks the server whether the child has come of
 * age, and `speed_cb` handles that answer as well as the one to speeding up. Both share
 * `#checked`, which holds back repeated questions. Lessons change the relationship and the stock
 * of books, and an answered question may reveal that the child is already grown, which leads back
 * to `check_growth`.
 */
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt } from '#core/names/palace'
import { task_newtype, weekly_type } from '#core/names/player'
import { OZ_AVG } from '#core/names/stage'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { LESSONS } from '../childhood'
import { awaits_title, type ChildRecord } from '../records'
import { child_answer, child_growth, child_lesson } from './outcomes'

const HOUR = 3600
/** Seconds for which a growth check counts as under way. */
const PATIENCE = 30
const ANSWERS = 3

const palace = () => retrv('PalaceProxy')

/** It is a child until then, when the server is asked whether it has come of age. */
export function grow_until(id: Id, res_time: number, fields: Partial<ChildRecord> = {}): void {
  // `fields` may replace the stage, as the `growing` answer does, but never the id or the end,
  // which are spread in last.
  palace().up_hz_data({ zhuangtai: hz_zt.child, ...fields, id, res_time })
  timers.add_auto_r([{ id: String(id), time: res_time, type: auto_type.qn2cn }])
}

/**
 * Writes the grown child's qualities and clears its end time. With `res_time` at 0, `speed_cb`
 * keeps its note of the check, so a repeated call within PATIENCE sends nothing.
 */
function come_of_age(id: Id, reply: Replies['SC_HZS_SPEED']): void {
  const { xingge, skill, skill_level, meili, xihao, mainAttribute, sideAttribute, strengthen_level } = reply
  const child = palace().up_hz_data({
    id,
    zhuangtai: hz_zt.adult,
    res_time: 0,
    fyCandy: 0,
    jinxiang_add: reply.jinxiang_add ?? 0,
    xingge,
    skill,
    skill_level,
    meili,
    xihao,
    mainAttribute,
    sideAttribute,
    strengthen_level,
  })
  palace().check_hzs_tishi()
  if (child && awaits_title(child)) fronts.notice(OZ_NOTICE.GROWUP, Number(id), 'HzHudongScreen')
}

function sped_up(reply: Replies['SC_HZS_SPEED']): void {
  const { state, id, check, free_jiasu, actualCost } = reply
  const child = palace().get_hz1_by_id(id)
  const seconds = state === child_growth.an_hour_off ? HOUR : reply.jiasu || 0
  // An answer to a mere check, or one that took no time off, neither announces a success nor
  // counts for the main task. The hour off has its own text in the table below.
  if (state !== child_growth.an_hour_off && seconds > 0 && !check) {
    fronts.float(Lang.hzs29)
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.hz_jiasu })
  }
  fronts.close_pop('PalaceJiaSuAlert')
  // The items spent are booked before the child is looked up, so the pack is right even if the
  // child is not found.
  if (actualCost) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.smgl, num: actualCost }])
  if (!child) return
  if (state === child_growth.grown) come_of_age(id, reply)
  else {
    // With 5000 seconds left, an hour off leaves 1400 and sets a new timer. With 3000 left the end
    // lies 600 seconds back: it is stored without a timer, and the child stays in its stage until
    // the server calls it grown.
    const end = OZ_MARK.IN_GUIDE ? server_clock.s_time + OZ_COMMON.TIME_QN2CN : child.res_time - seconds
    if (end > server_clock.s_time) grow_until(id, end)
    else palace().up_hz_data({ id, res_time: end })
  }
  // `??` lets a count of 0 through and keeps the old one if the answer has none.
  palace().hzs_jiasu_num = free_jiasu ?? palace().hzs_jiasu_num
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.hz_speed, add: 1 })
}

const speed_answer = answer<'SC_HZS_SPEED'>({
  [child_growth.bad]: 'err01',
  [child_growth.nobody]: 'hzs27',
  [child_growth.done]: sped_up,
  [child_growth.grown]: sped_up,
  [child_growth.short]: 'js06',
  [child_growth.needless]: ({ jieduan }, { request: { id = 0, check } }) => {
    fronts.float(jieduan === 1 ? Lang.hzs49 : Lang.hzs48)
    // She has grown up elsewhere, or the answer that told it was lost.
    const child = check && palace().get_hz1_by_id(id)
    if (child) fronts.cs_data({ t: OZ_NETS.CS_HZS_DATA, palace_id: child.palace_id, skip: true })
  },
  // Here `jiasu` is the time still left, not time taken off. At least one second is kept, so the
  // end lies ahead and its timer can ask again.
  [child_growth.growing]: ({ id, zhuangtai, jiasu }) =>
    grow_until(id, server_clock.s_time + Math.max(1, jiasu || 0), { zhuangtai }),
  [child_growth.an_hour_off]: ['js12', sped_up],
})

const buy_books = (): void => fronts.pop_view('BuyAlertView', { param: { item: OZ_ITEM.sswj } })

/**
 * Both lesson tables spread this in first, so that an entry of their own can replace one from
 * here, as `taught` does in `hzs_yjyl`.
 */
const NO_LESSON = {
  [child_lesson.bad]: 'xgs_yqzf',
  [child_lesson.nobody]: 'err3302_9',
  [child_lesson.no_child]: 'hzs93',
  [child_lesson.taught]: 'hzs94',
  [child_lesson.top]: 'hzs122',
  [child_lesson.short]: buy_books,
} as const

/** Growth and education. */
export class Upbringing {
  /** By child: when its growth was last asked about, or answered. */
  #checked = keyed<number>()

  /** Asks whether it has come of age. Neither a second call nor the answer itself asks again at once. */
  check_growth(id: Id): void {
    // After a check at 1000, calls are ignored up to 1029 and pass again from 1030.
    if (server_clock.s_time < (this.#checked[id] ?? 0) + PATIENCE) return
    this.#checked[id] = server_clock.s_time
    fronts.cs_data({ t: OZ_NETS.CS_HZS_SPEED, id, check: 1, unasked: true })
  }

  speed_cb(reply: Replies['SC_HZS_SPEED']): void {
    // Noted before the answer is handled, so that nothing called along the way asks again at once.
    if (reply.id !== undefined) this.#checked[reply.id] = server_clock.s_time
    speed_answer(reply)
    // A child with time left is forgotten here. If its end is 5 seconds away, the check due then
    // would otherwise be swallowed by the 30 seconds of PATIENCE.
    if ((palace().get_hz1_by_id(reply.id)?.res_time ?? 0) > server_clock.s_time) delete this.#checked[reply.id]
  }

  hzs_jiaoyang = answer<'SC_HZS_JIAOYANG'>({
    ...NO_LESSON,
    [child_lesson.done]: ({ zinv_id, sswj, guanxi, guanxi_add, xuanze }) => {
      const cd = palace().up_hz_data({ id: zinv_id, guanxi, guanxi_add })
      if (!cd) return
      retrv('PackProxy').set_item_num(OZ_ITEM.sswj, sswj)
      // Who skips or leaves the question gives any answer.
      const request = { t: OZ_NETS.CS_HZS_XINGGE_SELECT, ans: 1 + chance.below(ANSWERS), zinv_id, id: xuanze }
      fronts.pop_view('AVGView', { cd, type: OZ_AVG.ZNXG, xuanze, request, request_exit: request })
      fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.hz_jiaoyang, add: 1 })
    },
  })

  hzs_xingge_select = answer<'SC_HZS_XINGGE_SELECT'>({
    [child_answer.twice]: 'hzs58',
    [child_answer.bad]: () => fronts.float(Lang.zn + Lang.err01),
    // Goes through `check_growth`, so the grown child's qualities arrive by the usual growth
    // answer.
    [child_answer.grown]: ({ zinv_id }) => palace().get_hz1_by_id(zinv_id) && this.check_growth(zinv_id),
    [child_answer.done]: ({ zinv_id: id, xingge, pingjia }) => {
      const child = palace().up_hz_data({ id, xingge, pingjia })
      if (!child) return
      fronts.notice(OZ_NOTICE.AVG_FRESH, child, OZ_AVG.AVG_T_JYSJ)
      fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.zinv_jy })
    },
  })

  hzs_yjyl = answer<'SC_HZS_YJYL'>({
    ...NO_LESSON,
    [child_lesson.taught]: 'yjyl05',
    [child_lesson.done]: ({ zinv_id: id, sswj, updata, arr_source }) => {
      if (!palace().up_hz_data({ ...updata, id })) return
      retrv('PackProxy').set_item_num(OZ_ITEM.sswj, sswj)
      // This way gives the three lessons in one go, so both tasks advance by LESSONS, not by one.
      fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.zinv_jy, add: LESSONS })
      fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.hz_jiaoyang, add: LESSONS })
      fronts.pop_view('HzYJYLAlert', arr_source)
    },
  })
}

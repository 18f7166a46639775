/*
 * Keeps the bond with the player's one companion: its data in `tp_info`, the stored food, the
 * notes, the parting and the shared tasks. Replies are merged into `tp_info` piece by piece, after
 * which the timers and red dots that depend on it are set again and the open screens are
 * refreshed. Food and parting have deadlines, whose timers lead back to food_auto_cb and auto_cb.
 * However the bond ends, by her, by her companion or by a missed message, it goes through #forget,
 * which empties what belonged to it. Messages to the companion need `tp_id`, so they go out before
 * that.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { WEB_NOTICE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import type { CompanionBond, FedFood, Food, FoodStore } from '#core/names/messages/social'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { gepao_type, notice_type } from '#core/names/social'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { always } from '#core/net/dispatch'
import { keep_asking } from '#core/net/NetLoader'
import { timers } from '#core/system/timers'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { showing } from '#core/tools/exists'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { server_clock } from '#core/tools/server_clock'
import { state_changed } from '#core/views/changed'
import { BOXES_A_DAY, type CoopTask, coop_tasks } from './companions'
import { social_dots } from './dots'
import { friend_list } from './friends'
import {
  companion_donation,
  companion_feeding,
  companion_look,
  companion_parting,
  companion_task_claim,
  note_reading,
  note_sending,
} from './outcomes'

const DOT = 'shouqi_hyou_tpao'
/**
 * The endings that #forget goes through to put out the dots. A new dot of the bond belongs here
 * too, or it would stay lit after the bond has ended.
 */
const DOTS = ['', '_jiyu', '_food', '_xiezuo_1', '_xiezuo_2']
const LAST_HOUR = 3600
/** Before any pair has a place. */
const UNRANKED: Replies['SC_TONGPAO_PH']['info'] = { own_info: { rank: 0, num: 0, list: [] }, rank_info: [] }

/** Pop-ups about what the two do together. */
const SHARED = ['TongPaoGPaoAlert', 'TongPaoJiYuAlert', 'TongPaoXQingAlert', 'TPXZAlert', 'TPXZXQAlert'] as const

type FreshBody = (typeof notice_type)[keyof typeof notice_type]
const refresh = (body: FreshBody): void => fronts.fresh_view(body, 'TongPaoScreen')
const set_dot = (part: string, lit: boolean): void => light(DOT + part, lit)

/** The bond with the one companion whom she has, or may have. */
export class TongPaoProxy {
  /**
   * Partial since the replies fill it bit by bit. Flags and times may be missing or come as text,
   * so they are read through Number.
   */
  tp_info: Partial<CompanionBond> | undefined
  full_level = 0
  /**
   * By the food's own id, not its kind: two foods of one kind are two entries.
   */
  food_arr: Record<number, Food> = {}
  /** What the last feeding brought. */
  yjtw_arr: FedFood[] = []
  /** The note that she has sent today. */
  current_day_content = ''
  /** The red dot that leads to her companion has been lit on this page. */
  #has_called = false
  has_pay = 0
  first_login = 0
  /** The deeds and donations of the week. */
  xz_task: CoopTask[] = []
  jx_task: CoopTask[] = []

  /** Nothing without a bond. */
  get tp_id(): Id {
    // The flag may be the text '0', which would count as true by itself; as a number it is 0, and
    // the result is 0 even if an old id is left.
    return Number(this.tp_info?.has_marry) ? (this.tp_info?.marry_user_id ?? 0) : 0
  }

  /** Food boxes that she may still open today. */
  get max_lihe_num(): number {
    // Before the data has come, no box counts as opened; more opened than allowed gives 0, not a
    // negative number.
    return Math.max(0, BOXES_A_DAY - Number(this.tp_info?.lihe_num ?? 0))
  }

  /** Her own request to part waits for an answer. */
  get is_parting(): boolean {
    // Holds while the deadline is ahead and nobody has answered. A missing deadline becomes NaN,
    // and the comparison is false.
    return Number(this.tp_info?.leave_time) > server_clock.s_time && !(Number(this.tp_info?.has_leave) > 0)
  }

  tongpao_info = answer<'SC_TONGPAO_INFO'>({
    [companion_look.told]: ({ info }) => {
      if (!info) return
      // A bond that is known here but not to the server has ended unnoticed, so it is handled like
      // SC_NO_TONGPAO. The pause falls back to 0, because no_tongpao ignores an undefined one.
      if (this.tp_id && Number(info.has_marry) === 0) return this.no_tongpao({ cold_time: Number(info.cold_time) || 0 })
      // Fields that this reply leaves out, such as the note that was read, keep their values.
      this.tp_info = { ...this.tp_info, ...info }
      this.food_auto_time()
      const { has_marry, leave_time, has_send_remark } = this.tp_info
      if (Number(leave_time) > 0) timers.add_auto_r([{ type: auto_type.tp_gepao, time: Number(leave_time) }])
      // Lit while she has a companion and has not yet sent her note.
      set_dot('_jiyu', !!Number(has_marry) && !(Number(has_send_remark) > 0))
      this.#call()
    },
    [companion_look.no_companion]: null,
  })

  /** As soon as it is known that she has a companion. Her screen puts it out. */
  #call(): void {
    // The flag is set after these checks, so a reply that comes too early, without a name or with
    // the feature closed, leaves the next one to light the dot. After that it is not lit again by
    // later replies.
    if (this.#has_called || !this.tp_info?.other?.name || !open.check_fun_open(MODULE_NAME.gduo, false)) return
    this.#has_called = true
    light(social_dots.companion, true)
  }

  // Food

  fresh_food_arr(foods: readonly Food[]): void {
    this.food_arr = Object.fromEntries(foods.map((food) => [food.id, food]))
  }

  food_auto_time(): void {
    // With food spoiling at 10000 and the clock at 5000, the timer is set for 6400, where the last
    // hour begins, and the dot goes out. Within the last hour the dot is left to food_auto_cb.
    // Without food, or with a time gone by, there is no timer and the dot goes out.
    const end = Number(this.tp_info?.food_last_expire_time) || 0
    const left = end - server_clock.s_time
    if (left > 0) timers.add_auto_r([{ type: auto_type.tp_food, time: end - LAST_HOUR }])
    if (left > 0 && left <= LAST_HOUR) return
    set_dot('_food', false)
    state_changed()
  }

  /** The last hour of some food has begun, or is over. */
  food_auto_cb(): void {
    // Runs twice for one deadline. For food spoiling at 10000, the call at 6400 has 3600 left,
    // lights the dot and sets a timer for 10000; the call there has 0 left, puts it out and asks
    // for the next time. A missing time is NaN and does neither.
    const end = Number(this.tp_info?.food_last_expire_time)
    const left = end - server_clock.s_time
    const spoils_soon = left > 0 && left <= LAST_HOUR
    set_dot('_food', spoils_soon)
    if (spoils_soon) timers.add_auto_r([{ type: auto_type.tp_food, time: end }])
    // Only the server knows which food spoils next.
    else if (end > 0) keep_asking({ t: OZ_NETS.CS_TONGPAO_INFO })
    state_changed()
  }

  #store(info: FoodStore): void {
    const { food_list, coin_list = [], food_last_expire_time } = info
    this.fresh_food_arr(food_list ?? [])
    if (coin_list.length) {
      // The coins come as bare amounts, so each is given the type and id that the reward pop-up
      // needs. Without coins there is no pop-up.
      const shown = coin_list.map((shuliang) => ({ type: itemtype.YINBI, id: 0, shuliang }))
      always(() => fronts.pop_view('PRewardAlert', { item: shown }))
    }
    // Stored before food_auto_time, which reads the new deadline from here.
    this.tp_info = { ...this.tp_info, food_last_expire_time }
    this.food_auto_time()
  }

  tongpao_touwei_info = answer<'SC_TONGPAO_TWEI_INFO'>({
    [companion_look.told]: ({ info }) => {
      if (!info) return
      this.#store(info)
      // The full value replaces the one held here, whereas tongpao_touwei adds what each food has
      // brought.
      this.full_level = Number(info.full_level) || 0
      refresh(notice_type.touwei_info)
    },
    [companion_look.no_companion]: null,
  })

  tongpao_food_daoqi = answer<'SC_TONGPAO_FOOD_DAOQI'>({
    [companion_look.told]: ({ info }) => {
      if (!info) return
      this.#store(info)
      refresh(notice_type.food_daoqi)
    },
    [companion_look.no_companion]: null,
  })

  tongpao_touwei = answer<'SC_TONGPAO_TWEI'>({
    [companion_feeding.done]: ({ info, food_last_expire_time }) => {
      if (!info) return
      this.yjtw_arr = info
      // Each eaten food is deleted before the next is looked up. If two entries of one kind come
      // without an id and foods 11 and 12 are of that kind, the first takes 11 and the second 12;
      // deleting later would find 11 twice.
      for (const { id, food_id, full_level = 0, awards } of info) {
        // Of what kind it was is always told, and foods of a kind are alike.
        const eaten = id ?? Object.values(this.food_arr).find((food) => food.food_id === food_id)?.id
        if (eaten) delete this.food_arr[eaten]
        this.full_level += full_level
        if (awards) retrv('PackProxy').change_item([{ item_id: awards.id, num: awards.shuliang }], true)
      }
      this.tp_info = { ...this.tp_info, food_last_expire_time }
      this.food_auto_time()
      refresh(notice_type.touwei)
    },
    [companion_feeding.rest_day]: 'tongpao015.3',
    [companion_feeding.full]: 'tongpao015.1',
    [companion_feeding.parting]: 'tongpao015.4',
    [companion_feeding.nothing]: 'tongpao015.5',
  })

  // Parting

  tongpao_gepao = answer<'SC_TONGPAO_GEPAO'>({
    [companion_parting.done]: ({ info }) => {
      if (!info) return
      fronts.close_pop('TongPaoGPaoAlert')
      // Every other kind of parting ends the bond at once. This one just starts the wait: the
      // deadline is stored for is_parting, given a timer, and her companion is told.
      if (info.type !== gepao_type.xygp) {
        this.#end(info.cold_time, false)
        return
      }
      const leave_time = info.leave_expire_time ?? 0
      this.tp_info = { ...this.tp_info, leave_time }
      timers.add_auto_r([{ type: auto_type.tp_gepao, time: leave_time }])
      this.#tell(WEB_NOTICE.TPAO_XYGP, { jy_type: 1 })
      fronts.float(Lang.tongpao010[2])
    },
    [companion_parting.parting]: 'tongpao010.3',
    [companion_parting.twice]: 'tongpao010.0',
    [companion_parting.asked]: [
      'tongpao010.1',
      () => {
        this.see_request()
        fronts.close_pop('TongPaoGPaoAlert')
      },
    ],
    [companion_parting.too_poor]: 'tongpao010.5',
    [companion_parting.present]: 'tongpao010.6',
  })

  /** Her companion's request waits among the applications. */
  see_request(): void {
    // Asks for the page that the list is on, so reloading does not move her to another one.
    const { page } = retrv('FriendProxy').lists[friend_list.applications]
    fronts.cs_data({ t: OZ_NETS.CS_FRIEND_SQ_DATA, type: friend_list.applications, page, skip: true })
    fronts.fresh_view('applications', 'FriendScreen')
  }

  tpgp_sq = answer<'SC_TPGP_SQ'>({
    [error_code.done]: ({ info }) => {
      if (!info) return
      // A type of 1 ends the bond. With any other the bond goes on, so the request and its
      // deadline are cleared and the companion hears of it with a jy_type of 2, where the request
      // itself had 1.
      if (info.type === 1) this.#end(info.cold_time, true)
      else {
        this.tp_info = { ...this.tp_info, has_leave: '0', leave_time: '0' }
        this.#tell(WEB_NOTICE.TPAO_XYGP, { jy_type: 2 })
      }
      fronts.notice(OZ_NOTICE.UPDATE_FRIEND)
    },
    [error_code.refused]: null,
  })

  #end(cold_time = 0, quiet: boolean): void {
    fronts.float(Lang.tongpao010[7])
    // The companion has to be told before #forget, which wipes the id that #tell sends to.
    this.#tell(WEB_NOTICE.TPAO_GEPAO)
    this.#forget(cold_time, quiet)
    retrv('StoryProxy').oppositeStage = 0
  }

  /** Nothing of the bond stays but its pause. */
  #forget(cold_time: unknown, quiet: boolean): void {
    // Read before the fields are cleared; afterwards tp_id gives 0 and the friends' lists would
    // not be loaded again.
    const partner = this.tp_id
    const none = { has_marry: '0', marry_user_id: '', remark: '', has_leave: '0', leave_time: '0', has_remark: '0' }
    const { other } = this.tp_info ?? {}
    // The cleared fields come after the spread so that they win over the old ones. What is not
    // named here stays.
    this.tp_info = { ...this.tp_info, ...none, cold_time: Number(cold_time) || 0, food_last_expire_time: 0 }
    // The companion's record is kept but loses its name and dress. #call checks the name, so it
    // cannot light the dot for someone who is gone.
    if (other) this.tp_info.other = { ...other, name: '', dress: [] }
    this.food_arr = {}
    this.full_level = 0
    this.current_day_content = ''
    this.xz_task = []
    this.jx_task = []
    if (partner) reset_guanxi()
    refresh(notice_type.gepao)
    retrv('GameProxy').gepao_limit_avatar(quiet)
    for (const part of DOTS) set_dot(part, false)
    state_changed()
  }

  /** Her companion has ended the bond. */
  no_tongpao({ cold_time }: Replies['SC_NO_TONGPAO']): void {
    // Without a pause nothing is done at all; a pause of 0 is a valid value and does end the bond.
    if (cold_time === undefined) return
    // The open pop-ups are gathered before any is closed, since their number decides whether the
    // alert on top goes too. An alert without one of these is left open, as it may be about
    // something else.
    const shown = SHARED.filter((name) => showing.popups().includes(name))
    for (const name of shown) fronts.close_pop(name)
    // What one of them has asked her is about the two as well.
    if (shown.length) fronts.close_pop('AlertView')
    this.#forget(cold_time, false)
  }

  /** Nobody has answered in time. */
  tongpao_xygp_daoqi = answer<'SC_TONGPAO_XYGP_DAOQI'>({
    [companion_look.told]: ({ info }) => {
      if (!info) return
      // The new deadline replaces the old one, and the bond itself stays. is_parting follows from
      // it without a flag of its own.
      this.tp_info = { ...this.tp_info, leave_time: info.leave_time }
    },
    [companion_look.no_companion]: null,
  })

  auto_cb(): void {
    // The timer may fire after the bond has ended; then there is nothing to ask.
    if (this.tp_id) fronts.cs_data({ t: OZ_NETS.CS_TONGPAO_XYGP_DAOQI, skip: true })
  }

  #tell(type: string, more?: object): void {
    // Without a companion nothing is sent. Extra fields are spread last, so one named `type` or
    // `to_id` would replace those given here.
    if (this.tp_id) WebTool.web_notice({ type, to_id: this.tp_id, ...more })
  }

  // Notes, ranking and details

  tongpao_jiyu = answer<'SC_TONGPAO_JIYU_INFO'>({
    [companion_look.told]: ({ content }) => {
      this.current_day_content = content ?? ''
      fronts.pop_view('TongPaoJiYuAlert')
    },
    [companion_look.no_companion]: 'tongpao010.8',
  })

  tongpao_send_jiyu = answer<'SC_TONGPAO_SEND_JIYU'>({
    [note_sending.done]: [
      'tongpao023.2',
      (_, { request: { content = '' } }) => {
        // The text is taken from the request, as the reply is not used for it. A request without
        // content stores an empty note.
        this.current_day_content = content
        fronts.close_pop('TongPaoJiYuAlert')
        set_dot('_jiyu', false)
        this.#tell(WEB_NOTICE.TPAO_JIYU)
      },
    ],
    [note_sending.no_companion]: 'tongpao010.8',
    [note_sending.empty]: 'tongpao021',
    [note_sending.bad_words]: 'tongpao023.0',
    [note_sending.twice]: 'tongpao023.1',
  })

  tongpao_show_jiyu = answer<'SC_TONGPAO_SHOW_JIYU'>({
    [note_reading.told]: ({ remark }) => {
      if (!remark) return
      // The pop-up is opened without data, so the note has to be in `tp_info` before.
      this.tp_info = { ...this.tp_info, remark }
      fronts.pop_view('TongPaoJYShowAlert')
    },
    [note_reading.nothing]: 'companion_no_note',
  })

  tongpao_paihang = answer<'SC_TONGPAO_PH'>({
    // The unranked values lie underneath, so a part that the reply leaves out still has its empty
    // list and ranks of 0.
    [companion_look.told]: ({ info }) => fronts.pop_view('TongPaoPH', { ...UNRANKED, ...info }),
    [companion_look.no_companion]: null,
  })

  tongpao_xiangqing = answer<'SC_TONGPAO_XQING'>({
    [companion_look.told]: ({ info }) => info && fronts.pop_view('TongPaoXQingAlert', info),
    [companion_look.no_companion]: 'tongpao010.8',
  })

  // Shared tasks

  tpxz_main = answer<'SC_TPXZ_MAIN'>({
    [companion_look.told]: ({ info, has_pay, first_login }) => {
      if (!info) return
      this.has_pay = has_pay || 0
      this.first_login = first_login || 0
      // The reply keys the tasks by kind, 1 for deeds and 2 for donations. A missing kind gives an
      // empty list, which also puts out its dot.
      this.xz_task = coop_tasks(info[1] ?? [], 1)
      this.jx_task = coop_tasks(info[2] ?? [], 2)
      this.#tasks_changed()
    },
    [companion_look.no_companion]: null,
  })

  #tasks_changed(): void {
    // The place counts from 0 and the dots from 1, so the deeds light _xiezuo_1 and the donations
    // _xiezuo_2. The order of the two lists here decides which dot is whose.
    for (const [place, tasks] of [this.xz_task, this.jx_task].entries())
      set_dot(
        `_xiezuo_${place + 1}`,
        any_ready(tasks.map(({ finish_num: now, need, is_get: done }) => ({ now, need, done }))),
      )
    state_changed()
  }

  tpxz_lq = answer<'SC_TPXZ_LQ'>({
    [companion_task_claim.done]: ({ info }) => {
      if (!info) return
      const { id, type, task_type, qinmi, awards } = info
      retrv('FriendProxy').add_friend_qinmi(this.tp_id, qinmi || 0)
      fronts.pop_view('PRewardAlert', { item: awards.flat(), titleFlow: [{ text: `${Lang.tpxz06}${qinmi}` }] })
      // A type of 2 claims all that is finished, any other the one task with that id. With tasks
      // at 5 of 5 and 2 of 5, a claim of type 2 marks just the first.
      for (const task of task_type === 1 ? this.xz_task : this.jx_task)
        if (type === 2 ? task.finish_num >= task.need : task.id === Number(id)) task.is_get = 1
      this.#tasks_changed()
    },
    [companion_task_claim.no_companion]: ['tpxz03', () => fronts.close_pop('TPXZAlert')],
    [companion_task_claim.changed]: 'tpxz07',
    [companion_task_claim.changed_3]: 'tpxz07',
    [companion_task_claim.twice]: 'p0045',
    [companion_task_claim.twice_5]: 'acty_ty009',
    [companion_task_claim.bad]: 'err01',
    [companion_task_claim.early]: 'tongpao028',
  })

  tpxz_jx = answer<'SC_TPXZ_JX'>({
    [companion_donation.done]: [
      'tpxz11',
      ({ info }) => {
        const { equip_id, num = 0 } = info ?? {}
        if (!equip_id) return
        retrv('PackProxy').change_item([{ item_id: equip_id, num }])
        fronts.close_pop('PackUseItemView')
        // The donation counts for the first unclaimed task that wants this item. Without the
        // break, a second task with the same item would be credited with it too.
        for (const task of this.jx_task)
          if (task.item_id === equip_id && !task.is_get) {
            task.my_finish_num += num
            task.finish_num += num
            break
          }
        this.#tasks_changed()
        // The counts above are a first guess for the display; this loads the server's own, which
        // also hold what the companion has given.
        fronts.cs_data({ t: OZ_NETS.CS_TPXZ_MAIN, skip: true })
      },
    ],
    [companion_donation.no_companion]: [
      'tpxz03',
      () => {
        fronts.close_pop('PackUseItemView')
        fronts.close_pop('TPXZAlert')
      },
    ],
    [companion_donation.changed]: 'tpxz07',
    [companion_donation.changed_3]: 'tpxz07',
    [companion_donation.short]: 'tpxz08',
    [companion_donation.finished]: [
      'tpxz09',
      () => {
        fronts.close_pop('PackUseItemView')
        // The task was filled before this donation arrived, so the counts held here are out of
        // date and are loaded again.
        fronts.cs_data({ t: OZ_NETS.CS_TPXZ_MAIN })
      },
    ],
    [companion_donation.too_many]: [
      'tpxz10',
      ({ info }) => {
        // Lowers the limit in the open pop-up so that she can try again with less. The check is
        // against undefined, because 0 left is a limit as well.
        if (info?.left_num !== undefined) fronts.fresh_view({ c_max: info.left_num }, 'PackUseItemView')
        fronts.cs_data({ t: OZ_NETS.CS_TPXZ_MAIN })
      },
    ],
    [companion_donation.short_7]: 'tpxz08',
  })

  /** The server counts for itself: this keeps what is shown up to date. */
  finish_task({ type, num }: NoticeBodies['XZTASK_JINDU']): void {
    // Several tasks may count the same deed, and each is moved on. A missing number adds 0, and if
    // no task matches, the dots and views are left alone.
    const tasks = this.xz_task.filter(({ task_tid }) => task_tid === type)
    for (const task of tasks) {
      task.finish_num += num || 0
      task.my_finish_num += num || 0
    }
    if (tasks.length) this.#tasks_changed()
  }
}

/** The friends' lists still name a companion. */
function reset_guanxi(): void {
  fronts.cs_data({ t: OZ_NETS.CS_FRIEND_DATA, skip: true })
}

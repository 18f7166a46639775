/*
 * Holds the subjects she has opened, the progress that opens further ones, and the result of a
 * lesson she has not yet decided on. The main reply loads everything; after it, opening adds a
 * subject, a lesson puts its changes into `xuexi_attr`, and only saving carries them into the
 * subject. Each step then renews the dots it may have changed or sends a notice to the other
 * features. The rules for opening and judging are in `../lessons`, which gets this object as its
 * `Learner`.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { type Subject, study_adds } from '#core/battle/power/sources/study'
import { find_proxy, retrv } from '#core/facade/proxies'
import { multiplied, shortage } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { type nsf_caozuo_type, nsf_unlock, type nsf_user_data, xuexi_type } from '#core/names/palace'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { is_for_her } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { most } from '#core/tools/wares'
import {
  can_open,
  exchanges_of,
  is_free,
  type Learner,
  lesson_cost,
  next_in_turn,
  subjects_of,
  TABS,
  tab_of,
  verdict,
} from '../lessons'
import { study_exchange, subject_lesson, subject_opening } from '../outcomes'

/** Lessons of a single request. */
const LESSONS: Record<number, number> = { 1: 1, 2: 10 }
/**
 * The keys are one higher than `xuexi_type` because `select_type` in the reply is looked up as it
 * comes. Kinds not listed count for no weekly task.
 */
const TAUGHT: Record<number, weekly_type> = {
  [xuexi_type.pt_shijian + 1]: weekly_type.nsf_ybi,
  [xuexi_type.hl_xueshi + 1]: weekly_type.nsf_ybao,
}
const KEPT = 2

/** Some subject can be studied. Coming to the study answers it. */
export const STUDY_DOT = 'palace_nsf_ssi'
/**
 * Subject 3 in tab 1 would give `palace_nsf_1_3_dh`.
 */
const dot_of = (subject: number, what: 'kaiqi' | 'dh'): string => `palace_nsf_${tab_of(subject)}_${subject}_${what}`
export const unlock_dot = (subject: number): string => dot_of(subject, 'kaiqi')
export const exchange_dot = (subject: number): string => dot_of(subject, 'dh')

/**
 * Texts such as "12" become 12 and whatever is no number becomes 0, so sums over the attributes
 * cannot turn into `NaN`.
 */
const numbers = (sent: object): AttrObject =>
  Object.fromEntries(Object.entries(sent).map(([key, value]) => [key, Number(value) || 0]))

/** The study: its subjects, and the outcome of a lesson until she keeps or drops it. */
export class NSFProxy implements Learner {
  liuyi_d = keyed<Subject>()
  curr_xz_kemu_id = 0
  /** The changes of the last lesson, as long as they wait for her. */
  xuexi_attr: AttrObject | undefined

  /**
   * May fill before the main reply arrives; that reply then replaces it, and the server's counts
   * hold.
   */
  #counts = keyed<number>()
  #loaded = false

  /**
   * An empty set of changes still waits for her decision; only `undefined` means there is none.
   */
  get need_save(): boolean {
    return !!this.xuexi_attr
  }

  get user_caozuo_type(): nsf_caozuo_type {
    return verdict(this.xuexi_attr ?? {})
  }

  /** How far she has come in the story is known here at once; of elite stages only the server tells. */
  get has_num(): Readonly<Record<string, number>> {
    // Takes the higher of the two, so 12 from the server and stage 15 here give 15. The result is
    // a copy, and `#counts` keeps its own value.
    const { fuben } = nsf_unlock
    return { ...this.#counts, [fuben]: Math.max(this.#counts[fuben] ?? 0, retrv('GameProxy').tg_stage_id) }
  }

  /** What all subjects add, by whom they serve. */
  get studies(): Record<number, AttrObject> {
    return study_adds(this.liuyi_d)
  }

  has(mid: number): boolean {
    return !!find_proxy('PalaceProxy')?.check_scfz_has(mid)
  }

  has_line(wh: number): boolean {
    return retrv('HeroProxy').check_scxt_has(wh)
  }

  check_nsf_data(): boolean {
    return this.#loaded
  }

  get_kemu_info(subject: Id): Subject | undefined {
    return this.liuyi_d[subject]
  }

  init_nsf_main({ unlock, need_num, new_id }: Replies['SC_NSF_MAIN']): void {
    if (!unlock) return
    this.#loaded = true
    this.liuyi_d = keyed()
    for (const { id, add_property } of unlock) if (id) this.#open(id, add_property)
    this.#counts = keyed(numbers(need_num ?? {}))
    // What she has selected survives a reload, unless nothing was selected yet or `is_for_her()`
    // holds.
    if (!this.curr_xz_kemu_id || is_for_her()) this.curr_xz_kemu_id = new_id
    this.check_exchanges()
    light(STUDY_DOT, this.#opened.some(can_study))
    this.check_kaiqi_hd()
  }

  /** Other features report progress here, from the first moment on. */
  change_user_nsf_data(kind: nsf_user_data, value: number, mode?: 'cover'): void {
    // Adds to the count unless told to cover it, and never goes below 0: 5 with a change of -8
    // gives 0.
    this.#counts[kind] = Math.max(0, mode === 'cover' ? value : (this.#counts[kind] ?? 0) + value)
    // Until the subjects are loaded nobody can tell which comes next, so the progress is only
    // noted; `init_nsf_main` checks the dots itself.
    if (this.#loaded) this.check_kaiqi_hd()
  }

  check_kaiqi(subject: number): boolean {
    return can_open(subject, this.liuyi_d, this)
  }

  check_kaiqi_hd(): void {
    for (const tab of TABS)
      for (const subject of subjects_of(tab))
        if (is_free(subject) || next_in_turn(tab, this.liuyi_d) === subject || this.liuyi_d[subject])
          light(unlock_dot(subject), this.check_kaiqi(subject))
  }

  get #opened(): number[] {
    // Read from the subjects and not from the keys, which would be texts and fail comparisons with
    // numbers.
    return Object.values(this.liuyi_d).map(({ id }) => id)
  }

  /** Does one of her subjects take this thing in exchange? */
  takes(item: number): boolean {
    const costs = this.#opened.flatMap(exchanges_of).flatMap(({ cost }) => awards.get_award(cost))
    return costs.some(({ type, id }) => type === itemtype.ITEM && Number(id) === item)
  }

  check_exchanges(): void {
    for (const subject of this.#opened) this.check_dhuan_hd(subject)
  }

  check_dhuan_hd(subject: number): void {
    light(
      exchange_dot(subject),
      exchanges_of(subject).some((goods) => most(goods)),
    )
  }

  /** She has seen what a subject offers; those of the first tab offer much the same. */
  cancel_sc_dh_hdian(subject: number): void {
    const [first] = TABS
    // With 1, 2 and 3 in the first tab, looking at 2 puts out all three dots. Nothing is
    // remembered: the next check may light them again.
    const seen = tab_of(subject) === first ? subjects_of(first) : [subject]
    for (const each of seen) light(exchange_dot(each), false)
  }

  /** She leaves the outcome behind. */
  give_up_attr(): void {
    this.xuexi_attr = undefined
  }

  jsuo_kemu = answer<'SC_NSF_JSUO'>({
    [subject_opening.bad]: 'err01',
    [subject_opening.early]: 'nsf002',
    [subject_opening.twice]: 'nsf003',
    // The new subject is booked and selected before the dots and the notice, so listeners find it
    // in place. An outcome still waiting from an earlier lesson is dropped.
    [subject_opening.done]: ({ id, add_property }) => {
      if (!id || !add_property) return
      this.#open(id, add_property)
      this.curr_xz_kemu_id = id
      this.xuexi_attr = undefined
      this.check_kaiqi_hd()
      this.check_dhuan_hd(id)
      fronts.notice(OZ_NOTICE.JIESUO_KEMU_SUCC, id)
    },
  })

  xuexi_kemu = answer<'SC_NSF_XUEXI'>({
    [subject_lesson.bad]: 'err01',
    [subject_lesson.short]: 'nsf012',
    [subject_lesson.done]: ({ id, add_property, dj, select_type, type }) => {
      if (!id || !add_property) return
      this.curr_xz_kemu_id = id
      // Only held here; the subject keeps its old values until `save_kemu_sx`. Another lesson
      // replaces the waiting outcome.
      this.xuexi_attr = numbers(add_property)
      if (dj) awards.set_item_num(dj.item_id, dj.num)
      const act_id = TAUGHT[select_type]
      // Type 2 counts as ten lessons, an unknown type as one.
      const add = LESSONS[type] ?? 1
      if (act_id) fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id, add })
      fronts.notice(OZ_NOTICE.NSF_XUEXI_SUCC, id)
      fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'bookroom', num: add })
    },
  })

  save_kemu_sx = answer<'SC_NSF_SAVE'>({
    [plain_outcome.refused]: 'err01',
    [plain_outcome.done]: (reply) => {
      const subject = this.liuyi_d[reply.id]
      if (!subject) return
      const heroes = retrv('HeroProxy')
      // Must be read before the subject changes, as `check_zl_tishi` is given the old strength to
      // compare with.
      const before = heroes.teamzl
      this.xuexi_attr = undefined
      // The values sent replace the subject's own and are not added to them. With any other type
      // the subject stays as it was and only the outcome is gone.
      if (reply.type === KEPT && reply.add_property) subject.add_property = numbers(reply.add_property)
      heroes.check_zl_tishi(before)
      fronts.notice(OZ_NOTICE.NSF_SAVE_SUCC, reply)
    },
  })

  duihuan = answer<'SC_NSF_DUIHUAN'>({
    [study_exchange.bad]: 'err01',
    [study_exchange.short]: 'pick011',
    [study_exchange.done]: ({ ex_id, num }) => {
      const row = ApiTool.getAPINode('NAN_EXCHANGE', { id: ex_id })
      if (!row) return
      // The cost is taken once for each exchange: 3 of a thing for `num` 4 spends 12. It comes
      // before the dot is checked, since that depends on what is left.
      spend_items(multiplied(awards.get_award(row.cost), num))
      this.check_dhuan_hd(row.type)
      fronts.close_pop('PackUseItemView')
      fronts.notice(OZ_NOTICE.NSF_DUIHUAN, row.type)
    },
  })

  #open(id: Id, add_property: AttrObject): void {
    // An entry with the same id is overwritten. The id is stored as a number, whatever form it was
    // sent in.
    this.liuyi_d[id] = { id: Number(id), add_property: numbers(add_property) }
  }
}

/**
 * Asks only whether a lesson of the kind `zz_xuexi` can be paid for. Being a constant below the
 * class, it exists by the time a method runs but could not be used while the class is being
 * defined.
 */
const can_study = (subject: number): boolean => !shortage(lesson_cost(subject, xuexi_type.zz_xuexi))

/*
 * Handles a child's way from birth to adulthood: naming, which starts the childhood, items that
 * shorten it, lessons that form the character, and the title, which leads on to a proposal.
 * Children are looked up through one helper that first lets time pass, so a child whose time has
 * come is grown before any rule looks at it. Handlers check first, pay next and change the child
 * last. A question asked by a single lesson waits in a store kept by player and child until it is
 * answered.
 */
import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import type { Said } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { hz_zt } from '#core/names/palace'
import { NAME_FORM } from '#palace/state/bonds'
import {
  items_needed,
  LESSONS,
  LEVEL,
  LONGEST_NAME,
  MINUTES,
  next_need,
  next_relation,
  RENAME_CARD,
  relation_level,
} from '#palace/state/childhood'
import {
  child_answer,
  child_growth,
  child_lesson,
  child_naming,
  child_renaming,
  child_title,
  naming_of_all,
} from '#palace/state/children/outcomes'
import type { ChildRecord } from '#palace/state/records'
import { day_of } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { take } from '../give'
import { come_of_age, household, let_time_pass, place_among, unused } from '../household'
import { propose } from '../marriages'
import { tell } from '../palace_log'
import { rows } from '../rows'
import { corner } from '../World'
import { bag } from './bag'

const { smgl, sswj } = OZ_ITEM
const ANSWERS = 3
/** What the log tells of a child that has its name. */
const AT_SCHOOL = 216

/** By child: the question that waits for its answer. */
const questions = corner('child_questions', (): Record<string, number> => ({}))

/**
 * Lets time pass before the children are read, so that every lookup built on this sees them as
 * they are at visit.now. Reading household.children directly would miss a coming of age that is
 * due.
 */
function children({ player, now }: Visit): ChildRecord[] {
  let_time_pass(household(player), now)
  return household(player).children
}

const child_of = (visit: Visit, id: unknown) => children(visit).find((child) => child.id === String(id))

/**
 * The list is complete before the caller changes anyone, so giving names or titles does not
 * disturb it.
 */
const needing = (visit: Visit, need: 'name' | 'title', palace: unknown): ChildRecord[] =>
  children(visit).filter((child) => child.palace_id === Number(palace) && next_need(child) === need)

/**
 * Also narrows the type: after this check the handlers can use the text as a string. A number,
 * even one that reads like a name, is not fit.
 */
const is_fit = (text: unknown): text is string =>
  typeof text === 'string' && text.length <= LONGEST_NAME && NAME_FORM.test(text)

/**
 * The child itself is among those compared, so renaming it to the name it bears is answered as
 * taken.
 */
const is_taken = (visit: Visit, field: 'name' | 'fenghao', text: string): boolean =>
  children(visit).some((child) => child[field] === text)

function give_name({ player, now }: Visit, child: ChildRecord, name: string) {
  const home = household(player)
  // These fields go both into the record and into the answer. Childhood ends at res_time, a moment
  // and not a length, so it is counted from now.
  const named = { id: child.id, name, res_time: now + OZ_COMMON.TIME_QN2CN }
  Object.assign(child, named, { zhuangtai: hz_zt.child })
  tell(home, child, AT_SCHOOL, { str: `${place_among(home, child)},,${child.sex}` })
  return named
}

function give_title(visit: Visit, child: ChildRecord, fenghao: string): void {
  child.fenghao = fenghao
  // The title is stored first, so that the proposal is made for a child that has one.
  propose(visit, child)
}

/** Takes the books of so many lessons. */
function pay_lessons(visit: Visit, child: ChildRecord, count: number): Said<typeof child_lesson> {
  if (child.zhuangtai !== hz_zt.child) return child_lesson.no_child
  // The price depends on the relation as it stands before the lessons, so callers must raise
  // guanxi after paying. At the top there is no next relation and nothing to buy.
  const next = next_relation(child.guanxi)
  if (!next) return child_lesson.top
  // Several lessons at once are sold only while the relation is still at level 0. A single lesson
  // is not bound by this.
  if (count > 1 && relation_level(child.guanxi)) return child_lesson.taught
  // All lessons are paid at the price of the first: five at 2 books each would take 10. Too few
  // books means that none is taken and no deed is counted.
  if (!take(visit, item(sswj, next.books * count))) return child_lesson.short
  deed(visit, 'hz_jiaoyang', count)
  return child_lesson.done
}

/** An answer forms its character, and the tutor's opinion of it. */
function take_to_heart(child: ChildRecord, question: number, answer: number): void {
  // The same question and answer give the same result for the same child. Question 4 with answer 2
  // makes 4 * 3 + 2 = 14; with ten rows of XINGGE the character is 1 + 14 % 10 = 5. The opinion
  // adds the child's id, so children differ. Both run from 1 up to the number of rows, and a later
  // call replaces what an earlier one set.
  const turn = question * ANSWERS + answer
  child.xingge = String(1 + (turn % rows('XINGGE').length))
  child.pingjia = 1 + ((turn + Number(child.id)) % rows('PINGJIA').length)
}

const some_question = (): number => chance.pick(rows('XUANZE'))?.id ?? 0

export const handlers: Handlers = {
  CS_HZ_CM({ id, name }, visit) {
    const child = child_of(visit, id)
    if (!child) return { state: child_naming.bad }
    if (child.name) return { state: child_naming.twice }
    // A missing or empty name is told apart from one with unfit words.
    if (!is_fit(name)) return { state: name ? child_naming.bad_words : child_naming.empty }
    if (is_taken(visit, 'name', name)) return { state: child_naming.taken }
    give_name(visit, child, name)
    return { state: child_naming.done, id: Number(id), name }
  },

  CS_HZ_YJCM({ palace_id }, visit) {
    const home = household(visit.player)
    // The children are handled one after another, and each name is stored before the next is
    // drawn, so unused can see the names given earlier in the same request.
    const all_child = needing(visit, 'name', palace_id).map((child) => give_name(visit, child, unused(home, 'name')))
    return { state: all_child.length ? naming_of_all.done : naming_of_all.nobody, all_child }
  },

  CS_HZ_CEFENG({ id, fenghao }, visit) {
    const child = child_of(visit, id)
    if (!child) return { state: child_title.bad }
    // A child that needs no title now either has one or is not grown enough, and the answer says
    // which.
    if (next_need(child) !== 'title') return { state: child.fenghao ? child_title.twice : child_title.early }
    if (!is_fit(fenghao)) return { state: child_title.bad_words }
    if (is_taken(visit, 'fenghao', fenghao)) return { state: child_title.taken }
    give_title(visit, child, fenghao)
    return { state: child_title.done, id: Number(id), fenghao }
  },

  CS_HZS_YJCF({ palace_id }, visit) {
    // As with names, each title is stored before the next one is drawn. Each child here also gets
    // its proposal.
    const fenghao_up = needing(visit, 'title', palace_id).map((child) => {
      give_title(visit, child, unused(household(visit.player), 'fenghao'))
      return { id: child.id, fenghao: child.fenghao }
    })
    return { state: fenghao_up.length ? naming_of_all.done : naming_of_all.nobody, fenghao_up }
  },

  CS_HZ_RENAME({ zinv_id, name }, visit) {
    const child = child_of(visit, zinv_id)
    // A child with a proposal running keeps its name, and so does one renamed earlier on the same
    // day, as day_of counts days.
    if (!child || !is_fit(name) || child.res || day_of({ now: child.change_name_time }) === day_of(visit))
      return { state: child_renaming.bad }
    if (child.zhuangtai !== hz_zt.adult) return { state: child_renaming.early }
    if (is_taken(visit, 'name', name)) return { state: child_renaming.taken }
    // The card is taken after every other check, so a refused name does not cost one.
    if (!take(visit, item(RENAME_CARD))) return { state: child_renaming.short }
    child.name = name
    child.change_name_time = visit.now
    return { state: child_renaming.done, zinv_id: Number(zinv_id), name, change_name_time: visit.now }
  },

  CS_HZS_SPEED({ id, check = 0, num = 1 }, visit) {
    const child = child_of(visit, id)
    const asked = { id: Number(id), check: Number(check) }
    // A child without a name has not begun its childhood, so there is no time to shorten.
    if (!child?.name) return { ...asked, state: child_growth.nobody }
    const spent = { jiasu: 0, actualCost: 0 }
    if (child.zhuangtai === hz_zt.child) {
      const left = child.res_time - visit.now
      // A check spends nothing. Here jiasu is the time still left, while after a payment it is the
      // time gained.
      if (asked.check) return { ...asked, state: child_growth.growing, zhuangtai: child.zhuangtai, jiasu: left }
      // Items beyond what the remaining time needs are not taken: if 2 are enough, asking for 5
      // costs 2. Fractions are rounded down.
      spent.actualCost = Math.min(Math.floor(Number(num)), items_needed(smgl, left))
      // Written as a negation so that NaN, from a num that is no number, is refused along with 0
      // and negative amounts.
      if (!(spent.actualCost > 0)) return { ...asked, state: child_growth.bad }
      if (!take(visit, item(smgl, spent.actualCost))) return { ...asked, state: child_growth.short }
      // Minutes become seconds, the unit of res_time: 2 items of 60 minutes would take off 7200.
      spent.jiasu = spent.actualCost * (MINUTES[smgl] ?? 0) * 60
      child.res_time -= spent.jiasu
      deed(visit, 'hz_speed')
      if (child.res_time > visit.now) return { ...asked, ...spent, state: child_growth.done }
      // She is grown at once, without waiting for the next lookup, because the answer below sends
      // the traits of a grown-up.
      come_of_age(household(visit.player), child)
    } else if (!asked.check || child.zhuangtai !== hz_zt.adult) return { ...asked, state: child_growth.needless }
    // Reached by a child that has just come of age, or by a check on one that was grown before;
    // the latter answers with nothing spent. Clearing the mark records that the player has seen
    // it.
    child.adult = 0
    const { xingge, xihao, skill, skill_level, meili, mainAttribute, sideAttribute, strengthen_level } = child
    const grown = { xingge, xihao, skill, skill_level, meili, mainAttribute, sideAttribute, strengthen_level }
    return { ...asked, ...spent, ...grown, state: child_growth.grown }
  },

  CS_HZS_JIAOYANG({ zinv_id }, visit) {
    const child = child_of(visit, zinv_id)
    const state = child ? pay_lessons(visit, child, 1) : child_lesson.nobody
    if (!child || state !== child_lesson.done) return { state }
    const xuanze = some_question()
    // Raised after the payment, which was priced by the old value.
    child.guanxi += LEVEL
    // There is one open question for a child, so a further lesson replaces a question left
    // unanswered.
    questions(visit.player)[child.id] = xuanze
    // Until she has given hers, any answer counts: her page may be gone.
    take_to_heart(child, xuanze, 1)
    return { state, zinv_id: Number(zinv_id), guanxi: child.guanxi, sswj: bag(visit.player)[sswj] ?? 0, xuanze }
  },

  CS_HZS_XINGGE_SELECT({ zinv_id, id, ans }, visit) {
    const child = child_of(visit, zinv_id)
    const open = questions(visit.player)
    if (!child || ![1, 2, 3].includes(Number(ans))) return { state: child_answer.bad }
    // The answer must be for the question that waits. One that was answered already or replaced
    // since gets this state and changes nothing.
    if (open[child.id] !== Number(id)) return { state: child_answer.twice }
    // Removed before the answer counts, so the same question cannot be answered again.
    delete open[child.id]
    // Replaces the character and opinion that the lesson set with answer 1.
    take_to_heart(child, Number(id), Number(ans))
    return { state: child_answer.done, zinv_id: Number(zinv_id), xingge: Number(child.xingge), pingjia: child.pingjia }
  },

  CS_HZS_YJYL({ zinv_id }, visit) {
    const child = child_of(visit, zinv_id)
    const state = child ? pay_lessons(visit, child, LESSONS) : child_lesson.nobody
    if (!child || state !== child_lesson.done) return { state }
    // Every lesson picks a question and an answer from 1 to 3 by chance, so none is left open. The
    // list keeps the relation and opinion after each step; the last entry matches updata, since
    // later lessons overwrite earlier ones.
    const arr_source = Array.from({ length: LESSONS }, () => {
      child.guanxi += LEVEL
      take_to_heart(child, some_question(), 1 + chance.below(ANSWERS))
      return { guanxi: child.guanxi, pingjia: child.pingjia }
    })
    const { guanxi, guanxi_add, xingge, pingjia } = child
    const updata = { guanxi, guanxi_add, xingge, pingjia }
    return { state, zinv_id: Number(zinv_id), sswj: bag(visit.player)[sswj] ?? 0, updata, arr_source }
  },
}

/*
 * Runs the study: subjects are opened, lessons in them are paid for and rolled, and the rolled
 * changes wait until the player keeps or drops them. The record that study(player) returns carries
 * this from one request to the next: a lesson writes outcome, and CS_NSF_SAVE turns it into
 * settled. Only one outcome waits at a time, whatever its subject, so a new lesson replaces it and
 * a newly opened subject discards it.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { get_wenhua } from '#core/battle/lookup'
import { chance } from '#core/chance'
import { act_nsfacty } from '#core/names/lists'
import { plain_outcome } from '#core/names/outcomes'
import { nsf_caozuo_type, nsf_unlock, nsf_user_data, xuexi_type } from '#core/names/palace'
import { study_counts } from '#hero/state/study_counts'
import {
  can_open,
  exchanges_of,
  type Learner,
  learned,
  lesson_cost,
  limits_of,
  material_of,
  tab_of,
  verdict,
} from '#palace/state/lessons'
import { study_exchange, subject_lesson, subject_opening } from '#palace/state/outcomes'
import { is_running, type Run } from '../calendar'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { take } from '../give'
import { household } from '../household'
import { profile } from '../profile'
import { new_subject, study } from '../study'
import type { Player } from '../World'
import { sell } from '../wares'
import { bag } from './bag'
import { heroes } from './heroes'

/** Teachers take half, and what rises rises twice as much. */
export const runs: Run[] = [{ act_id: act_nsfacty, name: '南书房半价', days: 7 }]

const { zz_xuexi, pt_shijian, hl_xueshi } = xuexi_type
/** The worst and the best that a lesson does to an attribute, in thousandths of its limit. */
const RANGE = { [zz_xuexi]: [-2, 3], [pt_shijian]: [-2, 5], [hl_xueshi]: [-1, 7] } as const
const PEERLESS = 100
const HIGH = 81
const DROP = 1
const KEEP = 2

/**
 * Counts what the openings are judged by; CS_NSF_MAIN shows the same record that can_open gets
 * through learner. The two counts of children exclude each other: with meili 85, 99 and 100,
 * charming holds three, peerless is 1 and the other count is 2.
 */
function progress(player: Player): Record<string, number> {
  const { children } = household(player)
  const charming = children.filter(({ meili }) => meili >= HIGH)
  const peerless = charming.filter(({ meili }) => meili >= PEERLESS).length
  return {
    [nsf_user_data.user_level]: profile(player).user_lv,
    ...study_counts(heroes(player)),
    [nsf_user_data.baimei_zinv]: peerless,
    [nsf_user_data.gaomei_zinv]: charming.length - peerless,
    [nsf_unlock.fuben]: profile(player).tg_stage_id,
  }
}

function learner(player: Player): Learner {
  return {
    has_num: progress(player),
    has: (mid) => [...heroes(player), ...household(player).consorts].some((each) => each.mid === mid),
    has_line: (line) => heroes(player).some(({ mid }) => get_wenhua(mid) === line),
  }
}

/**
 * Rolls each attribute of the subject on its own and sums the steps of all lessons before scaling.
 * With a maximum of 2500 the unit is 3, so ten steps that sum to 4 give 12, or 24 during the
 * festival; a sum of -4 stays -12, since only gains double.
 */
function lesson(subject: number, way: xuexi_type, times: number, festival: boolean): AttrObject {
  const [worst, best] = RANGE[way]
  return Object.fromEntries(
    limits_of(subject).map(({ ability, maximum }) => {
      const steps = Array.from({ length: times }, () => worst + chance.below(best - worst + 1))
      const change = steps.reduce((sum, step) => sum + step, 0) * Math.ceil(maximum / 1000)
      return [ability, change > 0 && festival ? 2 * change : change]
    }),
  )
}

export const handlers: Handlers = {
  CS_NSF_MAIN(_, { player }) {
    const { subjects, chosen } = study(player)
    return { unlock: Object.values(subjects), need_num: progress(player), new_id: chosen }
  },

  CS_NSF_JSUO: ({ id }, { player }) => {
    const own = study(player)
    const subject = Number(id)
    // A subject that is open already skips the checks and is simply told again, so a repeated
    // request neither resets its attributes nor drops a waiting outcome.
    if (!own.subjects[subject]) {
      if (!limits_of(subject).length) return { state: subject_opening.bad }
      if (!can_open(subject, own.subjects, learner(player))) return { state: subject_opening.early }
      own.chosen = subject
      own.outcome = undefined
      own.subjects[subject] = new_subject(subject, 1)
    }
    return { state: subject_opening.done, type: tab_of(subject), ...own.subjects[subject] }
  },

  CS_NSF_XUEXI: ({ id, select_type, type }, visit) => {
    const own = study(visit.player)
    const subject = Number(id)
    // The request's number is one above the key in RANGE. One that is no number becomes NaN, which
    // is no key, and is refused below.
    const way = Number(select_type) - 1
    if (!own.subjects[subject] || !(way in RANGE)) return { state: subject_lesson.bad }
    const times = Number(type) === 2 ? 10 : 1
    const festival = is_running(visit, act_nsfacty)
    // Paid before anything is rolled, so a player who is short keeps the earlier outcome waiting
    // as it was.
    if (!take(visit, lesson_cost(subject, way, festival), times)) return { state: subject_lesson.short }
    const changes = lesson(subject, way, times, festival)
    own.outcome = { id: subject, changes }
    deed(visit, 'lesson', times)
    if (way === pt_shijian) deed(visit, 'nsf_ybi', times)
    if (way === hl_xueshi) deed(visit, 'nsf_ybao', times)
    const item_id = material_of(subject)
    return {
      state: subject_lesson.done,
      id: subject,
      add_property: changes,
      select_type: way + 1,
      type: Number(type),
      dj: { item_id, num: bag(visit.player)[item_id] ?? 0 },
    }
  },

  CS_NSF_SAVE: ({ id, type }, { player }) => {
    const own = study(player)
    const subject = own.subjects[Number(id)]
    const outcome = own.outcome
    const choice = Number(type)
    if (!subject) return { state: plain_outcome.refused }
    if (outcome?.id === subject.id) {
      // Pairs each choice with the verdict that forbids it. A choice that is neither DROP nor KEEP
      // has no pair and is refused too; after a refusal the outcome still waits.
      const refused = { [DROP]: nsf_caozuo_type.nsf_cant_cancel, [KEEP]: nsf_caozuo_type.nsf_cant_save }[choice]
      if (!refused || verdict(outcome.changes) === refused) return { state: plain_outcome.refused }
      if (choice === KEEP) subject.add_property = learned(subject.id, subject.add_property, outcome.changes)
      own.outcome = undefined
      own.settled = { id: subject.id, type: choice }
    }
    // Reached right after settling and also by a repeat of the same request, which gets the same
    // answer without learned being applied twice.
    if (own.settled?.id !== subject.id) return { state: plain_outcome.refused }
    return { state: plain_outcome.done, type: own.settled.type, ...subject }
  },

  CS_NSF_DUIHUAN: ({ ex_id, num }, visit) => {
    const opened = Object.values(study(visit.player).subjects)
    // A ware of a subject that is still closed is not found here, and sell then gets undefined.
    const ware = opened.flatMap(({ id }) => exchanges_of(id)).find((each) => each.id === Number(ex_id))
    const { outcome } = sell(visit, ware, num, {})
    if (outcome !== 'done') return { state: outcome === 'short' ? study_exchange.short : study_exchange.bad }
    return { state: study_exchange.done, ex_id: Number(ex_id), num: Number(num) }
  },
}

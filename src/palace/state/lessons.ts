/** The study: what opens a subject, what a lesson costs and what may be done with its outcome. */
import type { AttrObject } from '#core/battle/attr/keys'
import type { Subject } from '#core/battle/power/sources/study'
import { type Cost, gold, item, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { nsf_caozuo_type, nsf_unlock, nsfstatus, xuexi_type } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { first_of } from '#core/tools/exists'

type Condition = Row<'NSF_UNLOCK'>

/** Who wants to open a subject. */
export interface Learner {
  /** Progress by the kind of a condition. */
  has_num: Readonly<Record<string, number>>
  /** Has she that hero, or that consort? */
  has(mid: number): boolean
  has_line(wh: number): boolean
}

export const TABS = [1, 2, 3] as const
const SPIRITS = 2
/** The subjects of a tab below these ids are learned one after another. */
const FREE_FROM: Record<number, number> = { 1: 7, 2: 36, 3: 0 }

const ONE_OF = [nsf_unlock.hero, nsf_unlock.systemfz, nsf_unlock.whq]

export const conditions_of = (subject: number): readonly Condition[] =>
  ApiTool.getAPINodes('NSF_UNLOCK', { nan_type: subject }) ?? []

export const tab_of = (subject: number): number => conditions_of(subject)[0]?.type ?? 0

/** Its subjects, in their order. */
export const subjects_of = (tab: number): number[] => [
  ...new Set((ApiTool.getAPINodes('NSF_UNLOCK', { type: tab }) ?? []).map(({ nan_type }) => nan_type)),
]

/** How much of a condition is reached, and how much it asks for. */
export function progress({ unlock_type: kind, unlock_numb: wanted }: Condition, learner: Learner) {
  if (!ONE_OF.includes(kind)) return { reached: learner.has_num[kind] ?? 0, required: wanted }
  const met = kind === nsf_unlock.whq ? learner.has_line(wanted) : learner.has(wanted)
  return { reached: Number(met), required: 1 }
}

export function is_met(condition: Condition, learner: Learner): boolean {
  const { reached, required } = progress(condition, learner)
  return reached >= required
}

/** It waits for no other subject, only for its conditions. */
export const is_free = (subject: number): boolean =>
  subject >= (FREE_FROM[tab_of(subject)] ?? 0) ||
  (tab_of(subject) === SPIRITS && conditions_of(subject).some(({ unlock_type }) => unlock_type === nsf_unlock.whq))

type Opened = Readonly<Record<string, Subject>>

/** The subject of a tab that is next in turn. */
export const next_in_turn = (tab: number, opened: Opened): number | undefined =>
  subjects_of(tab).find((subject) => !opened[subject] && !is_free(subject))

export function can_open(subject: number, opened: Opened, learner: Learner): boolean {
  const conditions = conditions_of(subject)
  const turn = is_free(subject) || next_in_turn(tab_of(subject), opened) === subject
  return !opened[subject] && turn && conditions.length > 0 && conditions.every((each) => is_met(each, learner))
}

/** How it stands in the list: who is next in turn shows what she still lacks. */
export function status_of(subject: number, opened: Opened, learner: Learner): nsfstatus {
  if (opened[subject]) return nsfstatus.ykqi
  const shown = next_in_turn(tab_of(subject), opened) === subject || can_open(subject, opened, learner)
  return shown ? nsfstatus.wjsuo : nsfstatus.wkqi
}

/** The currencies of the cost table. */
const PAID_IN: Record<string, (id: number, num: number) => Cost[number]> = {
  1: (_, num) => silver(num),
  2: (_, num) => gold(num),
  4: item,
}

/** What a lesson costs. During the study's festival a teacher takes half. */
export function lesson_cost(subject: number, way: xuexi_type, festival = false): Cost {
  const row = ApiTool.getAPINode('NSF_COST', { nan_type: subject, add_type: way + 1 })
  return (row?.cost.split('|') ?? []).flatMap((entry) => {
    const [kind = 0, id = 0, num = 0] = entry.split(':').map(Number)
    const cost = PAID_IN[kind]?.(id, num) ?? []
    return !Array.isArray(cost) && cost.type !== itemtype.ITEM && festival ? { ...cost, num: Math.ceil(num / 2) } : cost
  })
}

/** The item with which a subject is studied. */
export const material_of = (subject: number): number =>
  lesson_cost(subject, xuexi_type.zz_xuexi).find(({ type }) => type === itemtype.ITEM)?.id ?? OZ_ITEM.shensi

/** A subject that has no picture of its own is known by a book. */
export const picture_of = (subject: number): string =>
  first_of(
    ApiTool.getAPINode('NSF_MAIN', { nan_type: subject })?.icon ?? '',
    `nsficon_${subject}_png`,
    'thing-book_png',
  )

export const limits_of = (subject: number): readonly Row<'NSF_MAIN'>[] =>
  ApiTool.getAPINodes('NSF_MAIN', { nan_type: subject }) ?? []

/** A good outcome has to be kept and a bad one dropped; where both speak for themselves she decides. */
export function verdict(changes: AttrObject): nsf_caozuo_type {
  const values = Object.values(changes).map(Number)
  const up = values.filter((value) => value > 0).length
  const same = values.filter((value) => value === 0).length
  const down = values.length - up - same
  if (up >= 2 || (up && same)) return nsf_caozuo_type.nsf_cant_cancel
  if (down >= 2 || (down && same)) return nsf_caozuo_type.nsf_cant_save
  return nsf_caozuo_type.nsf_suiyi
}

/** What a subject has taught once an outcome is kept. */
export const learned = (subject: number, before: AttrObject, changes: AttrObject): AttrObject =>
  Object.fromEntries(
    limits_of(subject).map(({ ability, maximum }) => {
      const value = (before[ability] ?? 0) + (changes[ability] ?? 0)
      return [ability, Math.max(0, Math.min(maximum, value))]
    }),
  )

export const exchanges_of = (subject: number): readonly Row<'NAN_EXCHANGE'>[] =>
  ApiTool.getAPINodes('NAN_EXCHANGE', { type: subject }) ?? []

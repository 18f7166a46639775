import { nsf_unlock } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import type { Many } from '../records'
import { add_to, all_of, sum_of } from './rules'

/** A subject of the study that she has opened, and what it has taught so far. */
export interface Subject {
  id: number
  add_property: AttrObject
}

/** Whom a subject serves: all heroes, all spirits, or the one hero of that kind. */
export const ALL_HEROES = -1
export const ALL_SPIRITS = -2

/** The tab of the subjects for spirits. */
const SPIRIT_TAB = 2

export function subject_group(subject: number): number {
  const first = ApiTool.getAPINode('NSF_UNLOCK', { nan_type: subject })
  if (first?.type === SPIRIT_TAB) return ALL_SPIRITS
  return first?.unlock_type === nsf_unlock.hero ? first.unlock_numb : ALL_HEROES
}

/** Attributes by the group that they serve. */
export function study_adds(subjects: Many<Subject>): Record<number, AttrObject> {
  const groups: Record<number, AttrObject> = {}
  for (const { id, add_property } of all_of(subjects)) {
    const group = subject_group(id)
    groups[group] = add_to(groups[group] ?? {}, add_property)
  }
  return groups
}

/** Attributes as the server writes them: JSON, or a record already. */
function sent_attributes(sent: unknown): AttrObject {
  try {
    const entries = Object.entries<number>((typeof sent === 'string' ? JSON.parse(sent) : sent) ?? {})
    return Object.fromEntries(entries.filter(([, value]) => Number(value)).map(([key, value]) => [key, Number(value)]))
  } catch {
    return {}
  }
}

/** An opponent's subjects: for all heroes only their sum, for spirits, and those that may serve a single hero. */
export interface SentStudies {
  add_pro?: unknown
  south_goblin?: Many<{ add_property?: unknown }>
  south_pro?: Many<{ unlock_id: number; add_property?: unknown }>
}

export function opponent_studies({ add_pro, south_goblin, south_pro }: SentStudies): Record<number, AttrObject> {
  const groups: Record<number, AttrObject> = {
    [ALL_HEROES]: sent_attributes(add_pro),
    [ALL_SPIRITS]: sum_of(south_goblin, ({ add_property }) => sent_attributes(add_property)),
  }
  for (const { unlock_id, add_property } of all_of(south_pro)) {
    const group = subject_group(unlock_id)
    if (group >= 0) groups[group] = add_to(groups[group] ?? {}, sent_attributes(add_property))
  }
  return groups
}

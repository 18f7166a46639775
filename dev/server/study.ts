/** What a player has learned in the study. */
import type { AttrObject } from '#core/battle/attr/keys'
import {
  ALL_HEROES,
  ALL_SPIRITS,
  type SentStudies,
  type Subject,
  study_adds,
  subject_group,
} from '#core/battle/power/sources/study'
import { starting } from './accounts'
import { rows } from './rows'
import { corner, type Player } from './World'

/** Subject > percent of what it can teach. */
const PLAYED = { 1: 4, 2: 3 }
const VETERAN = { 1: 12, 2: 10, 3: 8, 4: 5, 21: 6 }
const TOP = { 1: 70, 2: 65, 3: 60, 4: 55, 5: 50, 7: 40, 21: 60, 22: 45, 51: 50 }

/** The lowest values with which a subject begins. */
const adds_of = (subject: number, percent = 0): AttrObject =>
  Object.fromEntries(
    rows('NSF_MAIN')
      .filter(({ nan_type }) => nan_type === subject)
      .map(({ ability, maximum }) => [ability, Math.ceil((maximum * percent) / 100)]),
  )

export const new_subject = (id: number, percent = 0): Subject => ({ id, add_property: adds_of(id, percent) })

export const study = corner('study', (player) => {
  const begun = starting<Record<string, number>>(player, { fresh: {}, played: PLAYED, veteran: VETERAN, top: TOP })
  return {
    subjects: Object.fromEntries(
      Object.entries(begun).map(([id, percent]) => [id, new_subject(Number(id), percent)]),
    ) as Record<string, Subject>,
    chosen: 1,
    /** The outcome of a lesson, until she keeps or drops it. */
    outcome: undefined as { id: number; changes: AttrObject } | undefined,
    /** What she did with the last one, should she ask again. */
    settled: undefined as { id: number; type: number } | undefined,
  }
})

/** What the study adds to her power, as an opponent's client reads it. */
export const study_combat = (player: Player): SentStudies => {
  const subjects = Object.values(study(player).subjects)
  const serving = (fits: (group: number) => boolean) => subjects.filter(({ id }) => fits(subject_group(id)))
  return {
    add_pro: study_adds(subjects)[ALL_HEROES],
    south_goblin: serving((group) => group === ALL_SPIRITS),
    south_pro: serving((group) => group > 0).map(({ id, add_property }) => ({ unlock_id: id, add_property })),
  }
}

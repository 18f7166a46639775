/*
 * Holds a player's starting formations and helper teams as state that later requests change. The
 * sample lists set only what differs from a blank record, and the builder fills in the rest. A
 * lineup knows its formation only by id, so `formation_of` goes from the team's entry to the
 * record with that id.
 */
import {
  type AssistTeam,
  type FormationRecord,
  type LateLines,
  new_barrier,
  new_formation,
} from '#hero/state/awakening/records'
import { starting } from './accounts'
import { corner, type Player } from './World'

type Formations = Pick<LateLines, 'arr_info_id' | 'user_zf_m' | 'zhenfa_jjie'>
type AssistTeams = Pick<LateLines, 'assist_team_info' | 'assist_team_binding_info'>

/** The first of them stands in the main lineup. */
const VETERAN: Partial<FormationRecord>[] = [
  { way_id: 63001, level: 24, refine_level: 18, eye: [6, 3, 0, 0, 0, 0] },
  { way_id: 62001, level: 12 },
]
const TOP: Partial<FormationRecord>[] = [
  { way_id: 65001, level: 66, refine_level: 90, eye: [20, 20, 15, 15, 10, 10], zhenjue_level: 130 },
  { way_id: 64001, level: 40, refine_level: 30, eye: [5, 5, 5, 5, 5, 5], zhenjue_level: 12 },
  { way_id: 63001, level: 80 },
  { way_id: 62001, level: 60 },
  { way_id: 62002, level: 20 },
]
const HELPERS: AssistTeam[] = [{ assist_team_id: 1, level: 2, unlock_hero: '128|195' }]

/** Change them in place. */
export const formations = corner('formations', (player): Formations => {
  // Ids follow the place in the list, so the first of TOP gets id 1 and the last gets id 5. The
  // entry for team 1 points at id 1, which is why the order of the samples matters. The clone
  // keeps players from sharing one `eye` array.
  const own = starting(player, { fresh: [], veteran: VETERAN, top: TOP })
  return {
    arr_info_id: own.map((formation, place) => ({
      ...structuredClone({ ...new_formation(), ...formation }),
      id: place + 1,
    })),
    user_zf_m: own.length ? [{ team_id: 1, id: 1 }] : [],
    zhenfa_jjie: starting(player, { fresh: [], top: [1, 2] }).map((en_id) => ({
      ...new_barrier(),
      en_id,
      en_level: 2,
    })),
  }
})

export const assist_teams = corner(
  'assist_teams',
  (player): AssistTeams => ({
    assist_team_info: structuredClone(starting(player, { fresh: [], top: HELPERS })),
    assist_team_binding_info: [],
  }),
)

/** The formation of a lineup. */
export function formation_of(player: Player, lineup: number): FormationRecord | undefined {
  // A lineup without an entry leaves `used` undefined. No record has an undefined id, so the
  // answer is undefined too.
  const { arr_info_id, user_zf_m } = formations(player)
  const used = user_zf_m.find(({ team_id }) => team_id === lineup)
  return arr_info_id.find(({ id }) => id === used?.id)
}

import { type ActyTimeItem, is_running } from '#activity/state/entry'
import type { Feature } from '#core/facade/feature'
import { scene_type } from '#core/names/modules'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { places } from '#core/tools/places'
import { arena_act } from './arena_acts'
import { CONTEST } from './contest_rules'
import { PALACES_DOT } from './dots'
import { too_early } from './from_level'
import { SEASON_ASKS } from './season_asks'

const SEASONS: readonly arena_act[] = [
  arena_act.palaces,
  arena_act.asura,
  arena_act.day_and_night,
  arena_act.raids,
  arena_act.duels,
  arena_act.patrols,
]

/** The server lights them at a login, until she has been there. */
const FIRST_LOOKS: { readonly [act: string]: string } = {
  [arena_act.palaces]: PALACES_DOT,
  [arena_act.asura]: 'risk_kfjjc2_first',
  [arena_act.day_and_night]: 'risk_kfjjc3_first',
  [arena_act.raids]: 'risk_kfjjc4_first',
}

function enter({ act_id }: ActyTimeItem): void {
  const act: arena_act = Number(act_id)
  const refusal = too_early(act)
  if (refusal) fronts.float(refusal)
  else fronts.enter_by(SEASON_ASKS[act].standing)
}

/** Nobody has been in a season that has just begun. */
function call_to(runs: readonly ActyTimeItem[]): void {
  for (const { act_id } of runs.filter(is_running)) {
    const dot = FIRST_LOOKS[act_id]
    if (dot && !too_early(Number(act_id))) light(dot, true)
  }
}

/** The seasons of the arenas stand in no list of activities. */
export const feature: Feature = {
  later: true,
  events: [
    { acts: SEASONS, at_once: SEASONS, enter, turned: call_to },
    { acts: [CONTEST], at_once: [CONTEST], enter: () => places.jump(scene_type.jjc) },
  ],
}

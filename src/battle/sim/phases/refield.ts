import { cleanType } from '#core/battle/enums'
import type { Camp, TeamMap } from '#core/battle/record'
import { checkClean } from '../buffs/live'
import { cleanTrigger } from '../events'
import { go_die, REMOVED } from '../hit/die'
import { die_clean } from '../hit/leave'
import { enter } from '../roles/build'
import { hero_arr, isHero, sideOf, signOf } from '../roles/table'
import { check_win } from '../roles/win'
import { newSide } from '../save'
import { show_barrier } from '../show'
import type { Battle } from '../state'
import { placeTeam } from './build'

/** Everything that was under way ends; the sides that are replaced leave with all they did. */
export function clearField(b: Battle, replaced: readonly Camp[]): void {
  b.round_atk = []
  b.temp_atk = []
  b.die_fuhuo = []
  b.fight_result = -1
  cleanTrigger(b, ({ cleantype }) => b.basic_wave || cleantype === 1)
  for (const camp of replaced) {
    for (const role of hero_arr(b).filter(({ hero_id }) => sideOf(hero_id) === camp)) die_clean(b, role, true)
    const { shield } = b.side[camp]
    b.side[camp] = newSide()
    if (shield) show_barrier(b, signOf(camp), 'gone')
  }
  if (!b.basic_wave) return
  // The next teams get the same ids, and inherit nothing by them.
  for (const buff of b.buffs.slice()) checkClean(b, buff, cleanType.use)
  b.effect_arr = []
  b.round_show = []
}

interface Refield {
  /** Who takes the field; a side without a team here stays as it is. */
  sets: Partial<Record<Camp, TeamMap>>
  /** The fight ends with this round. */
  round_max: number
}

/**
 * A decided fight goes on: a source calls this at "wave.end" and answers `true`. With two new teams another fight begins, in its
 * first round; one new team joins the fight under way before its next round.
 */
export function refield(b: Battle, { sets, round_max }: Refield): void {
  b.show?.push({ kind: 'refield' })
  Object.assign(b.sets, sets)
  b.round_max = round_max
  if (sets[1] && sets[2]) {
    b.basic_wave = true
    b.round_num = 0
    clearField(b, [1, 2])
    b.at = 'build'
    return
  }
  for (const camp of [1, 2] as const) if (sets[camp]) relieve(b, sets[camp], camp)
  b.at = 'gate'
}

/** A team takes the place of its side's heroes; companions and all that the side has stay. */
function relieve(b: Battle, team: TeamMap, camp: Camp): void {
  const side = b.side[camp]
  const fallen = Object.keys(side.die_info).map(Number)
  side.nofuhuo.push(...fallen)
  b.die_fuhuo = b.die_fuhuo.filter(({ hero_id }) => sideOf(hero_id) !== camp)
  for (const buff of b.buffs.filter(({ creatHeroId }) => fallen.includes(creatHeroId))) {
    checkClean(b, buff, cleanType.use)
  }
  const heroes = hero_arr(b).filter(({ hero_id, roletype }) => sideOf(hero_id) === camp && isHero(roletype))
  for (const role of heroes) go_die(b, role, { type: REMOVED, removet: 3 })
  for (const role of placeTeam(b, team, camp)) enter(b, role, 'buwei')
  b.fight_result = check_win(b)
}

import { battle_mode } from '#core/battle/battle_mode'
import { fight_state } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { at } from '../hooks'
import { input, phase } from '../road'
import { get_team_info } from '../roles/table'
import type { Battle, Phase } from '../state'
import { takeSides } from './open'
import { clearField } from './refield'

/** The next round, or the end of the wave when it is decided or out of rounds. */
phase('gate', (b) => {
  if (b.round_num > 0) b.dmg_log.push(b.boss_damage)
  if (b.fight_result > -1) return 'finish'
  if (b.round_num >= b.round_max) {
    if (b.mode === battle_mode.ghDungoen) b.round_num++
    return 'finish'
  }
  b.round_num++
  return 'round'
})

/** The kind of unit behind each id: the teams of the next wave get the same ids. */
const units_of = (b: Battle): Record<Id, number> =>
  Object.fromEntries(
    b.order.flatMap((id) => {
      const record = b.roles[id]?.hero_info ?? get_team_info(b, id).die_info[id]?.record
      return record ? [[id, record.mid]] : []
    }),
  )

/** What is kept of a wave. */
export function save_wave(b: Battle): void {
  b.log_info.push({
    damage_info: { ...b._dmg_info },
    units: units_of(b),
    die_arr: b.order.filter((id) => !b.roles[id]),
    round: b.round_num,
    boss_damage: b.boss_damage,
    dmg_log: b.dmg_log.slice(),
    result: b.fight_result,
  })
}

function finish(b: Battle): Phase {
  if (at(b, 'wave.end')) return b.at
  const last = b.wave_num >= b.wave_max
  // The guild's beast cannot be beaten: only the damage counts.
  if (b.mode === battle_mode.hysz2) b.fight_result = 1
  // A wave of the trial that is won as it begins has taken a round, too.
  if (b.mode === battle_mode.asurapve && b.fight_result === 1) b.round_num = Math.max(b.round_num, 1)
  save_wave(b)
  if (b.mode === battle_mode.nhjjc) return finishArena(b, last)
  if (b.fight_result !== 1 || last) return 'result'
  nextWave(b)
  return 'build'
}
phase('finish', finish)

/** Three teams against three: the battle is won with two fights, or with one where no more teams stand on either side. */
function finishArena(b: Battle, last: boolean): Phase {
  b.waves_result.push(b.fight_result)
  if (!last) {
    nextWave(b)
    b.round_num = 0
    b.round_max = b.round_basic
    return 'build'
  }
  b.fight_result = b.waves_result.filter((won) => won === 1).length > b.waves_result.length / 2 ? 1 : 2
  return 'result'
}

/** Further fights replace both sides, further monsters only theirs. */
function nextWave(b: Battle): void {
  const fight = b.rec.waves_info?.[b.wave_num - 1]
  b.wave_num++
  b.basic_wave = fight !== undefined
  if (fight) takeSides(b, fight)
  else b.sets[2] = { ...b.rec.monster_info?.[b.wave_num] }
  b.round_max = b.round_num + b.round_basic
  clearField(b, fight ? [1, 2] : [2])
}

/** The player gives the battle up. */
input('giveup', (b) => {
  b.fight_result = 2
  save_wave(b)
  b.at = 'result'
})

phase('result', (b) => {
  b.state = fight_state.end
  b.show?.push({ kind: 'result', result: b.fight_result })
  return 'over'
})

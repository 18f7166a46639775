import { beast_bond_effects } from '#core/battle/power/sources/space'
import type { Camp } from '#core/battle/record'
import { source } from '../hooks'
import { get_team_info, hero_arr, isHero } from '../roles/table'
import type { Battle } from '../state'
import { reads } from '../tables'
import { form_stars } from './awakening'

const whole = (value: unknown): number => Math.max(Math.floor(Number(value)) || 0, 0)

/** What a side may use up begins as its record says. */
function setCounters(b: Battle, camp: Camp): void {
  const side = b.side[camp]
  const info = b.zdinfo[camp]
  for (const key of ['diemian', 'ssww', 'mianctrl', 'miandbf', 'teyin'] as const) side[key] += whole(info[key])
  side.hlinfo = beast_bond_effects(info.hl_info ?? {})
}

/** Contests ask for the stars of named heroes, also after these have fallen. */
function noteStars(b: Battle): void {
  for (const role of hero_arr(b)) {
    if (!isHero(role.roletype)) continue
    get_team_info(b, role.hero_id).hero_arr[role.mid] = { csstar: form_stars(role) }
  }
}

reads('hl_info', ['UNREALBEASTHL'])
source({ 'side.set': [10, setCounters], 'wave.set': [10, noteStars] })

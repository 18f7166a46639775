import type { Camp } from '#core/battle/record'
import { source } from '../hooks'
import { get_team_info, hero_arr, isHero } from '../roles/table'
import type { Battle, Side } from '../state'

const whole = (value: unknown): number => Math.max(Math.floor(Number(value)) || 0, 0)

/** What a side may use up begins as its record says. */
function setCounters(b: Battle, camp: Camp): void {
  const side = b.side[camp]
  const info = b.zdinfo[camp]
  for (const key of ['diemian', 'ssww', 'mianctrl', 'miandbf', 'teyin'] as const) side[key] += whole(info[key])
  side.shengyu += whole((info.shengyu as { advance?: number } | undefined)?.advance)
  const { num, gailv = 0, shenwei = 0 } = (info.hl_info ?? {}) as Partial<Side['hlinfo']>
  side.hlinfo = { num: whole(num), gailv: Number(gailv), shenwei: Number(shenwei) }
}

/** Contests ask for the stars of named heroes, also after these have fallen. */
function noteStars(b: Battle): void {
  for (const { hero_id, mid, roletype, hero_info } of hero_arr(b)) {
    if (!isHero(roletype)) continue
    get_team_info(b, hero_id).hero_arr[mid] = {
      csstar: whole(hero_info.csstar),
      csstarj: whole(hero_info.csstarj),
      csstarall: whole(hero_info.csstarall),
      keepstar: whole(hero_info.keepsake?.star),
    }
  }
}

source({ 'side.set': [10, setCounters], 'wave.set': [10, noteStars] })

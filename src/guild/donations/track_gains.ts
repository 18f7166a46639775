/*
 * Compares what a track gives at the guild's level with what the next level gives. The rows of
 * both levels come from the track's own table, and the kind of row decides how the lines are made.
 */
import { track_add } from '#core/battle/power/sources/guild'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { CompareLine } from '#ui/growth/CompareRender'
import { attr_lines } from '#ui/growth/CompareUI'
import { is_track, TRACK_TABLES } from '../state/tracks'

/** What the guild has of a track, and will have with the next level. Nothing where it cannot be counted. */
export function track_gains(track: number): CompareLine[] {
  if (!is_track(track)) return []
  const rows = ApiTool.getAPI(TRACK_TABLES[track])
  const level = retrv('UnionProxy').track_lv(track)
  const now = rows.find((row) => row.level === level)
  const next = rows.find((row) => row.level === level + 1)
  if (!now) return []
  // At the last level next is undefined, and so is the second argument.
  if ('effect' in now) return attr_lines(track_add(track, level), next && track_add(track, level + 1))
  const [name = '', unit = ''] = Lang.guild_track_gains[track] ?? []
  // percent goes before num; a row with neither yields no line.
  const gain = (row: typeof next) => row && ('percent' in row ? row.percent : 'num' in row ? row.num : undefined)
  const gained = gain(now)
  return gained === undefined ? [] : [{ name, now: gained, next: gain(next), unit }]
}

import { customs_known } from '#core/battle/power/sources/hall'
import { keyed } from '#core/keyed'
import { ApiTool } from '#core/tables/ApiTool'

/** What the codex collects. */
export enum codex_kind {
  blood_lines = 1,
  nations = 2,
  clothes = 3,
  spirits = 4,
  consorts = 5,
  heirlooms = 6,
}

/** What its news tell of beside that: whose line a newborn continues, bonds, treasures and jigsaws. */
export enum codex_news {
  lineage = 7,
  bonds = 8,
  treasures = 9,
  jigsaws = 11,
}

/** What the server remembers that she has looked at. */
export enum read_type {
  customs = 1,
  portraits = 2,
  spirits = 3,
}

/** How an entry stands: known by sight is a child of hers who is still small. */
export const UNKNOWN = 0
export const SEEN = 1
export const OWNED = 2

export interface Entry {
  id: number
  group: number
  state: number
}

/** How far a group of entries is collected. */
export interface Progress {
  /** In whole percent. */
  jindu: number
  have: number
  total: number
  /** How each entry stands, in the order of the table. */
  info: number[]
  /** Hers, and not looked at yet. */
  weikan_arr: number[]
}

export const percent = (have: number, total: number): number => (total ? Math.floor((100 * have) / total) : 0)

/** By group. Where nothing is marked as read, nothing is new. */
export function tally(entries: readonly Entry[], read?: readonly number[]): Record<string, Progress> {
  const groups = keyed<Progress>()
  for (const { id, group, state } of entries) {
    groups[group] ??= { jindu: 0, have: 0, total: 0, info: [], weikan_arr: [] }
    const progress = groups[group]
    progress.info.push(state)
    progress.total++
    if (state === OWNED) progress.have++
    if (state === OWNED && read && !read.includes(id)) progress.weikan_arr.push(id)
    progress.jindu = percent(progress.have, progress.total)
  }
  return groups
}

/** The customs of all nations, by how often she has sent somebody there. */
export function customs(journeys: (nation: number) => number): Entry[] {
  const known = ApiTool.getAPI('TRAVELXZ').flatMap(({ id }) => customs_known({ nation_id: id, num: journeys(id) }))
  return ApiTool.getAPI('TRAVELNATION').map((custom) => ({
    id: custom.id,
    group: custom.nation_id,
    state: known.includes(custom) ? OWNED : UNKNOWN,
  }))
}

import { ApiTool } from '#core/tables/ApiTool'
import { type AttrObject, keyOf } from '../../attr/keys'
import { type Adds, attributes_by_id, stepped } from './rules'

export interface GemTitle {
  level: number
  /** Its rank, from 1. */
  jinjie: number
}

/** By how many percent the level raises what the hero's gems give, by attribute id. */
export const title_share = (level: number): Adds =>
  stepped(ApiTool.getAPI('GEM_TITLE_LV'), level, 'add', { read: attributes_by_id })

/** By how many percent the rank raises the hero. */
export const rank_share = (jinjie: number): Adds =>
  attributes_by_id(ApiTool.getAPINode('GEM_TITLE_ADVANCE', { id: jinjie })?.add)

/** `worn` is what the gems give. */
export function title_add({ level, jinjie }: GemTitle, worn: Adds): AttrObject {
  const sums: AttrObject = {}
  for (const [id, percent] of Object.entries(title_share(level)))
    sums[keyOf(id)] = ((worn[keyOf(id)] ?? 0) * percent) / 100
  for (const [id, percent] of Object.entries(rank_share(jinjie))) sums[`${keyOf(id)}_mul`] = percent / 100
  return sums
}

/** How a bond is named and drawn. */
import { jiban_type } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Bond } from '../state/bonds'
import type { ConsortRecord } from '../state/records'

/** By kind. */
const THINGS = ['', 'seal', 'scroll', 'chest', 'gown', 'brush', 'pendant', 'bell', 'ring', 'book']

/**
 * The kind is the index into THINGS, so 2 gives 'thing-scroll_png' and a new kind needs its word
 * at the matching place.
 */
export const icon_of = ({ type_one }: Bond): string => `thing-${THINGS[type_one]}_png`

function reward_name({ type_one, reward }: Bond, { sex }: ConsortRecord): string | undefined {
  // The title is looked up for the rank that the bond brings, not the one she has; her sex is
  // still needed for it.
  if (type_one === jiban_type.JINJIE) return Tools.get_mn_wf({ weifen: reward, sex }) || Lang.jf007
  if (type_one === jiban_type.SKIN) return ApiTool.getAPINode('SHICONGRES', { id: reward })?.Collection_name
  return type_one === jiban_type.XUEMAI ? Tools.get_wh_name(reward) : ''
}

/**
 * The reward's name goes in first and hers second, an order that the texts in bond_lines have to
 * follow.
 */
export const line_of = (bond: Bond, consort: ConsortRecord): string =>
  Tools.format(Lang.bond_lines[bond.type_one], reward_name(bond, consort), consort.name)

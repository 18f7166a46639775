/*
 * Builds the battle text of a suit's skill: the description and the effect values come from two
 * tables under the same parsed id, and a missing row counts as empty text.
 */
import { get_skill_desc } from '#core/battle/skill_text'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { CustomSuitRecord } from '../state/Suits'

/** What a suit does in battle at its level. */
export function suit_skill({ skill_id, level }: CustomSuitRecord): string {
  const id = Number.parseInt(skill_id, 10)
  const text = ApiTool.getAPINode('SKILLNEWGROUP', { skill_id: id })?.Description ?? ''
  const { desc, strS } = get_skill_desc(text, ApiTool.getAPINode('SKILLNEW', { id })?.EffectParam ?? '', level)
  return Tools.format(desc, ...strS)
}

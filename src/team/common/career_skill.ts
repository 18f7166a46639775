import { get_skill_desc } from '#core/battle/skill_text'
import type { Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'

/** What a skill of a career does at that level, its numbers in that colour. */
export function career_skill({ skill_text, effect }: Row<'CMWDTYPE'>, level: number, colour: number): TextRun[] {
  const { desc, strS } = get_skill_desc(skill_text, String(effect), level)
  return Tools.setStrColor(desc, strS, [colour])
}

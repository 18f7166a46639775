import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { attr_text } from '#hero/common/attr_text'

/** What an eye gives at a level: to its units, and to all refining. */
export function eye_text({ id, att_type }: Row<'WAR_LAYOUT_EYE'>, level: number, gap = '   '): string {
  const row = ApiTool.getAPINode('WAR_LAYOUT_EYELV', { level })
  if (!row) return ''
  const gains = `${Lang.zhenfa18[att_type - 1]} ${attr_text(row[`layout_eye${id}`] ?? '')}`
  return `${gains}${gap}${Lang.zfyan08}+${(100 * row.refining_add).toFixed(2)}%`
}

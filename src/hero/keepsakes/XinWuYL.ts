/*
 * Builds the tip that shows a hero's keepsake before she owns it, from the tables alone.
 * Attributes are worked out for a made-up record at star 1 and at the last star and written side
 * by side, followed by the battle text. battle_text and WIDTH also serve XinWuTip.
 */
import { getAttrName } from '#core/battle/attr/display'
import { get_keepsake_attr } from '#core/battle/power/sources/awakening'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import { TextTip, type TextTipData } from '#ui/tips/TextTip'

/**
 * Shared with XinWuTip and XinWuCLTip, so that the keepsake tips are equally wide.
 */
export const WIDTH = 440

/** What a keepsake does in battle, by its stars. */
export function battle_text({ detail_dec }: Row<'KEEPSAKE'>): TextRun[] {
  // The text is cut at each # and the part before the first is skipped: "a#b#c#d" puts b and c on
  // one line and d in gold on the next. Missing parts become empty.
  const [, now = '', later = '', last = ''] = detail_dec.split('#')
  return [{ text: `\n${now}，${later}` }, { text: `\n${last}`, style: { textColor: colors.gold } }]
}

/** What the keepsake of a hero will give at its first star and at its last. */
export class XinWuYL extends TextTip {
  static override readonly S_NAME = 'XinWuYL'

  constructor(data: TextTipData & { hero: number }) {
    const kind = ApiTool.getAPINode('KEEPSAKE', { hero: data.hero })
    // The level stays at 1 for both ends, so that the stars alone make the difference. Without a
    // kind the record simply has no keepsake_id.
    const at = (star: number) => get_keepsake_attr({ ...(kind && { keepsake_id: kind.id }), star, level: 1 })
    const first = at(1)
    const last = at(OZ_COMMON.XW_STAR_MAX)
    // The last value is rounded to one decimal, 12.34 to 12.3, and counts as 0 if the last star
    // lacks the attribute.
    const lines = Object.entries(first).map(([key, value]) =>
      Tools.format(Lang.keepsake_next, `\n${getAttrName(key)}`, value, Math.round((last[key] ?? 0) * 10) / 10),
    )
    const title = { text: Lang.keepsake_each_level, style: { textColor: colors.gold } }
    super({
      ...data,
      flow: [title, ...lines.map((text) => ({ text })), ...(kind ? battle_text(kind) : [])],
      width: WIDTH,
    })
  }
}

/*
 * Builds a tip as text runs: a gold title, then a line for each step of that hero's keepsake in
 * the event, the one equal to her stars in green.
 */
import { retrv } from '#core/facade/proxies'
import { GOLD, GREEN } from '#core/names/colours'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'

/** What the keepsake of an event's hero brings there, by its stars; hers stand out. */
export function keepsake_tip(title: string, act_id: number, hero_id: number): TextRun[] {
  // Without a keepsake this is 0, so no step of 1 star or more stands out.
  const stars = retrv('XinWuProxy').get_hero_xinwu_info(hero_id)?.star ?? 0
  const steps = ApiTool.getAPINodes('ACTNIANKEEPSAKE', { act_id, hero_id }) ?? []
  return [
    { text: title, style: { textColor: GOLD } },
    ...steps.map(({ keepsake_star, num }) => ({
      text: `\n${Tools.format(Lang.kfld06, keepsake_star, num)}`,
      style: keepsake_star === stars ? { textColor: GREEN } : {},
    })),
  ]
}

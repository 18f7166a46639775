import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { texts } from '#core/tools/texts'
import { get_item_info } from '#core/tools/things'
import type { TextRun } from '#engine/text/look'

/** What everybody hears of somebody's great prize; nothing for a thing that nobody knows. */
export function win_line(user_id: number, big: string): TextRun[] | undefined {
  const { type, id, num } = awards.get_cost(big)
  const prize = get_item_info(type, id)?.name
  const winner = retrv('ChatProxy').get_common_info(user_id)?.user_name
  return prize ? texts.setStrColor(Lang.acty14606, [winner ?? '', `${prize}×${num}`]) : undefined
}

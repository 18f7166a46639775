import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import type { Damage } from '#social/state/chat/Broadcasts'
import { sentence } from '#social/state/chat/sentences'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'

const STRONG = 1e4
const MIGHTY = 1e8

const colour_of = (damage: number): number =>
  damage < STRONG ? colors.ivory : damage < MIGHTY ? colors.quality5 : colors.vermilion

/** What another player has done to a boss of that name, as a line over the scene. */
export function bullet_of({ Hurt, name, sid }: Damage, boss: string): TextRun[] {
  const slots = [retrv('GameProxy').get_serd_name(sid), name, amount_text(Hurt, STRONG), boss]
  return sentence(Lang.actboss06, slots, [colors.rose, colors.gold, colour_of(Number(Hurt)), colors.ivory])
}

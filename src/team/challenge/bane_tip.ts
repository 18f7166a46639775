import { attr_gains } from '#core/battle/attr/display'
import { isAttribute } from '#core/battle/attr/keys'
import { hero_name } from '#core/battle/lookup'
import { GOLD, GREEN, RED } from '#core/names/colours'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { gift_of_stars } from '#stage/state/battle_setup/room_fighters'
import { bane_of } from '../state/rooms/adds'
import { awakening_stars } from '../state/rooms/Records'

/** Whether awakening stars add attributes against the stage's boss. What else they add has no name to tell. */
export const has_bane = (stage: Pick<Row<'ACTZUDUISTAGE'>, 'id' | 'boss'>): boolean =>
  Object.keys(gift_of_stars(stage, 1)).some(isAttribute)

/** What her stars of the hero whom the stage's boss dreads add to whomever she sends, and what one more would. */
export function bane_tip(stage: Row<'ACTZUDUISTAGE'>): TextRun[] {
  const hero = bane_of(stage.boss) ?? 0
  const stars = awakening_stars(hero)
  const gains = (count: number): string => attr_gains(gift_of_stars(stage, count)).join('、')
  const now = gains(stars)
  const next = gains(stars + 1)
  const [text, owned, more] = Lang.challenge_bane_tip
  return [
    { text: Tools.format(Lang.raid_stars, hero_name(hero), stars), style: { textColor: GOLD } },
    { text: `\n${Tools.format(text, stage.boss_name)}` },
    { text: `\n${owned}${now || Lang.wu}`, style: { textColor: now ? GREEN : RED } },
    ...(next === now ? [] : [{ text: `\n${Tools.format(more, stars + 1)}${next}` }]),
  ]
}

/** What awakening certain heroes brings in the asura arena and in the raids, in words. */
import { get_hero, hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { GOLD, GREEN, RED } from '#core/names/colours'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import type { TextRun } from '#engine/text/look'
import { form_skin } from '#hero/state/awakening/form_rules'
import { DUEL_BONUSES } from './asura_rules'
import { god_row, is_awake, RAID_BONUS_STARS, RAID_GODS, RAID_HERO } from './gods'
import { bonus_tip } from './season_rules'

/** Three forms of different heroes add to the award of each duel. Needs KFJJCCSJJ and SKIN. */
export const asura_bonuses = (): TextRun[] =>
  DUEL_BONUSES.filter(({ hero }) => get_hero(hero)).flatMap(({ kind, hero, form }, place) => {
    const form_name = form_skin(hero, form)?.skin_name ?? ''
    const title = texts.format(Lang.asura_bonus, hero_name(hero), form_name)
    const stars = retrv('HeroProxy').get_hero_csstar(hero, form)
    return [...(place ? [{ text: '\n' }] : []), ...bonus_tip(stars, [{ title, from: 1, kind, column: 'extra_item' }])]
  })

/** The stars of one hero wake the gods, and add to what these win. Needs KFJJC4GODAWAKE. */
export function raid_bonuses(): TextRun[] {
  const stars = retrv('HeroProxy').get_hero_csstar(RAID_HERO)
  const line = (text: string, holds: boolean): TextRun => ({
    text: `\n${text}${Lang.kfjjc421[holds ? 0 : 1]}`,
    style: { textColor: holds ? GREEN : RED },
  })
  return [
    { text: texts.format(Lang.raid_stars, hero_name(RAID_HERO), stars), style: { textColor: GOLD } },
    ...RAID_GODS.flatMap((id) => {
      const god = god_row(id)
      if (!god?.unlock_hero_awake_star) return []
      return line(texts.format(Lang.raid_god_wakes, god.unlock_hero_awake_star, god.name), is_awake(id, stars))
    }),
    line(texts.format(Lang.raid_bonus, RAID_BONUS_STARS), stars >= RAID_BONUS_STARS),
  ]
}

/** What strengthens her in the season of the palaces, in words. */
import { retrv } from '#core/facade/proxies'
import { GOLD, GREEN, RED } from '#core/names/colours'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { support_attr } from '#core/tools/support'
import { texts } from '#core/tools/texts'
import type { TextRun } from '#engine/text/look'
import { CHALLENGER_SUPPORT } from './challenger_rules'
import { PALACE_HERO, PALACE_SUPPORT, star_bonus_percent, whole_bonus } from './palace_rules'
import { bonus_tip } from './season_rules'

/** A bonus, green while she has it. */
const buff = (text: string, active: boolean): TextRun[] => [
  { text, ...(active && { style: { textColor: GREEN } }) },
  ...(active ? [] : [{ text: Lang.kfjjc125, style: { textColor: RED } }]),
  { text: '\n' },
]

/**
 * First the percentage that she has now, red at no stars, then a line for each row of the table,
 * reached or not.
 */
function star_lines(stars: number): TextRun[] {
  const rows = ApiTool.getAPI('KFJJCAWARDADD')
  return [
    { text: `\n${Lang.kfjjc170}\n`, style: { textColor: GOLD } },
    { text: `${texts.format(Lang.kfjjc171, star_bonus_percent(stars))}\n`, style: { textColor: stars ? GREEN : RED } },
    ...rows.map((row) => ({ text: `${texts.format(Lang.kfjjcsl02, row.hero_awake_star, row.add)}\n` })),
    { text: '\n' },
  ]
}

/** Her seat, her guild's support, and what the stars of the season's hero bring. */
export function palace_bonuses(): TextRun[] {
  const arena = retrv('JingJiProxy')
  // The position between the two is skipped. Without a seat all are 0, so the first bonus reads 0
  // and is red. With a whole palace whose `exclusive_ratio` is 1.2 it reads 100 * (1.2 - 1) = 20.
  const [palace, , whole] = arena.kfjjc_info.seat
  const supports = arena.kfjjc_info.inspire_num
  // Only the stars are read here; whether she has the hero at all is asked separately for the
  // third bonus.
  const stars = retrv('HeroProxy').get_hero_csstar(PALACE_HERO)
  // Whatever the support does not give counts as 0, so that the text has a number for both places.
  const { AD = 0, HP = 0 } = support_attr(supports)
  // Each part is a list of runs and is spread into one flat list, so the order here is the order
  // on the screen. `buff` and `star_lines` end with their own line breaks, so parts can be moved
  // without joining lines.
  return [
    ...buff(texts.format(Lang.kfjjc122, whole ? whole_bonus(palace) : 0), !!whole),
    ...buff(texts.format(Lang.kfjjc123, AD, HP, supports), supports > 0),
    ...buff(Lang.kfjjc124, !!retrv('HeroProxy').get_hero_by_mid(PALACE_HERO)),
    ...star_lines(stars),
    ...bonus_tip(stars, [
      { title: Lang.kfjjc172, from: 15, kind: PALACE_SUPPORT, column: 'extra_item' },
      { title: Lang.kfjjc038, from: 22, kind: CHALLENGER_SUPPORT, column: 'extra_item' },
      { title: Lang.kfjjc039, from: 1, kind: CHALLENGER_SUPPORT, column: 'num', line: Lang.palace_talents },
    ]),
  ]
}

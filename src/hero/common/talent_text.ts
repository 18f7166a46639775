import { num2str } from '#core/battle/attr/numbers'
import { getatt2 } from '#core/battle/attr/strings'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import type { TalentRow } from '#hero/state/gear/worn_lines'
import { colors } from '#ui/theme/colors'

export type Talent = Pick<TalentRow, 'star' | 'add' | 'battle_add'>

/** The texts of an attribute and of the battle's bonus; `percent` where the table does not say so itself. */
const KINDS = {
  jq: { attr: () => Lang.jq33, battle: () => Lang.jq38, percent: true },
  hj: { attr: () => `${Lang.jq36}{0}+{1}`, battle: () => Lang.hjtf01, percent: true },
  zf: { attr: () => Lang.zf55, battle: () => Lang.zf51, percent: false },
  ds: { attr: () => Lang.zf39, battle: () => Lang.sq10, percent: true },
  yqtf: { attr: () => Lang.yaoqi12, battle: () => Lang.yaoqi14, percent: false },
}

export type TalentKind = keyof typeof KINDS

/** What a talent star gives, a line for each bonus. That of the battle is a number, an attribute's percentage, or an artifact's text. */
export function talent_text(kind: TalentKind, { add, battle_add }: Talent): TextRun[] {
  const { attr, battle, percent } = KINDS[kind]
  const lines = (text: string, entries: string): string[] =>
    getatt2(entries, { sm: true }).map(({ show_attr, value, per }) =>
      Tools.format(text, show_attr, `${value}${percent || per ? '%' : ''}`),
    )
  const spelt = typeof battle_add === 'number' ? num2str(battle_add) : kind === 'ds' && battle_add
  const in_battle = spelt ? [Tools.format(battle(), spelt)] : lines(battle(), String(battle_add))
  return Tools.setKeywordColor2([...lines(attr(), add), ...in_battle].join('\n'), [colors.green, colors.red])
}

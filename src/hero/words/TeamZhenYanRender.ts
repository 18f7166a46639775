/*
 * Draws one row of the preview: a word in its complete look, its bonus and three attribute values.
 * The table row and the bonus are both looked up by hero, word and stage, so the row's data has to
 * carry all three.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { MASTERED, word_row } from '#hero/state/awakening/word_rules'
import type { HeroRecord } from '#hero/state/record'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './TeamZhenYanRender.skin.xml'
import { word_bonus } from './word_text'

interface PreviewedWord {
  hero_id: number
  /** The word, from 1. */
  id: number
  heroData: HeroRecord
  /**
   * The stage counted from 1, as stage_of gives it.
   */
  advance_type: number
}

/** What a word gives once it is complete. */
export class TeamZhenYanRender extends row(skin)<PreviewedWord> {
  override oz_dataChanged(): void {
    // A row without data keeps its former content.
    if (!this.data) return
    const { hero_id, id, advance_type } = this.data
    const base = word_row(hero_id, id, advance_type)
    const bonus = word_bonus(hero_id, id, advance_type)
    const line = (key: string, first: number, growth: number): TextRun[] => [
      { text: `${AttrTools.getAttrName(key)}+` },
      { text: (first + (base?.max_level ?? 0) * growth).toFixed(0), style: { textColor: colors.green } },
    ]
    // The level is set to MASTERED whatever the hero has reached, because the row previews the
    // finished word.
    this.word.data = { id, level: MASTERED }
    // The value is wrapped before formatting, so 12 goes in as {0120}, and the colouring step then
    // receives green for it.
    this.ms_t.textFlow = Tools.setKeywordColor2(Tools.format(bonus.desc, `{0${bonus.value}0}`), [colors.green])
    // Word and bonus are drawn by now; without a table row the attribute texts stay as they were.
    if (!base) return
    this.att_t.textFlow = line(base.EffectType1, base.EffectValue1, base.GrowthValue1)
    this.hp_t.textFlow = line(base.EffectType2, base.EffectValue2, base.GrowthValue2)
    this.speed_t.textFlow = line('AttactSpeed', base.EffectValue3, base.GrowthValue3)
  }
}

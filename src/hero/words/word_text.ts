import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { round } from '#core/battle/attr/numbers'
import { get_talent } from '#core/battle/lookup'
import { get_hero_jiuzi2, jiuzi_kaiqi } from '#core/battle/power/sources/awakening'
import { Lang } from '#core/tables/Lang'
import { first_rule, later_rule, level_of, stage_of, WORDS, type WordedHero } from '#hero/state/awakening/word_rules'

export const word_name = (word: number): string => Lang.h0092[word - 1] ?? ''

/** A gain of the nine words: their keys end in "_add" or, for a share, in "_mul". */
function gain_text(key: string, value: number): string {
  const name = key.replace(/_(mul|add)$/, '')
  const share = key.endsWith('_mul')
  const amount = share ? `${round(100 * value, 2)}%` : AttrTools.attrshow(name, value)
  return `${share ? Lang.jiuzi21 : ''}${AttrTools.getAttrName(name)}+${amount}`
}

export const gain_texts = (sums: AttrObject): string[] =>
  Object.entries(sums).map(([key, value]) => gain_text(key, value))

/** What a word gives a hero beside its attributes, once it is complete. */
export function word_bonus(mid: number, word: number, stage: number): { desc: string; value: number } {
  const row = stage > 1 ? later_rule(stage, word) : first_rule(mid, word)
  const factor = stage > 1 ? Math.max(get_talent(mid) - 2, 1) : 1
  return { desc: row?.desc ?? '', value: round((row?.extra_add_num ?? 0) * factor, 4) }
}

/** What a stage itself gives a hero. */
export function stage_bonus(stage: number, mid: number): string {
  const bonus = jiuzi_kaiqi(stage, 0, mid)
  return bonus ? gain_text(bonus.type, bonus.add) : ''
}

type Words = Pick<WordedHero, 'jiuzi_advance' | 'nine_word'>

/** All that the nine words give a hero in that state. */
export const sums_of = (words: Words, mid: number): AttrObject =>
  get_hero_jiuzi2(
    stage_of(words),
    WORDS.map((word) => level_of(words, word)),
    mid,
  )

/** What grows between two states. */
export function gains_between(before: Words, after: Words, mid: number): string[] {
  const old = sums_of(before, mid)
  const now = sums_of(after, mid)
  return Object.entries(now).flatMap(([key, value]) => {
    const gain = value - (old[key] ?? 0)
    return gain > 0 ? gain_text(key, gain) : []
  })
}

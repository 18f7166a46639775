import { get_hero, get_talent } from '#core/battle/lookup'
import { type Cost, item, silver, sum } from '#core/growth/cost'
import { by_steps } from '#core/growth/ladder'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type OwnHero, own_hero, word_conditions } from '#core/tools/checks'

/** What the rules read of a hero. */
export interface WordedHero {
  mid: number
  nine_word: readonly number[]
  /** The stage, from 0; it may come as text. */
  jiuzi_advance: number | string
}

export const WORDS = [1, 2, 3, 4, 5, 6, 7, 8, 9]
/** The level at which a word is complete. */
export const MASTERED = 6
export const STAGES = 25
const LAST = WORDS.length

/** The stage as the tables count it, from 1. */
export const stage_of = ({ jiuzi_advance }: Pick<WordedHero, 'jiuzi_advance'>): number => Number(jiuzi_advance) + 1
export const level_of = ({ nine_word }: Pick<WordedHero, 'nine_word'>, word: number): number =>
  Number(nine_word[word - 1]) || 0
export const all_mastered = (hero: WordedHero): boolean => WORDS.every((word) => level_of(hero, word) >= MASTERED)

/** Lesser heroes share one class. */
export const talent_class = (mid: number): number => (get_talent(mid) > 3 ? get_talent(mid) : 1)

/** The row of a word at a stage; its id is what requests name. */
export const word_row = (mid: number, type: number, advance_type: number): Row<'JIUZIADD'> | undefined =>
  ApiTool.getAPINode('JIUZIADD', { type, advance_type, Talent: talent_class(mid) })

/** What opens a word in the first stage, or in a later one, and what it adds once it is complete. */
export const first_rule = (hero_id: number, jiuzi: number) => ApiTool.getAPINode('JIUZIKAIQI', { hero_id, jiuzi })
export const later_rule = (advance_type: number, jiuzi: number) =>
  ApiTool.getAPINode('JIUZIKAIQI2', { advance_type, jiuzi })

const parts = (text: unknown): number[] =>
  String(text ?? '')
    .split('|')
    .filter(Boolean)
    .map(Number)

export function cost_of(row: Row<'JIUZICOST'> | undefined, mid: number): Cost {
  if (!row) return []
  const counts = parts(row.equip_cost_num)
  return sum([
    silver(row.yinbi_cost),
    item(get_hero(mid)?.equip_id ?? 0, row.soul_cost),
    ...parts(row.equip_cost).map((id, place) => item(id, counts[place] ?? 0)),
  ])
}

/** A word's next level. To open it costs nothing. */
export const word_cost = (mid: number, type: number, advance_type: number, level: number): Cost =>
  cost_of(ApiTool.getAPINode('JIUZICOST', { talent: get_talent(mid), type, advance_type, level }), mid)
export const stage_cost = (mid: number, advance_type: number): Cost => word_cost(mid, 0, advance_type, 0)

/** What its words have taken, in this stage and those before. */
export function words_paid(hero: WordedHero): Cost {
  const now = stage_of(hero)
  const of_stage = (stage: number): Cost[] =>
    WORDS.map((word) => {
      const level = stage < now ? MASTERED : level_of(hero, word)
      return by_steps(level, (from) => (from ? word_cost(hero.mid, word, stage, from) : [])).cost(0, level)
    })
  const stages = by_steps(now, (past) => sum(past ? stage_cost(hero.mid, past + 1) : [], ...of_stage(past + 1)))
  return stages.cost(0, now)
}

/** Has the hero completed what comes before that word? */
function has_passed(hero: WordedHero, word: number, stage: number): boolean {
  const [gate, at] = word > 1 ? [word - 1, stage - 1] : [LAST, stage - 2]
  const now = Number(hero.jiuzi_advance)
  return now > at || (now === at && level_of(hero, gate) >= MASTERED)
}

const is_high = (mid: number): boolean => get_talent(mid) > 3

/** How many other heroes of the same rank must have come as far, and how many have. */
export function helpers(hero: WordedHero, word: number, stage: number, owned: readonly WordedHero[]) {
  const row = later_rule(stage, word)
  const ready = owned.filter(
    (other) => other.mid !== hero.mid && is_high(other.mid) === is_high(hero.mid) && has_passed(other, word, stage),
  ).length
  return { row, ready, met: !!row && ready >= Math.max(1, row.open_hero_num - 1) }
}

/** Can a word of the first stage be opened, now that the hero's own words have come so far? */
export function can_open_first(hero: WordedHero, word: number, known: (mid: number) => OwnHero | undefined = own_hero) {
  const rule = first_rule(hero.mid, word)
  const so_far = (mid: number): OwnHero | undefined => {
    const other = known(mid)
    return other && mid === hero.mid ? { ...other, nine_word: [...hero.nine_word] } : other
  }
  return !!rule && word_conditions(rule, so_far).every(({ met }) => met)
}

/** Can a word of a later stage be opened? A plan counts on the hero itself. */
export const can_open_later = (
  hero: WordedHero,
  word: number,
  stage: number,
  owned: readonly WordedHero[],
  { quick = false } = {},
): boolean => (quick || has_passed(hero, word, stage)) && helpers(hero, word, stage, owned).met

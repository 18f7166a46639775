/*
 * Raises a hero's words by single levels, by whole stages or by one planned leap. The state is two
 * fields of the hero: nine_word with a level for each word in the order of WORDS, and
 * jiuzi_advance, which is the stage less one. A stage can be left only when all its words are
 * mastered, and the next starts again at 0. In each of the three ways the cost is taken before the
 * hero changes, so a refusal leaves her as she was.
 */
import { check_can_qh, is_idle } from '#hero/state/awakening/word_plan'
import {
  all_mastered,
  can_open_first,
  can_open_later,
  level_of,
  MASTERED,
  STAGES,
  stage_cost,
  stage_of,
  WORDS,
  word_cost,
  word_row,
} from '#hero/state/awakening/word_rules'
import { word_growth, word_leap, word_stage } from '#hero/state/outcomes'
import { levels_in, new_record, type SentHero } from '#hero/state/record'
import type { Handlers, Visit } from '../define'
import { pay, spent, stock, take } from '../give'
import { rows } from '../rows'
import type { Player } from '../World'
import { things } from './formations'
import { hero_of, heroes } from './heroes'

const known = (player: Player) => (mid: number) => new_record(hero_of(player, { mid }))

/**
 * Opening in the first stage goes by other rules than in later ones, which look at all the
 * player's heroes.
 */
function can_open(player: Player, hero: SentHero, word: number): boolean {
  const stage = stage_of(hero)
  return stage > 1 ? can_open_later(hero, word, stage, heroes(player)) : can_open_first(hero, word, known(player))
}

const set_level = (hero: SentHero, word: number, level: number): void => {
  // The list is built anew in the order of WORDS, so a word that had no entry yet gets one as
  // well.
  hero.nine_word = WORDS.map((each) => (each === word ? level : level_of(hero, each)))
}

/** Opens a word or raises it. */
function raise(visit: Visit, hero: SentHero, word: number) {
  const level = level_of(hero, word)
  if (level >= MASTERED) return { state: word_growth.top }
  if (!level && !can_open(visit.player, hero, word)) return { state: word_growth.locked }
  // Opening a word, from level 0 to 1, is free. Only raising an open one has a cost, so pay is
  // skipped for the empty list.
  const cost = level ? word_cost(hero.mid, word, stage_of(hero), level) : []
  const refused = cost.length ? pay(visit, cost, word_growth) : undefined
  if (refused) return refused
  set_level(hero, word, level + 1)
  const cailiao = things(cost).map(({ id, num }) => ({ equip_id: id, num }))
  return { state: level ? word_growth.raised : word_growth.opened, nine_word: hero.nine_word, cost: { cailiao } }
}

export const handlers: Handlers = {
  CS_JIUZI_UP: ({ id, h_id }, visit) => {
    const hero = hero_of(visit.player, { id: h_id })
    const row = rows('JIUZIADD').find((each) => each.id === Number(id))
    if (!hero) return { state: word_growth.no_hero }
    // The row must be the one for this hero, word and present stage. A row of another stage has
    // another id and is refused.
    if (!row?.is_open || word_row(hero.mid, row.type, stage_of(hero))?.id !== row.id) return { state: word_growth.bad }
    return { ...raise(visit, hero, row.type), id: row.id }
  },

  /** The next stage begins with nothing. */
  CS_JIUZI_TP: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: word_stage.no_hero }
    if (stage_of(hero) >= STAGES) return { state: word_stage.top }
    if (!all_mastered(hero)) return { state: word_stage.early }
    if (!take(visit, stage_cost(hero.mid, stage_of(hero) + 1))) return { state: word_stage.short }
    // Stages count from 1 and this field from 0, so the stage being left is the number to store:
    // from stage 2 a 2 is written, which means stage 3. The cost above must be reckoned before
    // this line moves the stage.
    hero.jiuzi_advance = stage_of(hero)
    hero.nine_word = WORDS.map(() => 0)
    return { state: word_stage.done, mid: hero.mid }
  },

  /** Only what the plan reaches is granted, for what it spends. */
  CS_HERO_JZYJ: ({ h_id, jiuzi_advance, nine_word }, visit) => {
    const hero = hero_of(visit.player, { id: h_id })
    if (!hero) return { state: word_leap.top }
    // The plan is worked out here from her stock, and the request only has to agree with it.
    const plan = check_can_qh(hero, heroes(visit.player), stock(visit), known(visit.player))
    const asked = Object.values(levels_in(nine_word))
    const same = asked.length === WORDS.length && asked.every((level, place) => level === plan.nine_word[place])
    if (is_idle(plan, hero)) return { state: word_leap.short }
    // Stage and levels must match the plan place by place. What is written to the hero below is
    // the plan, not the request.
    if (Number(jiuzi_advance) !== plan.advance_type - 1 || !same) return { state: word_leap.short_6 }
    // Entries the plan spends nothing of are left out, both from the payment and from the answer.
    const cost = plan.need.filter(({ num }) => num > 0)
    if (!take(visit, cost)) return { state: word_leap.short }
    hero.jiuzi_advance = plan.advance_type - 1
    hero.nine_word = plan.nine_word
    return {
      state: word_leap.done,
      jiuzi_advance: hero.jiuzi_advance,
      nine_word: JSON.stringify(hero.nine_word),
      reduce_item: spent(things(cost)),
    }
  },
}

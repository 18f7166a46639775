/*
 * Feeds and awakens the four lines of seals through two shared factories, and burns spare items to
 * ashes. A request passes through held, which finds the hero, the seal and its rules; then the
 * cost is worked out and paid, and keep stores the new state and words the answer. The lines
 * differ only in their SEAL_LINES entry, their outcome words and a few branches on the kind.
 */
import { item } from '#core/growth/cost'
import { fyin_type } from '#core/names/gear'
import type { Num } from '#core/names/messages/fields'
import {
  burning,
  late_seal_awakening,
  late_seal_feeding,
  seal_awakening,
  seal_feeding,
} from '#hero/state/gear/outcomes'
import {
  ASHES,
  ashes_in,
  ashes_of,
  at_gate,
  EMPTY_SEAL,
  fed_seal,
  SEAL_LINES,
  type SealLine,
  type SealRules,
  seal_ids,
  seal_rules,
} from '#hero/state/gear/seal_lines'
import { new_record, type Seal, type SentHero } from '#hero/state/record'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, pay, spent, take } from '../give'
import { items_in, meal_in } from '../meals'
import { hero_of } from './heroes'

interface Held {
  hero: SentHero
  id: number
  seal: Seal
  rules: SealRules
}

/** A seal that her hero has, and that is open. */
function held({ player }: Visit, line: SealLine, asked: Readonly<Record<string, Num>>): Held | undefined {
  const hero = hero_of(player, { mid: asked.mid ?? 0 })
  const id = Number(asked[line.id])
  const record = hero && new_record(hero)
  if (!hero || !record || !seal_ids(line, record).includes(id)) return undefined
  // A seal without a record counts as EMPTY_SEAL, so its first feeding needs no separate step. The
  // rjue line is stricter: there a seal of level 0 is refused.
  const seal = record[line.field][id] ?? EMPTY_SEAL
  if (line.kind === fyin_type.rjue && !seal.level) return undefined
  return { hero, id, seal, rules: seal_rules(line, id, hero.mid) }
}

/**
 * Level 3 with jindu 40 and juexing 1 becomes 3|40|1. The order matters, as this text is both
 * stored and sent.
 */
const text_of = ({ level, jindu, juexing }: Seal): string => `${level}|${jindu}|${juexing}`

/** Keeps its new state. Answers what tells it. */
function keep({ field, id: key, text }: SealLine, { hero, id }: Held, seal: Seal) {
  // Two lines are stored on the hero as text, under names other than their field, and the rest as
  // objects. held reads all of them through new_record, so a new line needs its place in both.
  if (field === 'fy_skill') hero.battle_soul[id] = text_of(seal)
  else if (field === 'hshi') hero.soul_beast[id] = text_of(seal)
  else hero[field][id] = seal
  return { [key]: id, [text]: text_of(seal) }
}

type Words<Word extends string, State> = Readonly<Record<Word | 'done' | 'unknown' | 'short' | 'too_poor', State>>

const feeding =
  <State extends number>(kind: fyin_type, said: Words<'top', State>, one_key = false) =>
  (asked: Record<string, Num>, visit: Visit) => {
    const line = SEAL_LINES[kind]
    const own = held(visit, line, asked)
    if (!own) return { state: said.unknown }
    const { seal, rules } = own
    // At a gate plain feeding stops until the seal is awakened, while the one-key form goes on.
    // The top level stops both.
    if (seal.level >= rules.curve.top || (at_gate(rules, seal) && !one_key)) return { state: said.top }
    const meal = meal_in(String(asked.items), one_key ? rules.quick : rules.feeds)
    if (!meal.length) return { state: said.short }
    const { seal: now, cost } = fed_seal(rules, seal, meal, one_key)
    // Nothing is stored before this, so a seal that she cannot pay for stays as it was.
    const refused = pay(visit, cost, said)
    if (refused) return refused
    // Counts levels and not feedings: from 4 to 6 adds 2, and progress within a level adds 0.
    if (kind === fyin_type.rjue) deed(visit, 'seal_up', now.level - seal.level)
    return { state: said.done, items: spent(cost), ...keep(line, own, now) }
  }

const awakening =
  <State extends number>(kind: fyin_type, said: Words<'early', State>) =>
  (asked: Record<string, Num>, visit: Visit) => {
    const line = SEAL_LINES[kind]
    const own = held(visit, line, asked)
    if (!own) return { state: said.unknown }
    const { seal, rules } = own
    // The opposite of plain feeding: awakening is possible only at a gate.
    if (!at_gate(rules, seal)) return { state: said.early }
    const cost = rules.awakening(seal.juexing)
    const refused = pay(visit, cost, said)
    if (refused) return refused
    // For other kinds this is false, and spreading false adds no field.
    const spent_id = kind === rjue && { item_id: cost[0]?.id }
    // Only juexing changes, from 1 to 2 for example; level and jindu stay.
    return { state: said.done, ...spent_id, ...keep(line, own, { ...seal, juexing: seal.juexing + 1 }) }
  }

/**
 * Must stand before handlers, which calls the factories with these kinds as the module loads.
 */
const { rjue, hshi, bs, holy } = fyin_type

export const handlers: Handlers = {
  CS_CHERO_FYUP: feeding(rjue, seal_feeding),
  CS_CHERO_FYYJUP: feeding(rjue, seal_feeding, true),
  CS_CHERO_HSUP: feeding(hshi, seal_feeding),
  CS_CHERO_HSYJUP: feeding(hshi, seal_feeding, true),
  CS_ICE_QH: feeding(bs, late_seal_feeding),
  CS_ICE_YJQH: feeding(bs, late_seal_feeding, true),
  CS_HOLY_QH: feeding(holy, late_seal_feeding),
  CS_HOLY_YJQH: feeding(holy, late_seal_feeding, true),
  CS_CHERO_FYJX: awakening(rjue, seal_awakening),
  CS_CHERO_HSJX: awakening(hshi, seal_awakening),
  CS_ICE_JX: awakening(bs, late_seal_awakening),
  CS_HOLY_JX: awakening(holy, late_seal_awakening),

  CS_HERO_DJFJ: ({ items }, visit) => {
    const spare = items_in(items)
    // An empty list is refused, and so is the whole list if one item yields no ashes or its number
    // is not positive.
    if (!spare.length || !spare.every(({ id, num }) => ashes_in(id) && num > 0)) return { state: burning.bad }
    if (!take(visit, spare)) return { state: burning.short }
    give(visit, item(ASHES, ashes_of(spare)))
    return { state: burning.done, items: spent(spare) }
  },
}

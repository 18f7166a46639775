/*
 * Lets triggers wait for battle events and act when one matches. addEvent hands an event to the
 * triggers indexed under its kind; update checks rounds, tests and counters, and perform then
 * creates buffs, queues attacks or fires a skill. Since those actions can raise further events,
 * addEvent may be entered again from within itself and limits depth and number. Triggers are kept
 * both in b.triggers and in the index by event, and the two have to change together.
 */
import { att_type, event_type, role_type, target_type, tgcom } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { oz_log } from '#core/log'
import { eventCheckBuff } from './buffs/age'
import { creatFactorys } from './buffs/factory'
import { at } from './hooks'
import { check_galiv } from './random'
import { as_skill } from './roles/build'
import { choose } from './roles/choose'
import type { Action, Battle, BattleEvent, Test, Trigger } from './state'

/** Triggers may answer each other; from here on nobody is asked. */
const DEEPEST = 30
/**
 * Counted over one outermost event with everything it sets off, as the count restarts at depth 0.
 */
const MOST = 2000

/** Whether anybody waits for the event: callers ask before they put one together. */
export function awaited(b: Battle, kind: event_type): boolean {
  // The length is asked, not the mere presence of a list, because checkClean leaves an empty one
  // behind.
  return (b.ix.triggers.get(kind)?.length ?? 0) > 0
}

/** Dispatches at once. Triggers that are added on the way wait for the next event. */
export function addEvent(b: Battle, event: BattleEvent): void {
  const triggers = b.ix.triggers.get(event.Event)
  if (triggers?.length) {
    if (!b.ix.depth) b.ix.events = 0
    // A refused event returns at once, so eventCheckBuff does not see it either.
    if (b.ix.depth >= DEEPEST || ++b.ix.events > MOST) {
      oz_log(`Triggers answer each other: ${event_type[event.Event]}, seed ${b.startTime}, step ${b.steps}`, 'error')
      return
    }
    b.ix.depth++
    // The loop runs over a copy because addTrigger pushes into this very list while actions are
    // performed.
    for (const trigger of triggers.slice()) update(b, trigger, event)
    b.ix.depth--
  }
  eventCheckBuff(b, event)
}

function update(b: Battle, trigger: Trigger, event: BattleEvent): void {
  // A trigger with round_cd acts at most once in a round. Events turned away here do not count
  // towards Counter2.
  if (b.round_num < trigger.active_round || (trigger.round_cd && trigger.last_round === b.round_num)) return
  for (const test of trigger.condition) if (!passes(b, test, event)) return
  trigger.seen++
  // With a Counter2 of 3 the trigger acts on the third match, the sixth and so on.
  if (trigger.seen < trigger.Counter2) return
  trigger.seen = 0
  trigger.last_round = b.round_num
  // Counter limits how often it acts; -1 and 0 never run out. A used-up trigger is removed before
  // its actions, so the events they raise no longer find it.
  if (trigger.Counter > 0 && --trigger.Counter === 0) checkClean(b, trigger)
  for (const action of trigger.action) perform(b, trigger, action, event)
}

/**
 * Shared by all battles, which is harmless to their state as it depends on the path text alone.
 * After 100 paths new ones are split on each call.
 */
const paths = new Map<string, string[]>()

/** Reads "hero_info|roletype" from a record. */
function read(from: unknown, path: string): unknown {
  const keys = paths.get(path) ?? path.split('|')
  if (paths.size < 100) paths.set(path, keys)
  let value = from
  for (const key of keys) value = (value as Record<string, unknown> | undefined)?.[key]
  return value
}

/** A test of somebody who is gone fails. */
function passes(b: Battle, { target, attr, type, value }: Test, event: BattleEvent): boolean {
  const subject = event[target]
  // EventData is read directly, whereas other targets are ids whose role has to be looked up.
  // Without attr the id itself is compared.
  const actual = attr ? read(target === 'EventData' ? subject : b.ix.roles.get(subject as Id), attr) : subject
  // A missing value must not equal a missing expectation. In the comparisons below it becomes NaN,
  // which makes each of them false.
  if (type === tgcom.equal) return actual !== undefined && actual === value
  const one = Number(actual)
  const other = Number(value)
  if (type === tgcom.less) return one < other
  // Ids 2 and 5 give 10 and are friends, 2 and -3 give -6 and are foes.
  return type === tgcom.friend ? one * other > 0 : one * other < 0
}

function perform(b: Battle, { EventSkill, EventPlayer }: Trigger, action: Action, event: BattleEvent): void {
  // The chance is rolled for each action by itself, so one action of a trigger may fail while the
  // next one acts.
  if (action.galiv !== undefined && !check_galiv(b, action.galiv)) return
  // A round is nobody's: what waits for one acts on its owner.
  const target = (action.target === 'EventPlayer' && event.EventPlayer) || EventPlayer
  if (action.buff) {
    const aim = action.actionInfo?.targetInfo
    // An aim chooses its roles as seen from the owner; without one the single target above gets
    // the buff.
    for (const id of aim ? choose(b, EventPlayer, aim) : [target]) creatFactorys(b, EventSkill, id, action.buff)
  }
  if (action.atk) {
    const { skill_id, atttype } = action.atk
    // The attack is only queued, always for the trigger's owner, with the owner's skill data under
    // the wanted skill_id.
    b.temp_atk.push({ hero_id: EventPlayer, skill_id, atttype, skill_info: as_skill({ ...EventSkill, skill_id }) })
  }
  if (action.show_skill_eff) at(b, 'skill.fire', EventSkill, event)
}

type Needed = 'Event' | 'condition' | 'action' | 'EventPlayer' | 'EventSkill'

/** Registers a trigger and gives it its number. Without more it fires at every match, for ever. */
export function addTrigger(b: Battle, wanted: Pick<Trigger, Needed> & Partial<Trigger>): Trigger {
  // Buffs draw their numbers from the same counter, so a tid does not coincide with the seq of a
  // buff.
  b.seq++
  const trigger: Trigger = {
    tid: b.seq,
    Event: wanted.Event,
    condition: wanted.condition,
    action: wanted.action,
    Counter: wanted.Counter ?? -1,
    Counter2: wanted.Counter2 ?? 1,
    seen: 0,
    EventPlayer: wanted.EventPlayer,
    creatHeroId: wanted.creatHeroId ?? wanted.EventPlayer,
    EventSkill: wanted.EventSkill,
    active_round: wanted.active_round ?? 0,
    round_cd: wanted.round_cd ?? 0,
    last_round: -1,
    cleantype: wanted.cleantype ?? 0,
  }
  b.triggers.push(trigger)
  indexTrigger(b, trigger)
  return trigger
}

/**
 * Touches the index only; a new trigger has to be put into b.triggers as well, as addTrigger does.
 */
export function indexTrigger(b: Battle, trigger: Trigger): void {
  const list = b.ix.triggers.get(trigger.Event)
  if (list) list.push(trigger)
  else b.ix.triggers.set(trigger.Event, [trigger])
}

/**
 * Both lists are replaced, not cut in place, so a loop that still walks an old one is not
 * disturbed.
 */
export function checkClean(b: Battle, trigger: Trigger): void {
  b.triggers = b.triggers.filter((other) => other !== trigger)
  b.ix.triggers.set(
    trigger.Event,
    (b.ix.triggers.get(trigger.Event) ?? []).filter((other) => other !== trigger),
  )
}

/**
 * Without a test this removes every trigger of the battle.
 */
export function cleanTrigger(b: Battle, test: (trigger: Trigger) => boolean = () => true): void {
  for (const trigger of b.triggers.filter(test)) checkClean(b, trigger)
}

export interface Spec {
  Event: event_type
  condition: Test[]
  count: number
}

const player = (type: tgcom, value: unknown, attr?: string): Test =>
  attr ? { target: 'EventPlayer', attr, type, value } : { target: 'EventPlayer', type, value }
const data = (attr: string, value: unknown): Test => ({ target: 'EventData', attr, type: tgcom.equal, value })
const ofHero = (): Test => player(tgcom.equal, role_type.hero, 'hero_info|roletype')

/** What the kinds of a spec wait for. */
const KINDS: Record<number, { Event: event_type; tests?: () => Test[] }> = {
  1: { Event: event_type.die },
  3: { Event: event_type.attack_end },
  4: { Event: event_type.attack_end, tests: () => [ofHero(), data('action_s', 'ult')] },
  5: { Event: event_type.attack_end, tests: () => [data('baoji', true)] },
  6: { Event: event_type.attack_end, tests: () => [data('action_s', 'atk2')] },
  7: { Event: event_type.lucky },
  8: { Event: event_type.gem },
  9: { Event: event_type.cszm },
  10: { Event: event_type.cszl },
  11: { Event: event_type.diedmg },
  12: { Event: event_type.action },
  13: { Event: event_type.gddmg },
  14: { Event: event_type.action, tests: () => [data('atttype', att_type.jq)] },
  15: { Event: event_type.tbcz },
  16: { Event: event_type.hj },
}

/**
 * Event and tests of a spec "kind|camp|count" for its owner. Camp: above 0 the owner's side, below 0 the other, 0 the owner.
 * Kind 2 is the start of the round `count`.
 */
export function get_triger_info(owner: Id, spec: string): Spec {
  // "1|-1|3" becomes the die event, a test for the other side and a count of 3. A missing camp
  // means the owner, a missing count 1.
  const [kind = 0, camp = 0, count = 1] = spec.split('|').map(Number)
  // Here the third number is the round, not a count: "2|0|5" waits for round 5, once.
  if (kind === 2) return { Event: event_type.roundStart, condition: [data('num', count)], count: 1 }
  const { Event, tests } = KINDS[kind] ?? { Event: event_type.attack_end }
  const side = player(camp > 0 ? tgcom.friend : camp < 0 ? tgcom.enemy : tgcom.equal, owner)
  // A camp whose size equals target_type.hero, on either side, also demands that the player is a
  // hero.
  const heroes = Math.abs(camp) === target_type.hero ? [ofHero()] : []
  return { Event, condition: [...heroes, side, ...(tests?.() ?? [])], count }
}

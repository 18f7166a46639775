/*
 * Turns the rules of a stage and its mode into effects, summons and skills during a wave.
 * `set_wave_rule` collects them from the stage's JSON, the mode's `wavebuff` and the fixed rules
 * below, lets those without a time act at once and stores the rest in `b.stage_rule`. `do_rule`
 * later picks from that list what is due at a moment, so it depends on `set_wave_rule` having run
 * for the wave. Both end in `rule_effect`, which summons, creates effects or casts a skill.
 */
import { isAttribute } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { parseEffects } from '#core/battle/effect'
import { att_type, event_type, skill_type, sskill_id, target_type, tgcom } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { get_finfo } from '#core/battle/modes'
import type { Id } from '#core/battle/record'
import { oz_log } from '#core/log'
import { SWAMP_ACTS } from '#core/names/activity'
import { comparator } from '#core/tables/comparator'
import { castNow } from '../attack/begin'
import { creatFactorys } from '../buffs/factory'
import { addTrigger } from '../events'
import { at } from '../hooks'
import { newSkill } from '../roles/build'
import { getHeroId } from '../roles/table'
import type { Battle, Rule } from '../state'

/**
 * Target -1 is the marker for the whole enemy side, not the role with id -1; see `createOn`.
 */
const enemies = (effect: string): Rule => ({ target: [-1], effect })

const FIXED: Partial<Record<battle_mode, string>> = {
  [battle_mode.nianshou]: 'unchaos#state#4|0|0|0|0|999|0$jiuwuboss2#state#0|1|0|0|0|999|0',
  [battle_mode.ghDungoen]:
    'decure#state#0|0|0|0|0|999|0$uncontrol#state#0|0|0|0|0|999|0$jiuwuboss2#state#0|1|0|0|0|999|0',
  [battle_mode.tower]: 'decure#state#4|0|0|0|0|999|0',
}
const NO_CHAOS = 'unchaos#state#4|0|0|0|0|999|0'

/** Rules that the mode has whatever the stage says. */
function fixedRules(b: Battle): Rule[] {
  // A mode listed in `FIXED` never reaches the switch, so a case for it there would have no
  // effect.
  const fixed = FIXED[b.mode]
  if (fixed) return [enemies(fixed)]
  switch (b.mode) {
    case battle_mode.jiuwu:
      return b.stage_info.id && !SWAMP_ACTS.includes(Number(b.stage_info.act_id)) ? [enemies(NO_CHAOS)] : []
    case battle_mode.ghsecret:
      return secretRules(b)
    case battle_mode.cmpvp:
      return powerGap(b)
    default:
      return []
  }
}

function secretRules(b: Battle): Rule[] {
  const rules = [enemies(`decure#state#4#boss|0|0|0|0|999|0$${NO_CHAOS}`)]
  if (b.xtype === 8) {
    const effect = 'sxzy#state#3|0|0|0|0|999|0$characters#state#3|1|0|0|0|999|0'
    rules.push({ target: [-1], creatHeroId: -4, effect })
  }
  if (b.xtype === 9) {
    const hero_id = target_type.stage
    // This is registered at once instead of being returned as a rule, so every call for this
    // `xtype` calls `addTrigger` again. The condition compares with 0 because enemies have
    // negative ids.
    addTrigger(b, {
      Event: event_type.die,
      condition: [{ target: 'EventPlayer', type: tgcom.less, value: 0 }],
      action: [{ buff: 'mpup#effect#4|1000|0|0|0|0|0', target: 'EventPlayer' }],
      EventPlayer: hero_id,
      EventSkill: { hero_id, skill_id: sskill_id.stage, skill_level: 1, skill_type: skill_type.rule },
    })
  }
  return rules
}

const STEP = 1e16
/** The far stronger side takes less: a step for every so much of power. */
function powerGap({ zdinfo }: Battle): Rule[] {
  const ours = Number(zdinfo[1].zl ?? 0)
  const theirs = Number(zdinfo[2].zl ?? 0)
  const gap = Math.abs(ours - theirs)
  // A gap of exactly one `STEP` still changes nothing. With 3.5e16 against 1e16 the gap is 2.5e16,
  // which gives floor(2.5) = 2 steps and an amount of -2 * `zljs` for side 1. A missing `zl`
  // counts as 0.
  if (gap <= STEP) return []
  const amount = -fconfig.zljs * Math.floor(gap / STEP)
  return [{ target: [ours > theirs ? 1 : -1], effect: `damagereduce#state#0#ef:1|0|0|${amount}|0|999|0` }]
}

const isNumber = (value: unknown): boolean => typeof value === 'number'
/** Whether a part of a rule is missing, or of the right kind. */
const fits = (value: unknown, ...kinds: string[]): boolean => value === undefined || kinds.includes(typeof value)
const isListOf = (value: unknown): boolean => Array.isArray(value) && value.every(isNumber)

/**
 * Checks the types of the known parts but not their meaning: an unknown `when` passes and simply
 * never matches a moment, and further keys are ignored.
 */
function isRule(value: unknown): value is Rule {
  if (typeof value !== 'object' || value === null) return false
  const {
    effect,
    target,
    creatHeroId,
    round,
    when,
    skill_id,
    doskill,
    summon,
    stays,
    value: given,
  } = value as Record<string, unknown>
  const texts =
    fits(effect, 'string') && fits(summon, 'string') && fits(when, 'string') && fits(given, 'string', 'number')
  const numbers = [creatHeroId, skill_id, doskill, stays].every((number) => fits(number, 'number'))
  return (
    texts &&
    numbers &&
    (fits(target, 'number') || isListOf(target)) &&
    (fits(round, 'number', 'string') || isListOf(round))
  )
}

/** The stage's own rules: the values of a JSON object, in order. */
export function stageRules({ stage_info }: Pick<Battle, 'stage_info'>): Rule[] {
  if (!stage_info.effect) return []
  try {
    // Object.values puts integer-like keys first, in ascending order, so {"2": …, "1": …} yields
    // rule "1" before rule "2" whatever the text says.
    const rules: unknown[] = Object.values(JSON.parse(stage_info.effect))
    // All or nothing: one malformed rule discards the whole set and is logged, just like text that
    // does not parse.
    if (rules.every(isRule)) return rules
  } catch {
    // Told below.
  }
  oz_log(`rule wrong ${stage_info.effect}`, 'error')
  return []
}

/** In the secret realm attribute effects of round rules may stand side by side. */
function letStack(rule: Rule): Rule {
  if (!rule.effect || rule.round === undefined) return rule
  const widened = rule.effect.split('$').map((entry) => {
    // The bar must follow the digit directly, so an entry with a further # part stays as it is.
    // For an attribute AD, "AD#state#3|0|0|200|0|999|0" becomes
    // "AD#state#3#cun999|0|0|200|0|999|0".
    const [, head = '', name = '', rest = ''] = /^((\w+)#\w+#\d)(\|.*)$/.exec(entry) ?? []
    return head && (isAttribute(name) || name === 'baoji') ? `${head}#cun999${rest}` : entry
  })
  // A copy, because the rule may come from the mode's `wavebuff` and must not be changed there.
  return { ...rule, effect: widened.join('$') }
}

/** Gathers the rules of the wave: those without a time act now, the others wait. */
export function set_wave_rule(b: Battle): void {
  const given: Rule[] = [...stageRules(b), ...(get_finfo(b.mode).wavebuff ?? [])]
  // The fixed rules are added after the widening and are never passed through `letStack`.
  const rules = [...(b.mode === battle_mode.ghsecret ? given.map(letStack) : given), ...fixedRules(b)]
  const waits = ({ round, when }: Rule): boolean => round !== undefined || when !== undefined
  // Replaces the list, so rules still waiting from an earlier wave are dropped.
  b.stage_rule = rules.filter(waits)
  b.wave_rule = rules.filter((rule) => !waits(rule))
  for (const rule of b.wave_rule) rule_effect(b, rule)
}

/** "3", ">=4", "per3" (every third) or "odd"; a number, or a list of them. */
function isDue(round: Rule['round'], now: number): boolean {
  if (round === undefined) return true
  if (Array.isArray(round)) return round.includes(now)
  const [, every] = /^per(\d+)$/.exec(String(round)) ?? []
  // "per3" is due in round 6, as 6 % 3 is 0, but not in round 7. "per0" is never due, because the
  // remainder is NaN. All other forms go to the comparator.
  return every ? now % Number(every) === 0 : comparator.compare_n(now, round)
}

/** Lets the waiting rules of a moment act: "round", "boss_dc" or "jtuan_dc". */
export function do_rule(b: Battle, when = 'round'): void {
  // A rule with a `when` but no `round` acts every time its moment comes; with both, the two must
  // agree.
  const due = b.stage_rule.filter((rule) => (rule.when ?? 'round') === when && isDue(rule.round, b.round_num))
  for (const rule of due) rule_effect(b, rule)
}

/** A side marker means everybody on that side; an entry that finds its own receivers is still created only once. */
function createOn(b: Battle, marker: Id, { effect = '', skill_id = -99, creatHeroId, value = '' }: Rule): void {
  // Without a creator of its own the effect belongs to the stage, with the sign of the marker's
  // side.
  const hero_id = creatHeroId ?? Math.sign(marker) * target_type.stage
  const skill = { hero_id, skill_id, skill_level: 1, skill_type: skill_type.rule, forceSkill: true }
  // Markers 1 and -1 always mean a side, so the roles with these ids cannot be addressed singly
  // here.
  const members = Math.abs(marker) === 1 ? getHeroId(b, marker, { type: 1 }) : [marker]
  for (const entry of parseEffects(effect)) {
    // With three members an entry of type '0' is created three times, any other once, through the
    // first member. An empty side gets nothing.
    for (const id of entry.target_type === '0' ? members : members.slice(0, 1)) {
      creatFactorys(b, skill, id, [entry], { otherinfo: String(value) })
    }
  }
}

export function rule_effect(b: Battle, rule: Rule): void {
  const { effect, target = -1, doskill } = rule
  // The order matters: a summon hides `effect` and `doskill`, and an effect hides `doskill`.
  if (rule.summon) {
    at(b, 'rule.summon', rule)
    return
  }
  if (effect) {
    for (const marker of [target].flat()) createOn(b, marker, rule)
    return
  }
  // Reads `rule.target` and not the default of -1, so a skill rule without a target, or with a
  // list, casts nothing. Here -1 is the role of that id and not a side.
  const role = typeof rule.target === 'number' ? b.ix.roles.get(rule.target) : undefined
  const skill = role && doskill ? newSkill(role.hero_id, { skill_id: doskill, skill_level: 1 }) : undefined
  if (role && skill) castNow(b, role, { hero_id: role.hero_id, atttype: att_type.atk, skill_info: skill })
}

/*
 * Sets up the fruits of a spirit as it enters the battle. For each fruit the level picks a tier,
 * the tier's trigger word picks an entry of TRIGGERS, and that entry starts the effect at once,
 * arms it for a round or ties it to later attacks. Refining is handled apart from this: it adds
 * might and lends the spirit a share of a hero's attributes. Effects that join an attack end up in
 * the temp_atk queue through the handler at xtattack.
 */
import { amount_in, keyOf } from '#core/battle/attr/keys'
import { buff_name } from '#core/battle/buff_name'
import { eff2skill, parseEffects } from '#core/battle/effect'
import { att_type, event_type, role_type, skill_type, tgcom } from '#core/battle/enums'
import { fruit_loans } from '#core/battle/power/sources/gear'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { creatFactorys } from '../buffs/factory'
import { addTrigger } from '../events'
import { effect, source } from '../hooks'
import { findRoles, get_zd_info } from '../roles/table'
import { show_skill } from '../show'
import type { Battle, Role, Test, Trigger } from '../state'
import { reads } from '../tables'
import { arm, fires } from './arm'

export interface Fruit {
  fruit_id: number
  fruit_level: number
  refining: number
}

/**
 * Steps count from 1. Step 0, or one beyond the last, gives an empty text, which of_tier takes as
 * a sign to fall back on the first.
 */
const at_step = (column: unknown, step: number): string => String(column).split('@')[step - 1] ?? ''
/** Of a tier that says nothing of its own, what the first one says. */
const of_tier = (column: unknown, tier: number): string => at_step(column, tier) || at_step(column, 1)
/**
 * Counts the thresholds that are reached: "1@5@10" at level 7 gives 2. Below the first one the
 * result is 0.
 */
const steps_at = (levels: unknown, level: number): number =>
  String(levels)
    .split('@')
    .filter((least) => Number(least) <= level).length

/** A refined fruit lends its spirit a part of the strongest hero of its type. */
function set_fruit_jl(b: Battle, role: Role, row: Row<'FRUIT'>, refining: number): void {
  const step = refining ? steps_at(row.advance_level, refining) : 0
  if (!step) return
  const { hero_id, herotype } = role
  const heroes = findRoles(b, hero_id, { roletype: [role_type.hero], herotype: [herotype] })
  const power = (other: Role): number => Number(other.hero_info.zl) || 0
  // On equal power the earlier hero stays, since only a strictly stronger one replaces it. With no
  // hero of this type strongest is undefined, and nothing is lent.
  const strongest = heroes
    .filter(({ roletype }) => roletype !== role_type.yao)
    .reduce<Role | undefined>((best, other) => (best && power(best) >= power(other) ? best : other), undefined)
  const loans = fruit_loans(row)[step - 1]?.split('|') ?? []
  // Each loan reads "attribute#percent": a hero with 2000 of it and a percent of 15 lends 300. The
  // amount is worked out now and written into the effect text, so later changes to the hero do not
  // alter it. The hero itself loses nothing here.
  const lent = loans.flatMap((loan) => {
    const [id = '', percent] = loan.split('#')
    const value = strongest && (amount_in(strongest.hero_info, keyOf(id)) * Number(percent)) / 100
    return value ? `${keyOf(id)}#state#0|${value}|0|0|0|999|0` : []
  })
  const might = at_step(row.shenwei, step)
  const effects = [...(might && might !== '0' ? [might] : []), ...lent]
  const skill = { hero_id, skill_id: row.id, skill_level: 1, skill_type: skill_type.fruitjl }
  creatFactorys(b, skill, hero_id, effects.join('$'))
  // Both lender and borrower wear the badge, but only if something was really lent; might alone
  // does not show it.
  for (const { hero_id: id } of strongest && lent.length ? [role, strongest] : [])
    b.show?.push({ kind: 'figure', id, op: 'badge', badge: { kind: 'fruitjl', id: herotype } })
}

/** It is seen beside the spirit, and named. */
function show_fruit(b: Battle, skill: Trigger['EventSkill']): void {
  const { hero_id, skill_id: id } = skill
  b.show?.push({ kind: 'figure', id: hero_id, op: 'badge', badge: { kind: 'fruit', id } })
  show_skill(b, skill)
}
fires([skill_type.fruit], show_fruit)

const is = (hero_id: number): Test => ({ target: 'EventPlayer', type: tgcom.equal, value: hero_id })

/** What a fruit does at its tier. */
interface Grown {
  effect: string
  /** Whom it reaches. */
  aim: { target: string; aoenum: number; affectcamp: number }
}

/** The second fruit lets its spirit grow when it acts in a later round. */
const GROWING = 2
const GROWTH = 'largen#buff#0|0|0|25|0|3|0'

/** By the word that its row waits for; the number after it is a chance, or a round. */
const TRIGGERS: Record<string, (b: Battle, skill: Trigger['EventSkill'], grown: Grown, num: number) => void> = {
  ruchang(b, skill, { effect }, count) {
    const { hero_id, skill_id } = skill
    // With a number the effect waits for that round and works once; without one the last two lines
    // of this method start and show it directly.
    if (count) {
      // The test for 'large' also matches 'largen', so an effect that already grows does not get
      // GROWTH a second time.
      const grows = skill_id === GROWING && !effect.includes('large')
      arm(
        b,
        hero_id,
        skill,
        { Event: event_type.roundStart, condition: [], count },
        {
          times: 1,
          buff: grows ? `${effect}$${GROWTH}` : effect,
        },
      )
      return
    }
    creatFactorys(b, skill, hero_id, effect)
    show_fruit(b, skill)
  },
  action(b, skill, { effect: buff, aim: targetInfo }, galiv) {
    const action = [{ buff, galiv, actionInfo: { targetInfo }, show_skill_eff: true }]
    const { hero_id } = skill
    addTrigger(b, {
      Event: event_type.action,
      condition: [is(hero_id)],
      action,
      EventPlayer: hero_id,
      EventSkill: skill,
    })
  },
  /** After each plain blow of its own; and what lets it join in comes with the attacks of its side's heroes. */
  hero_action(b, skill, { effect }, galiv) {
    const { hero_id } = skill
    // The effects are split because they wait for different events: joining must be queued when a
    // hero acts, while the rest follow the end of the spirit's own blow. The chance in galiv is
    // passed on for joining only.
    const joins = parseEffects(effect).filter(({ type }) => type === buff_name.xtattack)
    const others = parseEffects(effect).filter(({ type }) => type !== buff_name.xtattack)
    const own = { EventPlayer: hero_id, EventSkill: skill }
    if (others.length) {
      const plain: Test = { target: 'EventData', attr: 'action_s', type: tgcom.equal, value: 'atk' }
      const action = [{ buff: eff2skill(others) }]
      addTrigger(b, { ...own, Event: event_type.attack_end, condition: [is(hero_id), plain], action })
    }
    if (!joins[0]) return
    // The acting role must be a friend and a hero, and the attack's all_count must be below the
    // value of the first joining effect. Values of further joining effects set no limit.
    const condition: Test[] = [
      { target: 'EventPlayer', type: tgcom.friend, value: hero_id },
      { target: 'EventPlayer', attr: 'hero_info|roletype', type: tgcom.equal, value: role_type.hero },
      { target: 'EventData', attr: 'all_count', type: tgcom.less, value: joins[0].value },
    ]
    const action = [{ buff: eff2skill(joins), galiv, show_skill_eff: true }]
    addTrigger(b, { ...own, Event: event_type.action, condition, action })
  },
}

/** Who joins an attack strikes right after it. */
effect('xtattack', {
  start(b, role) {
    // The first skill whose action begins with 'atk' is used, so 'atk2' would do as well. A role
    // without one queues nothing.
    const blow = role.skills.find(({ action_s }) => action_s.startsWith('atk'))
    if (blow) b.temp_atk.push({ hero_id: role.hero_id, atttype: att_type.atk, skill_id: blow.skill_id })
  },
})

/** The fruits of a side are its spirit's. */
function eat(b: Battle, role: Role): void {
  if (role.roletype !== role_type.yao) return
  const { hero_id } = role
  const fruits = Object.values(get_zd_info(b, hero_id).fruit_info ?? {})
  for (const { fruit_id = 0, fruit_level = 0, refining = 0 } of fruits) {
    const row = ApiTool.getAPINode('FRUIT', { id: fruit_id })
    if (!row) continue
    // A fruit below its first threshold still counts as tier 1, so it has an effect from the
    // start.
    const tier = Math.max(steps_at(row.skill_unlock_level, fruit_level), 1)
    const [kind = '', num] = of_tier(row.trigger, tier).split('#')
    const aim = { target: 'random', aoenum: Number(of_tier(row.aoenum, tier)), affectcamp: row.affectcamp }
    const skill = { hero_id, skill_id: fruit_id, skill_level: 1, skill_type: skill_type.fruit }
    // A trigger "action#30" becomes the word 'action' and the number 30. A word that TRIGGERS
    // lacks starts nothing, yet the refining below is still applied.
    TRIGGERS[kind]?.(b, skill, { effect: of_tier(row.skill, tier), aim }, Number(num) || 0)
    set_fruit_jl(b, role, row, refining)
  }
}

reads('fruit_info', ['FRUIT'])
source({ 'role.enter': [110, eat] })

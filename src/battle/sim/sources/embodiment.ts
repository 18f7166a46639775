/*
 * Gives a hero a special strike that an event sets off. `init_hs_skill` arms a trigger from the
 * hero's HUASHENFZ row, the `fires` handler queues an entry when it goes off, `hs_attack` carries
 * that out through `stand_in`, and `hs_se` applies the lasting attributes after the attack. The
 * use is recorded under hero, skill and wave, and arming reads the same record, so both places
 * must build the key alike.
 */
import { attrAll } from '#core/battle/attr/keys'
import { att_type, event_type, hit_type, skill_type, target_type, tgcom } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import type { Attack, Entry } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import type { Spec } from '../events'
import { effect_record, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import { stand_in } from '../phases/deputies'
import { as_skill } from '../roles/build'
import { hero_arr } from '../roles/table'
import type { Battle, Role, Test } from '../state'
import { reads } from '../tables'
import { arm, fires } from './arm'

export interface Embodiment {
  id: number
  level: number
  /** What its strike brings its own side, and the other, by attribute. */
  epitome_good_attr: Readonly<Record<string, number>> | undefined
  /**
   * Given as amounts to take away: `hs_se` turns the sign of each value.
   */
  epitome_evil_attr: Readonly<Record<string, number>> | undefined
}

const of_player = (type: tgcom, value: unknown): Test => ({ target: 'EventPlayer', type, value })
const of_event = (attr: string, type: tgcom, value: unknown): Test => ({ target: 'EventData', attr, type, value })

/** What it waits for, written "kind|camp|count"; camp 1 is its owner's side, any other the enemy's. */
function spec_of(owner: Id, written: string): Spec | undefined {
  // "4|2|3" asks for 'ult' attacks by the enemy's side with a count of 3. A missing count becomes
  // 1, and a kind outside 1 to 5 gives no spec, so nothing is armed.
  const [kind, camp, count = 1] = written.split('|').map(Number)
  const side = camp === 1 ? tgcom.friend : tgcom.enemy
  const theirs = of_player(side, owner)
  if (kind === 1) return { Event: event_type.die, condition: [theirs], count }
  if (kind === 2) return { Event: event_type.roundStart, condition: [], count }
  // Here the count is a percentage of life and not a number of times: "3|1|30" waits for
  // `totalhpr` below 0.3, and the spec's own count stays 1.
  if (kind === 3)
    return { Event: event_type.hpchange, condition: [theirs, of_event('totalhpr', tgcom.less, count / 100)], count: 1 }
  if (kind === 4)
    return { Event: event_type.attack_end, condition: [theirs, of_event('action_s', tgcom.equal, 'ult')], count }
  if (kind !== 5) return undefined
  // Both cases test for the owner's side: camp 1 wants it to be the one that strikes, any other
  // camp wants it to be the one struck.
  const friend: Test = { target: camp === 1 ? 'EventPlayer' : 'Victim', type: tgcom.friend, value: owner }
  const critical = [of_event('hit_type', tgcom.equal, hit_type.baoji), of_event('damage', tgcom.less, 0)]
  return { Event: event_type.atk, condition: [...critical, friend], count }
}

/** It waits for its moment once a wave. */
function init_hs_skill(b: Battle, { hero_id, hero_info }: Role): void {
  const { id, level } = hero_info.huashen ?? {}
  const row = id ? ApiTool.getAPINode('HUASHENFZ', { id }) : undefined
  const spec = row && spec_of(hero_id, row.skill_trigger)
  if (!row || !spec || get_effect_num(b, { hero_id, skill_id: row.skill_id, wave: b.wave_num })) return
  // Two hooks call this function, so a trigger of this hero that is still armed must not be joined
  // by a second.
  if (
    b.triggers.some(({ EventPlayer, EventSkill }) => EventPlayer === hero_id && EventSkill.skill_type === skill_type.hs)
  )
    return
  const skill = {
    hero_id,
    skill_id: row.skill_id,
    skill_level: Math.max(Number(level) || 1, 1),
    skill_type: skill_type.hs,
  }
  arm(b, hero_id, skill, spec, { times: 1, cleantype: 1 })
}

fires([skill_type.hs], (b, skill) => {
  const { hero_id, skill_id } = skill
  b.temp_atk.push({ hero_id, skill_id, atttype: att_type.hs, skill_info: as_skill(skill) })
})

/** What it keeps of its owner's attributes. */
const KEPT = ['AD', 'HP', 'AD_Armor', 'CTRL', 'DBF']
/**
 * Attributes outside KEPT are set to 0, while the kept ones are absent here, so that this object
 * doesn't override them.
 */
const BARE = Object.fromEntries(attrAll.filter((key) => !KEPT.includes(key)).map((key) => [key, 0]))

/** Without a body of its own, it strikes with the bare strength of its owner, who stays where she is. */
function hs_attack(b: Battle, role: Role, entry: Entry): true | undefined {
  const { huashen } = role.hero_info
  if (entry.atttype !== att_type.hs || !huashen?.id) return undefined
  const { hero_id } = role
  const { skill_id = 0 } = entry
  // Recorded when the strike is carried out, not when it is queued; from then on `init_hs_skill`
  // won't arm it again in this wave.
  effect_record(b, { hero_id, skill_id, wave: b.wave_num })
  b.show?.push({
    kind: 'cutin',
    cutin: {
      view: 'FightHSBig',
      hero_id,
      units: [{ mid: huashen.id, use_skin: 0 }],
      skill_id,
      skill_type: skill_type.hs,
    },
  })
  const { use_skin = 0, battle_skin = 0 } = role.hero_info
  // `huashen` goes along because `hs_se` looks for it on the role that the attack names.
  const own = { ...BARE, use_skin, battle_skin, huashen }
  stand_in(b, role, entry, { id: target_type.hstemp, mid: role.mid, own, unseen: true })
  return true
}

const FLAT = ['PVP_DMG', 'PVP_IM_DMG', 'PVE_DMG', 'PVE_IM_DMG']

/** What it leaves behind: good for its own side, evil for the other. */
function hs_se(b: Battle, { hero_id, skill }: Attack): void {
  const huashen = skill.skill_type === skill_type.hs ? b.ix.roles.get(hero_id)?.hero_info.huashen : undefined
  if (!huashen?.id) return
  const info = { hero_id, skill_id: huashen.id, skill_level: 1, skill_type: skill_type.hsse }
  // A good `AD` of 20 becomes `AD#buff#3|20|0|0|0|2|0`.
  const good = Object.entries(huashen.epitome_good_attr ?? {}).map(([name, value]) =>
    name === 'mpup' ? `mpup#effect#3|${value}|0|0|0|0|0` : `${name}#buff#3|${value}|0|0|0|2|0`,
  )
  const evil = Object.entries(huashen.epitome_evil_attr ?? {}).map(([name, value]) => {
    if (name === 'mpup') return `mpup#effect#2|${-value}|0|0|0|0|0`
    // Names in FLAT carry the loss in the first value, the rest in the third: 20 of `PVP_DMG`
    // gives `-20|0|0|0|2|0`, 20 of `AD` gives `0|0|-20|0|2|0`.
    return FLAT.includes(name) ? `${name}#debuff#2|${-value}|0|0|0|2|0` : `${name}#debuff#2|0|0|${-value}|0|2|0`
  })
  creatFactorys(b, info, hero_id, [...good, ...evil].join('$'))
}

reads('huashen', ['HUASHENFZ'])
source({
  'wave.set': [
    20,
    (b) => {
      for (const role of hero_arr(b)) init_hs_skill(b, role)
    },
  ],
  'role.enter': [
    20,
    (b, role, kind) => {
      // Roles that enter with 'init' are left to the `wave.set` hook.
      if (kind !== 'init') init_hs_skill(b, role)
    },
  ],
  'turn.role': [10, hs_attack],
  'attack.end': [80, hs_se],
})

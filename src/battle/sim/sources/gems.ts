/*
 * Lets the gems that a role wears act at set moments of the battle. On entry init_gem sorts their
 * skills by trigger into role.own.gems, and arms wings and treasures separately. The hooks at the
 * end turn waves, rounds, actions, attacks and blows into triggers for check_special_eff, which
 * picks the skills that may fire, counts them and starts their effects. Counting also moves the
 * treasure's tally and releases stamps. Entry must come first, because without own.gems every
 * moment passes unanswered.
 */
import { isAttribute } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import { parseEffects } from '#core/battle/effect'
import { event_type, gem_tg, hit_type, skill_type, tgcom } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { type BattleGem, type GemEffect, get_gem_skills, get_gem_stamp, get_wing_skill } from '#core/battle/gem_skills'
import type { Many } from '#core/battle/power/records'
import { treasure_bonus } from '#core/battle/power/sources/treasures'
import { gem_type } from '#core/names/gear'
import { ApiTool } from '#core/tables/ApiTool'
import { FIRST_CS_QUALITY } from '#core/tools/gems'
import type { Attack, DamageRecord } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { checkState, getAllState, getState } from '../buffs/live'
import { addEvent, addTrigger, awaited, get_triger_info } from '../events'
import { effect_record, get_effect_cd, get_effect_num } from '../hit/record'
import { get_fuhuo_arr } from '../hit/revive'
import { source } from '../hooks'
import { check_galiv } from '../random'
import { attributeOf } from '../roles/attributes'
import { as_skill } from '../roles/build'
import { hero_arr, isDead } from '../roles/table'
import { show_skill } from '../show'
import type { Battle, Role } from '../state'
import { reads } from '../tables'
import { arm } from './arm'
import { bonus_of } from './nobles'

export interface WornGem extends Required<BattleGem> {
  type: number
  /** Treasures that are inlaid: their ids are keys above 10000, or the second word of the seats' texts. */
  j_inlay: Many<number | string>
}

/**
 * One skill of one gem, as it stands in this battle. The objects live in role.own.gems and are
 * changed in place, so count lasts from one moment to the next.
 */
interface GemSkill extends Omit<GemEffect, 'trigger'> {
  gem: number
  level: number
  /** How often it has fired. */
  count: number
  /** Stage and effects of its stamp, and after how many firings that acts. */
  stamp: { stage: number; EffectParam: string; count: number } | null
}
type GemSkills = Partial<Record<string, GemSkill[]>>

/** A treasure that counts how often gems fire, and where it stands. */
interface Tally {
  now: number
  count: number
}

const LAST_SEAT = 10_000
/**
 * A key such as 20015 is itself the id, whatever it holds. Seat 3 holding "x_20015" gives the same
 * id from its text. Seats without a usable id yield nothing.
 */
const treasures_of = ({ j_inlay }: WornGem): number[] =>
  Object.entries(j_inlay).flatMap(
    ([seat, held]) => (Number(seat) > LAST_SEAT ? Number(seat) : Number(String(held).split('_')[1])) || [],
  )

/** Some treasures in the gem of the wings wait for a moment of their own. */
function arm_treasures(b: Battle, { hero_id, own }: Role, gem: WornGem): void {
  for (const skill_id of treasures_of(gem)) {
    const row = ApiTool.getAPINode('EQUIPINLAY', { id: skill_id })
    if (!row?.skill) continue
    // The count is taken out of the waiting condition because it serves twice: as the trigger's
    // Counter2 and as the length of the tally that count_gem moves along.
    const { count, ...waits } = get_triger_info(hero_id, row.skill_trigger)
    // A role has a single tally, so each further treasure with a skill replaces the one before it.
    own.tally = { now: 0, count } satisfies Tally
    const EventSkill = { hero_id, skill_id, skill_level: 1, skill_type: skill_type.zhenbao }
    addTrigger(b, {
      ...waits,
      Counter2: count,
      action: [{ buff: String(row.skill) }],
      EventPlayer: hero_id,
      EventSkill,
    })
    if (!b.isPVP && row.shenwei) creatFactorys(b, EventSkill, hero_id, divine(row.shenwei))
  }
}

/** Divine might that nothing takes away. It strikes with awakened skills. */
export const divine = (amount: number): string => `cszmsw#state#0#noclean|${amount}|0|0|0|999|0`

/**
 * A gem for which get_wing_skill finds nothing arms nothing. Otherwise the wings wait for the
 * lucky event of this very hero, as often as count says, and are armed for one use.
 */
function arm_wings(b: Battle, hero_id: number, gem: WornGem): void {
  const wings = get_wing_skill(gem)
  if (!wings) return
  const { stage: skill_level, EffectParam, count } = wings
  const skill = { hero_id, skill_id: gem.equip_gem, skill_level, skill_type: skill_type.wing, EffectParam }
  const lucky = {
    Event: event_type.lucky,
    condition: [{ target: 'EventPlayer' as const, type: tgcom.equal, value: hero_id }],
  }
  arm(b, hero_id, skill, { ...lucky, count }, { times: 1 })
}

const { wlm, jgsl, wsf, xbsl } = battle_mode
const SHARED_BOSSES: readonly battle_mode[] = [wlm, jgsl, wsf, xbsl]
const GRAND: readonly battle_mode[] = [wlm, jgsl]
const TOP_STAR = 7
const TOP_WING_STAR = 6
/** From here on gems are grand by themselves. */
const LATEST_GEMS = 41265

/** Against bosses that many fight together, gems of the first grand quality count as fully grown. */
function fought_with(b: Battle, gem: WornGem): WornGem {
  const { equip_gem, quality, type, star } = gem
  const young = quality === FIRST_CS_QUALITY && equip_gem < LATEST_GEMS && star < TOP_STAR
  // Returns a copy with raised stars and leaves the worn gem as it was. A wing at star 4 becomes
  // 6, another gem at star 4 becomes 7.
  return young && SHARED_BOSSES.includes(b.mode)
    ? { ...gem, star: type === gem_type.wing ? TOP_WING_STAR : TOP_STAR }
    : gem
}

/** And against some of them each grand gem raises the attack. */
function gem_special_check(b: Battle, { hero_id }: Role, { equip_gem: skill_id, quality, star }: WornGem): void {
  if (quality < FIRST_CS_QUALITY || !GRAND.includes(b.mode) || fconfig.wljg_jin === 1) return
  const effect_type = ApiTool.getAPINode('EQUIPGEM', { id: skill_id })?.effect_type || 2
  const find = (key: object) => ApiTool.getAPINode('GEMCSSTAR', { quality, star, ...key })
  // A row for the gem's own effect_type goes first; failing that, any row of the same quality and
  // star will do. Without a row, or with a percent of 0, the attack is not raised.
  const percent = (find({ effect_type }) ?? find({}))?.ad_add
  const skill = { hero_id, skill_id, skill_level: 1, skill_type: skill_type.gem }
  if (percent) creatFactorys(b, skill, hero_id, `AD#buff#1#noclean|0|0|${percent}|0|999|0`)
}

/** What a gem is of which its record says no more. */
const PLAIN: WornGem = { equip_gem: 0, quality: 0, type: 0, star: 1, wings_level: 0, stamp_level: 0, j_inlay: {} }

function init_gem(b: Battle, role: Role): void {
  const worn = Object.values(role.hero_info.equip_gem ?? {}).map((gem) => ({ ...PLAIN, ...gem }))
  if (!worn.length) return
  // Works on the gems as worn, before fought_with raises their stars, so the attack bonus depends
  // on the real star.
  for (const gem of worn) gem_special_check(b, role, gem)
  const gems = worn.map((gem) => fought_with(b, gem))
  const skills: GemSkills = {}
  for (const gem of gems) {
    if (gem.type === gem_type.wing) {
      arm_wings(b, role.hero_id, gem)
      arm_treasures(b, role, gem)
    }
    const { level, effects } = get_gem_skills(gem)
    for (const { trigger, ...effect } of effects) {
      // The rest pattern above makes a new object, so raising the chance here does not write into
      // what get_gem_skills returned.
      if (gem.type === gem_type.bangle) effect.galiv += bonus_of(role, treasure_bonus.bangle)
      // Each skill starts its own count at 0, even when several come from the same gem, and looks
      // to that count for its stamp.
      const skill = { ...effect, gem: gem.equip_gem, level, count: 0, stamp: get_gem_stamp(gem) ?? null }
      skills[trigger] = [...(skills[trigger] ?? []), skill]
    }
  }
  role.own.gems = skills
}

/** In every round: whether there is nothing left to lower, or its growing buffs have reached their limit. */
function is_idle(b: Battle, role: Role, { gem, EffectParam, level }: GemSkill): boolean {
  // One idle effect is enough to hold back the whole skill. Effects that are not attributes never
  // count as idle here.
  return parseEffects(EffectParam, level).some(({ type, value, valuePre, con_info }) => {
    if (!type || !isAttribute(buff_name[type])) return false
    // An effect that lowers an attribute is pointless once that attribute is at zero or below.
    if ((value < 0 || valuePre < 0) && attributeOf(b, role, buff_name[type]) <= 0) return true
    const grown = getAllState(b, role, type).filter(({ skillInfo }) => skillInfo.skill_id === gem)
    const { maxValue } = con_info
    // Looks only at buffs that came from this gem. The length is tested because every() is true
    // for an empty list, which would keep the skill from ever placing its first buff.
    return maxValue !== undefined && grown.length > 0 && grown.every((buff) => buff.value >= Number(maxValue))
  })
}

/** Effects that would change nothing now. */
const IDLE: Partial<Record<buff_name, (b: Battle, role: Role) => boolean>> = {
  [buff_name.fuhuo]: (b, role) => !get_fuhuo_arr(b, role.hero_id).length,
  [buff_name.miandamage]: (b, role) => checkState(b, role, buff_name.miandamage),
  // Holds back once the layers reach their limit; a state that names no limit counts as having a
  // limit of 1.
  [buff_name.xinmo]: (b, role) => {
    const old = getState(b, role, buff_name.xinmo)
    return old !== undefined && old.ceng >= (Number(old.con_info.ceng) || 1)
  },
}

function fires(b: Battle, role: Role, trigger: gem_tg, skill: GemSkill): boolean {
  const name = parseEffects(skill.EffectParam)[0]?.type || 0
  // Each skill of a gem rests for itself. Of a shield the round counts in which it was used, which the shield notes.
  const used = { hero_id: role.hero_id, skill_id: skill.gem, type: name }
  // With a rest of 2 and a last use in round 3, round 4 gives 1 < 2 and is refused, while round 5
  // is allowed.
  if (skill.round_cd > 0 && b.round_num - get_effect_cd(b, used) < skill.round_cd) return false
  if (!check_galiv(b, skill.galiv)) return false
  if (name && IDLE[name]?.(b, role)) return false
  if (trigger === gem_tg.round && is_idle(b, role, skill)) return false
  // Noted only after every test has passed, so a failed roll or an idle effect does not start the
  // rest.
  if (skill.round_cd > 0 && name !== buff_name.miandamage) effect_record(b, { ...used, round: b.round_num })
  return true
}

/** Its stamp acts in the next round, once in a battle. */
function count_gem(b: Battle, { hero_id, own }: Role, skill: GemSkill): void {
  skill.count++
  const tally = own.tally as Tally | undefined
  // Runs from 1 up to count and then begins again: with a count of 3 it shows 1, 2, 3, 1.
  if (tally) tally.now = (tally.now % tally.count) + 1
  const { gem: skill_id, stamp, count } = skill
  const used = { hero_id, skill_id, skill_type: skill_type.stamp }
  // The note in effect_record is kept by gem, not by skill, so once one skill has released the
  // stamp the gem's other skills cannot do so again.
  if (stamp && count % stamp.count === 0 && !get_effect_num(b, used)) {
    effect_record(b, used)
    b.round_show.push(as_skill({ ...used, skill_level: stamp.stage, EffectParam: stamp.EffectParam }))
  }
  if (awaited(b, event_type.gem)) addEvent(b, { Event: event_type.gem, EventPlayer: hero_id })
}

/** Lets the role's gems answer a moment; one banner speaks for all of them. */
function check_special_eff(b: Battle, role: Role, trigger: gem_tg, target = role.hero_id): void {
  const skills = (role.own.gems as GemSkills | undefined)?.[trigger]
  if (!skills || isDead(role) || checkState(b, role, buff_name.expelliarmus)) return
  // All skills are tested before the first effect starts, so what one of them does cannot change
  // whether another fires at the same moment.
  const fired = skills.filter((skill) => fires(b, role, trigger, skill))
  for (const [place, skill] of fired.entries()) {
    const info = {
      hero_id: role.hero_id,
      skill_id: skill.gem,
      skill_level: skill.level,
      skill_type: skill_type.gem,
    }
    // Comes before the banner, which shows the tally as it stands after this firing. What fires at
    // the start of a wave is not counted and so brings no stamp nearer.
    if (trigger !== gem_tg.wave) count_gem(b, role, skill)
    if (!place) show_skill(b, info, { count: (role.own.tally as Tally | undefined)?.now })
    creatFactorys(b, info, target, skill.EffectParam)
  }
  // Any firing gives skills that wait for the effect moment their chance, once. The test on the
  // trigger stops that moment from calling itself without end.
  if (fired.length && trigger !== gem_tg.effect) check_special_eff(b, role, gem_tg.effect)
}

const MOMENTS: Partial<Record<string, gem_tg>> = { atk: gem_tg.atk, atk2: gem_tg.atk, ult: gem_tg.ult }

function attacks(b: Battle, { hero_id, skill, targets }: Attack): void {
  const role = b.ix.roles.get(hero_id)
  const moment = MOMENTS[skill.action_s]
  // Plain attacks aim the gem at the first target, ultimates at the attacker itself. If an attack
  // has no target, the undefined value brings in the default, which is again the attacker.
  if (role && moment) check_special_eff(b, role, moment, moment === gem_tg.atk ? targets[0] : hero_id)
}

function struck(b: Battle, role: Role, _attack: Attack, { hittype }: DamageRecord): void {
  // The role that was struck answers, not the attacker, and its effects go to itself.
  check_special_eff(b, role, hittype === hit_type.miss ? gem_tg.miss : gem_tg.beatk)
}

function ends(b: Battle, { hero_id, baoji }: Attack): void {
  const role = b.ix.roles.get(hero_id)
  if (role && baoji) check_special_eff(b, role, gem_tg.baoji)
}

reads('equip_gem', ['EQUIPGEM', 'GEMCSSKILL', 'EQUIPINLAY', 'WINGSKILL', 'EQUIPGEMSTAMP'])
// The table of attack bonuses is asked for just in the modes in which gem_special_check can use
// it.
reads('mode', ['GEMCSSTAR'], (mode) => GRAND.includes(mode as battle_mode))
source({
  'role.enter': [60, init_gem],
  'wave.set': [
    30,
    (b) => {
      if (b.basic_wave) for (const role of hero_arr(b)) check_special_eff(b, role, gem_tg.wave)
    },
  ],
  'round.start': [
    20,
    (b) => {
      for (const role of hero_arr(b)) check_special_eff(b, role, gem_tg.round)
    },
  ],
  'role.action': [20, (b, role) => check_special_eff(b, role, gem_tg.action)],
  'attack.start': [20, attacks],
  'attack.end': [20, ends],
  'role.struck': [30, struck],
})
/** Who joins a fight under way has missed the beginning of the wave. */
source({
  'role.enter': [
    120,
    (b, role, kind) => {
      // Relies on init_gem having filled own.gems during the same entry, hence the much later
      // place in the order.
      if (kind === 'buwei') check_special_eff(b, role, gem_tg.wave)
    },
  ],
})

import { buff_name } from '#core/battle/buff_name'
import { type EffectInfo, parseEffects } from '#core/battle/effect'
import { buff_type, role_type, skill_type, target_type } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import { oz_log } from '#core/log'
import type { Attack } from '../attack/records'
import { afford, isExhausted } from '../effort'
import { type Cause, rowOf } from '../hooks'
import { random_arr } from '../random'
import { attributes, buffchange } from '../roles/attributes'
import { choose } from '../roles/choose'
import { getHeroId, isDead } from '../roles/table'
import { show_buff, show_word } from '../show'
import type { Attributes, Battle, Buff, Role, SkillInfo } from '../state'
import { mayBegin } from './conditions'
import { addBuff, getAllState } from './live'
import { check_dkang } from './resist'
import { remeasure } from './value'

export interface Options {
  /** The attack in progress. */
  attack?: Attack | null
  /** The buff that causes the creation. */
  buff?: Buff | null
  /** An effect to play on each role reached. */
  eff?: string
  /** The value of a stage rule. */
  otherinfo?: string
}

/** Creates the effects of a skill on a role or side. Returns all that took hold, also those that acted once and are gone. */
export function creatFactorys(
  b: Battle,
  skill: SkillInfo,
  target: Id,
  effects: string | readonly EffectInfo[] | null | undefined,
  options: Options = {},
): Buff[] {
  const entries = typeof effects === 'string' ? parseEffects(effects, skill.skill_level) : (effects ?? [])
  const made: Buff[] = []
  if (!entries.length || isExhausted(b)) return made
  const info = infoOf(skill)
  const { attack = null, buff = null, otherinfo = '' } = options
  for (const entry of entries) {
    const times = skill.snum ?? 1
    const repeat = repeats(skill, entry, times)
    const used = times > 1 ? { ...info, snum: times / repeat } : info
    for (let turn = 0; turn < repeat; turn++) {
      creatFactory(b, used, target, { entry, attack, buff, otherinfo }, made)
    }
  }
  if (b.show && options.eff)
    for (const { buffdim } of made) b.show.push({ kind: 'figure', id: buffdim, op: 'effect', name: options.eff })
  return made
}

/** What a buff keeps of its skill: never the skill itself, which changes. */
function infoOf(skill: SkillInfo): SkillInfo {
  const { hero_id, skill_id, skill_level } = skill
  const info: SkillInfo = { hero_id, skill_id, skill_level, skill_type: skill.skill_type }
  if (skill.base_skill) info.base_skill = skill.base_skill
  if (skill.action_s) info.action_s = skill.action_s
  if (skill.forceSkill) info.forceSkill = true
  if (skill.sxinfo) info.sxinfo = skill.sxinfo
  if (skill.type_info) info.type_info = skill.type_info
  return info
}

/** A skill that fires several times at once creates each effect as often, except where one amount can stand for all. */
function repeats(skill: SkillInfo, entry: EffectInfo, times: number): number {
  if (times <= 1 || skill.skill_type === skill_type.kbgr) return 1
  if (entry.con_info.eftr !== undefined) return times
  return times > 50 || rowOf(entry.type).sums ? 1 : times
}

/** Creates one entry: who is reached, then for each of them conditions, resistance, stacking, effect. */
function creatFactory(b: Battle, skill: SkillInfo, target: Id, cause: Cause, made: Buff[]): void {
  const { entry } = cause
  if (!entry.type) {
    oz_log(`Unknown effect ${entry.EffectParam}`, 'error')
    return
  }
  for (const id of receivers(b, skill.hero_id, target, cause)) {
    if (!afford(b, id)) return
    const role = b.ix.roles.get(id)
    if (role ? isDead(role) : Math.abs(id) < target_type.hero) continue
    if (!mayBegin(b, entry.con_info, { role, creator: skill.hero_id, attack: cause.attack })) continue
    const buff = newBuff(b, skill, id, cause)
    if (entry.bufftype === buff_type.effect) {
      begin(b, role, buff, cause)
    } else if (check_dkang(b, buff)) {
      show_word(b, id, 'resisted', buff_name[buff.type])
      continue
    } else takeHold(b, role, buff, cause)
    made.push(buff)
  }
}

/** Whom an entry reaches, by its target code, seen from the given role and the creator. */
function receivers(b: Battle, creator: Id, given: Id, { entry, attack }: Cause): Id[] {
  const { target_type: code, target_info } = entry
  switch (code) {
    case '0':
      return [given]
    case '1':
      return [b.ix.roles.has(creator) ? creator : given]
    case '2':
      return getHeroId(b, creator, { camp: target_type.enemy })
    case '3':
      return getHeroId(b, creator, { camp: target_type.team })
    case '4':
      return getHeroId(b, given, { camp: target_type.team })
    case '5':
      return getHeroId(b, given, { camp: target_type.all })
    case 'atk':
      return [attack?.targets[0] ?? given]
    case 'randomhero': {
      const found = random_arr(b, getHeroId(b, given, { roletype: [role_type.hero] }))
      return found === undefined ? [] : [found]
    }
    default:
      return target_info.aoenum ? choose(b, creator, target_info) : []
  }
}

/** A buff that does not act yet: to be added, or only to measure an amount. */
export function newBuff(
  b: Battle,
  skill: SkillInfo,
  buffdim: Id,
  { entry, attack, otherinfo = '' }: Omit<Cause, 'buff'>,
): Buff {
  const value = entry.value
  const valuePre = entry.valuePre / 100
  b.seq++
  return {
    seq: b.seq,
    type: entry.type as buff_name,
    bufftype: entry.bufftype,
    buffdim,
    creatHeroId: skill.hero_id,
    skillInfo: skill,
    EffectParam: entry.EffectParam,
    value,
    valuePre,
    basicValue: value,
    basicValuePre: valuePre,
    nowCD: entry.cd,
    buffCD: entry.cd,
    cd: 0,
    asleep: 0,
    ceng: 1,
    buffceng: 0,
    con_info: entry.con_info,
    usetimes: Number(entry.con_info.usetimes ?? 0),
    usecount: 0,
    tempValue: 0,
    atk_id: attack?.atk_id ?? 0,
    oinfos: {},
    otherinfo,
    inBuff: [],
    fight_info: snapshot(b, skill),
  }
}

/** The creator's attributes at this moment, shared by all buffs made from them. */
function snapshot(b: Battle, { hero_id, sxinfo }: SkillInfo): Attributes {
  const creator = b.ix.roles.get(hero_id)
  const now = creator ? attributes(b, creator) : { hero_id }
  return sxinfo ? { ...now, ...sxinfo } : now
}

/** Nobody holds more. */
const MOST_BUFFS = 300

/** The same effect of the same skill and creator grows by a layer and begins anew; `cun` lets so many stand side by side. */
function takeHold(b: Battle, role: Role | undefined, buff: Buff, cause: Cause): void {
  const old = role && getAllState(b, role, buff.type).filter((other) => isSame(other, buff))
  const apart = Number(buff.con_info.cun ?? 1)
  const first = old?.[0]
  if (!first || old.length < apart) {
    if ((b.ix.all.get(buff.buffdim)?.length ?? 0) >= MOST_BUFFS) return
    if (layersOf(buff) > 1) setLayers(buff, layersOf(buff))
    addBuff(b, buff)
    if (b.ix.changing.has(buff)) remeasure(b, buff)

    begin(b, role, buff, cause)
    return
  }
  restack(b, first, buff)
  begin(b, role, first, cause)
}

function begin(b: Battle, role: Role | undefined, buff: Buff, cause: Cause): void {
  const { start, onSide } = rowOf(buff.type)
  if (role) start?.(b, role, buff, cause)
  else onSide?.(b, buff)
}

/** Each entry of a skill counts beside the others: only the same one again is the same effect. */
const isSame = (one: Buff, other: Buff): boolean =>
  one.creatHeroId === other.creatHeroId &&
  one.skillInfo.skill_id === other.skillInfo.skill_id &&
  one.skillInfo.skill_type === other.skillInfo.skill_type &&
  one.EffectParam === other.EffectParam

/** Added buffs pile up; others have one layer, unless they say how many. */
const mostLayers = ({ con_info, bufftype }: Buff): number =>
  Number(con_info.ceng) || (bufftype === buff_type.addbuff || bufftype === buff_type.addbuff2 ? 999 : 1)

/** One creation that stands for several uses brings a layer for each, unless its amount counts them already. */
const layersOf = ({ type, skillInfo }: Buff): number => (rowOf(type).sums ? 1 : (skillInfo.snum ?? 1))

function setLayers(buff: Buff, layers: number): void {
  buff.ceng = Math.min(layers, Math.max(mostLayers(buff), 1))
  buff.value = buff.basicValue * buff.ceng
  buff.valuePre = buff.basicValuePre * buff.ceng
}

function restack(b: Battle, old: Buff, coming: Buff): void {
  const { basicValue, basicValuePre, buffCD, fight_info } = coming
  old.basicValue = basicValue
  old.basicValuePre = basicValuePre
  old.buffCD = buffCD
  old.fight_info = fight_info
  old.nowCD = Math.max(old.nowCD, buffCD)
  setLayers(old, old.ceng + layersOf(coming))
  buffchange(b, old)
  show_buff(b, old)
}

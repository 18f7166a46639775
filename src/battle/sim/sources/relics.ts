import { buff_name } from '#core/battle/buff_name'
import { eff2skill, get_ef3, parseEffects, push_ef, toEffect } from '#core/battle/effect'
import { skill_type, target_type } from '#core/battle/enums'
import type { Camp, Id } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { creatFactorys } from '../buffs/factory'
import { addTrigger, get_triger_info } from '../events'
import { source } from '../hooks'
import { signOf } from '../roles/table'
import type { Battle } from '../state'
import { reads } from '../tables'

type Row = Readonly<Record<string, unknown>>

interface Artifact {
  artifact_id: number
  level: number
  ds_level?: number
  /** By kind of battle: 1 against monsters, 2 against players. */
  element_advance?: Record<number, number>
}
interface SacredWeapon {
  sacred_id: number
  use_skin?: number
  /** What its level gives. */
  effect?: string
}
export interface JointSkill {
  id: number
  star: number
  awake_num: number
  yunling?: number
  talent_star?: number
  /** What its stars give. */
  effect?: string
}
interface Relics {
  artifact_info?: Record<string, Artifact>
  space_shengqi?: SacredWeapon
  hj_arr?: JointSkill[]
}

/** Once its event has come often enough, an artifact strikes; with advances it also weakens the enemy at once. */
function check_sqi(b: Battle, hero_id: Id, { artifact_id, level, ds_level = 0, element_advance = {} }: Artifact): void {
  const rows: readonly Row[] = ApiTool.getAPINodes('HEROARTIFACTLEVEL', { artifact_id }) ?? []
  const row = rows.find((one) => one.level === level)
  const effects = get_ef3(rows, level)
  if (!row || !effects.length) return
  const skill = { hero_id, skill_id: artifact_id, skill_level: Math.max(ds_level, 1), skill_type: skill_type.sqi }
  const advances = ds_level ? (ApiTool.getAPINodes('HEROACTIFACTADVANCE', { artifact_id }) ?? []) : []
  creatFactorys(b, skill, -hero_id, String(advances.find(({ stage }) => stage === ds_level)?.effect1 ?? ''))
  const type = b.isPVP ? 2 : 1
  const talent = ApiTool.getAPINode('HEROARTIFACTMAIN', { id: artifact_id })?.talent ?? 0
  const elements = ApiTool.getAPINodes('HEROARTIFACTELEMENT', { talent, type }) ?? []
  const all = [
    ...effects,
    ...get_ef3(advances, ds_level, { column: 'effect2', lvkey: 'stage' }),
    ...get_ef3(elements, element_advance[type] ?? 0, { lvkey: 'advance' }),
  ]
  const { count, ...waits } = get_triger_info(hero_id, String(row.skill_trigger || '10|1|7'))
  const EventSkill = { ...skill, EffectParam: eff2skill(all) }
  const action = [{ show_skill_eff: true, target: 'EventPlayer' as const }]
  addTrigger(b, {
    ...waits,
    Counter2: count,
    Counter: 1,
    action,
    EventPlayer: hero_id,
    EventSkill,
  })
}

const SACRED_USES = 5

/** The sacred weapon helps once, after so many of its side's awakened skills. */
function check_shengqi(b: Battle, hero_id: Id, { sacred_id, use_skin, effect = '' }: SacredWeapon): void {
  const entries = parseEffects(effect)
  const uses = entries.find(({ type }) => type === buff_name.nluse)?.value ?? SACRED_USES
  const rest = entries.filter(({ type }) => type !== buff_name.nluse)
  if (!rest.length) return
  const { count, ...waits } = get_triger_info(hero_id, `10|1|${uses}`)
  const EventSkill = {
    hero_id,
    skill_id: sacred_id,
    skill_level: 1,
    skill_type: skill_type.shengqi,
    skin: use_skin ?? 0,
  }
  const action = [{ buff: eff2skill(rest), show_skill_eff: true, target: 'EventPlayer' as const }]
  addTrigger(b, {
    ...waits,
    Counter2: count,
    Counter: 1,
    action,
    EventPlayer: hero_id,
    EventSkill,
  })
}

/** A joint skill answers the ultimates of its side, at most once a round. */
export function add_hj_skill(b: Battle, hero_id: Id, joint: JointSkill, active_round = 1): void {
  const row = ApiTool.getAPINode('HJSTAR', { heji_id: joint.id, star: joint.star })
  const awakened = ApiTool.getAPINodes('HJAWAKE', { heji_id: joint.id })
  if (!row || !awakened) return
  const stars = parseEffects(joint.effect ?? '')
  const blow = stars.find(({ type }) => type === buff_name.damage)
  const more = awakened
    .slice(0, joint.awake_num)
    .reduce<ReturnType<typeof parseEffects>[number][]>((list, { skill }) => {
      push_ef(String(skill), list)
      return list
    }, [])
  const strike = blow ? toEffect(blow) : `damage#2|0|0|${row.skill}|0|0|0`
  const EffectParam = [strike, eff2skill(more), eff2skill(stars)].filter(Boolean).join('$')
  const EventSkill = {
    hero_id,
    skill_id: joint.id,
    skill_level: 1,
    skill_type: skill_type.hj,
    EffectParam,
    einfo: { ...joint },
  }
  const { count: _count, ...waits } = get_triger_info(hero_id, '4|1|1')
  const action = [{ show_skill_eff: true }]
  addTrigger(b, { ...waits, action, active_round, round_cd: 1, EventPlayer: hero_id, EventSkill })
}

/** What a side brings beside its heroes is registered once, when both sides are new. */
function registerRelics(b: Battle, camp: Camp): void {
  const info = b.zdinfo[camp] as Relics
  const hero_id = signOf(camp) * target_type.hero
  for (const artifact of Object.values(info.artifact_info ?? {})) check_sqi(b, hero_id, artifact)
  if (info.space_shengqi) check_shengqi(b, hero_id, info.space_shengqi)
  const joint = info.hj_arr?.[0]
  if (joint) add_hj_skill(b, hero_id, joint)
}
reads('artifact_info', ['HEROARTIFACTMAIN', 'HEROARTIFACTLEVEL', 'HEROARTIFACTELEMENT', 'HEROACTIFACTADVANCE'])
reads('hj_arr', ['HJSTAR', 'HJAWAKE'])
source({ 'side.set': [30, registerRelics] })

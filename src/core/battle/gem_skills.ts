import { ApiTool } from '#core/tables/ApiTool'
import { FIRST_CS_QUALITY } from '#core/tools/gems'
import { eff2skill, push_ef } from './effect'

/** A gem as a battle reads it. */
export interface BattleGem {
  equip_gem: number
  quality: number
  star?: number
  wings_level?: number
  stamp_level?: number
}

/** Effects that come at a moment, with a chance in percent, after so many rounds of rest. */
export interface GemEffect {
  trigger: string
  galiv: number
  round_cd: number
  EffectParam: string
}

const ONCE = 'wave#100|0#999'
const REST = 10

/** An action is written "moment#chance|growth#rounds". */
function read_action(action: string, level: number): Omit<GemEffect, 'EffectParam'> {
  const [trigger = '', chance = '', rest] = action.split('#')
  const [base = 0, growth = 0] = chance.split('|').map(Number)
  return { trigger, galiv: base + growth * level, round_cd: rest === undefined ? REST : Number(rest) }
}

/** From the sixth quality on a gem grows by its stars: its effects merge, moment by moment. */
function grown_skill(equip_gem_id: number, star: number): string {
  const groups = new Map<string, string>()
  const actions = new Map<string, string>()
  for (const row of ApiTool.getAPINodes('GEMCSSKILL', { equip_gem_id }) ?? []) {
    if (row.star > star) break
    for (const skill of row.skill.split(';')) {
      const [effects = '', action = ONCE] = skill.split(',')
      const [trigger = ''] = action.split('#')
      groups.set(trigger, merged([groups.get(trigger) ?? '', effects]))
      actions.set(trigger, action)
    }
  }
  return [...groups].map(([trigger, effects]) => `${effects},${actions.get(trigger)}`).join(';')
}

/** Effect strings folded into one: a later stage replaces an earlier one. */
function merged(stages: readonly string[]): string {
  const list: Parameters<typeof push_ef>[1] = []
  for (const stage of stages) push_ef(stage, list)
  return eff2skill(list)
}

/** The level of a gem's skill, and all that it does in battle. */
export function get_gem_skills({ equip_gem, quality, star = 1 }: BattleGem): { level: number; effects: GemEffect[] } {
  const row = ApiTool.getAPINode('EQUIPGEM', { id: equip_gem })
  const great = quality >= FIRST_CS_QUALITY
  const levels = String(row?.special_star ?? '')
    .split('|')
    .map(Number)
  const level = great ? 1 : levels[Math.max(star - quality, 0)] || 1
  const text = great ? grown_skill(equip_gem, star) : (row?.special_att ?? '')
  const effects = text.split(';').filter(Boolean)
  return {
    level,
    effects: effects.map((skill) => {
      const [EffectParam = '', action = ONCE] = skill.split(',')
      return { ...read_action(action, level), EffectParam }
    }),
  }
}

interface Stage {
  /** How many stages are reached; never 0. */
  stage: number
  EffectParam: string
}

function stage_at(levels: readonly string[], stages: string, level = 0): Stage | undefined {
  const stage = levels.filter((least) => Number(least) <= level).length
  return stage && level ? { stage, EffectParam: merged(stages.split('@').slice(0, stage)) } : undefined
}

/** What the wings of a gem do after so many lucky strikes. */
export function get_wing_skill({ equip_gem, wings_level }: BattleGem): (Stage & { count: number }) | undefined {
  const row = ApiTool.getAPINode('WINGSKILL', { equip_gem })
  const reached = row && stage_at(String(row.trigger_level).split('@'), row.skill, wings_level)
  const [kind, count] = row?.skill_trigger.split('|') ?? []
  return reached && kind === 'lucky' ? { ...reached, count: Number(count) || 1 } : undefined
}

/** What the stamp of a gem does once its skills have fired so often. */
export function get_gem_stamp({ equip_gem, stamp_level }: BattleGem): (Stage & { count: number }) | undefined {
  const { type_place = 0 } = ApiTool.getAPINode('EQUIPGEM', { id: equip_gem }) ?? {}
  const row = ApiTool.getAPINode('EQUIPGEMSTAMP', { type_place })
  const reached = row && stage_at(String(row.level).split('#'), row.effect, stamp_level)
  return reached && { ...reached, count: Number(String(row.effect_equip_gem).split('@')[reached.stage - 1]) || 1 }
}

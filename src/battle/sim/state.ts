import type { battle_mode } from '#core/battle/battle_mode'
import type { buff_name } from '#core/battle/buff_name'
import type { EffectInfo } from '#core/battle/effect'
import type { att_type, event_type, fight_state, hit_type, role_type, skill_type } from '#core/battle/enums'
import type {
  Camp,
  Id,
  Input,
  InputKind,
  LaunchRecord,
  RoleRecord,
  SideInfo,
  StageInfo,
  TeamMap,
} from '#core/battle/record'
import type { Attack, Entry } from './attack/records'
import type { Indexes } from './indexes'
import type { RoundCheck } from './moments'
import type { Order } from './orders'
import type { LookKind } from './picture'

/** The phases of a battle in their order; a phase without a rule hands on to the next. */
export const ROAD = [
  'open',
  'trial',
  'build',
  'set',
  'boss',
  'star',
  'stage',
  'space',
  'cloth',
  'fchao',
  'jtuan',
  'gate',
  'round',
  'checks',
  'order',
  'turn',
  'strike',
  'after',
  'finish',
  'result',
  'over',
] as const
export type Phase = (typeof ROAD)[number]

/** -1 undecided, 1 won by side 1, 2 lost, 0 both fell. */
export type Result = -1 | 0 | 1 | 2

/**
 * A running battle as plain JSON: no undefined, NaN, Infinity, -0, Map or class. Records name each other by id, so it can be
 * saved between any two steps, compared and continued.
 */
export interface BattleState {
  readonly rec: LaunchRecord
  inputs: Input[]
  need: Need | null
  at: Phase
  steps: number
  rng: number
  version: number
  mode: battle_mode
  state: fight_state
  startTime: number
  isPVP: boolean
  stage_id: number
  xtype: number
  win_type: number
  stage_info: StageInfo
  wave_num: number
  wave_max: number
  round_num: number
  round_max: number
  round_basic: number
  /** Both sides are built anew in this wave. */
  basic_wave: boolean
  sets: Record<Camp, TeamMap>
  yao: Record<Camp, RoleRecord[]>
  /** Working copies of the sides' records; read them with `get_zd_info`. */
  zdinfo: Record<Camp, SideInfo>
  /** The effect that gives the background, if any. */
  scene: string
  /** Table order: side 1 by id, side 2 as added. */
  order: Id[]
  /** An emptied slot (null) keeps its place. */
  roles: Record<Id, Role | null>
  side: Record<Camp, Side>
  buffs: Buff[]
  triggers: Trigger[]
  seq: number
  effect_arr: EffectUse[]
  round_atk: Entry[]
  temp_atk: Entry[]
  attack: Attack | null
  die_fuhuo: Booking[]
  round_show: Skill[]
  round_check_list: RoundCheck[]
  /** Seqs of the barrier buffs that become barriers when the wave is set. */
  jj_buff: number[]
  stage_rule: Rule[]
  wave_rule: Rule[]
  fight_result: Result
  /** Damage of the player's ultimates, where a mode counts it. */
  wanjian_num: number
  boss_damage: number
  last_dmg: number
  round_dmg: Record<number, number>
  dmg_log: number[]
  _dmg_info: Record<Id, number>
  _dmg_info2: DamageSum[]
  mj_cjiu: { die_num: number; baoji_num: number; bechaos_num: number; monster_die_num: number; yao_die_num: number }
  log_info: WaveLog[]
  waves_result: Result[]
  next_id: Record<Camp, number>
  atk_id: number
  /** Attacks started in this round; an endless exchange ends at a limit. */
  round_count: number
  atk_count: number
  /** How much computing its blows and effects have taken. */
  effort: number
  sx: AttributeRules
  /** What rules of single modes keep, a slot a mode. */
  own: Record<string, unknown>
}

/** The state with what is derived from it or only meant for the eye; neither is saved. */
export interface Battle extends BattleState {
  ix: Indexes
  /** Orders for whoever watches; null while nobody does. */
  show: Order[] | null
}

/** How attributes follow from records and buffs in this battle. */
export interface AttributeRules {
  /** How percentages of buffs add up: 1 to 4, see `addPercent` of `roles/attributes.ts`. */
  sxadd: number
  /** Whose immunities have a limit: 0 those of bosses, 1 everybody's, 5 nobody's. */
  sx_limit: number
  /** Where `sxadd` is 4, what a buff's percentage of life is divided by; 0: it counts whole. */
  hpj: number
  /** The part of her attack with which everybody begins; 0 and 1: with all of it. */
  adstart: number
  /** The part of her attack that everybody has in this round: it rises from `adstart` to 1. */
  admul: number
  /** What is added to the factor of everybody's attack. */
  adadd: number
}

/** A choice that the battle waits for. */
export interface Need {
  kind: InputKind
  /** What there is to choose from. */
  offer: number[]
  /** The choice of a player who is not asked. */
  unasked: Record<string, unknown>
}

export type Attributes = Readonly<Record<string, number>>

export interface Role {
  hero_id: Id
  mid: number
  roletype: role_type
  /** 1 guard, 2 striker, 3 mind. */
  herotype: number
  talent2: number
  /** The launch record's copy: base attributes change with forms and death of others. */
  hero_info: RoleRecord
  hp: number
  maxHp: number
  mp: number
  max_mp: number
  /** Awakening energy; while there is any, mana stands still. */
  csnl: number
  looks: Partial<Record<LookKind, string>>
  size: number
  /** Counters of skills that gather charges. */
  charges: Record<string, number>
  /** 1 while on the field. */
  inchang: 0 | 1
  /** Rounds until a role that left the field comes back. */
  dc_wait: number
  /** 1 once it is a ghost. */
  ssww: 0 | 1
  characters: number[]
  skills: Skill[]
  wlmjs: number
  shenweidmg: number
  /** One slot an equipment system; systems share nothing else. */
  own: Record<string, unknown>
}

/** Who causes an effect, and with what. */
export interface SkillInfo {
  hero_id: Id
  skill_id: number
  skill_level: number
  skill_type: skill_type
  base_skill?: number
  action_s?: string
  /** Never resisted by chance. */
  forceSkill?: boolean
  /** Uses at once. */
  snum?: number
  /** Attribute values that replace the creator's. */
  sxinfo?: Record<string, number>
  type_info?: string
}

export interface Skill extends SkillInfo {
  base_skill: number
  action_s: string
  affectcamp: number
  aoenum: number
  target: string
  CD: number
  nowcd: number
  EffectParam: string
  /** Mana that it takes, where skills have a price. */
  costmp?: number
}

export interface Buff {
  /** Order of creation; names the buff. */
  seq: number
  type: buff_name
  bufftype: number
  buffdim: Id
  creatHeroId: Id
  skillInfo: SkillInfo
  EffectParam: string
  value: number
  valuePre: number
  /** The amounts before a condition multiplies them. */
  basicValue: number
  basicValuePre: number
  nowCD: number
  buffCD: number
  /** Round of the last use. */
  cd: number
  /** 1 while its own conditions keep it from acting. */
  asleep: 0 | 1
  ceng: number
  buffceng: number
  con_info: EffectInfo['con_info']
  usetimes: number
  usecount: number
  tempValue: number
  atk_id: number
  oinfos: Record<string, number>
  /** The value of the stage rule that made it. */
  otherinfo: string
  inBuff: Buff[]
  /** The creator's attributes when it was made. */
  fight_info: Attributes
}

export interface Test {
  target: 'EventPlayer' | 'Victim' | 'EventData'
  attr?: string
  type: number
  value: unknown
}

export interface Action {
  buff?: string
  target?: 'EventPlayer'
  show_skill_eff?: boolean
  galiv?: number
  actionInfo?: { targetInfo: { target: string; aoenum: number; affectcamp: number } }
  atk?: { skill_id: number; atttype: att_type }
}

export interface Trigger {
  tid: number
  Event: event_type
  condition: Test[]
  action: Action[]
  /** Firings left; -1: no limit. */
  Counter: number
  /** Every n-th match fires. */
  Counter2: number
  seen: number
  EventPlayer: Id
  creatHeroId: Id
  EventSkill: SkillInfo & { EffectParam?: string; [field: string]: unknown }
  active_round: number
  /** 1: at most once a round. */
  round_cd: 0 | 1
  last_round: number
  /** 1: removed when a wave is cleared. */
  cleantype: 0 | 1
}

export interface BattleEvent {
  Event: event_type
  EventPlayer: Id
  Victim?: Id
  EventData?: Record<string, unknown>
}

interface DeadRole {
  record: RoleRecord
  diehp: number
}

/** An effect for everybody on a side who fulfils its conditions. */
export type Aura = Pick<Buff, 'skillInfo' | 'EffectParam' | 'nowCD'>

export interface Side {
  die_info: Record<Id, DeadRole>
  nofuhuo: Id[]
  diecount: number
  kill_num: number
  teamhp: number
  shield: number
  mianctrl: number
  miandbf: number
  ssww: number
  diemian: number
  shengyu: number
  /** The mark that its victims leave. */
  teyin: number
  /** Extra attacks that its beast grants: how many are left, their chance in percent, their divine damage. */
  hlinfo: { num: number; gailv: number; shenwei: number }
  /** The awakening stars of its heroes, by unit. */
  hero_arr: Record<number, { csstar: number }>
  /** What its formation grants, also to whoever comes when nobody else has it. */
  auras: Aura[]
  own: Record<string, unknown>
}

/** A revival to come. */
export interface Booking {
  hero_id: Id
  hpPre?: number
  hp?: number
  mp?: number
  /** 1: before the next action; else at the next round. */
  type?: number
  eff?: string
  /** Which sacrifice pays for it. */
  einfo?: EffectUse
}

export interface EffectUse {
  hero_id?: Id
  skill_id?: number
  skill_type?: number
  type?: number
  round?: number
  wave?: number
}

interface DamageSum {
  hero_id: Id
  hit_type: hit_type
  round: number
  dmg: number
}

interface WaveLog {
  damage_info: Record<Id, number>
  /** The kind of unit behind each id. */
  units: Record<Id, number>
  die_arr: Id[]
  round: number
  boss_damage: number
  dmg_log: number[]
  result: Result
}

export interface Rule {
  target?: number[] | Id
  creatHeroId?: Id
  effect?: string
  value?: string | number
  skill_id?: number
  doskill?: number
  /** What its target calls onto the field; `value` says whom. */
  summon?: string
  /** 1 when the one who calls soldiers fights on beside them. */
  stays?: number
  round?: number | number[] | string
  when?: string
}

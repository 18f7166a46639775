import type { att_type, buff_type, cleanType, hit_type, skill_type } from '#core/battle/enums'
import type { Camp, Id } from '#core/battle/record'
import type { RoundCheck } from './moments'
import type { Bars, Figure, LookKind, ShownBuff } from './picture'
import type { Result } from './state'

/**
 * What a step leaves for whoever watches, in the order in which it happened. Values are as they are after the change, and
 * nothing in an order belongs to the running battle. An order for an id that has no figure is passed over.
 */
export type Order =
  /** A wave is built; with `basic` both sides are new. */
  | { kind: 'wave'; wave: number; wave_max: number; basic: boolean }
  | { kind: 'round'; round: number; round_max: number }
  /** A decided fight goes on with other teams: who has skipped it watches again. */
  | { kind: 'refield' }
  /** A part of the battle that is not a wave begins. */
  | { kind: 'announce'; title: 'trial' | 'duel' }
  /** A new figure, also where an old one of this id is still falling. `ef` is the effect of a revival. */
  | { kind: 'enter'; id: Id; figure: Figure; entrance: Entrance; ef: string }
  /** The figure goes without dying. */
  | { kind: 'leave'; id: Id }
  /** `last`: this death decides the wave. `stays`: the fallen figure keeps its place. */
  | { kind: 'die'; id: Id; type: number; ef: string; teyin: number; last: boolean; stays: boolean }
  | AttackOrder
  | HitOrder
  | { kind: 'bars'; id: Id; bars: Bars }
  /** A buff begins, is renewed or has other layers. */
  | { kind: 'buff'; id: Id; buff: ShownBuff; rounds: number }
  | { kind: 'buff_end'; id: Id; buff: ShownBuff; reason: cleanType }
  /** `about` names the effect that was resisted, or the protection that saved. */
  | { kind: 'word'; id: Id; word: Word; about: string }
  | ({ kind: 'figure'; id: Id } & FigureChange)
  | { kind: 'banner'; banner: Banner }
  | { kind: 'cutin'; cutin: CutIn }
  /** `others` are shown with it. */
  | { kind: 'contest'; contest: Contest; others?: readonly Contest[] }
  | { kind: 'barrier'; camp: Camp; change: 'up' | 'hit' | 'break' | 'gone'; left: number }
  /** The effect that now gives the background; "" for the battle's own. */
  | { kind: 'scene'; scene: string }
  | { kind: 'result'; result: Result }

export type OrderOf<Kind extends Order['kind']> = Extract<Order, { kind: Kind }>

export type Entrance = 'init' | 'fuhuo' | 'buwei' | 'summon' | 'deputy'
export type Word = 'resisted' | 'missed' | 'immune' | 'lucky' | 'saved' | 'idle'

/**
 * An attack begins. Its hits come with the next step, or at once for a skill that strikes where it is cast. The banner of a
 * role's own skill and the cut-in of its ultimate follow from this order.
 */
export interface AttackOrder {
  kind: 'attack'
  id: Id
  skill_id: number
  skill_type: skill_type
  /** "atk", "atk2" or "ult". */
  action_s: string
  /** What it looks like: slash, volley, wind, fire, thunder, curse, charm, heal or guard. */
  act: string
  atttype: att_type
  snum: number
  targets: Id[]
}

/** A number over the figure `id`; the bars follow in an order of their own. */
export interface HitOrder {
  kind: 'hit'
  id: Id
  /** A role, a side, or 0. */
  from: Id
  /** Negative for damage. Of the kind `shield`: what a shield took. */
  amount: number
  hittype: hit_type
  /** The blow of an attack itself, not an effect. */
  blow: boolean
  weak: boolean
  /** The side's barrier took it. */
  barrier: boolean
}

export type FigureChange =
  /** Back on the field, and off it; `type` "youlin" for a ghost. */
  | { op: 'dchang' | 'cchang'; type: string }
  /** A layer of its look is set, or cleared by "". */
  | { op: 'look'; layer: LookKind; key: string }
  | { op: 'largen'; size: number }
  /** A counter shows `count` of `needs`. */
  | { op: 'charge'; key: string; count: number; needs: number }
  | { op: 'badge'; badge: Badge }
  | { op: 'effect'; name: string }
  | { op: 'say'; text: string }

/** A sign that stands beside a figure for a moment. */
export interface Badge {
  /** A seal, a lamp, a fruit, a link of fruits, a treasure, the eight steps, a costume effect, or a plain count. */
  kind: 'stamp' | 'rapt' | 'fruit' | 'fruitjl' | 'baoju' | 'bdqx' | 'ycfs' | 'count'
  /** Of the thing; of a link the hero type. */
  id?: number
  /** The colour of a seal, or what is counted. */
  num?: number
  /** A lamp advances; a link is closed. */
  jin?: boolean
}

export interface Banner {
  /** A role or a side: its sign is the side on which the banner stands. */
  hero_id: Id
  /** Without it `skill_type` chooses the banner. */
  type?: 'img' | 'gem' | 'fruit' | 'way' | 'sswz' | 'hs' | 'hl' | 'shengyu' | 'dx'
  skill_type?: skill_type
  skill_id?: number
  /** The caption, where the skill's row does not give it. */
  skill_name?: string
  /** Whose portrait it bears. */
  mid?: number
  use_skin?: number
  snum?: number
  count?: number
  /** The battle waits for the banners of auras. */
  bufftype?: buff_type
  /** Of a seal. */
  stamp_jie?: number
  /** Of the two banners of a mount contest. */
  level?: number
  win?: boolean
  /** In a team room: of the member who commands the role. */
  avatar?: string[]
}

export type CutInName =
  | ('FightHeroBig' | 'FightMayBig' | 'FightSKHero' | 'FightHSBig' | 'FightHHuaBig' | 'FightXBZS' | 'FightZFBig')
  | ('FightSKBig' | 'FightClothBig' | 'FightGuardBig' | 'FightSKHBig' | 'FightSQEF' | 'FightHJ' | 'FightTB' | 'CSYWXX')

export interface CutIn {
  view: CutInName
  /** A role or a side. */
  hero_id: Id
  /** The units that it shows. */
  units: { mid: number; use_skin: number; clothes?: string | undefined }[]
  /** Of the skill, the gear, the suit or the beast. */
  skill_id: number
  skill_type: skill_type
  /** The title, where no row gives it. */
  skill_name?: string
  /** The suit's, the gear's or the keepsake's. */
  star?: number
  talent_star?: number
  /** Steps of resonance or advance. */
  jie?: number
  /** The camera closes in until the attack that follows. */
  close_up?: boolean
}

/** One side of a contest. */
export interface Contestant {
  name?: string | undefined
  level: number
  star?: number
  /** In place of the level. */
  ts?: string
  /** The suit in which she comes, or her own clothes. */
  suit_id?: number
  dress?: number[]
}

/** Only shown: what the winner gets is applied already. */
export interface Contest {
  name: Exclude<RoundCheck, 'jjie'> | 'star' | 'cloth' | 'fchao' | 'jtuan' | 'trial' | 'duel'
  /** Against the computer the player may stand alone. */
  sides: { 1: Contestant; 2?: Contestant }
  /** 0 for a draw. */
  winner: Camp | 0
}

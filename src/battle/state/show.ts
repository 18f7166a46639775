import type { Camp, Id } from '#core/battle/record'
import type { Group } from '#engine/display/Group'
import type { AttackOrder, Order } from '../sim/orders'
import type { Figure } from '../sim/picture'

/*
 * How scene, figures and banners speak to each other. Times are in ticks (`pace`). Nobody reports back: the scene waits for the
 * length of its cues, never for an animation. And nobody reads the running battle, which is ahead of the picture.
 */

/** Everybody has entered, and the wave is announced; or it has been. */
type Opening = { kind: 'opening'; wave: number; wave_max: number } | { kind: 'opened' }

/** An order at its time, counted from the beginning of its step. */
export interface Cue {
  at: number
  order: Order | Opening
}

/** The cues of one step, and how long the scene waits before the next. */
export interface Script {
  cues: Cue[]
  ticks: number
}

export interface Point {
  x: number
  y: number
}

export interface EffectOptions extends Partial<Point> {
  scale?: number
  /** -1 mirrors it. */
  dir?: 1 | -1
  /** Played in turn; by default its first. */
  clips?: readonly string[]
  /** Of the last clip. 0: until it is ended. */
  times?: number
  wait?: number
}

/** Plays an effect at the battle's pace and gives back what ends it early. An unknown name shows nothing. */
export type PlayEffect = (layer: Group, name: string, options?: EffectOptions) => () => void

/** What figures and shows may ask of the scene. All its layers have the same coordinates. */
export interface BattleScene {
  /** Effects behind the figures, and over them; banners; cut-ins. */
  readonly backefs_g: Group
  readonly efs_g: Group
  readonly ef_g: Group
  readonly bigef_g: Group
  /** The side that is hers: it has the colour of her own, wherever it stands. */
  readonly own: Camp
  /** Whether heroes speak with their ultimates. */
  readonly voices: boolean
  figure(id: Id): BattleFigure | undefined
  /** The middle of a side's half of the field. */
  middle(camp: Camp): Point
  /** Draws lower feet in front, after a figure has moved. */
  reset_ceng(): void
  /** One speaks, everybody else falls silent: bubbles do not cover each other. */
  hush(speaker: BattleFigure): void
  /** `hong`: it also flushes red. */
  shake(hong?: boolean): void
}

/** Where a figure's feet are at home, and how tall a person is there. */
export interface Place extends Point {
  height: number
}

/** What the scene asks of a figure. */
export interface BattleFigure {
  /** What it shows now; `follow_figure` keeps it current. */
  readonly shown: Figure
  readonly home: Place
  /** Takes its place and shows all of `figure` at once, without any motion. */
  stand(scene: BattleScene, figure: Figure, home: Place): void
  /** Begins an attack: the blow lands `atk_time` later, and it goes home by itself. */
  attack(order: AttackOrder): void
  /** Any other order with its id. After `die` and `leave` it removes itself, unless it stays. */
  play(order: Order): void
  cheer(): void
}

/** Ticks from the beginning of an attack to its blow: there the clips `attack` and `cast` have their event. */
export const atk_time = (act: string): number => (['slash', 'volley', 'wind'].includes(act) ? 8 : 13)

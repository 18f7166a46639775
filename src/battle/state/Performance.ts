import '../sim/rules'
import type { Camp, Id, LaunchRecord } from '#core/battle/record'
import type { Order } from '../sim/orders'
import { type Figure, follow_figure, type Picture, picture_of } from '../sim/picture'
import { give, over, step, step_alone } from '../sim/road'
import { get_team_info, isCompanion } from '../sim/roles/table'
import { newBattle } from '../sim/save'
import { takeOrders } from '../sim/show'
import type { Battle, Need } from '../sim/state'
import { show_cp_dialog, with_farewell } from './bubbles'
import { CEREMONY, together } from './ceremony'
import { script_of } from './script'
import type { Cue } from './show'

type Choice = Record<string, unknown>

/** Whoever shows a performance. */
export interface Audience {
  play(order: Cue['order']): void
  /** After a skip: everything at once. */
  sync(picture: Picture): void
  /**
   * A choice is due. Whoever has it already answers with it; whoever takes it answers `true`, and tells it by `answer`. Nobody is
   * asked in a replay.
   */
  ask(need: Need): boolean | Choice
  /** The battle is over, and all of it has been shown. Told once. */
  finished(): void
}

/** Steps of a skip in one frame. */
const SLICE = 150

/** One battle as it is watched: a step, the cues of its orders, the next step. It has no timers; time is given to it. */
export class Performance {
  readonly battle: Battle
  /** The figures of this wave as they are seen now; the fallen stay, without HP. */
  readonly cast: Record<Id, Figure> = {}
  /** While there is a reason, the next step waits. */
  readonly holds = new Set<'pause' | 'boss' | 'choice'>()
  /** What ends with them changes them no more. */
  private readonly fallen = new WeakSet<Figure>()
  private cues: Cue[] = []
  /** Orders of steps that are taken already, and wait to be shown. */
  private waiting: Order[][] = []
  /** Ticks since the beginning of this step, and its length. */
  private time = 0
  private length = 0
  private striking = false
  private skipping = false
  private ended = false

  constructor(
    record: LaunchRecord,
    now: number,
    private readonly audience: Audience,
  ) {
    this.battle = newBattle(record, now)
    takeOrders(this.battle)
  }

  /** Nothing that the player does changes it any more. */
  get decided(): boolean {
    return this.skipping || over(this.battle)
  }

  /** The same battle once more. */
  get replay(): LaunchRecord {
    const { rec, startTime, inputs } = this.battle
    return { ...rec, startTime, inputs, huifang: rec.huifang || 1 }
  }

  /** What is left of a side's HP, from 0 to 1. */
  health(camp: Camp): number {
    const bars = members(this.cast, camp).map((figure) => figure.bars)
    const sum = (key: 'hp' | 'maxHp'): number => bars.reduce((all, each) => all + each[key], 0)
    return sum('hp') / sum('maxHp') || 0
  }

  advance(ticks: number): void {
    if (this.skipping) this.skip_slice()
    else this.time += ticks
    while (!this.ended && !this.skipping) {
      for (let cue = this.cues[0]; cue && cue.at <= this.time; cue = this.cues[0]) this.play(cue)
      if (this.time < this.length) return
      if (this.holds.size) {
        this.time = this.length
        return
      }
      this.next()
    }
  }

  /** Ends the wait of this step. */
  hurry(): void {
    this.time = Math.max(this.time, this.length)
  }

  skip(): void {
    this.skipping = true
    this.holds.clear()
    this.battle.show = null
  }

  answer(choice: Choice): void {
    if (this.holds.delete('choice') && this.battle.need) give(this.battle, this.battle.need.kind, choice)
  }

  /** Plays on unseen for as long as `known` has the choices that are due, and shows what is there then. */
  catch_up(known: (need: Need) => Choice | undefined): void {
    const { battle } = this
    battle.show = null
    while (!over(battle)) {
      const choice = battle.need && known(battle.need)
      if (battle.need && !choice) break
      if (battle.need && choice) give(battle, battle.need.kind, choice)
      step(battle)
    }
    this.holds.delete('choice')
    this.watch_from(picture_of(battle))
  }

  give_up(): void {
    if (!this.decided) give(this.battle, 'giveup')
    this.skip()
  }

  /** Nobody watches any longer: nothing more is shown or told. */
  stop(): void {
    this.ended = true
    this.cues = []
  }

  private next(): void {
    const shown = this.waiting.shift()
    if (shown) {
      this.perform(shown)
      return
    }
    if (over(this.battle)) {
      this.finish()
      return
    }
    const { need, rec } = this.battle
    const choice = need && !rec.huifang && this.audience.ask(need)
    if (choice === true) {
      this.holds.add('choice')
      return
    }
    if (need && choice) give(this.battle, need.kind, choice)
    const [first = [], ...others] = together(this.take_steps())
    this.waiting = others
    this.perform(first)
  }

  /** The next step, with all of the ceremony that follows it. */
  private take_steps(): Order[][] {
    const { battle } = this
    const steps: Order[][] = []
    do {
      step_alone(battle)
      steps.push(takeOrders(battle))
    } while (CEREMONY.includes(battle.at) && !battle.need)
    return steps
  }

  private perform(happened: readonly Order[]): void {
    const told = with_farewell(happened, this.battle.rec)
    const begins = told.some((order) => order.kind === 'round' && order.round === 1)
    const orders = begins ? [...show_cp_dialog(this.cast, this.battle.rec), ...told] : told
    const { cues, ticks } = script_of(orders, this.cast, this.striking, this.battle.rec)
    this.striking = this.battle.attack !== null
    this.time -= this.length
    this.length = ticks
    this.cues = cues
  }

  private play({ order }: Cue): void {
    this.cues.shift()
    if (order.kind !== 'opening' && order.kind !== 'opened') this.follow(order)
    this.audience.play(order)
  }

  private follow(order: Order): void {
    const { cast } = this
    if (order.kind === 'wave') for (const { id } of Object.values(cast)) if (order.basic || id < 0) delete cast[id]
    if (order.kind === 'enter') cast[order.id] = structuredClone(order.figure)
    const figure = 'id' in order && cast[order.id]
    if (!figure) return
    if (order.kind === 'leave') delete cast[order.id]
    else if (order.kind === 'die') {
      fall(figure)
      this.fallen.add(figure)
    } else if (!this.fallen.has(figure)) follow_figure(figure, order)
  }

  private skip_slice(): void {
    if (this.ended) return
    for (let left = SLICE; left > 0 && !over(this.battle); left--) {
      if (this.battle.at === 'finish') {
        if (this.goes_on()) return
      } else step_alone(this.battle)
    }
    if (!over(this.battle)) return
    this.sync(picture_of(this.battle))
    this.finish()
  }

  /** A skip ends where new teams take the field after all: they are watched again. */
  private goes_on(): boolean {
    const picture = picture_of(this.battle)
    this.battle.show = []
    step_alone(this.battle)
    const orders = takeOrders(this.battle)
    this.skipping = orders.every(({ kind }) => kind !== 'refield')
    if (this.skipping) this.battle.show = null
    else {
      this.watch_from(picture)
      this.perform(orders)
    }
    return !this.skipping
  }

  private watch_from(picture: Picture): void {
    this.battle.show = []
    this.sync(picture)
    this.cues = []
    this.waiting = []
    this.time = 0
    this.length = 0
    this.striking = false
  }

  private sync(picture: Picture): void {
    for (const figure of Object.values(this.cast)) {
      fall(figure)
      figure.bars.maxHp = get_team_info(this.battle, figure.id).die_info[figure.id]?.diehp ?? figure.bars.maxHp
    }
    Object.assign(this.cast, structuredClone(picture.figures))
    this.audience.sync(picture)
  }

  private finish(): void {
    this.stop()
    this.audience.finished()
  }
}

function fall(figure: Figure): void {
  figure.bars = { ...figure.bars, hp: 0, shield: 0, mp: 0 }
  figure.buffs = []
}

/** The fighters of a side, in the order of their ids. */
export const members = (cast: Readonly<Record<Id, Figure>>, camp: Camp): Figure[] =>
  Object.values(cast)
    .filter(({ id, roletype }) => id > 0 === (camp === 1) && !isCompanion(roletype))
    .sort((one, other) => Math.abs(one.id) - Math.abs(other.id))

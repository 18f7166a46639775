import { buff_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import type { Id } from '#core/battle/record'
import type { AttackOrder, Contest, Order, OrderOf } from '../sim/orders'
import type { Figure } from '../sim/picture'
import { aura_ticks, cut_in_ticks, herald_of, type Setting } from './heralds'
import { atk_time, type Cue, type Script } from './show'

/** How long things take, in ticks. */
export const TICKS = {
  contest: 26,
  unopposed: 18,
  /** For each that is held with another. */
  next_contest: 3,
  opening: 20,
  /** From a blow until the actor is home. */
  home: 18,
  /** Between the targets of one blow, and between two numbers over one figure. */
  next_target: 2,
  next_hit: 4,
  /** Numbers over one figure move closer than that rather than take longer than this. */
  all_hits: 60,
  effect: 10,
  fall: 16,
  /** The blow that decides a wave is slow for so long. */
  last_blow: 12,
  next_entrance: 5,
  entrance: 12,
  revival: 24,
  round: 6,
  say: 25,
  cheer: 2 * pace.L2T,
}

/** How long contests take that are held together. Where nobody answers, there is nothing to wait for. */
export function contest_ticks(contests: readonly Contest[]): number {
  const answered = contests.some(({ sides }) => sides[2])
  return (answered ? TICKS.contest : TICKS.unopposed) + TICKS.next_contest * (contests.length - 1)
}

/** Of what one figure is told in a step, only so many of the newest are shown. */
const NEWEST: Partial<Record<Order['kind'], number>> = { hit: 30, bars: 30, word: 10 }

function hbAction(orders: readonly Order[]): Order[] {
  const seen = new Map<string, number>()
  const is_new = (order: Order): boolean => {
    const most = NEWEST[order.kind]
    if (!most || !('id' in order)) return true
    const key = `${order.kind}${order.id}`
    const newer = seen.get(key) ?? 0
    seen.set(key, newer + 1)
    return newer < most
  }
  return orders.toReversed().filter(is_new).reverse()
}

class Timeline {
  readonly cues: Cue[] = []
  /** When the blow under way lands; nothing that follows it is earlier. */
  private now = 0
  end: number
  /** The last cue of each figure. */
  private readonly times = new Map<Id, number>()
  /** When each figure that enters in this step has come. */
  private readonly arrivals = new Map<Id, number>()
  private readonly struck = new Set<Id>()
  /** Banners of auras so far, by the sign of their side. */
  private readonly auras = new Map<number, number>()

  constructor(
    private readonly figures: Readonly<Record<Id, Figure>>,
    private readonly orders: readonly Order[],
    private readonly record: Setting | undefined,
    striking: boolean,
  ) {
    this.end = striking ? TICKS.home : 0
  }

  add(order: Order): void {
    if (order.kind === 'attack') this.attack(order)
    else if (order.kind === 'hit') this.hit(order)
    else if (order.kind === 'enter') this.enter(order)
    else if (order.kind === 'die') this.die(order)
    else if (order.kind === 'word') this.of_figure(order, TICKS.effect)
    else if (order.kind === 'figure' && order.op === 'say') this.alone(order, TICKS.say)
    else if (order.kind === 'figure' && order.op === 'look') this.of_figure(order, TICKS.effect)
    else if ('id' in order) this.of_figure(order, 0)
    else if (order.kind === 'banner') this.banner(order)
    else if (order.kind === 'cutin') this.alone(order, cut_in_ticks(order.cutin.view))
    else if (order.kind === 'contest') this.alone(order, contest_ticks([order.contest, ...(order.others ?? [])]))
    else if (order.kind === 'announce') this.alone(order, TICKS.opening)
    else if (order.kind === 'round') this.alone(order, TICKS.round)
    else if (order.kind === 'result') this.alone(order, TICKS.cheer)
    else this.cue(order, this.now, 0)
  }

  /** After all that came before, and before all that follows. */
  alone(order: Cue['order'], ticks: number): void {
    this.cue(order, this.end, ticks)
    this.now = this.end
    this.struck.clear()
  }

  private cue(order: Cue['order'], at: number, ticks: number): void {
    this.cues.push({ at, order })
    this.end = Math.max(this.end, at + ticks)
  }

  private of_figure(order: Order & { id: Id }, ticks: number, earliest = this.now): void {
    const at = Math.max(earliest, this.times.get(order.id) ?? 0)
    this.times.set(order.id, at)
    this.cue(order, at, ticks)
  }

  /** Only the banners of auras hold the battle. */
  private banner(order: OrderOf<'banner'>): void {
    const side = Math.sign(order.banner.hero_id)
    const aura = order.banner.bufftype === buff_type.aura
    if (aura) this.auras.set(side, (this.auras.get(side) ?? 0) + 1)
    this.cue(order, this.now, aura ? aura_ticks(this.auras.get(side) ?? 0) : 0)
  }

  private attack(order: AttackOrder): void {
    // A deputy enters and strikes in one step.
    const entered = this.orders.find((other) => other.kind === 'enter' && other.id === order.id)
    const figure = entered?.kind === 'enter' ? entered.figure : this.figures[order.id]
    const herald = figure && herald_of(order, figure, this.record)
    if (herald) this.alone(herald.order, herald.ticks)
    this.alone(order, atk_time(order.act))
  }

  private hit(order: OrderOf<'hit'>): void {
    const { id, blow } = order
    const hits = this.orders.filter((other) => other.kind === 'hit' && other.id === id).length
    const earliest = this.struck.has(id)
      ? (this.times.get(id) ?? 0) + Math.min(TICKS.next_hit, TICKS.all_hits / hits)
      : this.now + this.struck.size * TICKS.next_target
    this.struck.add(id)
    if (blow) this.end = Math.max(this.end, this.now + TICKS.home)
    this.of_figure(order, TICKS.effect, earliest)
  }

  /** A team comes one after the other, whatever ids it has. */
  private enter(order: OrderOf<'enter'>): void {
    const team = this.orders.flatMap((other) =>
      other.kind === 'enter' && Math.sign(other.id) === Math.sign(order.id) ? Math.abs(other.id) : [],
    )
    const place = order.entrance === 'init' ? Math.min(Math.abs(order.id) - Math.min(...team), 6) : 0
    const ticks = order.entrance === 'fuhuo' ? TICKS.revival : TICKS.entrance
    this.of_figure(order, ticks, this.now + place * TICKS.next_entrance)
    this.arrivals.set(order.id, (this.times.get(order.id) ?? 0) + ticks)
  }

  /** Nobody falls before she has come. */
  private die(order: OrderOf<'die'>): void {
    const earliest = Math.max(this.now, this.arrivals.get(order.id) ?? 0)
    this.of_figure(order, TICKS.fall + (order.last ? TICKS.last_blow : 0), earliest)
  }
}

/**
 * The orders of one step at their times. `figures` are those seen before it; with `striking` the step before has ended with an
 * attack, whose blow lands now.
 */
export function script_of(
  all: readonly Order[],
  figures: Readonly<Record<Id, Figure>>,
  striking = false,
  record?: Setting,
): Script {
  const orders = hbAction(all)
  const line = new Timeline(figures, orders, record, striking)
  for (const order of orders) line.add(order)
  const wave = orders.find((order) => order.kind === 'wave')
  if (wave) {
    line.alone({ kind: 'opening', wave: wave.wave, wave_max: wave.wave_max }, TICKS.opening)
    line.alone({ kind: 'opened' }, 0)
  }
  return { cues: line.cues.sort((one, other) => one.at - other.at), ticks: line.end }
}

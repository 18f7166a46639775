import type { Move } from './moves'

/** Controls that lead away: an untried one waits until she has looked around. */
const LEAVING = /close|back|exit|return|bg_rect|title_ui|title_bar/
const RELUCTANCE = 1
/** An untried row promises so much less for each move of its list, and of its name anywhere, that brought nothing new. */
const DULL = 0.5
const DULL_NAME = 0.1
/** Of two ways that promise the same she takes the one that she has gone less often. */
const WORN = 0.3
/** After so many moves without anything new she goes home and takes another way. */
const PATIENCE = 8
const HOME = 'MainScreen'
/** Nothing is further away: where she could do nothing for once, she can later. */
const FAR = 50

export const count = (counts: Map<string, number>, key: string): number => counts.get(key) ?? 0
export const raise = (counts: Map<string, number>, key: string): unknown => counts.set(key, count(counts, key) + 1)

const last_name = (kind: string): string => /\w+$/.exec(kind)?.[0] ?? kind

/** Remembers what she has tried and where it led, and so knows the way to what she has not. */
export class Curiosity {
  /** Each kind of control that there was. */
  private readonly seen = new Set<string>()
  /** By view and move: how often she has made it, and the view to which it led the last time. */
  private readonly tried = new Map<string, number>()
  private readonly ends = new Map<string, string>()
  /** By kind and by name: moves that have brought nothing new since one did. */
  private readonly dull = new Map<string, number>()
  /** How many moves each view was from anything new when she was there last. */
  private readonly distance = new Map<string, number>()
  /** Her moves since anything was new, or since she left home. */
  private idle = 0
  private view = ''
  private last: { key: string; kind: string } | undefined

  /** She is in that view and can do that: what has her last move brought? */
  look(view: string, open: readonly Move[]): void {
    const before = this.seen.size
    for (const { kind } of open) this.seen.add(kind)
    const news = this.seen.size > before
    this.idle = news || view === HOME ? 0 : this.idle + 1
    if (this.last) {
      const { key, kind } = this.last
      this.ends.set(key, view)
      for (const name of [kind, last_name(kind)]) {
        if (news) this.dull.delete(name)
        else raise(this.dull, name)
      }
    }
    this.last = undefined
    this.view = view
    this.distance.set(view, Math.min(FAR, ...open.map((move) => this.far(move))))
  }

  /** The move with the least cost is the best. */
  cost(move: Move): number {
    const bored = this.idle > PATIENCE && LEAVING.test(move.kind)
    return this.far(move) - (bored ? 1000 : 0)
  }

  made({ name, kind }: Move): void {
    const key = this.key(name)
    raise(this.tried, key)
    this.last = { key, kind }
  }

  /** No finger reached it. */
  missed({ name }: Move): void {
    const key = this.key(name)
    raise(this.tried, key)
    this.ends.set(key, this.view)
  }

  private key(name: string): string {
    return `${this.view} ${name}`
  }

  /** How many moves something new is away on this way. */
  private far({ name, kind }: Move): number {
    const key = this.key(name)
    const tried = count(this.tried, key)
    if (tried) return 1 + WORN * tried + count(this.distance, this.ends.get(key) ?? '')
    const dull = DULL * count(this.dull, kind) + DULL_NAME * count(this.dull, last_name(kind))
    return dull + (LEAVING.test(kind) ? RELUCTANCE : 0)
  }
}

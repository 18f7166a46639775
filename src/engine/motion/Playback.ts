import type { Clip } from './armature'

/** Frames of a clip; beyond its end it stands still. */
export type Range = readonly [from: number, to: number]

/** Sums of frames miss whole numbers by less than this. */
const ROUNDING = 1e-6

/**
 * Runs through the frames of a clip and tells what it passes: the clip's own events, 'loop' at each end, 'complete' after the
 * last. Whoever hears of it may start something else, which then begins at that very moment.
 */
export class Playback {
  clip: Clip | null = null
  frame = 0
  playing = false
  private from = 0
  private to = 0
  private rounds = 0
  /** Which event of the clip comes next. */
  private next = 0
  /** Counts starts and stops. */
  private turn = 0

  constructor(private readonly tell: (type: string) => void) {}

  get endless(): boolean {
    return this.rounds === Number.POSITIVE_INFINITY
  }

  /** Plays the clip, or the frames of a range, so many times; the first round begins at frame `at`. */
  start(clip: Clip, times: number, at = 0, [from, to]: Range = [0, clip.frames]): void {
    this.turn++
    this.clip = clip
    this.rounds = times
    this.from = from
    this.to = to
    // a round takes time, so that whoever starts the next one at its end cannot hang the game
    this.begin(Math.max(from, Math.min(at, to - 1)))
    this.playing = true
  }

  stop(): void {
    this.turn++
    this.playing = false
  }

  /** Lets this many frames pass. */
  advance(frames: number): void {
    let rest = frames
    while (this.playing) {
      const event = this.clip?.events?.[this.next]
      const goal = event ? Math.min(event[0], this.to) : this.to
      const way = goal - this.frame
      if (way > rest + ROUNDING) {
        this.frame += rest
        return
      }
      rest = Math.max(0, rest - way)
      this.frame = goal
      if (event && event[0] === goal) {
        this.next++
        this.tell(event[1])
      } else this.endRound()
    }
  }

  private endRound(): void {
    const turn = this.turn
    this.rounds--
    this.playing = this.rounds > 0
    if (this.playing) this.begin(this.from)
    this.tell('loop')
    if (!this.playing && turn === this.turn) this.tell('complete')
  }

  private begin(at: number): void {
    this.frame = at
    const events = this.clip?.events ?? []
    const next = events.findIndex(([frame]) => frame >= at)
    this.next = next < 0 ? events.length : next
  }
}

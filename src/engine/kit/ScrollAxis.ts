/** Share of its speed a throw keeps each ms. */
const GLIDE = 0.998
/** How hard an end pulls back, per ms: critically damped, so nothing bounces. */
const SPRING = 0.012
/** A release looks back this far, in ms, for the finger's speed. */
const MEMORY = 100
/** px per ms below which a throw counts as over. */
const REST = 0.02

/** One axis of a scroller: how fingers pull it, and how it comes to rest. Pixels and ms, no clock of its own. */
export class ScrollAxis {
  position = 0
  /** Fingers leave the axis between 0 and here; code may put it anywhere. */
  end = 0
  private speed = 0
  private pulls: { time: number; distance: number }[] = []

  /** The content changed its length. What stood within reach stays so; what code had put beyond stays there. True when that moves it. */
  resize(end: number): boolean {
    const moves = this.position > end && this.position <= this.end
    if (moves) this.position = end
    this.end = end
    return moves
  }

  /** Past an end: how far, with its sign. */
  get excess(): number {
    return this.position < 0 ? this.position : Math.max(0, this.position - this.end)
  }

  /** Is there anything left to show in the direction of `distance`? */
  canMove(distance: number): boolean {
    return distance < 0 ? this.position > 0 : distance > 0 && this.position < this.end
  }

  /** A finger moved the content by `distance` at `time`. Beyond an end it follows at half speed. */
  pull(distance: number, time: number): void {
    const before = this.position
    this.position += this.excess + distance
    this.position -= this.excess / 2
    this.pulls = this.pulls.filter((pull) => time - pull.time < MEMORY)
    this.pulls.push({ time, distance: this.position - before })
  }

  /** The finger left: goes on at the speed it had. */
  release(time: number): void {
    const recent = this.pulls.filter((pull) => time - pull.time < MEMORY)
    const first = recent.shift()
    const distance = recent.reduce((sum, pull) => sum + pull.distance, 0)
    this.speed = first && time > first.time ? distance / (time - first.time) : 0
    this.pulls = []
  }

  stop(): void {
    this.speed = 0
    this.pulls = []
  }

  /** Moves on by `ms`; false once at rest. */
  step(ms: number): boolean {
    return this.excess ? this.springBack(ms) : this.glide(ms)
  }

  private glide(ms: number): boolean {
    if (Math.abs(this.speed) < REST) {
      this.speed = 0
      return false
    }
    const kept = GLIDE ** ms
    this.position += (this.speed * (kept - 1)) / Math.log(GLIDE)
    this.speed *= kept
    return true
  }

  private springBack(ms: number): boolean {
    const edge = this.position < 0 ? 0 : this.end
    const start = this.position - edge
    const pace = this.speed + SPRING * start
    const kept = Math.exp(-SPRING * ms)
    const left = (start + pace * ms) * kept
    this.speed = (this.speed - SPRING * pace * ms) * kept
    const moving = Math.abs(left) > 0.5 || Math.abs(this.speed) > REST
    this.position = moving ? edge + left : edge
    if (!moving) this.speed = 0
    return moving
  }
}

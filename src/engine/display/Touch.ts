import { clock } from '../clock'
import type { DisplayNode } from './DisplayNode'
import { dispatch, wayOut } from './dispatch'
import type { Point } from './layout'
import { isSame, type Meaning, meaningOf, stillHolds } from './meaning'
import type { Stage } from './Stage'
import { TouchEvent, type TouchType } from './TouchEvent'

/** Fingers that count at the same time. */
const FINGERS = 2
/** A finger that taps may roll this far, in pixels of the stage: some 10 of a phone's own. */
export const ROLL = 22
/** An impatient finger comes down again so near to its last tap, in pixels of the stage. */
const NEAR = 40
/** So many ms pass until she has seen that something else lies under her finger: another button, or what a window had covered. */
const SEEN = { button: 400, uncovered: 300 }
/** Whoever taps on for so many ms after a window has closed means what lies there. */
const MEANT = 1000

/** A node that takes over a finger which began to drag on it or below it: a scroller. Times are ms of the finger's own clock. */
export interface Taker {
  /** Asked once, when the finger leaves its place: can you go that way? */
  wants(dx: number, dy: number): boolean
  dragStart(x: number, y: number, time: number): void
  dragMove(x: number, y: number, time: number): void
  dragEnd(time: number): void
  /** A finger came down: what still runs of the last throw stops. */
  halt(): void
}

function isTaker(node: DisplayNode): node is DisplayNode & Taker {
  return 'wants' in node && 'dragStart' in node
}

const takersAbove = (target: DisplayNode): Taker[] => wayOut(target).filter(isTaker)

interface Finger extends Point {
  target: DisplayNode
  /** When it came, by its own clock. */
  came: number
  /** What heard the finger come: the target, and outwards what it stood in. */
  heard: readonly DisplayNode[]
  /** Of a tap, when the finger came. */
  meaning: Meaning
  /** She cannot have seen yet what lies there. */
  hasty: boolean
  moved: boolean
  taker: Taker | null
}

/** Where she tapped last. */
interface Spot extends Point {
  /** What that tap meant. */
  meant: Meaning
  /** What one more would mean, and since when, by the clock. */
  now: Meaning
  since: number
}

/**
 * Makes events of fingers. What is hit is looked up when a finger comes and goes; in between, moves go to what was pressed.
 * Points are the stage's.
 */
export class Touch {
  /** Off: the player's fingers do nothing. What code dispatches still passes. */
  enabled = true
  /** How often she has touched the stage. */
  count = 0
  private readonly fingers = new Map<number, Finger>()
  /** She has done nothing else since. */
  private spot: Spot | null = null
  /** When a window closed, by the clock, and until when she does not know what lies there. */
  private uncovered = { since: 0, until: 0 }

  constructor(private readonly stage: Stage) {}

  /** What she tapped on is gone, and what lay under it is not meant by the next taps in that place. */
  uncover(): void {
    const since = clock.now()
    this.uncovered = { since, until: since + SEEN.uncovered }
  }

  /** Does she still tap on a window that has closed? Each such tap shows that she has not seen it yet. */
  private taps_on_closed(x: number, y: number): boolean {
    const { since, until } = this.uncovered
    const now = clock.now()
    if (now >= until || !this.is_spot(x, y)) return false
    this.uncovered.until = Math.min(now + SEEN.uncovered, since + MEANT)
    return true
  }

  /** Once a frame: does what lies where she tapped last mean something else now? */
  look(): void {
    const { spot } = this
    if (!spot) return
    const now = meaningOf(this.stage.hitTest(spot.x, spot.y) ?? this.stage)
    if (!isSame(now, spot.now)) Object.assign(spot, { now, since: clock.now() })
  }

  /** Would that be one more tap in the same place, on a button that has only just come to mean something else? */
  is_hasty(x: number, y: number, meaning = meaningOf(this.hit(x, y))): boolean {
    this.look()
    const { spot } = this
    if (!spot || !this.is_spot(x, y) || meaning.says === undefined) return false
    return !isSame(meaning, spot.meant) && clock.now() < spot.since + SEEN.button
  }

  private is_spot(x: number, y: number): boolean {
    return !!this.spot && Math.hypot(x - this.spot.x, y - this.spot.y) < NEAR
  }

  begin(id: number, x: number, y: number, time = clock.now()): void {
    if (!this.enabled || this.fingers.size >= FINGERS) return
    if (this.taps_on_closed(x, y)) return
    this.count++
    const target = this.hit(x, y)
    const meaning = meaningOf(target)
    const hasty = this.is_hasty(x, y, meaning)
    const heard = wayOut(target)
    this.fingers.set(id, { target, came: time, heard, meaning, hasty, x, y, moved: false, taker: null })
    for (const taker of takersAbove(target)) taker.halt()
    send('touchBegin', target, id, x, y)
  }

  move(id: number, x: number, y: number, time: number): void {
    const finger = this.fingers.get(id)
    if (!finger) return
    if (!this.enabled) this.cancel(id, time)
    else if (finger.moved || Math.hypot(x - finger.x, y - finger.y) >= ROLL) {
      if (!finger.moved) this.offer(finger, id, x, y, time)
      finger.moved = true
      this.spot = null
      if (finger.taker) finger.taker.dragMove(x, y, time)
      else if (this.fingers.has(id)) send('touchMove', finger.target, id, x, y)
    }
  }

  end(id: number, x: number, y: number, time: number): void {
    const finger = this.fingers.get(id)
    if (!finger) return
    if (!this.enabled || finger.taker) this.cancel(id, time)
    else {
      this.fingers.delete(id)
      if (!finger.target.onStage) leave(finger, id)
      else if (finger.moved) this.release(finger, this.hit(x, y), id, x, y, time)
      // It leaves where it came, whatever has shrunk or opened under it meanwhile.
      else this.release(finger, finger.target, id, finger.x, finger.y, time)
    }
  }

  /** The finger is gone without a release. */
  cancel(id: number, time: number): void {
    const finger = this.fingers.get(id)
    if (!finger) return
    this.fingers.delete(id)
    if (finger.taker) finger.taker.dragEnd(time)
    else leave(finger, id)
  }

  /** The page was left: nobody lifts these fingers any more. */
  cancelAll(): void {
    for (const id of this.fingers.keys()) this.cancel(id, Number.POSITIVE_INFINITY)
  }

  private release(finger: Finger, target: DisplayNode, id: number, x: number, y: number, time: number): void {
    const pressed = finger.target
    send('touchEnd', target, id, x, y)
    if (target !== pressed) send('touchReleaseOutside', pressed, id, x, y)
    else if (this.enabled) this.tap(finger, new TouchEvent('touchTap', x, y, id, time - finger.came))
  }

  /** What a tap means was decided when the finger came. Where that has changed, only the stage hears of it. */
  private tap({ target, meaning, hasty }: Finger, event: TouchEvent): void {
    if (hasty || !stillHolds(meaning, meaningOf(target))) {
      dispatch(this.stage, event)
      return
    }
    if (target.onStage) dispatch(target, event)
    // What the button says at once is its answer to her: she goes on with that.
    const answer = meaningOf(target)
    const meant = answer.about === meaning.about ? answer : meaning
    const { stageX: x, stageY: y } = event
    const place = this.is_spot(x, y) ? this.spot : null
    this.spot = { x, y, now: meant, since: Number.NEGATIVE_INFINITY, ...place, meant }
  }

  private hit(x: number, y: number): DisplayNode {
    this.stage.validateNow()
    return this.stage.hitTest(x, y) ?? this.stage
  }

  /** The innermost taker that can go that way takes the finger. Each follows one; a second one on it does nothing. */
  private offer(finger: Finger, id: number, x: number, y: number, time: number): void {
    const taken = [...this.fingers.values()].map((each) => each.taker)
    const isTaken = (taker: Taker) => taken.includes(taker)
    const taker = takersAbove(finger.target).find((each) => isTaken(each) || each.wants(x - finger.x, y - finger.y))
    if (!taker) return
    if (isTaken(taker)) this.cancel(id, time)
    else {
      send('touchReleaseOutside', finger.target, id, x, y)
      finger.taker = taker
      // The way that a tap may roll is no part of the drag, or it would begin with a jump.
      const rolled = ROLL / Math.hypot(x - finger.x, y - finger.y)
      taker.dragStart(finger.x + (x - finger.x) * rolled, finger.y + (y - finger.y) * rolled, time)
    }
  }
}

/** Where what was pressed has left the stage, what it stood in still hears that the finger is gone. */
function leave({ heard, x, y }: Finger, id: number): void {
  const pressed = heard.find((node) => node.onStage)
  if (pressed) send('touchReleaseOutside', pressed, id, x, y)
}

/** What has left the stage hears nothing more. */
function send(type: TouchType, target: DisplayNode, id: number, x: number, y: number): void {
  if (target.onStage) dispatch(target, new TouchEvent(type, x, y, id))
}

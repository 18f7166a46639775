import { OZ_COMMON } from '#core/names/common'
import { FrameClip } from '#engine/motion/FrameClip'

interface EffectOptions {
  /** Scale. */
  ss?: number
  /** Plays it at once, so many times. */
  pn?: number
  /** Colour variant. */
  eid?: string | number
  /** Called when it has played. */
  complete?: () => void
}

/**
 * A small effect of single frames, by name; counts of -1 are endless. When it has played it tells OZ_EFOVER and is gone, unless
 * it is retained. One that does not exist ends in the next turn.
 */
export class GeneralEffect extends FrameClip {
  private readonly complete: (() => void) | undefined

  constructor(name: string, { ss = 1, pn, eid = '', complete }: EffectOptions = {}) {
    super(name, String(eid))
    this.name = name
    this.scaleX = this.scaleY = ss
    this.complete = complete
    if (pn) this.play_by_times(pn)
  }

  play_by_times(times = 1): void {
    this.play(undefined, times)
  }

  /** Plays with so many frames a second. */
  change_framerate(rate: number, times = 1): void {
    this.frameRate = rate
    this.play_by_times(times)
  }

  gotoAndStop(frame: number): void {
    this.holdFrame(frame)
  }

  gotoAndPlay(frame: number): void {
    this.playBetween(frame, Number.POSITIVE_INFINITY)
  }

  oz_stop(): void {
    this.stop()
  }

  set_retain(retain: boolean): void {
    this.retain = retain
  }

  /** An event to tell at the end of each round. */
  set_event(name: string): void {
    this.event = name
  }

  protected override passed(type: string): void {
    super.passed(type)
    if (type !== 'complete' || this.playing) return
    this.emit(OZ_COMMON.OZ_EFOVER)
    this.complete?.()
  }
}

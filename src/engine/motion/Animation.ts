import { attempt } from '../attempt'
import { clock } from '../clock'
import { type Clip, FRAME_RATE } from './armature'
import { Figure } from './Figure'
import { Playback, type Range } from './Playback'

/** Stands for a clip that the figure does not have. */
const NOTHING: Clip = { name: '', frames: FRAME_RATE, times: 1 }
/** ms between looks at whether the figure is still sharp. */
const CALM = 200
/** Frames between one loose clip and the next. */
const SCATTER = 37

const running = new Set<Animation>()

clock.onFrame(() => {
  for (const each of [...running]) attempt(() => each.advance())
})

/**
 * Plays the clips of a figure or an effect. Tells the events of a clip when their frame is passed, 'loop' at each end and
 * 'complete' after the last: by engine time, also while nothing can be seen. What is stopped tells nothing.
 */
export class Animation extends Figure {
  private readonly playback = new Playback((type) => this.passed(type))
  private speed = 1
  private asked = ''
  /** Will tell the end of a clip that does not exist. */
  private timer = 0
  private last = 0
  private checked = 0

  /** Names, in the order in which they can also be asked for by number. */
  get clips(): string[] {
    return this.role?.armature.clips.map(({ name }) => name) ?? []
  }

  /** The one that plays or played last, as it was asked for. */
  get current(): string {
    return this.asked
  }

  get playing(): boolean {
    return this.playback.playing || this.timer > 0
  }

  /** Of the clip; 30 a second. */
  get frame(): number {
    return this.playback.frame
  }

  get timeScale(): number {
    return this.speed
  }

  set timeScale(value: number) {
    this.advance()
    this.speed = Math.max(0, value)
  }

  /**
   * Plays a clip from its beginning, or from a frame. `times` is a count, 0 or less without end, and when left out what the clip
   * says. A clip that does not exist is over in the next turn.
   */
  play(clip?: string | number, times?: number, from?: number): this {
    return this.playRange(undefined, clip, times, from)
  }

  /** Halts at the frame that is shown. */
  stop(): void {
    clock.cancel(this.timer)
    this.timer = 0
    this.playback.stop()
    this.follow()
  }

  /** Shows one frame of a clip and stands still. */
  hold(clip?: string | number, frame = 0): this {
    this.playRange([frame, frame + 1], clip, 1, frame)
    this.stop()
    return this
  }

  /** For the clock. */
  advance(): void {
    const now = clock.now()
    const frames = ((now - this.last) * this.speed * FRAME_RATE) / 1000
    this.last = now
    if (!this.playback.playing) return
    this.playback.advance(frames)
    this.follow()
    this.showNow()
    if (now - this.checked < CALM) return
    this.checked = now
    this.sharpen()
  }

  protected passed(type: string): void {
    this.emit(type)
  }

  /** Like `play`, but only these frames of the clip. */
  protected playRange(range: Range | undefined, clip?: string | number, times?: number, from?: number): this {
    const found = this.find(clip, times)
    const count = times ?? found?.times ?? 1
    this.stop()
    this.asked = typeof clip === 'string' ? clip : (found?.name ?? '')
    if (found || count <= 0) this.start(found ?? NOTHING, count, from, range)
    else this.timer = clock.after(0, this.endNothing, this)
    return this
  }

  private start(clip: Clip, times: number, from?: number, range?: Range): void {
    const somewhere = clip.loose ? (this.hashCode * SCATTER) % clip.frames : 0
    this.playback.start(clip, times > 0 ? times : Number.POSITIVE_INFINITY, from ?? somewhere, range)
    this.last = clock.now()
    this.follow()
    this.showNow()
  }

  private find(clip: string | number | undefined, times?: number): Clip | undefined {
    const { armature, clip: instead } = this.role ?? {}
    const clips = armature?.clips ?? []
    if (typeof clip === 'number') return clips[clip]
    if (clip === undefined) return ((!times || times < 0) && clips.find((each) => !each.times)) || clips[0]
    return clips.find(({ name }) => name === clip) ?? clips.find(({ name }) => name === instead?.(clip))
  }

  protected override onAdded(): void {
    if (!running.has(this)) this.last = clock.now()
    this.follow()
  }

  protected override onRemoved(): void {
    this.follow()
  }

  private showNow(): void {
    this.show(this.playback.clip, this.playback.frame)
  }

  private endNothing(): void {
    this.timer = 0
    this.passed('loop')
    if (!this.playing) this.passed('complete')
  }

  /** What has an end reaches it wherever it is; without end it plays on the stage only. */
  private follow(): void {
    const { playing, endless } = this.playback
    if (playing && (this.onStage || !endless)) running.add(this)
    else running.delete(this)
  }
}

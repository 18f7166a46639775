/** Seconds in which a sound fades that is stopped, so that it does not click; music takes its time. */
const RELEASE = 0.03
const MUSIC_RELEASE = 0.4

/** One sound that plays. */
export class Track {
  private readonly source: AudioBufferSourceNode
  private readonly gain: GainNode

  /** Plays once, or anew each `loop` seconds. `done` hears of an end by itself. */
  constructor(
    private readonly context: AudioContext,
    buffer: AudioBuffer,
    volume: number,
    loop: number | null,
    done: () => void,
  ) {
    this.gain = new GainNode(context, { gain: volume })
    this.gain.connect(context.destination)
    const rest = loop ? buffer.duration - loop : 0
    // what lies before the first round and after the last is the same, so it does not matter where the seam is
    const seam = loop && { loop: true, loopStart: rest / 2, loopEnd: rest / 2 + loop }
    this.source = new AudioBufferSourceNode(context, { buffer, ...seam })
    this.source.connect(this.gain)
    this.source.onended = done
    this.source.start()
  }

  set volume(value: number) {
    this.gain.gain.value = value
  }

  stop(): void {
    const { currentTime } = this.context
    const release = this.source.loop ? MUSIC_RELEASE : RELEASE
    this.source.onended = null
    this.gain.gain.setTargetAtTime(0, currentTime, release / 4)
    this.source.stop(currentTime + release)
  }
}

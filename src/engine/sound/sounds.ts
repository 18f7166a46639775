import { clock } from '../clock'
import { Track } from './Track'

/** Where a sound is. Music that lasts `loop` seconds goes on for a moment into its own beginning, and so begins anew unheard. */
export interface SoundFile {
  address: string
  loop?: number
}

export interface PlayOptions {
  volume?: number
  /** Plays without end. */
  loop?: boolean
  /** Told when it has played to its end, and soon when nothing can be heard; never when it was stopped. */
  done?: () => void
}

/**
 * Sound is made in pieces of so many seconds. Music never ends, and the shorter pieces of the browser's own choice wake the
 * processor twice as often.
 */
const PIECE = 0.02

const GESTURES = ['pointerup', 'touchend', 'keydown'] as const

async function fetchBytes(address: string, signal?: AbortSignal): Promise<ArrayBuffer | null> {
  // biome-ignore lint/style/noRestrictedGlobals: a file of the game, no request to its server
  const answer = await fetch(address, signal ? { signal } : {})
  return answer.ok ? answer.arrayBuffer() : null
}

/** All sounds by name. The browser lets them be heard after the first touch; while the page is hidden they stand still. */
class Sounds {
  private files: Record<string, SoundFile> = {}
  private context: AudioContext | null = null
  private readonly buffers = new Map<string, AudioBuffer>()
  /** Those that came and those on their way. */
  private readonly loads = new Map<string, Promise<boolean>>()

  /** Tells what there is. */
  open(files: Record<string, SoundFile>): void {
    this.files = files
    const follow = () => void this.context?.[document.hidden ? 'suspend' : 'resume']()
    for (const gesture of GESTURES) document.addEventListener(gesture, follow, true)
    document.addEventListener('visibilitychange', follow)
  }

  has(name: string): boolean {
    return name in this.files
  }

  address(name: string): string {
    return this.files[name]?.address ?? ''
  }

  /** Can anything be heard? */
  get awake(): boolean {
    return this.context?.state === 'running'
  }

  /**
   * Loads a sound once, from elsewhere if that is said. False when it cannot be had, or `signal` breaks it off; asking again then
   * tries again.
   */
  load(name: string, address = this.address(name), signal?: AbortSignal): Promise<boolean> {
    const known = this.loads.get(name)
    if (known) return known
    const load = this.fetch(name, address, signal)
    this.loads.set(name, load)
    void load.then((had) => had || this.drop(name))
    return load
  }

  /** Gives the memory of a sound back. */
  drop(name: string): void {
    this.loads.delete(name)
    this.buffers.delete(name)
  }

  /** Plays a sound that has been loaded. Null when there is nothing to be heard. */
  play(name: string, { volume = 1, loop = false, done = () => {} }: PlayOptions = {}): Track | null {
    const buffer = this.buffers.get(name)
    if (!buffer || !this.context || (!loop && !this.awake)) {
      clock.after(0, done)
      return null
    }
    const rounds = loop ? (this.files[name]?.loop ?? buffer.duration) : null
    return new Track(this.context, buffer, volume, rounds, done)
  }

  private async fetch(name: string, address: string, signal?: AbortSignal): Promise<boolean> {
    try {
      this.context ??= new AudioContext({ latencyHint: PIECE })
      const bytes = address && (await fetchBytes(address, signal))
      if (bytes) this.buffers.set(name, await this.context.decodeAudioData(bytes))
    } catch {
      // the game goes on without the sound
    }
    return this.buffers.has(name)
  }
}

export const sounds = new Sounds()

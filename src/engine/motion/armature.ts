/** Frames of a clip a second. */
export const FRAME_RATE = 30

/** How a value is reached from the one before: slower at its end, at its beginning, at both; else evenly. */
export type Ease = 'out' | 'in' | 'both'
export type Key<T> = readonly [frame: number, value: T, ease?: Ease]
export type Track<T> = readonly Key<T>[]
/** The same bone elsewhere: moved, turned, `after` frames later, larger. */
export type Copy = readonly [x?: number, y?: number, turn?: number, after?: number, size?: number]

/** x and y are the joint, measured on the drawing and not from the parent. */
export interface Bone {
  name: string
  parent?: string
  x?: number
  y?: number
  /** Turns the bone and all that hangs on it around. */
  mirror?: boolean
  copies?: readonly Copy[]
}

/** A place for pictures. Its bone has its name unless another is told; the first picture is shown at rest. */
export interface Slot {
  name: string
  bone?: string
  pictures?: readonly string[]
}

/** `spread`, from 0 to 1, unfolds the copies of a bone. Paper never stretches: `wide` and `high` turn it over or fold it. */
type Movement = 'x' | 'y' | 'turn' | 'wide' | 'high' | 'spread'

/** What is shown: a picture by name, "" for none, null for what the slot shows at rest. */
export interface SlotTracks {
  show?: Track<string | null>
  alpha?: Track<number>
  /** Multiplies the colours of the picture. */
  colour?: Track<string>
}

export interface Clip {
  name: string
  frames: number
  /** How often it plays when nobody says otherwise; 0 is endless. */
  times: number
  /** Begins somewhere in its middle, elsewhere for everybody, so that a crowd does not move as one. */
  loose?: boolean
  /** Told when their frame is passed, in this order. */
  events?: readonly (readonly [frame: number, type: string])[]
  bones?: Record<string, Partial<Record<Movement, Track<number>>>>
  /** "*" means every slot without tracks of its own. */
  slots?: Record<string, SlotTracks>
}

/** Bones come after their parents, slots from back to front. */
export interface Armature {
  name: string
  bones: readonly Bone[]
  slots: readonly Slot[]
  clips: readonly Clip[]
}

/** Where one figure differs from others of its armature. */
export interface Build {
  /** By bone. */
  joints: Record<string, readonly [x: number, y: number]>
  /** Pictures at rest, by slot. */
  own: Record<string, string>
}

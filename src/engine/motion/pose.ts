import { type Matrix, multiply } from '../matrix'
import type { Armature, Bone, Build, Clip, Copy, Ease, SlotTracks, Track } from './armature'

/** One picture to draw. */
export interface Posed {
  slot: string
  picture: string
  matrix: Matrix
  alpha: number
  /** Multiplies the colours of the picture. */
  colour: number
}

const EASE: Record<Ease, (t: number) => number> = {
  in: (t) => t * t,
  out: (t) => t * (2 - t),
  both: (t) => t * t * (3 - 2 * t),
}
const WHITE = 0xffffff
const IDENTITY: Matrix = [1, 0, 0, 1, 0, 0]
const ONCE: readonly Copy[] = [[]]

/** The last key at or before the frame, the next one, and how much of the way to it is done. */
function between<T>(track: Track<T>, frame: number): [from: T, to: T, share: number] | null {
  const next = track.findIndex(([at]) => at > frame)
  const before = track[next < 0 ? track.length - 1 : Math.max(0, next - 1)]
  const after = track[next]
  if (!before) return null
  if (!after || after === before) return [before[1], before[1], 0]
  const share = (frame - before[0]) / (after[0] - before[0])
  return [before[1], after[1], after[2] ? EASE[after[2]](share) : share]
}

/** Numbers glide from key to key. */
function glide(track: Track<number> | undefined, frame: number, rest: number): number {
  const found = track && between(track, frame)
  return found ? found[0] + (found[1] - found[0]) * found[2] : rest
}

/** Names jump at their key. */
const jump = <T>(track: Track<T> | undefined, frame: number): T | null => (track && between(track, frame)?.[0]) ?? null

function blend(track: Track<string> | undefined, frame: number): number {
  const found = track && between(track, frame)
  if (!found) return WHITE
  const [from, to] = found.slice(0, 2).map((colour) => Number.parseInt(String(colour).slice(1), 16)) as [number, number]
  const part = (shift: number) => {
    const a = (from >> shift) & 255
    const b = (to >> shift) & 255
    return Math.round(a + (b - a) * found[2]) << shift
  }
  return part(16) | part(8) | part(0)
}

function placed(x: number, y: number, degrees: number, wide: number, high: number): Matrix {
  if (!degrees) return [wide, 0, 0, high, x, y]
  const angle = (degrees * Math.PI) / 180
  const cos = Math.cos(angle)
  const sin = Math.sin(angle)
  return [cos * wide, sin * wide, -sin * high, cos * high, x, y]
}

/** Where a bone and its copies are, for what hangs on it. */
interface Hung {
  matrices: readonly Matrix[]
  copies: readonly Copy[]
  joint: readonly [x: number, y: number]
  /** -1 within a mirrored bone. */
  side: number
}

const ROOT: Hung = { matrices: [IDENTITY], copies: ONCE, joint: [0, 0], side: 1 }

/** Endless clips wrap; a copy that has not begun yet stands at the first key. */
const wrapped = ({ frames, times }: Clip, frame: number) => (times ? frame : ((frame % frames) + frames) % frames)

function hang(bone: Bone, up: Hung, clip: Clip | null, frame: number, joints: Build['joints']): Hung {
  const joint = joints[bone.name] ?? ([bone.x ?? 0, bone.y ?? 0] as const)
  const tracks = clip?.bones?.[bone.name]
  const copies = bone.copies ?? ONCE
  const across = (joint[0] - up.joint[0]) * up.side
  const down = joint[1] - up.joint[1]
  const matrices = copies.map(([x = 0, y = 0, turn = 0, after = 0, size = 1]) => {
    const now = clip ? wrapped(clip, frame - after) : 0
    const spread = glide(tracks?.spread, now, 1)
    const stand = placed(across + x * spread, down + y * spread, turn * spread, bone.mirror ? -1 : 1, 1)
    const above = multiply(up.matrices[0] ?? IDENTITY, stand)
    if (!tracks && size === 1) return above
    const wide = size * glide(tracks?.wide, now, 1)
    const high = size * glide(tracks?.high, now, 1)
    const turned = glide(tracks?.turn, now, 0)
    return multiply(above, placed(glide(tracks?.x, now, 0), glide(tracks?.y, now, 0), turned, wide, high))
  })
  return { matrices, copies, joint, side: bone.mirror ? -up.side : up.side }
}

/** What an armature looks like at a moment, back to front; without a clip, at rest. */
export function pose({ bones, slots }: Armature, clip: Clip | null, frame: number, { joints, own }: Build): Posed[] {
  const hung = new Map<string, Hung>()
  for (const bone of bones) hung.set(bone.name, hang(bone, hung.get(bone.parent ?? '') ?? ROOT, clip, frame, joints))
  return slots.flatMap(({ name, bone = name, pictures = [name] }) => {
    const { matrices, copies } = hung.get(bone) ?? ROOT
    const tracks: SlotTracks = { ...clip?.slots?.['*'], ...clip?.slots?.[name] }
    return matrices.map((matrix, i) => {
      const now = clip ? wrapped(clip, frame - (copies[i]?.[3] ?? 0)) : 0
      const picture = jump(tracks.show, now) ?? own[name] ?? pictures[0] ?? ''
      return { slot: name, picture, matrix, alpha: glide(tracks.alpha, now, 1), colour: blend(tracks.colour, now) }
    })
  })
}

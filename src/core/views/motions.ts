import { tween_type } from '#core/names/views'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { type Tween, type TweenOptions, tween } from '#engine/motion/tween'

/** Options of a named movement. */
interface MoveOptions {
  type: string
  loop?: boolean
  /** Opacity at which FADEIN ends. */
  al?: number
  /** A patrol: its direction (1 or -1), the way it faces, its length in pixels, and ms for a third of a pixel. */
  dir?: number
  rdir?: number
  ss?: number
  st?: number
}

/** The scales between which a breathing figure goes to and fro, and ms for each way. */
interface BreathOptions {
  sx?: number
  sy?: number
  sx2?: number
  sy2?: number
  time?: number
  local_x?: number
  local_y?: number
  ori_x?: number
  ori_y?: number
  /** False: begins with the second state. */
  isv?: boolean
}

/** A tween's options; with a `type` it is one of the ready-made movements and runs by itself. */
export interface MotionOptions extends TweenOptions {
  type?: tween_type
  /** breath: begin by growing? breath_effect: BreathOptions. customize: MoveOptions. */
  param?: boolean | BreathOptions | MoveOptions
  /** Height above the feet from which a breathing figure grows. */
  verticalCenter?: number
}

const BREATH = 1500
const TALL = 1.01
const WIDE = 1.009

/** Grows a little taller, then a little wider, without end. */
function breathe(target: DisplayNode, grow_first: boolean, pivot: number): Tween {
  const { x, y, width, height, scaleX, scaleY } = target
  const share = pivot > 0 ? (TALL * height - pivot) / (TALL * height) : 1
  const tall = { x, y: y - (TALL - 1) * height * scaleY * share, scaleX, scaleY: scaleY * TALL }
  const wide = { x: x - ((WIDE - 1) * width * scaleX) / 2, y, scaleX: scaleX * WIDE, scaleY }
  const [from, to] = grow_first ? [tall, wide] : [wide, tall]
  return tween(target, { loop: true }).set(from).to(to, BREATH, 'sineBoth').to(from, BREATH, 'sineBoth')
}

/** Goes to and fro between two scales around the middle of the feet. */
function pulse(target: DisplayNode, options: BreathOptions): Tween {
  const { width, height } = target
  const { sx = 1, sy = 0.98, sx2 = 1, sy2 = 0.97, time = 400, isv = true } = options
  const { local_x = target.scaleX, local_y = target.scaleY, ori_x = target.x, ori_y = target.y } = options
  const state = (scaleX: number, scaleY: number) => ({
    scaleX,
    scaleY,
    x: ori_x + (width * (local_x - scaleX)) / 2,
    y: ori_y + height * (local_y - scaleY),
  })
  const one = state(sy * local_y, sx2 * local_x)
  const two = state(sx * local_x, sy2 * local_y)
  const [from, to] = isv ? [one, two] : [two, one]
  return tween(target, { loop: true }).set(from).to(to, time).to(from, time)
}

const between = (tween: Tween, key: string, values: readonly number[], ms: readonly number[]): Tween =>
  values.reduce((chain, value, index) => chain.to({ [key]: value }, ms[index % ms.length]), tween)

const swell = (tween: Tween, sizes: readonly number[]): Tween =>
  sizes.reduce((chain, scale) => chain.to({ scaleX: scale, scaleY: scale }, 200), tween).wait(3000)

function patrol(chain: Tween, { x }: DisplayNode, { dir = 1, rdir = 1, ss = 0, st = 0 }: MoveOptions): Tween {
  const leg = 3 * st * ss
  return chain
    .to({ x: x + ss * dir }, leg)
    .set({ scaleX: -dir * rdir })
    .to({ x }, leg)
    .set({ scaleX: dir * rdir })
}

/** Movements by name. */
const MOVES: Record<string, (chain: Tween, target: DisplayNode, options: MoveOptions) => Tween> = {
  FADEIN: (chain, _, { al = 1 }) => chain.set({ alpha: 0 }).to({ alpha: al }, 600),
  FADEOUT: (chain) => chain.set({ alpha: 1 }).to({ alpha: 0 }, 600),
  FLASH: (chain) => between(chain.set({ alpha: 1 }), 'alpha', [0, 1, 0, 1, 0, 1], [100]),
  SHAKE: (chain, { x }) => between(chain, 'x', [x + 10, x - 10, x], [100, 200, 100]),
  SWING: (chain) => between(chain, 'rotation', [10, -10, 0], [100, 200, 100]),
  btnshake: (chain) => swell(chain, [1.06, 0.98, 1.04, 0.98, 1]),
  wqj: (chain) => swell(chain, [1.14, 0.94, 1.1, 0.94, 1]),
  xunluo: patrol,
}

/** Starts a tween of the target, or one of the ready-made movements. */
export function move(target: object, { type, param, verticalCenter = 0, ...options }: MotionOptions): Tween {
  const node = target as DisplayNode
  if (type === tween_type.breath) return breathe(node, param !== false, verticalCenter)
  if (type === tween_type.breath_effect) return pulse(node, (param ?? {}) as BreathOptions)
  if (type !== tween_type.customize) return tween(target, options)
  const wish = param as MoveOptions
  const chain = tween(target, { ...options, loop: options.loop ?? wish.loop })
  return MOVES[wish.type]?.(chain, node, wish) ?? chain
}

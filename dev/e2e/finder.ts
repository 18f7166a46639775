/** Runs inside the game's page: finds controls by the name of their view and part. */
import { NetLoader } from '#core/net/NetLoader'
import { music } from '#core/sound/music'
import { touch } from '#core/touch'
import { LayerManager } from '#core/views/LayerManager'
import { view_queue } from '#core/views/view_queue'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { sounds } from '#engine/sound/sounds'
import { draw_seldom } from '../member/draw_seldom'
import { inner, waits, words } from '../member/screen'

const { _screen_g, _pop_g, _guide_g, _top_g } = LayerManager

/** The view of that name which lies on top. */
const view = (name: string): DisplayNode | undefined =>
  [_screen_g, ..._pop_g.children, ...[_guide_g, _top_g].flatMap((layer) => layer.children)]
    .flatMap((layer) => [layer, ...layer.children])
    .findLast((node) => node.name === name)

function find(path: string): DisplayNode | null {
  const [name = '', ...parts] = path.split('.')
  return parts.reduce<DisplayNode | null>((node, id) => node && inner(node, id), view(name) ?? null)
}

/** Names of the scene and of the pop-ups over it. */
const shown = (): string[] => [_screen_g, _pop_g].flatMap(({ children }) => children.map(({ name }) => name))

/** In pixels of the stage. */
const FRAME = 10

/** The game takes a tap that follows sooner for a slip of the finger. In its own ms: on a busy machine they are longer. */
const APART = 350

/** ms between two drawn frames. */
const UNDRAWN = 400
const draw = draw_seldom(UNDRAWN)

/** The control that a finger could reach when it was last looked for, until a tap comes to it. */
let aim = ''
const meet = ({ target }: TouchEvent): void => {
  if (aim && find(aim)?.contains(target)) aim = ''
}
app.stage.on('touchTap', meet, null, true)

const finder = {
  /** Is the view there, and nothing on its way? */
  shows: (name: string): boolean => shown().includes(name) && !view_queue.loadScreen,

  /** What is written in the view or part; nothing when it is not there. */
  text: (path: string): string | null => {
    const node = find(path)
    return node && words(node)
  },

  /** Draws the page as it is now, and says where the part lies on it, as shares; nothing while a picture of it is on its way. */
  drawn(path: string): { x: number; y: number; width: number; height: number } | null {
    const node = find(path)
    if (!node || waits(node)) return null
    draw()
    const { stage } = app
    const start = node.toStage(0, 0)
    const end = node.toStage(node.width, node.height)
    return {
      x: start.x / stage.width,
      y: start.y / stage.height,
      width: (end.x - start.x) / stage.width,
      height: (end.y - start.y) / stage.height,
    }
  },

  /** Does music of that name play? */
  plays: (name: string): boolean => sounds.awake && music.now_music === name,

  /** Where a finger reaches the control, as shares of the page; nothing while something else lies there or taps are held back. */
  point(path: string): { x: number; y: number } | null {
    const node = find(path)
    if (!node || !touch.free) return null
    const { stage } = app
    const { x, y } = node.toStage(node.width / 2, node.height / 2)
    const hit = stage.hitTest(x, y)
    if (!hit || !node.contains(hit)) return null
    aim = path
    return { x: x / stage.width, y: y / stage.height }
  },

  /** Has no tap come to the control that `point` has found? Something may have opened over it first. */
  missed: (): boolean => aim !== '',

  /** The pop-up that lies on top, once nothing is on its way. */
  topmost: (): string | undefined =>
    touch.free && !view_queue.loadScreen ? shown().findLast((name) => LayerManager.popedView.has(name)) : undefined,

  /** For a pop-up that has no button to close it. */
  close: (name: string): void => LayerManager.closePop(name),

  /** Waits until another tap counts. */
  rest: (): Promise<boolean> => new Promise((done) => clock.after(APART, () => done(true))),

  /** The same without waiting: the game's time passes at once. Answers and downloads get their real time. */
  async skip(): Promise<void> {
    if (NetLoader.busy.size || view_queue.loadScreen) await finder.rest()
    else clock.step(APART)
  },

  /** The first of these controls that a finger reaches. "!GuideScreen" counts when that view is gone. */
  reached: (paths: string): string | undefined =>
    paths.split(' ').find((path) => (path.startsWith('!') ? !view(path.slice(1)) : finder.point(path))),

  /** Do the two lie in the same place, but for the margin of a frame? */
  same_place(paths: string): boolean {
    const [one, two] = paths.split(' ').map((path) => {
      const node = find(path)
      const corners = node && [node.toStage(0, 0), node.toStage(node.width, node.height)]
      return corners?.flatMap(({ x, y }) => [x, y]) ?? []
    })
    return !!two?.length && two.every((value, side) => Math.abs(value - (one?.[side] ?? Number.NaN)) <= FRAME)
  },
}

export type Finder = typeof finder
Object.assign(globalThis, { finder })

import { ViewTool } from '#core/views/ViewTool'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Animation } from '#engine/motion/Animation'
import { type DragonPlace, dragons } from './dragons'

export interface Effect extends Pick<DragonPlace, 'x' | 'y' | 'scale' | 'timeScale'> {
  name: string
  /** Where it plays, by default in the middle; the view itself unless another is named. */
  on?: DisplayNode
}

/** ms after which nobody waits any longer: for a download that hangs, or an effect that a redraw has taken away. */
const PATIENCE = 5000

const playing = new WeakMap<DisplayNode, number>()

/** While an effect plays the view swallows its taps: switched off, it would let them through to what lies beneath. */
function count_effect(view: DisplayNode, change: 1 | -1): void {
  if (!playing.has(view)) {
    const hit = view.hitTest.bind(view)
    view.hitTest = (x, y) => (playing.get(view) ? hit(x, y) && view : hit(x, y))
  }
  playing.set(view, (playing.get(view) ?? 0) + change)
}

/** Plays an effect once while the view takes no taps, and goes on: at once when it is missing, never after the view has left. */
export function play_then(view: DisplayNode, effect: string | Effect, next: () => void): void {
  const { name, on = view, ...place }: Effect = typeof effect === 'string' ? { name: effect } : effect
  let figure: Animation | null = null
  let over = false
  const end = (): void => {
    if (over || ViewTool.is_gone(view)) return
    over = true
    if (figure) ViewTool.oz_remove_dragon(view, figure)
    count_effect(view, -1)
    next()
  }
  const play = (loaded: Animation | null): void => {
    figure = loaded
    if (!figure) end()
    else if (over) ViewTool.oz_remove_dragon(view, figure)
    else {
      figure.on('complete', end)
      dragons.add_dragon(figure, { x: on.width / 2, y: on.height / 2, ...place, playTimes: 1 }, on)
    }
  }
  count_effect(view, 1)
  ViewTool.setTimeout(view, end, null, PATIENCE)
  void ViewTool.as_dragon(view, { name }).then(play)
}

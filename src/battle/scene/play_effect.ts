/*
 * Plays a named effect on a layer, clip after clip, and hands back a function that takes it away
 * early. A layer off the stage or an effect that cannot be made yields a function that does
 * nothing.
 */
import { pace } from '#core/battle/pace'
import { clock } from '#engine/clock'
import { animations } from '#engine/motion/animations'
import type { PlayEffect } from '../state/show'

/** An effect leaves when it has played, or with its layer. */
export const play_effect: PlayEffect = (layer, name, options = {}) => {
  const { x = 0, y = 0, scale = 1, dir = 1, times = 1, wait = 0 } = options
  const effect = layer.onStage ? animations.make(name) : null
  if (!effect) return () => {}
  const clips = [...(options.clips ?? [undefined])]
  // Runs once to start and again at each `complete`. The clip is shifted before the length is
  // read, so only the last gets `times`.
  const next = (): void => {
    effect.visible = true
    effect.timeScale = pace.speed
    if (clips.length) effect.play(clips.shift(), clips.length ? 1 : times)
    else effect.removeSelf()
  }
  const timer = wait ? clock.after(pace.ms(wait), next) : 0
  effect.name = name
  effect.x = x
  effect.y = y
  effect.scaleX = scale * dir
  effect.scaleY = scale
  effect.visible = false
  effect.touchEnabled = false
  effect.asLoaded = true
  layer.addChild(effect)
  effect.on('complete', next)
  effect.on('removedFromStage', () => {
    clock.cancel(timer)
    effect.stop()
  })
  if (!wait) next()
  return () => effect.removeSelf()
}

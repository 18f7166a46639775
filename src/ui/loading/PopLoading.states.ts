/*
 * Shows the loading overlay above a palace picture, for an order that names no animation.
 */
import type { LoadAni } from '#core/preload/view_order'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { PopLoading } from './PopLoading'

const loading = (option: LoadAni) => () => {
  const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
  scene.addChild(Object.assign(new Picture('scene-palace_jpg'), { left: 0, right: 0, bottom: 0 }))
  const overlay = new PopLoading()
  // The order begins once the scene is on the stage, so the delay before the waiting picture
  // counts from there.
  scene.on('addedToStage', () => {
    scene.addChild(overlay)
    overlay.fresh_view({ ...option, res: 'MainScreen' })
  })
  return scene
}

export const states: States = { long: loading({}) }

/*
 * Offers two scenes with a toast in the middle of a garden, one with a short text and one with a
 * long one.
 */
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { ToastUI } from './ToastUI'

/**
 * Builds a new toast at each call, because a toast removes itself after its time.
 */
const shown = (text: string) => () => {
  const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
  scene.addChild(Object.assign(new Picture('scene-garden_jpg'), { left: 0, right: 0, bottom: 0 }))
  scene.addChild(Object.assign(new ToastUI({ text }), { horizontalCenter: 0, verticalCenter: 0 }))
  return scene
}

export const states: States = {
  short: shown('该功能尚未开放'),
  long: shown('「柳如烟」正在御花园赏花，待她回宫之后，女皇大人方可召见，请稍候一个时辰再来看看'),
}

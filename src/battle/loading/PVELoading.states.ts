/*
 * Offers the loading curtain at step 1 of 2, with its bar at 50.
 */
import type { States } from '#engine/skin/States'
import { PVELoading } from './PVELoading'

export const states: States = {
  half() {
    const view = new PVELoading()
    view.setProgress(1, 2)
    return view
  },
}

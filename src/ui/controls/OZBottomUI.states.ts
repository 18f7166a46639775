/*
 * Shows the bar at two places for a player of level 36, and at the first of them for level 1. The
 * level is stood in before the bar is made and draws.
 */
import { ozbottom_type } from '#core/names/views'
import { stand_in } from '#core/testing'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { OZBottomUI } from './OZBottomUI'

const at = (here: ozbottom_type, user_lv = 36): (() => Promise<DisplayNode>) => {
  return async () => {
    await open_content()
    stand_in('GameProxy', { user_lv })
    const dock = new OZBottomUI()
    dock.set_data(here)
    return dock
  }
}

export const states: States = {
  home: at(ozbottom_type.risk),
  heroes: at(ozbottom_type.mnan),
  locked: at(ozbottom_type.risk, 1),
}

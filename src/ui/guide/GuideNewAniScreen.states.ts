/*
 * Shows three guide pages as pictures: each state loads the page tables, opens the screen on one
 * page and moves the clock on to a chosen moment.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import pages from '../../../content/guide.json'
import { GuideNewAniScreen } from './GuideNewAniScreen'

/** A page at its end. */
const at = (jqid: string, ms: number) => (): DisplayNode => {
  ApiTool.clear()
  ApiTool.add_json(JSON.stringify({ data: pages }), 'NEWGUIDEANICONFIG')
  const screen = new GuideNewAniScreen({ jqid })
  // Put off, so the screen is returned before time moves on.
  clock.after(0, () => clock.step(ms))
  return screen
}

export const states: States = { rain: at('1', 4500), cloud: at('2', 3500), crown: at('3', 4500) }

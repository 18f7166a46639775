/*
 * Puts the guide selection screen on show with freshly opened content, either as first built or
 * after its choice step.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { clock } from '#engine/clock'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { GuideSelectScreen } from './GuideSelectScreen'

async function screen(): Promise<GuideSelectScreen> {
  ApiTool.clear()
  await open_content()
  return new GuideSelectScreen()
}

export const states: States = {
  async choice() {
    const shown = await screen()
    clock.after(0, () => shown.fresh_cview('j|hf'))
    // The two fades take 2000 + 500 = 2500 ms, so 3000 ms carries the screen past both.
    clock.after(100, () => clock.step(3000))
    return shown
  },
  before: screen,
}

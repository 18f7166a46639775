/*
 * Sets up the screens of day and night in fixed situations, each with a member, a time and, where
 * needed, steps taken once the view is there. Most share `played`, and override just what differs.
 */
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { in_daynight } from '#dev/member/daynight'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * Months count from 0, so this is 4 March at 04:00 UTC, which is 12:00 at UTC+8; the night state's
 * 14:00 is 22:00 there.
 */
const NOON = Date.UTC(2026, 2, 4, 4)
const played = { epoch: NOON, who: 'act181', prepare: in_daynight() }

export const states: States = {
  first: member('JJCKuaFu3MainScreen', { epoch: NOON, who: 'act181' }),
  main: member('JJCKuaFu3MainScreen', played),
  tasks: member('JJCKuaFu3MainScreen', { ...played, walk: (game) => game.tap('任务') }),
  gifts: member('JJCKuaFu3MainScreen', { ...played, walk: (game) => game.tap('互赠') }),
  waves: member('JJCKuaFu3PVEScreen', played),
  boss: member('JJCKuaFu3PVEScreen', { ...played, prepare: in_daynight(3, 5) }),
  night: member('JJCKuaFu3PVEScreen', { ...played, epoch: Date.UTC(2026, 2, 4, 14) }),
  opponents: member('JJCKuaFu3PVPScreen', played),
  gods: member('JJCKuaFu3PVEHYLXScreen', played),
  no_gods: member('JJCKuaFu3PVEHYLXScreen', {
    ...played,
    // Empties the list of gods on the client, then has the screen drawn again.
    walk() {
      retrv('JingJiProxy').day_gods.take({ fighters: {} })
      Tools.fresh_view(undefined, 'JJCKuaFu3PVEHYLXScreen')
    },
  }),
  god: member('JJCKuaFu3PVEHYLXScreen', {
    ...played,
    walk: (game) => game.tap('JJCKuaFu3PVEHYLXRender.figure'),
  }),
}

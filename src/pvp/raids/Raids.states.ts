/*
 * Names the situations of the raid screen, from a first visit to open popups, by felled stages and
 * taps.
 */
import { member } from '#dev/member/member'
import { in_raids } from '#dev/member/raids'
import type { States } from '#engine/skin/States'

const NOON = Date.UTC(2026, 2, 4, 4)

/**
 * Taps are visible texts or Class.part names, carried out in order.
 */
const season = (felled: number, ...taps: string[]) =>
  member('JJCKuaFu4PVEScreen', {
    epoch: NOON,
    who: 'act189',
    prepare: in_raids(felled, 2),
    walk: (game) => game.tap(...taps),
  })

/**
 * Sweeping needs a felled stage, so those states start with six felled; the others do with none.
 */
export const states: States = {
  first: member('JJCKuaFu4PVEScreen', { epoch: NOON, who: 'act189' }),
  rebels: season(0),
  last: season(6),
  sweep: season(6, '扫荡'),
  swept: season(6, '扫荡', 'JJCKuaFu4SDPreAlert.sweep_b'),
  tasks: season(0, '任务'),
  bonus: season(0, 'bonus_b'),
  gods: season(0, '化灵对决'),
  god: season(0, '化灵对决', 'JJCKuaFu4PVP2Render.figure'),
  gifts: season(0, '互赠'),
}

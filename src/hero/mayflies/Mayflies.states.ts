/*
 * Describes the states in which the mayfly screen and its unlock alert can be shown. Entries made
 * by at share one prepared player and hero and differ only in the taps walked afterwards, while
 * poor and unlocked do without that preparation.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { mayflies } from '#dev/server/heirs'
import type { States } from '#engine/skin/States'
import { new_mayfly } from '#hero/state/awakening/records'

const HERO = 136
const OTHER = 137

function prepare({ player }: Visit): void {
  // Object.assign overwrites just these three counts and keeps the rest of the bag, whereas the
  // list of mayflies below is replaced whole.
  Object.assign(bag(player), { 81010: 60, 81011: 90, 81013: 40 })
  mayflies(player).mayfly_heros = [
    { ...new_mayfly(), mayfly_mid: 104, mid: HERO, level: 34, advance: 2 },
    { ...new_mayfly(), mayfly_mid: 105, mid: OTHER, level: 80, advance: 10 },
  ]
}
const at = (...taps: string[]) =>
  member('HeroMayflyScreen', { who: 'top1', param: { mid: HERO }, prepare, walk: (game) => game.tap(...taps) })

export const states: States = {
  level: at(),
  effects: at('tab_ui > 效果'),
  together: at('tab_ui > 效果', 'type_list > 总等级成就'),
  advance: at('tab_ui > 进阶'),
  top: at('mayfly_list.1'),
  closed: at('mayfly_list.2'),
  poor: member('HeroMayflyScreen', { who: 'm1', param: { mid: HERO } }),
  unlocked: member('MayflyUnlockAlert', { who: 'top1', param: { mid: 138 } }),
}

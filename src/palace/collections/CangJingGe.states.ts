/*
 * Sets up CangJingGeScreen in its different states for development. Each entry gives the tab to
 * open, at times a particular member, and the taps that lead further in.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const hall = (ctype: number, who?: string) => member('CangJingGeScreen', { param: { ctype }, ...(who && { who }) })
/**
 * The taps follow in order: the sub tab comes first, and a tab or button inside it after.
 */
const inside = (ctype: number, who: string, ...taps: string[]) =>
  member('CangJingGeScreen', { param: { ctype }, who, walk: (game) => game.tap(...taps) })

export const states: States = {
  books: hall(1),
  nations: hall(2),
  treasures: hall(3),
  feats: hall(4),
  heirlooms: hall(5, 'top1'),
  none: hall(6),
  cities: hall(7, 'act540'),
  city: inside(7, 'act540', '百花城'),
  painting: inside(2, 'top1', '丹青'),
  effects: inside(2, 'top1', '丹青', '效果'),
  bonds: inside(2, 'top1', '丹青', '羁绊'),
  sealed: inside(2, 'm1', '丹青'),
  customs: inside(2, 'm1', '糖国'),
  customs_add: inside(2, 'm1', '糖国', '风物志加成'),
  heirloom: inside(5, 'top1', '祖母的顶针'),
}

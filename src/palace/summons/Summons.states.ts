/*
 * Gives the popups of summoning and quick growth made-up results or a few taps, so that each can
 * be seen without playing up to it.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * The count goes in front of the bar: drop(5) holds '5|0'.
 */
const drop = (alreadyDrop: number) => ({ alreadyDrop: `${alreadyDrop}|0`, awards: [{ type: 4, id: 617, shuliang: 1 }] })
/**
 * Three summons: one with a drop, one that brings nothing, and one with a racial skill and a skill
 * of her own.
 */
const petInfo = [
  { racial_skill: { 1202: drop(5) } },
  {},
  { racial_skill: { 1202: { type: 23 } }, skill: [{ id: 3, 3: { itemType: 1, theValue: 1000 } }] },
]
const growth = (...taps: string[]) => member('YXDKSZJAlert', { who: 'top1', walk: (game: Game) => game.tap(...taps) })

export const states: States = {
  ten: member('YXDYjzjAlert', { param: { fzid: 1, petInfo, type: 1 } }),
  birth: member('GuideNewAniScreen', { param: { jqid: 'hyani', skil_step: 5 }, walk: (game) => game.pass(2600) }),
  newborn: member('ShowHzDataView', { param: {} }),
  growth: member('YXDKSZJAlert'),
  buff: growth('增益技能', 'item_list.0.use_b', 'AlertView.ok_b'),
  grown: growth('item_list.0.use_b', 'AlertView.ok_b'),
}

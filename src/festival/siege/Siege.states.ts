/*
 * Names the states in which the siege's views can be opened for a look, each with the member who
 * sees it. Some open directly with a parameter, others walk there by taps from the main screen.
 */
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const who = 'act511'
const act_id = 511
/**
 * Both friend lists are opened without the main screen, so this request goes along as their
 * parameter.
 */
const friends = { net: [{ t: OZ_NETS.CS_DNS_HELP_LIST, act_id }] }

export const states: States = {
  towers: member('ActySWJGMainScreen', { who }),
  bonus: member('ActySWJGMainScreen', {
    who,
    // Past the servers of her zone, which greet her.
    walk: async (game) => {
      await game.settle(3500)
      await game.tap('进入战区', '加成')
    },
  }),
  ally: member('ActySWJGMainScreen', {
    who,
    walk: async (game) => {
      await game.settle(3500)
      await game.tap('进入战区', '邀好友并肩', '选择', 'SiegeAllyRender')
    },
  }),
  allies: member('ActySWJGYZSelAlert', { who, param: friends }),
  help: member('ActySWJGYZAlert', { who, param: friends }),
  talents: member('ActySWJGXqAlert', { who, param: { type: 1 } }),
  tasks: member('ActySWJGAwardAlert', { who }),
  ranking: member('ActySWJGPHScreen', { who }),
  over: member('ActySWJGPHScreen', { who: 'act511_over' }),
}

/*
 * Names the states in which the friend views can be shown, each reached by preparing the data, by
 * tapping through the game, or both. Most start from FriendScreen and follow the taps a player
 * would make.
 */
import { member } from '#dev/member/member'
import { blocks } from '#dev/server/handlers/blocks'
import type { States } from '#engine/skin/States'

/**
 * The taps run in the given order, so each must find its target in what the one before has opened.
 */
const friends = (...taps: string[]) => member('FriendScreen', { walk: (game) => game.tap(...taps) })

export const states: States = {
  friends: friends(),
  nobody: member('FriendScreen', { prepare: ({ world }) => Object.assign(world.shared, { ties: {} }) }),
  enemies: friends('仇人'),
  applications: friends('申请'),
  options: friends('互动'),
  remark: friends('互动', '备注'),
  gifts: friends('互动', '送礼'),
  visit: friends('姻亲', '拜访'),
  closer: friends('乔望桐 > 互动', '送礼', '一壶酒 > give_b', 'PackUseItemView.ok_b'),
  recommended: friends('加好友'),
  found: member('FriendAdd2View', {
    // The text has to stand in the field before the search is tapped.
    async walk(game) {
      await game.type('input_et', '半')
      await game.tap('search_b')
    },
  }),
  blocked: member('PingbiAlert', {
    // The list shows whom the account has blocked, so the numbers are entered before the view
    // opens.
    prepare: ({ player }) => blocks(player).ids.push(9001, 9002, 9070, 9004, 9005, 9006),
  }),
  search: member('SearchView', { param: { success: () => {} } }),
  duels: friends('猜拳', '挑战'),
  hand: friends('猜拳', '挑战', 'first_b', '剪刀'),
  outcome: friends('猜拳', 'first_b', '剪刀', 'play_b'),
}

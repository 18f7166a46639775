/*
 * Sets up the states of the two windows for moving, once to choose a palace and then to choose
 * consorts or children.
 */
import { member } from '#dev/member/member'
import { add_guest, household } from '#dev/server/household'
import type { States } from '#engine/skin/States'

/**
 * Eight of ten seats are taken, so two people can be picked.
 */
const move = { curNum: 8, totalNum: 10, sel: 1 }

export const states: States = {
  palaces: member('YiXiAlert', { param: { type: 1 } }),
  consorts: member('YiXiSelAlert', {
    param: { ...move, type: 1 },
    // Two extra guests, one with `hy_state` and one with an association, vary the list.
    prepare: ({ player }) => {
      for (const fields of [{ hy_state: 2 }, { is_associated: [128, 0] }]) add_guest(household(player), fields)
    },
    walk: (game) => game.tap('苏折柳'),
  }),
  children: member('YiXiSelAlert', { param: { ...move, type: 2 } }),
}

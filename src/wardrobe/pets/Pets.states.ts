/*
 * Declares how to reach each pet view: which member to open, with what parameters, and which taps
 * lead to a tab.
 */
import { member } from '#dev/member/member'
import { pets } from '#dev/server/handlers/pets'
import { seconds } from '#dev/server/World'
import type { States } from '#engine/skin/States'

/**
 * With a single pet in the list, the growth popup hides both arrows.
 */
const arr = [{ id: 1001 }]
const raised = (...taps: string[]) =>
  member('ClothesPetSJAlert', { who: 'old1', param: { arr, id: 1001 }, walk: (game) => game.tap(...taps) })

export const states: States = {
  finds: member('MainScreen', {
    // Puts the start three hours back: 3 * 3600 = 10800 seconds before now.
    prepare: ({ player }) => Object.assign(pets(player), { following: 1001, since: seconds() - 3 * 3600 }),
  }),
  list: member('ClothesPetScreen'),
  level: raised(),
  skills: raised('技能'),
  together: raised('成就'),
  favour: raised('恩宠'),
  craft: member('ClothesPetJFAlert', { param: 1003 }),
  about: member('MmwyXQAlert', { param: 1002 }),
  favoured: member('ClothesPetJSSuccAlert', { param: { id: 1001 } }),
  won: member('SpaceWingRes', { param: { type: 'pet', id: 1003, new: 1 } }),
}

/*
 * Describes four states of the hallow page, each reached by opening the weapon scene and walking
 * to a tab.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const opened = (tab?: string) =>
  member('SpaceWeaponScreen', {
    who: 'old1',
    // Without a tab the spread adds nothing and the walk ends on the page as it opens.
    walk: (game) => game.tap('圣器', ...(tab ? [`type_list > ${tab}`] : [])),
  })

export const states: States = {
  level: opened(),
  skins: opened('外观'),
  effects: opened('效果'),
  together: opened('总等级成就'),
}

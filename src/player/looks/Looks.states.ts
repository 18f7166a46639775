/*
 * Names the states in which the pages for looks and places can be opened, each with the view, its
 * parameters and the taps that lead there.
 */
import { member } from '#dev/member/member'
import { scenes } from '#dev/server/looks'
import type { States } from '#engine/skin/States'
import { scene_entries } from './entries'

/**
 * Taps run in order, each on what the one before left on screen, so 'moved' unlocks the place
 * before it uses it.
 */
const looks = (...taps: string[]) => member('UserTxSelView', { walk: (game) => game.tap(...taps) })

/**
 * For 'place' the parameter is a function, so the entries are read when it is called and not while
 * this module loads. Locked places sort last, so at(-1) is a locked one if there is any.
 */
export const states: States = {
  avatars: member('UserTxSelView'),
  avatar: looks('举灯的小满'),
  timed: looks('七年雨'),
  frames: looks('头像框'),
  bubbles: looks('气泡框'),
  titles: looks('称号'),
  nobles: looks('贵族框'),
  grades: looks('等级框'),
  scenes: looks('场景'),
  scene: looks('场景', '夜灯廊'),
  preview: looks('场景', '夜灯廊', '预览'),
  moved: looks('场景', '夜灯廊', '解锁', '使用'),
  home: member('MainScreen', { prepare: ({ player }) => Object.assign(scenes(player), { owned: [1, 4], home: 4 }) }),
  space: member('SceneSelect'),
  space_preview: member('SceneAlert2', { param: { id: 103 } }),
  place: member('UserSceneDetail', { param: () => scene_entries(true).at(-1) as ReturnType<typeof scene_entries>[0] }),
  lost: member('XSTXAlert', { param: { key: 'txc', darr: [105, 205, 406, 509, 605], add_avatar: [] } }),
}

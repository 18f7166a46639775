/*
 * Builds preview states of pop-ups that lie over the home screen. Each state goes through over,
 * which waits for the content, lays out a full-size scene and only then calls make, so no pop-up
 * is constructed before open_content has finished.
 */
import { stand_in } from '#core/testing'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { DLTAlert } from './DLTAlert'
import { HeFuAwardAlert } from './HeFuAwardAlert'
import { NewModular } from './NewModular'
import { TiShiAlert } from './TiShiAlert'

/** Over the home screen's scene. */
const over =
  (make: () => DisplayNode): (() => Promise<DisplayNode>) =>
  async () => {
    await open_content('MERGEAWARD')
    const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
    scene.addChild(Object.assign(new Picture('scene-palace_jpg?time:night'), { left: 0, right: 0, bottom: 0 }))
    // Added after the picture, so that the pop-up is drawn above it.
    scene.addChild(make())
    return scene
  }

export const states: States = {
  poster: over(
    () =>
      new DLTAlert({
        title: '元宵灯会',
        bg: 'actdlbg1_jpg',
        role: { mid: 195 },
        ok_d: {},
        desc_d: { text: '猜灯谜，迎贵客' },
        time_d: { text: '5月6日10时 － 5月9日0时' },
      }),
  ),
  new: over(() => new NewModular({ icon: 'open_tower_png', name: '摘星楼', pos: { x: 60, y: 900 } })),
  level: over(() => new TiShiAlert({ type: 1, info: { newlv: 37 } })),
  fund: over(() => new TiShiAlert({ type: 3, id: 2 })),
  gift: over(() => {
    // The proxy must be replaced before the pop-up is made: its row is looked up from these
    // values, here type 1 and vip 3.
    stand_in('GameProxy', { user_vip: 3, user_lv: 36, coop_award_id: 1 } as object)
    return new HeFuAwardAlert()
  }),
}

/*
 * Sets up the channel's windows in fixed situations, each a named entry that builds its scene on
 * demand. `over` opens the content, sets the channel and lays the window over a picture of the
 * palace, while `gift` and `seen_before` prepare the data and the opening time that a window
 * reads.
 */
import { AppConfig } from '#core/config/AppConfig'
import { itemtype } from '#core/names/items'
import { OZ_TAG } from '#core/names/tags'
import { stand_in } from '#core/testing'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { AddDesktopAlert } from './AddDesktopAlert'
import { ShareShijianView } from './ShareShijianView'
import { WanBaLiBaoAlert } from './WanBaLiBaoAlert'
import { WXGZHaoAlert } from './WXGZHaoAlert'
import { WxUnionJoinAlert } from './WxUnionJoinAlert'

/** Over the home screen's scene, on a channel. */
const over =
  (make: () => DisplayNode, tag = 'dev'): (() => Promise<DisplayNode>) =>
  async () => {
    await open_content('WANBALIBAO WBSHARESJ')
    // The tag is global, so each state sets its own and does not inherit the last one. It has to
    // be set before `make` runs, since the window picks its layout by it.
    AppConfig.OZTag = tag
    const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
    scene.addChild(Object.assign(new Picture('scene-palace_jpg?time:night'), { left: 0, right: 0, bottom: 0 }))
    scene.addChild(make())
    return scene
  }

function gift(libao: number, text?: string): void {
  // The amounts vary with the id: 1001 is divisible by 7 and gives 1, and 1007 gives 7.
  const awards = [1001, 1002, 1003, 1005, 1006, 1007].map((id) => ({ type: itemtype.ITEM, id, shuliang: 1 + (id % 7) }))
  stand_in('GameProxy', { get_wanbalibao: () => ({ libao }), wenzi_award: { awards, text } } as object)
}

const seen_before = (seconds: number): AddDesktopAlert => {
  // With 20 seconds gone the window still counts down from 40; with 61 the wait is over and the
  // button shows. As the time is not zero, the window does not replace it.
  AddDesktopAlert.OPEN_TIME = clock.epoch() - seconds * 1000
  return new AddDesktopAlert()
}

export const states: States = {
  desktop: over(() => seen_before(20)),
  desktop_ready: over(() => seen_before(61)),
  desktop_own: over(() => seen_before(20), OZ_TAG.PF_OP_GAME),
  account: over(() => new WXGZHaoAlert(true)),
  account_host: over(() => new WXGZHaoAlert(), OZ_TAG.PF_WX_GAME),
  group: over(() => new WxUnionJoinAlert(true)),
  gift: over(() => {
    gift(1)
    return new WanBaLiBaoAlert()
  }),
  drawn: over(() => {
    gift(1, '手气不错，灯上写着您的名字。')
    return new WanBaLiBaoAlert('wenzi')
  }),
  share: over(() => new ShareShijianView({ id: 5, sj_id: 7 })),
}

/*
 * Supplies the gallery with made-up servers, an account proxy and a backdrop for pop-ups, so that
 * login views can be drawn without a real login.
 */
import { register_proxy } from '#core/facade/proxies'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { GameProxy } from '#player/state/GameProxy'

const NAMES = ['晴都春市', '柳津渡口', '七灯渡', '云脊关', '赤窑谷', '听沙原', '月沼', '雾螺湾', '霜铃原', '倒影城']

/** Fake data for the gallery. */
export const SERVERS = Object.fromEntries(
  Array.from({ length: 37 }, (_, index) => {
    const name = `${NAMES[index % NAMES.length]}`
    // Index 35 and 36 pass, so servers 36 and 37 are the new ones.
    return [index + 1, { id: index + 1, name, is_new: Number(index > 34) }]
  }),
)

/** Puts a stand-in for the player's account in place. */
export function players(account: Partial<GameProxy>): void {
  // The account is spread last, so its fields win over these defaults.
  const nothing = { user_info: {}, last_ser: 0, wx_openChannle: [], restart_time: 0, get_once: () => true }
  register_proxy('GameProxy', { ...nothing, ...account } as unknown as GameProxy)
}

/** A pop-up over the start screen's scene. */
export function over_cover(alert: DisplayNode): DisplayNode {
  // The picture goes in before the pop-up, which therefore lies on top.
  const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
  scene.addChild(Object.assign(new Picture('scene-cover_jpg'), { left: 0, right: 0, bottom: 0 }))
  scene.addChild(alert)
  return scene
}

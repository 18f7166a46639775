import { register_proxy } from '#core/facade/proxies'
import type { GameProxy } from '#player/GameProxy'

/** Fake data for the gallery. */
const NAMES = ['晴都春市', '柳津渡口', '七灯渡', '云脊关', '赤窑谷', '听沙原', '月沼', '雾螺湾', '霜铃原', '倒影城']

export const SERVERS = Object.fromEntries(
  Array.from({ length: 37 }, (_, index) => {
    const name = `${NAMES[index % NAMES.length]}`
    return [index + 1, { id: index + 1, name, is_new: Number(index > 34) }]
  }),
)

/** Puts a stand-in for the player's account in place. */
export function players(account: Partial<GameProxy>): void {
  const nothing = { user_info: {}, last_ser: 0, wx_openChannle: [], restart_time: 0, get_once: () => true }
  register_proxy('GameProxy', { ...nothing, ...account } as unknown as GameProxy)
}

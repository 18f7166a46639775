/** Whose palace the hall shows: her own, a friend's, or one that she plunders. */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { oz_game_mode } from '#core/names/views'
import type { CardPages } from '../common/CardListUI'

/**
 * Any mode but normal counts as someone else's palace, tiaoxi and lueduo included.
 */
export const is_own_palace = (): boolean => AppConfig.game_mode === oz_game_mode.normal

export const host = () =>
  AppConfig.is_plundering ? find_proxy('LueDuoProxy')?.get_cur_user() : retrv('FriendProxy').get_curr_tx_friend()

export function host_pages(): CardPages {
  const visit = retrv('WaiJiaoProxy')
  return {
    count: visit.hg_total,
    // Rows may not have arrived yet. `hg_page` is written only once they have, so it names a page
    // that could really be shown.
    rows(page) {
      const rows = visit.get_curr_hg(page)
      if (rows) visit.hg_page = page
      return rows
    },
    // The request for a page. `type` is 1 when plundering and 0 for a friend, and a missing host
    // goes out as id 0.
    ask: (page) => ({
      t: OZ_NETS.CS_FRIEND_HGONG,
      page,
      other_id: host()?.user_id ?? 0,
      type: Number(AppConfig.is_plundering),
    }),
  }
}

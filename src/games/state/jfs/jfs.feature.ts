/*
 * Connects the house by the river to the game: its replies, its boss battle, its places and the
 * event of the flower queen. The state is a single JFS object, looked up through house() whenever
 * something arrives. Ranks of the boss are the exception: they go straight to their view and are
 * not kept.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { in_place, to_popup, to_scene } from '#core/tools/places'
import { JFS } from './JFSProxy'
import { COURTING, KEY } from './rules'

/**
 * Makes the name known to retrv, so that house() is typed as JFS.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    JFSProxy: JFS
  }
}

const house = () => retrv('JFSProxy')

export const feature: Feature = {
  state: { JFSProxy: () => new JFS() },
  command: {
    [OZ_NETS.SC_WLM_MAIN]: (reply, { request }) => house().onFubenInfo(reply, request),
    [OZ_NETS.SC_WLM_FIGHT]: (reply) => house().onFubenCheck(reply),
    [OZ_NETS.SC_WLM_RANK]: (reply) => fronts.fresh_view(reply, 'JFSFubenRankAlert'),
    [OZ_NETS.SC_HUAKUI_DATA]: (reply) => house().huakui_data(reply),
    [OZ_NETS.SC_HUAKUI_FRESH]: (reply) => house().huakui_fresh(reply),
    [OZ_NETS.SC_HUAKUI_PICK]: (reply) => house().huakui_pick(reply),
    [OZ_NETS.SC_WXACTY_HKXL_LQ]: (reply) => house().lq_hkxli_award(reply),
  },
  reports: { [battle_mode.wlm]: { t: OZ_NETS.CS_WLM_FIGHT, fields: () => ({ type: 1 }) } },
  challenges: {
    [battle_mode.wlm]: {
      tables: ['WL_BOSS', 'WL_BUFF'],
      // The hour is checked before the keys, so at night she reads jfs16 even without a key. These
      // are the texts that onFubenCheck shows when the server refuses for the same reasons.
      refusal: () => (house().isTzTime ? (get_item_num(KEY) ? undefined : Lang.jfs17) : Lang.jfs16),
    },
  },
  at_home: () => house().light_dot(),
  places: {
    [scene_type.jfs]: to_popup('JFSScreen'),
    [scene_type.wlm]: to_scene('JFSFubenScreen', MODULE_NAME.wulin, { net: [{ t: OZ_NETS.CS_WLM_MAIN }] }),
  },
  ways: { [get_way.jfs_hkui]: in_place(scene_type.jfs) },
  events: [
    {
      acts: [COURTING],
      tables: ['RANKPOINT'],
      // The reply goes through huakui_data, which opens HuaKuiScreen by itself; SC_HUAKUI_FRESH
      // only renews the data.
      asks: () => [{ t: OZ_NETS.CS_HUAKUI_DATA }],
      enter: () => fronts.pop_view('JFSScreen'),
    },
  ],
}

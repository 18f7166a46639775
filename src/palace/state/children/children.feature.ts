/*
 * Joins naming, upbringing and marriage into the state of PalaceProxy and leads the server's
 * messages to their handlers. The handlers look the proxy up when a message arrives, not when this
 * module loads. It also ties a scene and two ways of getting items to the children's screen.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { get_way } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { asked } from '#core/net/dispatch'
import { fronts } from '#core/tools/fronts'
import { in_place, to_scene } from '#core/tools/places'
import { Marriage } from './Marriage'
import { Naming } from './Naming'
import { Upbringing } from './Upbringing'

declare module '../PalaceProxy' {
  // This merges the types alone; the members themselves come from `join` below. A class added to
  // one must be added to the other.
  interface PalaceProxy extends Naming, Upbringing, Marriage {}
}

const palace = () => retrv('PalaceProxy')

export const feature: Feature = {
  state: { PalaceProxy: () => join({}, new Naming(), new Upbringing(), new Marriage()) },
  command: {
    [OZ_NETS.SC_HZ_CM]: (reply) => palace().hz_cm_cb(reply),
    [OZ_NETS.SC_HZ_YJCM]: (reply) => palace().hz_yjcm_cb(reply),
    [OZ_NETS.SC_HZ_CEFENG]: (reply) => palace().cefeng_cb(reply),
    [OZ_NETS.SC_HZS_YJCF]: (reply) => palace().yj_cf(reply),
    [OZ_NETS.SC_HZ_RENAME]: (reply) => palace().hz_rename(reply),
    // Goes to `speed_cb` and not straight to the answer table, so that the time of the check is
    // kept up to date.
    [OZ_NETS.SC_HZS_SPEED]: (reply) => palace().speed_cb(reply),
    [OZ_NETS.SC_HZS_JIAOYANG]: (reply) => palace().hzs_jiaoyang(reply),
    [OZ_NETS.SC_HZS_XINGGE_SELECT]: (reply) => palace().hzs_xingge_select(reply),
    [OZ_NETS.SC_HZS_YJYL]: (reply) => palace().hzs_yjyl(reply),
    [OZ_NETS.SC_HZ_LIANYIN]: (reply) => palace().lianyin_cb(reply),
    [OZ_NETS.SC_HZS_LIANYIN_STOP]: (reply) => palace().lianyin_stop_cb(reply),
    [OZ_NETS.SC_SHUHUI_ZINV]: (reply) => palace().shuhui_zinv_cb(reply),
    [OZ_NETS.SC_SHUHUI_DEAL]: (reply) => palace().shuhui_fun_cb(reply),
    [OZ_NETS.SC_HZS_HYZJ]: (reply) => {
      if (!reply.data) return
      // The page is taken from the request. If it is absent, zero or not a number it counts as 1,
      // which opens the view; later pages refresh it.
      const shown = { ...reply, page: Number(asked().page) || 1 }
      if (shown.page > 1) fronts.fresh_view(shown, 'HzsHyzjView')
      else fronts.pop_view('HzsHyzjView', shown)
    },
  },
  places: {
    [scene_type.hzs]: to_scene('HZSuoScreen'),
  },
  ways: {
    [get_way.xyg]: in_place(scene_type.hzs),
    [get_way.znxq]: in_place(scene_type.hzs),
  },
}

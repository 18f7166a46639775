/*
 * Ties the selection to the rest of the game: it registers the proxy, hands it the server's
 * replies and timers, and says how a player gets to the scene. Replies pass straight to the proxy,
 * which holds all the state; nothing is kept here. The ways lead to one scene, with or without a
 * kind of draw, and `to_draw` decides whether she may enter.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { xuanxiu_type } from '#core/names/palace'
import { auto_type } from '#core/names/timers'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { in_place } from '#core/tools/places'
import { texts } from '#core/tools/texts'
import { prize_news } from '#social/state/chat/message'
import { draw_kind, STAR_SEA } from '../draws'
import { XXiuProxy } from './XXiuProxy'

/**
 * Makes `retrv('XXiuProxy')` known to the type checker. The object itself comes from the `state`
 * entry below, so the two names must agree.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    XXiuProxy: XXiuProxy
  }
}

/**
 * Looked up at each call and not once on loading, when the proxy need not exist yet.
 */
const selection = () => retrv('XXiuProxy')

/** By default to the first. She hears from when on the others are open. */
function to_draw(type: unknown): void {
  // An unknown or missing type gives an empty kind, with neither VIP level nor module to meet, so
  // the scene opens and receives `type` as it came.
  const { module, vip = 0 } = draw_kind(type) ?? {}
  if (retrv('GameProxy').user_vip < vip) fronts.float(texts.format(Lang.fwp10, texts.format(Lang.r00000, vip)))
  else if (!module || open.check_fun_open(module)) fronts.scene_change('XXiuNewScreen', type)
}

export const feature: Feature = {
  state: { XXiuProxy: () => new XXiuProxy() },
  command: {
    [OZ_NETS.SC_XXIU_INFO]: (reply) => selection().init_xxiu_info(reply),
    [OZ_NETS.SC_XXIU_TYPE]: (reply) => selection().xxiu_type_cb(reply),
    [OZ_NETS.SC_XXIU_CHENGJIU]: (reply) => selection().xxiu_yfcj_lq(reply),
    [OZ_NETS.SC_XXIU_SY]: (reply) => selection().xxiu_sy_cb(reply),
    [OZ_NETS.SC_XXIU_SY_AWARD]: (reply) => selection().xxiu_sy_award(reply),
  },
  heard: {
    'world xhsy': prize_news((act_id) => (act_id === STAR_SEA ? [87, 'xxiusy10'] : [73, 'xxiusy08'])),
  },
  // A new level or rank may open a draw, whose first one is free.
  start() {
    // Either notice leads to the same full check, whatever it carries. Before the info reply has
    // come there are no records, so such an early check finds no free draw.
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.USER_LV_CHANGE, OZ_NOTICE.FRESH_VIP],
      handleNotification: () => selection().check_draws(),
    })
  },
  home: [{ asks: [{ t: OZ_NETS.CS_XXIU_INFO }] }],
  once: { [OZ_NETS.CS_XXIU_INFO]: 'never' },
  places: {
    [scene_type.pick]: { module: MODULE_NAME.xuxiu, enter: to_draw },
  },
  ways: {
    [get_way.xh]: in_place(scene_type.pick),
    [get_way.xhjz]: in_place(scene_type.pick, xuanxiu_type.junzi),
    [get_way.xhms]: in_place(scene_type.pick, xuanxiu_type.mingshi),
    [get_way.xhgs]: in_place(scene_type.pick, xuanxiu_type.guoshi),
    [get_way.xhyf]: in_place(scene_type.pick, xuanxiu_type.yuanfen),
  },
  timers: {
    // The types that `check_draws` takes from `free.timer` have to be listed here to reach
    // `auto_cb`. A kind with a new timer type needs its own line, or its dot would not light when
    // the wait ends.
    [auto_type.ybao]: (due) => selection().auto_cb(due),
    [auto_type.ybi]: (due) => selection().auto_cb(due),
    [auto_type.xxiu]: (due) => selection().auto_cb(due),
    [auto_type.zjin]: (due) => selection().auto_cb(due),
    [auto_type.yuanfen]: (due) => selection().auto_cb(due),
  },
}

/*
 * Registers the stage state and routes messages to it. Server replies and two notices from inside
 * the game arrive in one command table, each handed to a method of FubenProxy. The feature also
 * names the requests that settle the two kinds of battle, what the home screen asks for, and how
 * places and ways lead to the map.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Command } from '#core/facade/commands'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fb_mode } from '#core/names/stage'
import { router } from '#core/system/router'
import { in_place } from '#core/tools/places'
import { type FubenProxy, fuben_proxy } from './FubenProxy'

/**
 * Adds the entry to the shared list of proxies, so that `retrv('FubenProxy')` has the right type
 * everywhere.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    FubenProxy: FubenProxy
  }
}

/**
 * Fetched at each call, because the table below is built while the module loads.
 */
const stages = () => retrv('FubenProxy')

/** A battle of the usual line is won once: when none is left to her now, the map opens where stages can be fought again. */
function to_map(line?: unknown): void {
  const { normal_fb_stage, tg_stage_id } = retrv('GameProxy')
  // With 15 as the newest stage and 14 as the last one won, a normal stage is left and the easy
  // map opens. When both are 15 nothing is left there, and the hard map opens.
  const stage_type = normal_fb_stage > tg_stage_id ? fb_mode.easy : fb_mode.hard
  // `Object` turns a missing `line` into an empty object. It is spread last, so a `stage_type` in
  // it overrides the one worked out above.
  router.check_screen('FubenScreen', { stage_type, ...Object(line) })
}

/**
 * Every handler looks the proxy up when its message arrives and passes the payload on unchanged,
 * so the handling itself belongs to FubenProxy.
 */
const FubenCommand: Command = {
  [OZ_NETS.SC_FUBEN_CHAPTER_OPEN]: (reply) => stages().init_chapter_info(reply),
  [OZ_NETS.SC_FUBEN_TASK]: (reply) => stages().fb_task_info(reply),
  [OZ_NETS.SC_FUBEN_CHUZHAN]: (reply) => stages().init_fuben_chuzhan(reply),
  [OZ_NETS.SC_FUBEN_GET_AWARD]: (reply) => stages().init_award_info(reply),
  [OZ_NETS.SC_FUBEN_ZHUZHAN]: (reply) => stages().getZhuzhanCb(reply),
  [OZ_NETS.SC_GET_TEMPLE_FIGHT]: (reply) => stages().init_temple_fight(reply),
  [OZ_NETS.SC_TEMPLE_FB_FIGHT]: (reply) => stages().fb_jiesuan(reply),
  [OZ_NETS.SC_JQ_CJLQ]: (reply) => stages().fb_cjlq(reply),
  [OZ_NETS.SC_FUBEN_SAODANG]: (reply) => stages().init_saodang_info(reply),
  [OZ_NETS.SC_FUBEN_BUY_SAODANG]: (reply) => stages().init_buy_saodang(reply),
  [OZ_NETS.SC_ZB_YJSD]: (reply) => stages().init_equip_saodang_info(reply),
  [OZ_NETS.SC_CHECK_FB_SAODANG]: (reply) => stages().fb_saodang(reply),
  // From here on the keys are notices and not server messages, and they carry a kind or a change
  // in place of a reply.
  [OZ_NOTICE.FUBEN_SAODANG]: (kind) => stages().fuben_saodang(kind),
  [OZ_NOTICE.NEW_FRIEND]: (change) => stages().addSupNum(change),
}

export const feature: Feature = {
  state: { FubenProxy: fuben_proxy },
  command: FubenCommand,
  reports: {
    [battle_mode.fuben]: { t: OZ_NETS.CS_FUBEN_GET_AWARD },
    [battle_mode.temple_test]: { t: OZ_NETS.CS_TEMPLE_FB_FIGHT },
  },
  home: [{ asks: [{ t: OZ_NETS.CS_FUBEN_CHAPTER_OPEN }], tables: ['JUQING_DETAILS'] }],
  once: { [OZ_NETS.CS_FUBEN_CHAPTER_OPEN]: 'never' },
  places: {
    [scene_type.ljing1]: { enter: to_map },
    [scene_type.ljing2]: { enter: to_map },
  },
  ways: {
    [get_way.fbs]: in_place(scene_type.ljing2),
    [get_way.zxd]: in_place(scene_type.ljing1),
  },
}

/*
 * Adds her own guild to the shared UnionProxy and describes the ways that lead into it. Places and
 * ways end in `to_guild`, which notes the wanted place and sends CS_UNION_INIT; the answer comes
 * back to `union_cb`. CS_UNION_MAIN is asked for at home unless the guild id is exactly 0, so an
 * id that is still undefined counts as due as well.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { auto_type } from '#core/names/timers'
import { in_place } from '#core/tools/places'
import { to_guild } from './doors'
import { OwnGuild } from './OwnGuild'

declare module './UnionProxy' {
  interface UnionProxy extends OwnGuild {}
}

const union = () => retrv('UnionProxy')

const module = MODULE_NAME.jzu
/**
 * `jz_mijing` and `jz_sl` have no scene type here: their ways name `scene_type.jiazu` and give the
 * place as second argument. A way that gives none, such as `get_way.zzj`, falls back to `jz_main`.
 */
const { jz_main, jz_jijie, jz_juexing, jz_mijing, jz_sl } = Transfer_Jz_Go_Type

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new OwnGuild() },
  command: {
    [OZ_NETS.SC_UNION_INIT]: (reply) => union().union_cb(reply),
    [OZ_NETS.SC_UNION_MAIN]: (reply) => union().init_union(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_UNION_MAIN }], tables: ['GONGHUIHUIZHANG'], due: () => union().union_id !== 0 }],
  once: { [OZ_NETS.CS_UNION_INIT]: 'never' },
  web_notices: { [WEB_NOTICE.TIREN]: [{ t: OZ_NETS.CS_UNION_INIT }] },
  places: {
    [scene_type.jiazu]: { module, enter: (place) => to_guild((place as Transfer_Jz_Go_Type) || jz_main) },
    [scene_type.jz_jijie]: { module, enter: () => to_guild(jz_jijie) },
    [scene_type.jz_juexing]: { module, enter: () => to_guild(jz_juexing) },
  },
  ways: {
    [get_way.zzj]: in_place(scene_type.jiazu),
    [get_way.jz_fl]: in_place(scene_type.jiazu),
    [get_way.jz_jzjj]: in_place(scene_type.jiazu),
    [get_way.jzjx]: in_place(scene_type.jz_juexing),
    [get_way.jzmj]: in_place(scene_type.jiazu, jz_mijing),
    [get_way.jzmj_sfbl]: in_place(scene_type.jiazu, jz_mijing),
    [get_way.jzsl]: in_place(scene_type.jiazu, jz_sl),
    [get_way.jzsl_gxsz_grph]: in_place(scene_type.jiazu, jz_sl),
    [get_way.jzsl_sszf_sslz]: in_place(scene_type.jiazu, jz_sl),
    [get_way.jzsl_sszf_grph]: in_place(scene_type.jiazu, jz_sl),
    [get_way.jzsl_sszf_shph]: in_place(scene_type.jiazu, jz_sl),
  },
  timers: {
    [auto_type.dynamic_tx]: (due) => union().auto_cb(due),
  },
}

export const complete = ['SC_UNION_INIT']

/*
 * Ties the state of the spirits to the rest of the program by one declarative object. Replies are
 * routed by their message name to methods of a single proxy, which holds what they change. The
 * same object lists what is asked for at home, which scenes belong to the spirits, and how a
 * catching fight is reported.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { in_place, to_scene } from '#core/tools/places'
import { way } from './catch_rules'
import { type LingYaoProxy, spirit_proxy } from './LingYaoProxy'

/**
 * Adds the proxy's type to the shared registry, so that retrv knows what it returns for this name.
 * It has no effect at run time; the object itself is registered under state below.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    LingYaoProxy: LingYaoProxy
  }
}

/**
 * Looked up at each call, so nothing is fetched while this module loads.
 */
const all = () => retrv('LingYaoProxy')

export const feature: Feature = {
  state: { LingYaoProxy: spirit_proxy },
  command: {
    // This handler gets the data alone, the others the whole reply.
    [OZ_NETS.SC_LINGYAO_NEW]: ({ data }) => all().add_new_lingyao(data),
    // The lineups come beside the spirits in this reply, as team_data, so data alone would not do.
    [OZ_NETS.SC_LINGYAO_INFO]: (reply) => all().init_lingyao(reply),
    [OZ_NETS.SC_LINGYAO_SAVE]: (reply) => all().save_queue(reply),
    [OZ_NETS.SC_LINGYAO_SHENGJI]: (reply) => all().onLevelUp(reply),
    [OZ_NETS.SC_LINGYAO_UPXX]: (reply) => all().onUpXx(reply),
    [OZ_NETS.SC_LINGYAO_SMHP]: (reply) => all().onSmhp(reply),
    [OZ_NETS.SC_LINGYAO_RENAME]: (reply) => all().onRename(reply),
    [OZ_NETS.SC_LINGYAO_TALENT]: (reply) => all().lyao_uptalent_cb(reply),
    [OZ_NETS.SC_LINGYAO_XYSJ]: (reply) => all().lingyao_xy_lvup(reply),
    [OZ_NETS.SC_LINGYAO_CHONGSHENG]: (reply) => all().lingyao_reborn(reply),
    [OZ_NETS.SC_LINGYAO_LINGTI_SJ]: (reply) => all().lyao_lt_sj(reply),
    [OZ_NETS.SC_LY_SZ_LV]: (reply) => all().lyao_sz_sj(reply),
    // An answer may hold nothing but its state, so the method cannot count on finding the two
    // spirits in it.
    [OZ_NETS.SC_LINGYAO_ZZ]: (reply) => all().lyao_zz_cb(reply),
    [OZ_NETS.SC_LINGYAO_LIANHUA]: (reply) => all().lyao_lianhua_cd(reply),
    [OZ_NETS.SC_LINGYAO_CL]: (reply) => all().lyao_cl_cb(reply),
    [OZ_NETS.SC_LINGYAO_MIX]: (reply) => all().lyao_mix_cb(reply),
    [OZ_NETS.SC_LINGYAO_XIUXI]: (reply) => all().lyao_xiuxi_cb(reply),
    [OZ_NETS.SC_LYAO_YJ_MIX]: (reply) => all().lyao_yj_mix(reply),
    // Both ways of mixing end in the same handler, so a change to it touches both.
    [OZ_NETS.SC_LY_MIX_SP_HC]: (reply) => all().lyao_yj_mix(reply),
    [OZ_NETS.SC_ZHUOYAO]: (reply) => all().zhuoyao_cb(reply),
    [OZ_NETS.SC_ZHUOYAO_SELECTED]: (reply) => all().zhuoyao_selected(reply),
    [OZ_NETS.SC_LINGYAO_NAME]: (reply) => all().name_lingyao(reply),
    [OZ_NETS.SC_ZHUOYAO_ACTY]: (reply) => all().init_acty(reply),
    [OZ_NETS.SC_ZHUOYAO_ACTYLQ]: (reply) => all().acty_lq_cb(reply),
    [OZ_NETS.SC_ZHUOYAO_ACTYPICK]: (reply) => all().acty_pick_cb(reply),
    [OZ_NETS.SC_YAOQI_INIT]: (reply) => all().init_yaoqi(reply),
    [OZ_NETS.SC_YAOQI_HC]: (reply) => all().yaoqi_hc(reply),
    [OZ_NETS.SC_YAOQI_USE]: (reply) => all().yaoqi_use(reply),
    [OZ_NETS.SC_YAOQI_UNUSE]: (reply) => all().yaoqi_unuse(reply),
    [OZ_NETS.SC_YAOQI_SX]: (reply) => all().yaoqi_sx(reply),
    [OZ_NETS.SC_YAOQI_TFSX]: (reply) => all().yaoqi_tfsx(reply),
    [OZ_NETS.SC_YAOQI_YJSJ]: (reply) => all().yaoqi_sj(reply),
    // This reply calls the weapon jiqi_id, while the handler shared with the line above reads
    // elf_weapon_id. The field is added last, so it wins over one of that name in the reply.
    [OZ_NETS.SC_YAOQI_SJ]: (reply) => all().yaoqi_sj({ ...reply, elf_weapon_id: reply.jiqi_id }),
  },
  reports: { [battle_mode.zhuoyao]: { t: OZ_NETS.CS_ZHUOYAO_SELECTED, fields: () => ({ chose: way.fight }) } },
  home: [{ asks: [{ t: OZ_NETS.CS_LINGYAO_INFO }], tables: ['elf_cig', 'yaoqi_cig'] }],
  once: { [OZ_NETS.CS_LINGYAO_INFO]: 'never', [OZ_NETS.CS_YAOQI_INIT]: 'never' },
  look: () => all().cal_yq_hc(),
  places: {
    [scene_type.elfmain]: to_scene('TeamScreen', MODULE_NAME.elf, { type: 'elf' }),
    [scene_type.zhuoyao]: to_scene('ZhuoYaoMainScreen', MODULE_NAME.elf),
  },
  ways: {
    [get_way.elf]: in_place(scene_type.elfmain),
    [get_way.lysh]: in_place(scene_type.zhuoyao),
  },
}

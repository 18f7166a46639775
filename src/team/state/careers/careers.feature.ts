/*
 * Joins careers and arena into ActyTeamProxy and the mount list into HeroProxy, then routes the
 * server's answers about careers, duels and mounts to the joined object.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Arena } from './Arena'
import { Careers, Mounts } from './Careers'

/**
 * These interfaces merge with the classes in their modules and exist for type checking alone. What
 * is joined in state below must also be named here, or its members are unknown to the compiler.
 */
declare module '../ActyTeamProxy' {
  interface ActyTeamProxy extends Careers, Arena {}
}
declare module '#hero/state/HeroProxy' {
  interface HeroProxy extends Mounts {}
}

/**
 * Looked up at each call, not once when the module loads.
 */
const careers = () => retrv('ActyTeamProxy')

export const feature: Feature = {
  state: {
    ActyTeamProxy: () => join({}, new Careers(), new Arena()),
    HeroProxy: () => new Mounts(),
  },
  command: {
    [OZ_NETS.SC_ZDTZ_CAREER_UP]: (reply) => careers().on_career_up(reply),
    [OZ_NETS.SC_ZDTZ_CAREER_USE]: (reply) => careers().on_career_use(reply),
    [OZ_NETS.SC_CMJJ_PP]: (reply) => careers().on_cmjj_pp(reply),
    [OZ_NETS.SC_CMJJ_PP_SUC]: (reply) => careers().on_cmjj_pp_suc(reply),
    [OZ_NETS.SC_CMJJ_FIGHT_AWARD]: (reply) => careers().on_cmjj_fight_award(reply),
    [OZ_NETS.SC_CMJJ_LOG_DETAIL]: (reply) => careers().on_cmjj_log(reply),
    [OZ_NETS.SC_MOUNT_JFENG]: (reply) => careers().on_mount_jfeng(reply),
    [OZ_NETS.SC_MOUNT_LVUP]: (reply) => careers().on_mount_lvup(reply),
    [OZ_NETS.SC_MOUNT_USE]: (reply) => careers().on_mount_use(reply),
    [OZ_NETS.SC_MOUNT_RESET]: (reply) => careers().on_mount_reset(reply),
  },
}

import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Careers, Mounts } from './Careers'

declare module '../ActyTeamProxy' {
  interface ActyTeamProxy extends Careers {}
}
declare module '#hero/state/HeroProxy' {
  interface HeroProxy extends Mounts {}
}

const careers = () => retrv('ActyTeamProxy')

export const feature: Feature = {
  state: {
    ActyTeamProxy: () => new Careers(),
    HeroProxy: () => new Mounts(),
  },
  command: {
    [OZ_NETS.SC_ZDTZ_CAREER_UP]: (reply) => careers().on_career_up(reply),
    [OZ_NETS.SC_ZDTZ_CAREER_USE]: (reply) => careers().on_career_use(reply),
    [OZ_NETS.SC_MOUNT_JFENG]: (reply) => careers().on_mount_jfeng(reply),
    [OZ_NETS.SC_MOUNT_LVUP]: (reply) => careers().on_mount_lvup(reply),
    [OZ_NETS.SC_MOUNT_USE]: (reply) => careers().on_mount_use(reply),
    [OZ_NETS.SC_MOUNT_RESET]: (reply) => careers().on_mount_reset(reply),
  },
}

/*
 * Routes the server's skill answers and the `skill_cd` timer to the one HeroProxy, whose skill
 * methods come from Skills. The declaration below only merges the types; the `state` factory
 * supplies the object that has the methods at run time.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { Skills } from './Skills'

declare module './HeroProxy' {
  interface HeroProxy extends Skills {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Skills() },
  command: {
    [OZ_NETS.SC_INIT_SKILL]: (reply) => retrv('HeroProxy').init_skill(reply),
    [OZ_NETS.SC_BUY_SKILLPOINT]: (reply) => retrv('HeroProxy').buy_skill_cb(reply),
    [OZ_NETS.SC_SKILL_LVUP]: (reply) => retrv('HeroProxy').skill_levelup(reply),
    [OZ_NETS.SC_SKILL_JJ]: (reply) => retrv('HeroProxy').skill_jj(reply),
    // Shares its handler with `SC_SKILL_JJ`, so a change to `skill_jj` affects both answers.
    [OZ_NETS.SC_SKILL_YJJJ]: (reply) => retrv('HeroProxy').skill_jj(reply),
    [OZ_NETS.SC_WGMJ_USE]: (reply) => retrv('HeroProxy').wgmj_use_cb(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_INIT_SKILL }] }],
  once: { [OZ_NETS.CS_INIT_SKILL]: 'never' },
  timers: {
    [auto_type.skill_cd]: () => retrv('HeroProxy').auto_cb(),
  },
}

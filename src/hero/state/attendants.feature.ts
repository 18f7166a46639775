/*
 * Adds attendants, refining and the lent hero to HeroProxy, and routes their server messages to
 * its methods. The three objects are joined into one state, so a handler reaches any of them
 * through `retrv('HeroProxy')`.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Attendants } from './Attendants'
import { Refining } from './Refining'
import { Support } from './Support'

/**
 * This merging gives HeroProxy the types only; the members themselves come from `join` below. A
 * class added to one place must be added to the other.
 */
declare module './HeroProxy' {
  interface HeroProxy extends Attendants, Refining, Support {}
}

export const feature: Feature = {
  state: { HeroProxy: () => join({}, new Attendants(), new Refining(), new Support()) },
  command: {
    [OZ_NETS.SC_XM_HERO_GLINFO]: (reply) => retrv('HeroProxy').init_hero_xm(reply),
    [OZ_NETS.SC_SHICONG_PAIQIAN]: (reply) => retrv('HeroProxy').shicong_paiqian_cb(reply),
    [OZ_NETS.SC_SHICONG_YJPQ]: (reply) => retrv('HeroProxy').shicong_yjpq_cb(reply),
    [OZ_NETS.SC_SHICONG_QXYJPQ]: (reply) => retrv('HeroProxy').shicong_qxyjpq_cb(reply),
    [OZ_NETS.SC_XM_QXGL]: (reply) => retrv('HeroProxy').qxgl_zn(reply),
    [OZ_NETS.SC_SHICONG_JNGL]: (reply) => retrv('HeroProxy').shicong_jngl_cb(reply),
    [OZ_NETS.SC_XM_XILIAN]: (reply) => retrv('HeroProxy').xm_xilian(reply),
    [OZ_NETS.SC_XM_XILIAN_XUANZE]: (reply) => retrv('HeroProxy').xm_xilian_xuanze(reply),
    [OZ_NETS.SC_ZNFZ_UP]: (reply) => retrv('HeroProxy').znfz_up(reply),
    [OZ_NETS.SC_HERO_ZHUZHAN]: (reply) => retrv('HeroProxy').change_support_cb(reply),
  },
}

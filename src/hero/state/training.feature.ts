/*
 * Joins levels, equipment and advice into HeroProxy and routes their answers there. One notice is
 * handled here as well, because it moves between screens instead of changing records.
 */
import { build } from '#core/config/build'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { Advice } from './Advice'
import { Equipment } from './Equipment'
import { Levels } from './Levels'

declare module './HeroProxy' {
  interface HeroProxy extends Levels, Equipment, Advice {}
}

export const feature: Feature = {
  state: { HeroProxy: () => join({}, new Levels(), new Equipment(), new Advice()) },
  command: {
    [OZ_NETS.SC_HERO_UPLV]: (reply) => retrv('HeroProxy').chero_uplv_cb(reply),
    [OZ_NETS.SC_HERO_LVCY]: (reply) => retrv('HeroProxy').chero_upcylv_cb(reply),
    [OZ_NETS.SC_HERO_EQUIP]: (reply) => retrv('HeroProxy').chero_equip_cb(reply),
    [OZ_NETS.SC_HERO_UPPZ]: (reply) => retrv('HeroProxy').chero_uppz_cb(reply),
    [OZ_NETS.SC_ZB_YJJJ]: (reply) => retrv('HeroProxy').chero_YJJJ_cb(reply),
    [OZ_NETS.SC_ZB_ZHUANHUA]: (reply) => retrv('HeroProxy').zb_zhuanhua_cb(reply),
    // If the screen is already open it is only refreshed, and the `id` of the notice goes unused;
    // from elsewhere the scene is opened with that `id`.
    [OZ_NOTICE.SHOW_XMGL]: (id) => {
      if (build.CURR_SCENE_ID === 'HeroFunScreen') fronts.fresh_view(undefined, 'HeroFunScreen')
      else fronts.scene_change('HeroFunScreen', { id })
    },
  },
}

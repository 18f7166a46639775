/*
 * Ties the study to the rest of the game: the server's replies go to NSFProxy, and both the home
 * screen and the scene's entry ask for the data it lives on. The proxy holds the state and nothing
 * is kept here; study() looks it up at each call, not when this module loads.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { in_place } from '#core/tools/places'
import { NSFProxy } from './NSFProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    NSFProxy: NSFProxy
  }
}

const study = () => retrv('NSFProxy')

/**
 * CS_NSF_MAIN is asked only while check_nsf_data() is false; otherwise the scene opens with an
 * empty request list and uses what the proxy already holds.
 */
function to_study(): void {
  const net = study().check_nsf_data() ? [] : [{ t: OZ_NETS.CS_NSF_MAIN }]
  fronts.scene_change('NSFangScreen', { net })
}

export const feature: Feature = {
  state: { NSFProxy: () => new NSFProxy() },
  command: {
    [OZ_NETS.SC_NSF_MAIN]: (reply) => study().init_nsf_main(reply),
    [OZ_NETS.SC_NSF_JSUO]: (reply) => study().jsuo_kemu(reply),
    [OZ_NETS.SC_NSF_XUEXI]: (reply) => study().xuexi_kemu(reply),
    [OZ_NETS.SC_NSF_SAVE]: (reply) => study().save_kemu_sx(reply),
    [OZ_NETS.SC_NSF_DUIHUAN]: (reply) => study().duihuan(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_NSF_MAIN }], tables: ['nsf_cig'], module: MODULE_NAME.nsf }],
  once: { [OZ_NETS.CS_NSF_MAIN]: 'never' },
  things: [{ ids: (item) => study().takes(item), changed: () => study().check_exchanges() }],
  places: {
    [scene_type.nsf]: { module: MODULE_NAME.nsf, enter: to_study },
  },
  ways: {
    [get_way.sbs]: in_place(scene_type.nsf),
  },
}

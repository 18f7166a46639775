/*
 * Ties the park to the game: seven replies go to the one Park behind SweetProxy, and the event
 * PARK gets its way in.
 */
import { has_begun } from '#activity/state/entry'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { PARK } from './cards'
import { Park } from './Park'

/**
 * Tells the types that retrv gives a Park for this name; it has no effect when the program runs.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    SweetProxy: Park
  }
}

const park = () => retrv('SweetProxy')

export const feature: Feature = {
  state: { SweetProxy: () => new Park() },
  seen: { acty_libao_174: 'SweetMainScreen' },
  command: {
    [OZ_NETS.SC_SWEET_MAIN]: (reply) => park().sweet_main(reply),
    [OZ_NETS.SC_SWEET_INIT]: (reply) => park().sweet_init(reply),
    [OZ_NETS.SC_SWEET_CLICK]: (reply) => park().sweet_click(reply),
    [OZ_NETS.SC_SWEET_XIAOCHU]: (reply) => park().sweet_xiaochu(reply),
    [OZ_NETS.SC_SWEET_OVER]: (reply) => park().sweet_over(reply),
    [OZ_NETS.SC_SWEET_YJTZ]: (reply) => park().sweet_yjtz(reply),
    [OZ_NETS.SC_SWEET_RANK]: (reply) => park().sweet_rank(reply),
  },
  events: [
    {
      acts: [PARK],
      // A run that is known but has not begun only shows a message. If no run is known, the server
      // is asked all the same, and its answer decides between the park and the ranking.
      enter() {
        const run = retrv('Acty2Proxy').get_acty(PARK)
        if (run && !has_begun(run)) fronts.float(Lang.acty_ty004)
        else fronts.enter_by({ t: OZ_NETS.CS_SWEET_MAIN, act_id: PARK })
      },
    },
  ],
}

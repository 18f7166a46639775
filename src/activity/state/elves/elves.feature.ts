/*
 * Lists the elves event, opens its screen from the list or as a place, and passes payments on to
 * LingYaoProxy while the event's check allows it.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { to_scene } from '#core/tools/places'
import { ELVES } from './rules'

export const feature: Feature = {
  later: true,
  events: [
    {
      acts: [ELVES],
      tables: ['ELFPOOLQWARD', 'ACTY146_LIBAO'],
      // The request carries the id of the listed entry, not the number ELVES.
      asks: ({ id: act_id }) => [{ t: OZ_NETS.CS_ZHUOYAO_ACTY, act_id }],
      enter: ({ id: act_id }) => fronts.scene_change('Acty87Screen', { net: [{ t: OZ_NETS.CS_ZHUOYAO_ACTY, act_id }] }),
      dot_when_over: true,
      paid(money) {
        // What she pays after the end counts for nothing.
        if (retrv('Acty2Proxy').check_act_open_by_type(ELVES, 2)) retrv('LingYaoProxy').check_rc(money)
      },
    },
  ],
  places: { [scene_type.acty87]: to_scene('Acty87Screen') },
}

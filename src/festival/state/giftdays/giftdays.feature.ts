/*
 * Registers the gift days as events: the tables they need, the request that fetches their state,
 * the screen they open and what a payment changes. Two groups of acts share all of it but the
 * screen. A pack that is paid for is looked up in NEWYEAR2024LIBAO, and if it belongs to one of
 * these acts, Acty2Proxy is told that it is hers.
 */
import { is_loaded } from '#activity/state/loaded'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { GIFT_BOXES, SPRING_GIFTS } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'

const ACTS = [...SPRING_GIFTS, ...GIFT_BOXES]

/** Gifts for the days around New Year. */
export const feature: Feature = {
  events: [
    {
      acts: ACTS,
      tables: ['NEWYEAR2024LIBAO', 'NEWYEAR2024TASK', 'LIBAO'],
      asks: ({ act_id }) => [{ t: OZ_NETS.CS_XCLQ_MAIN, act_id: Number(act_id), difinfo: true }],
      at_once: GIFT_BOXES,
      dot_when_over: true,
      enter(run) {
        const act_id = Number(run.act_id)
        const scene = SPRING_GIFTS.includes(act_id) ? 'ActyNewYear212Screen' : 'ActyNewYear225Screen'
        fronts.scene_change(scene, { act_id, net: [{ t: OZ_NETS.CS_XCLQ_MAIN, act_id }] })
      },
      paid(_, pack) {
        // Without a pack, or before the table is loaded, the payment changes nothing here.
        const day =
          pack && is_loaded('NEWYEAR2024LIBAO')
            ? ApiTool.getAPINode('NEWYEAR2024LIBAO', { libao_id: Number(pack) })
            : undefined
        if (day && ACTS.includes(day.act_id)) retrv('Acty2Proxy').own_gift_days(day.libao_id, day.act_id)
      },
    },
  ],
}

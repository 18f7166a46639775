import { is_loaded } from '#activity/state/loaded'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import type { ViewName } from '#core/views/names'

const SCENES: Readonly<Record<string, ViewName>> = { 212: 'ActyNewYear212Screen', 225: 'ActyNewYear225Screen' }
const ACTS = Object.keys(SCENES).map(Number)

/** Gifts for the days around New Year. */
export const feature: Feature = {
  events: [
    {
      acts: ACTS,
      tables: ['NEWYEAR2024LIBAO', 'NEWYEAR2024TASK', 'LIBAO'],
      asks: ({ act_id }) => [{ t: OZ_NETS.CS_XCLQ_MAIN, act_id: Number(act_id), difinfo: true }],
      at_once: [225],
      enter({ act_id }) {
        const scene = SCENES[act_id]
        if (scene) fronts.scene_change(scene, { net: [{ t: OZ_NETS.CS_XCLQ_MAIN, act_id: Number(act_id) }] })
      },
      paid(_, pack) {
        const day =
          pack && is_loaded('NEWYEAR2024LIBAO')
            ? ApiTool.getAPINode('NEWYEAR2024LIBAO', { libao_id: Number(pack) })
            : undefined
        if (day && ACTS.includes(day.act_id)) retrv('Acty2Proxy').own_gift_days(day.libao_id, day.act_id)
      },
    },
  ],
}

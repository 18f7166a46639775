/*
 * Registers what the digs, the jigsaw and the cities share, on the same proxy name as the digs'
 * own feature. The ranking alone bypasses that proxy.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { show_ranking } from '../ranking'
import { Explorations } from './Explorations'

const explorations = () => retrv('Acty533Proxy')

export const feature: Feature = {
  state: { Acty533Proxy: () => new Explorations() },
  command: {
    [OZ_NETS.SC_KG_LQCJ]: (reply) => explorations().on_kg_lqcj(reply),
    [OZ_NETS.SC_KG_RANK]: (reply, { request }) => show_ranking(reply, request),
    [OZ_NETS.SC_KG_SUIJI]: (reply) => explorations().suiji_cb(reply),
  },
  timers: {
    // Both timers share one callback, which takes any type but kgnl for the cities' energy.
    [auto_type.kgnl]: (due) => explorations().auto_cb(due),
    [auto_type.shzl]: (due) => explorations().auto_cb(due),
  },
}

import { find_proxy } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { rebirth_of } from '#hero/state/rebirths'
import type { Option } from './HeroBornRender'
import type { Unit } from './units'

/** The kind of transfer that exchanges levels, and the talent from which keepsakes have more to exchange. */
const LEVELS = 1
const AWAKENING = 5

export const keepsake_of = ({ mid }: Pick<Unit, 'mid'>) => find_proxy('XinWuProxy')?.get_hero_xinwu_info(mid)

function why_not(from: Unit, to: Unit): string {
  const both = [from, to].map(keepsake_of)
  if (both.every((one) => !one || (!one.exp && one.star === 1 && !one.talent_star))) return Lang.zs12
  return both[0]?.star === both[1]?.star ? '' : Lang.zs13
}

/** What can be moved between the keepsakes of two heroes. */
export const transfer_options = (from: Unit, to: Unit): Omit<Option, 'select'>[] =>
  (ApiTool.getAPINodes('REBIRTH', { rebrith_type: rebirth_of.keepsake }) ?? []).map(({ type, show_name, cost2 }) => ({
    type,
    title: show_name,
    cost: sum(cost2).slice(0, 1),
    text: (from.talent >= AWAKENING ? Lang.zs23 : Lang.zs24)[type - 1],
    ts: type === LEVELS ? why_not(from, to) : '',
  }))

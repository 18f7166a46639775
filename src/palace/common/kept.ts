import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BUSY, type Reason, why_busy } from '../state/busy'
import { is_child, type Person } from '../state/records'
import type { Card } from './FeiziRender'

/** Somebody, or whom a card shows, as she is now; nobody who has left the palace. */
export const person_of = (who: Card | Person): Person | undefined =>
  is_child(who) ? retrv('PalaceProxy').get_hz1_by_id(who.id) : retrv('PalaceProxy').get_curr_mn(who.id)

const link_of = (who: Person): number => who.is_associated[1] ?? 0

/** What keeps somebody where she is, and how far back it puts her in a list. */
const KEPT: Readonly<Record<Reason, (who: Person) => readonly [text: string, weight: number]>> = {
  rest: () => [Lang.yhy027, 100_000],
  offer: () => [Lang.yhy025, 200_000],
  ill: () => [Lang.yhy030, 300_000],
  linked: (who) => [(Lang.gltxtlist[link_of(who)] ?? '') + Lang.yhy061, 400_000 + 10_000 * link_of(who)],
  race: () => [Lang.yxd41, 500_000],
  treasure: () => [Lang.scdju136, 600_000],
  district: ({ hy_state: id }) => [
    Tools.format(Lang.yxd34, ApiTool.getAPINode('HY_DISTRICT', { id })?.stage_name2 ?? Lang.hy_main_title),
    700_000 + 1000 * id,
  ],
}

export const EVERYTHING = Object.keys(BUSY) as Reason[]

export function kept(who: Person | undefined, heeded: readonly Reason[] = EVERYTHING) {
  const reason = who && why_busy(who, heeded)
  const [text, weight] = who && reason ? KEPT[reason](who) : [undefined, 0]
  return { text, weight }
}

/** The free first, each group by rising charm. */
export const by_freedom = (people: readonly Person[], heeded: readonly Reason[] = EVERYTHING): Person[] => {
  const place_of = (who: Person): number => who.meili + kept(who, heeded).weight
  return [...people].sort((a, b) => place_of(a) - place_of(b))
}

/** Her guardian beasts as a screen lists them. */
import { retrv } from '#core/facade/proxies'
import { get_color } from '#core/tools/guardian_look'
import type { IconCellData } from '#ui/cells/GSSRender'
import { beast_row } from '../state/guardians/lines'
import type { GuardRecord } from '../state/guardians/records'

/** The assisting beast stands before all others. */
const FIRST = 500

const place_of = ({ id, is_assist }: GuardRecord): number => Number(beast_row(id)?.Talent) + (is_assist ? FIRST : 0)

/** The ids of those that a screen shows. They stay in this order as long as it is open. */
export const in_order = (shown: (id: number) => unknown = () => true): number[] =>
  Object.values(retrv('TempleProxy').guard_infos)
    .filter(({ id }) => shown(id))
    .toSorted((a, b) => place_of(b) - place_of(a) || a.id - b.id)
    .map(({ id }) => id)

export function beast_card(id: number): IconCellData {
  const { name, Talent: talent } = beast_row(id) ?? {}
  const { is_use = 0 } = retrv('TempleProxy').guard_infos[id] ?? {}
  return { id, talent, name, item: `guardytx${id}${get_color(id, is_use)}_png` }
}

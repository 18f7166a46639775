/** The portraits that the game's own consorts keep for those who know them. */
import { find_proxy, retrv } from '#core/facade/proxies'
import { shortage } from '#core/growth/cost'
import type { Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'

/** Of the first kind anybody's can be had, of the others only her own consorts'. */
const PUBLIC = 1

export const may_unlock = ({ type }: Pick<Row<'SYSFZINFO'>, 'type'>, owned: boolean): boolean =>
  type === PUBLIC || owned

export function portrait_state({ id, type, unlock_lihui_id, unlock_lihui_cost }: Row<'SYSFZINFO'>) {
  const palace = retrv('PalaceProxy')
  if (palace.specialtj_info.some(({ avatar }) => avatar === unlock_lihui_id)) return 'open'
  const seated = find_proxy('GYuanProxy')?.get_systemFZ_data()
  if (!may_unlock({ type }, Boolean({ ...palace.get_systemFZ_data(), ...seated }[id]))) return 'closed'
  return shortage(awards.get_award(unlock_lihui_cost)) ? 'short' : 'ready'
}

import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { pack_of } from '#core/tools/packs'
import type { OfferedPack } from '#ui/trade/PackRowRender'
import { table_act } from '../state/reruns'
import { why_closed } from './times'

export type PackRow = Row<'ACTY146_LIBAO'>

export const packs_of = (act_id: Id, type: number): readonly PackRow[] =>
  ApiTool.getAPINodes('ACTY146_LIBAO', { act_id: table_act(act_id), type }) ?? []

/** An event's pack as she can buy it now. It keeps its place in the table, where `paixu` means something else in each event. */
export function offered(row: PackRow): OfferedPack {
  const activities = retrv('Acty2Proxy')
  const run = activities.get_acty(activities.check_fanchang(row.act_id))
  const act_id = run?.id ?? ''
  const choose = (select_seat: number) => (award_seat: number) => ({
    t: OZ_NETS.CS_146_SELECT,
    act_id,
    gift_id: row.id,
    select_seat,
    award_seat,
  })
  return {
    ...pack_of(row, retrv('Acty146Proxy').libao[row.id], { choose }),
    price: ApiTool.getAPINode('LIBAO', { id: row.id })?.price ?? row.price,
    locked: why_closed(run),
  }
}

/** One that each player buys once, whatever its row allows. */
export const offered_once = (row: PackRow): OfferedPack => ({ ...offered(row), limit: 1, sold_out: Lang.acty7522 })

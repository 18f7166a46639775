import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { pack_of } from '#core/tools/packs'
import { config_of } from '#festival/state/blood/featured'
import type { OfferedPack } from '#ui/trade/PackRowRender'
import { table_act } from '../state/reruns'
import { FIXED } from '../state/wishes/packs'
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

/** A box that many packs hold, whatever their event. */
const COMMON_BOX = 11_383

/** The gift box of a blood line, which holds one of several things; 0 where its packs bring none. Needs ITEMAWARDS. */
export function gift_box_of(act_id: Id): number {
  const things = packs_of(act_id, FIXED).flatMap(({ normal_award }) => awards.get_award(normal_award))
  const box = things.find(({ id }) => id !== COMMON_BOX && ApiTool.getAPINode('ITEMAWARDS', { item: id }))
  return config_of(Number(act_id)).lbid ?? box?.id ?? 0
}

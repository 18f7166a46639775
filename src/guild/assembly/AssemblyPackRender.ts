/*
 * Adds to an ordinary pack row the condition that the guild must have paid a certain sum together.
 */
import { offered_once, type PackRow } from '#activity/common/packs'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type OfferedPack, PackRowRender } from '#ui/trade/PackRowRender'

/** A pack that opens once the guild's members have paid enough together. */
export class AssemblyPackRender extends PackRowRender<PackRow> {
  override look(row: PackRow): OfferedPack {
    const pack = offered_once(row)
    const { assembly_sum_money: sum } = retrv('UnionProxy')
    const early = sum < row.buy_need_num
    // The pack's own lock goes first. Otherwise, with 300 paid of 500 needed, the row is locked
    // with a text naming both; at exactly 500 it opens.
    const locked = pack.locked || (early && Tools.format(Lang.jz312, sum, row.buy_need_num))
    // Replaces buying by a message only where the sum is the sole obstacle.
    const buy = early && !pack.locked ? () => Tools.float(Tools.format(Lang.jz313, row.buy_need_num)) : undefined
    return { ...pack, sold_out: Lang.jz334, locked, buy, last: early, order: row.id }
  }
}

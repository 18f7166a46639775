import type { Id } from '#core/Main'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { line_of } from '../blood/lines'
import { type BloodWare, blood_wares, type shelf } from './wares'

/** A shelf of an activity's shop as she can buy from it now. How long after the end it sells, its server decides. */
export function blood_offers(act: Id, type: shelf): (BloodWare & { bought: number; judge: 'server'; ask: Request })[] {
  const act_id = Number(act)
  return blood_wares(act, type).map((ware) => ({
    ...ware,
    // An earlier purchase may be answered while she chooses how many.
    get bought() {
      return line_of(act).acty_of(act).shop_info[ware.id] ?? 0
    },
    judge: 'server',
    ask: { t: OZ_NETS.CS_BLOODSHOP_BUY, id: ware.id, num: 1, act_id },
  }))
}

import type { ActyTimeItem } from '#activity/state/entry'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'

/** When it is over, its ranking is what remains to be seen. */
export const to_ranking = ({ act_id }: ActyTimeItem): void =>
  fronts.cs_data({ t: OZ_NETS.CS_KG_RANK, act_id: Number(act_id) })

/** What she has bought in the event's shop. */
export const ask_shop = ({ id: act_open_id }: ActyTimeItem) => ({
  t: OZ_NETS.CS_ACTYXL_SHOP,
  act_open_id,
  difinfo: true,
})

import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { DIGS } from '../state/digs/rules'
import { FISHING, RODS } from '../state/fishing/rules'

/** The tools of an event: rods, or the hammers of a dig. */
export interface Rack {
  title: string
  /** Rows of FISHEQUIP. */
  ids: readonly number[]
  act_id: number
  /** Whose shop sells those that she lacks. */
  act_open_id: number
  /** What the first one looks like, which is no thing of the bag. */
  picture: string
  in_use(): number
  is_hers(id: number): boolean
  use(id: number): Request
  /** She has looked at them. */
  see(): void
}

const fishing = () => retrv('TeamFishProxy')
const digs = () => retrv('Acty533Proxy')

export const rack_of = (act_id: number): Rack =>
  DIGS[act_id]
    ? {
        act_id,
        title: Lang.dig_hammers,
        ids: DIGS[act_id].tools,
        act_open_id: digs().act_open_id,
        picture: 'thing-hammer_png',
        in_use: () => digs().cur_equip_id,
        is_hers: (id) =>
          Object.values(digs().equips).some(({ weapon_id, unlock_num }) => weapon_id === id && unlock_num > 0),
        use: (equip_id) => ({ t: OZ_NETS.CS_KG_EQUIP_USE, act_id, equip_id }),
        see: () => digs().see_tools(),
      }
    : {
        act_id: FISHING,
        title: Lang.fish_rod_title,
        ids: RODS,
        act_open_id: fishing().act_open_id,
        picture: 'thing-rod_png',
        in_use: () => fishing().cur_rod_id,
        is_hers: (id) => fishing().equips.some(({ equip_id }) => equip_id === id),
        use: (equip_id) => ({ t: OZ_NETS.CS_ZDDY_USE_ROD, equip_id }),
        see: () => fishing().see_rods(),
      }

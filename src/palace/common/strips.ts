/** Whose heads stand in the strip of each screen, and what choosing one of them does. */

import { find_proxy, retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { has_ready_bond } from '../state/bonds'
import { palace_dots } from '../state/dots'
import { as_row } from '../state/records'
import type { Card } from './FeiziRender'

export interface Strip {
  people(): Card[]
  /** How many there are, when not all have come. */
  total?(): number
  /** Fetches the next of them. */
  more?(): void
  /** Returns what the screen is refreshed with. */
  choose(who: Card): unknown
}

/** A bond of hers can be unlocked. */
export function has_dot({ id }: { id: string }): boolean {
  const consort = retrv('PalaceProxy').get_curr_mn(id)
  return Boolean(Tools.get_tishi(palace_dots.consort(id)) || (consort && has_ready_bond(consort)))
}

export const with_dot = <T extends Card>(who: T): T => ({ ...who, ts: has_dot(who) })

/** The first guide shows only the one whom she chose. */
export const is_in_sight = ({ mid }: { mid: number }): boolean =>
  !is_guided() || mid === Number(retrv('GuideProxy').slt_role)

/** She may have skipped pages: the first that is missing comes next. */
function more_children(): void {
  const palace = retrv('PalaceProxy')
  const type = palace.cur_hzs_type
  if (type !== 2 && type !== 3) return
  let page = 1
  while (palace[`hzs_list${type}`][page]) page++
  if (page > Math.ceil(palace[`hzs_total${type}`] / OZ_COMMON.PAGE_NUM)) return
  const shaixuan = JSON.stringify(palace.hzs_shaixuan)
  Tools.cs_data({ t: OZ_NETS.CS_HZS_DATA, type, page, shaixuan, skip: true })
}

export const STRIPS: Readonly<Record<string, Strip>> = {
  YXDQueen: {
    people: () => retrv('PalaceProxy').get_yxd_list('all').filter(is_in_sight).map(with_dot),
    choose: ({ id }) => retrv('PalaceProxy').set_curr_mn(id),
  },
  HzHudongScreen: {
    people: () => retrv('PalaceProxy').get_page_data('all') ?? [],
    total: () => retrv('PalaceProxy')[`hzs_total${retrv('PalaceProxy').cur_hzs_type ?? 1}`],
    more: more_children,
    choose: (child) => child,
  },
  QFChuZhiView: {
    people: () => find_proxy('LueDuoProxy')?.qfg_list.map(as_row) ?? [],
    choose({ id }) {
      const plunder = find_proxy('LueDuoProxy')
      const captive = plunder?.qfg_list.find((each) => each.id === id)
      if (captive) plunder?.set_curr_fz(captive)
      return captive
    },
  },
}

/*
 * Holds the rules of the exchange: who is on offer, what locks her, whether she is here and
 * whether the points suffice. The list, her own screen and the shop's renderer draw on them, so a
 * change here shows in several places.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { as_consort, type ConsortRecord } from '#palace/state/records'
import { consort_price } from '../state/fate_offers'
import { cleared, stage_number } from '../state/stage_lines'

export type Offer = Row<'SYSFZINFO'>

export const offers = (): Offer[] => ApiTool.getAPI('SYSFZINFO').filter(({ need_item }) => need_item)

/** What opens it; nothing once that stage is won. */
export const stage_lock = (stage: number): string =>
  cleared(stage) ? '' : Tools.format(Lang.yfdh_tj, stage_number(stage)) + Lang.fzxp3

/** In the palace, or in its garden. */
export const is_here = ({ id }: Offer): boolean =>
  [retrv('PalaceProxy'), find_proxy('GYuanProxy')].some((home) => home?.get_curr_mn_bymid(id))
/**
 * Holding exactly the price is enough: 520 against 520 is not short.
 */
export const is_short = (offer: Offer): boolean => Tools.get_item_num(OZ_ITEM.yfd) < consort_price(offer)

/** Who she will be in the palace. */
export function consort_of({ id, feizi_name, zinv_skill, chushen, charm, xingge, sex }: Offer): ConsortRecord {
  // Skills start at level 1: "12|30" gives skill [12, 30] and skill_level [1, 1]. String() lets a
  // lone numeric skill pass through the same split.
  const skill = String(zinv_skill).split('|').map(Number)
  const gifts = { skill, skill_level: skill.map(() => 1), zongzu: Lang.shijian001[0] }
  return as_consort({ mid: id, name: feizi_name, meili: charm, chushen, xingge, sex, ...gifts })
}

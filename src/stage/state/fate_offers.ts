import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import type { Row } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'

export const fate_points = (num: number): AwardEntry[] => [{ type: itemtype.ITEM, id: OZ_ITEM.yfd, num }]

/** In fate points; 0 for a consort who is not on offer. */
export const consort_price = ({ need_item }: Row<'SYSFZINFO'>): number => Number(String(need_item).split('|')[2] ?? 0)

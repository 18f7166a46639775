/*
 * Works out what a fusion costs, in items and in silver.
 */
import { silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'

/** The items that one fusion uses up. */
export const materials = ({ craft }: Pick<Row<'SHENHECRAFT'>, 'craft'>): AwardEntry[] =>
  awards.get_award(craft).filter(({ type }) => type !== itemtype.YINBI)

/**
 * Silver comes from `yinbi` alone; `materials` drops any in `craft`, so none counts twice.
 */
export const fusion_cost = (row: Row<'SHENHECRAFT'>): AwardEntry[] => [...materials(row), silver(row.yinbi)]

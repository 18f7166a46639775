/*
 * Holds the act ids of the wheel and the stone exchange, the price of a turn, and the reading of
 * the stone table.
 */
import { gold } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { prices } from '#core/prices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'

export const WHEEL = 28
export const STONES = 29

/** What a turn of the wheel costs. */
export const TURN: AwardEntry = gold(prices.wheel_turn)

const SLOTS = [1, 2, 3, 4] as const

/** The stones that a row asks for. */
export const stones_of = (row: Row<'LINGSHIDUIH'>): AwardEntry[] =>
  SLOTS.flatMap((slot) => {
    // A slot without an id is skipped, so a row with only slots 1 and 3 filled gives two entries.
    const id = row[`item${slot}`]
    return id ? [{ type: row[`item_type${slot}`] || itemtype.ITEM, id, num: row[`require${slot}`] }] : []
  })

export const stone_rows = (): readonly Row<'LINGSHIDUIH'>[] => ApiTool.getAPI('LINGSHIDUIH')

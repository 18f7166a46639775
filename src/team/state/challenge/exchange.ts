/** Exchanges of the six paths: of two lists she chooses what she gives, and what she takes for it. */
import type { Stars } from '#activity/state/event_wares'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { UNCHOSEN } from '#core/tools/packs'

export type Exchange = Row<'ITEMEXCHANGE'>
/** Places in the list of what is given, and of what is taken. */
export type Choice = readonly [give: number, take: number]

export const NO_CHOICE: Choice = [UNCHOSEN, UNCHOSEN]

export const exchanges_of = (act_id: number): readonly Exchange[] =>
  ApiTool.getAPINodes('ITEMEXCHANGE', { act_id }) ?? []

/** What both lists offer at the places that she has chosen. */
export function chosen_of(
  { cost, award }: Exchange,
  [give, take]: Choice,
): [AwardEntry | undefined, AwardEntry | undefined] {
  return [awards.get_award(cost)[give], awards.get_award(award)[take]]
}

/** The hero whose awakening a list still waits for. */
export function exchange_lock(row: Exchange, stars_of: Stars): { hero: number; stars: number } | undefined {
  const conditions = [
    [row.hero_id, row.hero_awake_type, row.hero_awake_star],
    [row.hero_id1, row.hero_awake_type1, row.hero_awake_star1],
  ] as const
  const closed = conditions.find(([hero, line, stars]) => hero && (stars_of(hero, line) ?? 0) < stars)
  return closed && { hero: closed[0], stars: closed[2] }
}

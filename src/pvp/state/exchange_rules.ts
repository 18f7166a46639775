/** What the tokens of a season buy: the rows of ZXSYCHANGE with its act. For client and server alike. */
import type { Num } from '#core/names/messages/fields'
import { ApiTool, type Row } from '#core/tables/ApiTool'

export type Exchange = Row<'ZXSYCHANGE'>

/** What the server says to an exchange. The client has a text for each. */
export enum exchange_outcome {
  bad = 0,
  done = 1,
  locked = 2,
  short = 3,
  sold_out = 4,
  closed = 5,
  few_stars = 6,
}

export const exchanges_of = (act: Num): readonly Exchange[] =>
  ApiTool.getAPINodes('ZXSYCHANGE', { act_id: Number(act) }) ?? []

/** Who wants to exchange: her VIP level, and her stars of a hero, undefined while the hero is not hers. */
interface Buyer {
  vip: number
  stars_of(hero: number): number | undefined
}

/** What she still lacks for it. */
export function lock_of(row: Exchange, { vip, stars_of }: Buyer): 'vip' | 'hero' | 'stars' | undefined {
  const hero = row.hero_id || row.buy_hero_id
  if (vip < row.vip) return 'vip'
  if (!hero) return undefined
  const stars = stars_of(hero)
  if ((stars ?? 0) < (row.hero_awake_star || row.buy_hero_awake_star)) return 'stars'
  return stars === undefined ? 'hero' : undefined
}

/**
 * The asura arena as its screens know it, by what the server tells of it. An answer tells only what it is about: all else
 * stays, and what follows from it is reckoned here.
 */
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'

interface AsuraSeason {
  pve: {
    /** Battles today, and letters of challenge bought today. */
    num: number
    buy: number
    /** Players who have fought there. */
    people: number
    /** All her kills, and the most of one battle. */
    enemy: number
    record: number
    /** The most points and coins that one battle has brought. */
    score: number
    coin: number
  }
  point: readonly [own: number, guild: number]
  duels: Replies['SC_ASURA_MAIN']['self_pvp']
  /** Awards for kills that she has claimed. */
  has_lq: number
}

export const EMPTY: AsuraSeason = {
  pve: { num: 0, buy: 0, people: 0, enemy: 0, record: 0, score: 0, coin: 0 },
  point: [0, 0],
  duels: { success_num: 0, fail_num: 0, total_success: 0 },
  has_lq: 0,
}

/** Without the number of its season, what is told of her duels is that of an earlier one. */
export function entered({ self_pve, self_pvp, lq, ...reply }: Replies['SC_ASURA_MAIN']): AsuraSeason {
  const { asura_score = 0, asura_coin = 0, ...pve }: Partial<typeof self_pve> = self_pve ?? {}
  return {
    pve: { ...EMPTY.pve, ...pve, score: asura_score, coin: asura_coin },
    point: [reply.self_point ?? 0, reply.union_point ?? 0],
    duels: { ...EMPTY.duels, ...(self_pvp?.act_id && self_pvp) },
    has_lq: lq?.has_lq ?? 0,
  }
}

const with_waves = (season: AsuraSeason, pve: Partial<AsuraSeason['pve']>): AsuraSeason => ({
  ...season,
  pve: { ...season.pve, ...pve },
})

export const letters_bought = (season: AsuraSeason, num: number): AsuraSeason =>
  with_waves(season, { buy: season.pve.buy + num })

/** So many battles against the waves have begun. */
export const begun = (season: AsuraSeason, num: number): AsuraSeason =>
  with_waves(season, { num: season.pve.num + num })

/** A battle against the waves is over. */
export function fought(season: AsuraSeason, reply: Replies['SC_ASURA_PVE_JS']): AsuraSeason {
  const { addPoint = 0, union_point = season.point[1], kill_num = 0, awards = [] } = reply
  const { enemy, record, score, coin } = season.pve
  const coins = awards.find(({ id }) => id === OZ_ITEM.xlb)?.shuliang ?? 0
  const pve = {
    enemy: enemy + kill_num,
    record: Math.max(record, kill_num),
    score: Math.max(score, addPoint),
    coin: Math.max(coin, coins),
  }
  return { ...with_waves(season, pve), point: [season.point[0] + addPoint, union_point] }
}

/** Her best battle has been repeated. */
export function repeated(season: AsuraSeason, reply: Replies['SC_ASURA_PVEYJ']): AsuraSeason {
  const { num, self_point, union_point } = reply
  const { enemy, record } = season.pve
  return {
    ...with_waves(begun(season, num), { enemy: enemy + num * record }),
    point: [self_point || season.point[0], union_point || season.point[1]],
  }
}

export const duelled = (season: AsuraSeason, { self }: Replies['SC_ASURA_PVP_JS']): AsuraSeason => ({
  ...season,
  duels: { ...season.duels, ...self },
})

export const claimed = (season: AsuraSeason, { lq }: Replies['SC_ASURA_LQ']): AsuraSeason => ({
  ...season,
  has_lq: season.has_lq + lq,
})

/** The ranked ladders, for client and server alike. */
import { battle_mode } from '#core/battle/battle_mode'
import { fconfig } from '#core/battle/fconfig'
import { hero_or_stand_in } from '#core/battle/stand_ins'
import { lingyao_team } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { prices } from '#core/prices'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { arena_act } from './arena_acts'

/** What differs between them. */
export interface LadderRules {
  /** How requests that several ladders share name this one. */
  arena: number
  /** Who stands lower has no place. */
  lowest: number
  /** The lineup that defends her place; of three the first. */
  defence: number
  /** The thing that gives challenges. */
  item: OZ_ITEM
  /** The coin of its shop. */
  coin: OZ_ITEM
}

/** A ladder that is always open, with so many challenges each day. */
export interface DailyLadderRules extends LadderRules {
  /** The column of VIP that says how many things for more of them can be bought a day. */
  limit: 'jjc_challenge' | 'pjjc_challenge'
  achievements: 'JJCCHALLENGE' | 'PJJCCHALLENGE'
  /** The red dot of her log, when somebody has attacked her. */
  news: string
}

export const CLASSIC: DailyLadderRules = {
  arena: 1,
  lowest: 20_000,
  defence: lingyao_team.jjc,
  item: OZ_ITEM.jjcpoint,
  limit: 'jjc_challenge',
  coin: OZ_ITEM.wxun,
  achievements: 'JJCCHALLENGE',
  news: 'risk_jjc_zhanbao',
}

export const EMPRESS: DailyLadderRules = {
  arena: 2,
  lowest: 2000,
  defence: lingyao_team.nhjjcs1,
  item: OZ_ITEM.nhjjcpoint,
  limit: 'pjjc_challenge',
  coin: OZ_ITEM.fhb,
  achievements: 'PJJCCHALLENGE',
  news: 'risk_nhjjc_zhanbao',
}

/** All servers share this one while its season runs; each challenge takes a thing. */
export interface SeasonLadderRules extends LadderRules {
  /** Its act. */
  arena: arena_act
  mode: battle_mode
  /** The lineup that challenges others. */
  attack: lingyao_team
  /** Whose awakening stars help, and the `type` of the rows in KFJJCCSJJ by which they multiply the coins. */
  hero: number
  bonus?: number
  /** Red dots of achievements, of prizes for her place, and of the likes that she may still give. */
  dots: readonly [achievements: string, prizes: string, likes: string]
}

/** The `type` of the rows in KFJJCCSJJ by which the duels' hero multiplies the coins. */
export const DUEL_BONUS = 13

export const DUELS: SeasonLadderRules = {
  arena: arena_act.duels,
  lowest: 1000,
  defence: lingyao_team.kfjjc5fy,
  item: OZ_ITEM.duelpoint,
  coin: OZ_ITEM.jxianb,
  mode: battle_mode.kfjjc5,
  attack: lingyao_team.kfjjc5jg,
  hero: 549,
  bonus: DUEL_BONUS,
  dots: ['risk_kfjjc5_cj', 'risk_kfjjc5_award', 'risk_kfjjc5_dz'],
}

export const PATROLS: SeasonLadderRules = {
  arena: arena_act.patrols,
  lowest: 1000,
  defence: lingyao_team.xbskhfy,
  item: OZ_ITEM.xbkhquan,
  coin: OZ_ITEM.xsb,
  mode: battle_mode.xbjj,
  attack: lingyao_team.xbskhjg,
  get hero() {
    return hero_or_stand_in(fconfig.patrol_hero)
  },
  dots: ['risk_xbskh_cj', 'risk_xbskh_award', 'risk_xbskh_dz'],
}

export const SEASON_LADDERS = [DUELS, PATROLS] as const

/** Why she asks for somebody's lineup, if not to challenge her: to see it, or only how strong it is. */
export const TO_SEE = { lineup: 1, power: 2 } as const

/** Challenges a day, and those that a thing adds. */
export const DAILY_CHANCES = 5
export const CHANCES_PER_ITEM = 5
/** Who has lost rests for so many seconds; so many pieces of gold, or arena coins, end that. */
export const REST = 300
export const REST_PRICE = prices.arena_rest
/** Likes go to those who stand so high. */
export const LEADERS = 10

/** The empress's coins gather every five minutes, until the store is full. */
const TICK = 300
const TICKS_PER_HOUR = 12
export const STORE = 10_000

/** Coins an hour at that place; nothing without one. */
export const get_fhb_hour = (rank: number): number =>
  ApiTool.getAPI('PJJCAWARD').find((row) => rank >= 1 && rank <= row.rank)?.num ?? 0

/** What lies in the store, of which `saved` were counted at the time `since`. */
export function stored_coins(rank: number, saved: number, since: number, now: number): number {
  const ticks = Math.max(0, Math.floor((now - since) / TICK))
  return Math.min(STORE, saved + Math.floor((ticks * get_fhb_hour(rank)) / TICKS_PER_HOUR))
}

/** When the last of them came: what is left of five minutes counts the next time. */
export const last_coins = (since: number, now: number): number => now - (Math.max(0, now - since) % TICK)

/** When it will be full; nothing when no coins come. */
export function full_at(rank: number, coins: number, now: number): number | undefined {
  const hourly = get_fhb_hour(rank)
  return hourly ? now + TICK * Math.ceil((STORE - coins) / (hourly / TICKS_PER_HOUR)) : undefined
}

/** How far she is with the achievements for fights on a ladder. */
export const achievements_of = (rules: DailyLadderRules, fought: number, claimed: readonly number[]) =>
  ApiTool.getAPI(rules.achievements).map(({ id, num, desc, award }) => ({
    id,
    desc,
    award,
    now: fought,
    need: num,
    done: claimed.includes(id),
  }))

interface RankPrize {
  id: number
  rank: number
  award: Cell
}

/** Rewards for her best place: one after the other, from the lowest place up. */
export function rank_prizes(
  best: number,
  claimed: readonly number[],
  prizes: readonly RankPrize[] = ApiTool.getAPI('JJCRANKAWARD'),
) {
  const rising = prizes.toSorted((one, other) => other.rank - one.rank)
  const next = rising.find(({ id }) => !claimed.includes(id))
  return rising.map((row) => ({
    id: row.id,
    rank: row.rank,
    award: row.award,
    /** She has had that place; then each is `reached` in its turn. */
    passed: best <= row.rank,
    reached: row === next && best <= row.rank,
    done: claimed.includes(row.id),
  }))
}

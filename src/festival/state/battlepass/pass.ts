/** The pass: levels by experience, with awards for everybody and for who has bought a tier. Views, red dots and server share it. */
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import type { Standing, Step } from '#core/tools/claims'

export const PASS = 85
export const TOP_LEVEL = 200
export const LEVEL_EXP = 2000
/** The award of a bought tier is asked for by its level and so much. */
export const PAID = 1000

export const BOOK = 4014
export const COIN = 4015
export const DISCOUNT = 4016

/** What each week brings, to everybody and to who has bought a tier. */
export const WEEK_GIFTS = [`4#${BOOK}#1|4#${COIN}#20|2#0#100`, `4#${BOOK}#3|4#${COIN}#60|2#0#300`] as const

/** How far she has come. */
export interface PassFeats {
  exp: number
  /** The tier that she has bought, or 0. */
  tier: number
  claimed: readonly number[]
}

export const level_of = (exp: number): number => Math.min(TOP_LEVEL, 1 + Math.floor(exp / LEVEL_EXP))

/** Towards the next level. */
export const exp_in = (exp: number): number => (level_of(exp) < TOP_LEVEL ? exp % LEVEL_EXP : LEVEL_EXP)

export type PassStep = Step & {
  lv: number
  free: { award: string; done: boolean }
  paid: { award: string; done: boolean; bought: boolean }
}

/** What a level does not give is done as soon as she has reached it. */
export const pass_steps = (run: Id, { exp, tier, claimed }: PassFeats): PassStep[] =>
  (ApiTool.getAPINodes('POLICYAWARD', { act_id: Number(run) }) ?? []).map(({ lv, normal_award, advance_award }) => {
    const reached = level_of(exp) >= lv
    const had = (award: string, id: number): boolean => (award ? claimed.includes(id) : reached)
    return {
      lv,
      reached,
      free: { award: normal_award, done: had(normal_award, lv) },
      paid: { award: advance_award, done: had(advance_award, lv + PAID), bought: tier > 0 },
    }
  })

type PassAward = Pick<Standing, 'reached' | 'done'> & { id: number; award: string }

/** Both sides of all levels, one by one. */
export const pass_awards = (steps: readonly PassStep[]): PassAward[] =>
  steps.flatMap(({ lv, reached, free, paid }) => [
    { id: lv, award: free.award, reached, done: free.done },
    { id: lv + PAID, award: paid.award, reached: reached && paid.bought, done: paid.done },
  ])

/** The tiers on sale, and before them the row that describes them. */
export const tier_row = (run: Id, type: number): Row<'POLICYADVANCE'> | undefined =>
  ApiTool.getAPINode('POLICYADVANCE', { act_id: Number(run), type })

export const TIERS = [1, 2] as const

export type PassThing = AwardEntry & { tier: number }

/** What else the pass is bought for: a thing that only the highest tier brings, and some that the levels of each tier give. */
export const other_things = (run: Id): PassThing[] => {
  const [lower, highest] = TIERS
  return [
    ...awards
      .get_award(tier_row(run, highest)?.award)
      .slice(1, 2)
      .map((thing) => ({ ...thing, tier: highest })),
    ...awards.get_award(tier_row(run, 0)?.unlock_name).map((thing) => ({ ...thing, tier: lower })),
  ]
}

interface TierOffer {
  /** Its price, and what who has a ticket pays. */
  full: number
  sale: number
  /** Levels that come with it. */
  levels: number
}

export function tier_offer(run: Id, type: number): TierOffer {
  const [full = 0, sale = full] = String(tier_row(run, type)?.price ?? '')
    .split('|')
    .map(Number)
  const card = tier_row(run, 0)?.show.split('#')[type - 1]
  return { full, sale, levels: Number(card?.split('|')[1]) || 0 }
}

export const tier_price = ({ full, sale }: TierOffer, tickets: number): number => (tickets ? sale : full)

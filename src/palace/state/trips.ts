/** Journeys to foreign nations. The server judges by the same rules. */
import { type Cost, item, sum } from '#core/growth/cost'
import { prices } from '#core/prices'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import type { Person } from './records'

/** So many things fit into the luggage. */
export const SLOTS = 4
/** In ingots, to forget what she has learnt and have the fares back. */
export const RETURN_PRICE = prices.undo_trips

/** The fields of a request, by the kind of luggage, counted from 1: souls, keepsakes, cards, books, goods. */
export const COST_FIELDS = ['soulCost', 'keepsakeCost', 'shineCardCost', 'travelBookCost', 'travelCost'] as const
type CostField = (typeof COST_FIELDS)[number]
/** They come home when a journey fails. */
export const GOODS = 5

export interface Luggage {
  kind: number
  id: number
  /** How many of it one packing takes. */
  need: number
  /** Percent that it adds to the chance. */
  rate: number
}

const numbers = (text: unknown): number[] =>
  String(text ?? '')
    .split('#')
    .map(Number)

/** All that can be packed for a nation. */
export function luggage_for(nation: number): Luggage[] {
  const row = ApiTool.getAPINode('TRAVELXZ', { id: nation })
  if (!row) return []
  return ([1, 2, 3, 4, 5] as const).flatMap((kind) => {
    const need = numbers(row[`luggage_num${kind}`])
    const rate = numbers(row[`success_rate${kind}`])
    const groups = String(row[`luggage${kind}`]).split('#')
    return groups.flatMap((group, place) =>
      group
        .split('|')
        .filter(Boolean)
        .map((id) => ({ kind, id: Number(id), need: need[place] ?? 1, rate: (rate[place] ?? 0) / 100 })),
    )
  })
}

const rate_at = (type: number, num: number): number =>
  (ApiTool.getAPINodes('TRAVELRATE', { type }) ?? []).findLast((row) => row.num <= num)?.success_rate ?? 0

/** In percent, without luggage: the further she has come and the less her charm, the lower. */
const base_chance = ({ blood_potential, meili }: Pick<Person, 'blood_potential' | 'meili'>): number =>
  Math.max(0, rate_at(1, blood_potential) - rate_at(2, meili)) / 100

export const chance_with = (who: Person, packed: readonly Luggage[]): number =>
  packed.reduce((chance, { rate }) => chance + rate, base_chance(who))

/** What the journey itself costs. */
export const fare = (potential: number): Cost => awards.get_award(ApiTool.getAPINode('TRAVELCOST', { potential })?.cost)

/** From there on no journey has a fare. */
export const is_farthest = (potential: number): boolean => !ApiTool.getAPINode('TRAVELCOST', { potential })

/** All fares up to a potential. */
export const fares = (potential: number): Cost => sum(...Array.from({ length: potential }, (_, before) => fare(before)))

export const weight = (packed: readonly Luggage[]): Cost => sum(packed.map(({ id, need }) => item(id, need)))

/** As requests write it: a field a kind, an entry a slot. */
export const written = (packed: readonly Luggage[]): Record<CostField, string> =>
  Object.fromEntries(
    COST_FIELDS.map((field, place) => {
      const own = packed.filter(({ kind }) => kind === place + 1)
      return [field, own.map(({ id, need }) => `4_${id}_${need}`).join('|')]
    }),
  ) as Record<CostField, string>

/** What such fields hold, if all of it may be packed for that nation. */
export function unpacked(nation: number, sent: Partial<Record<CostField, unknown>>) {
  const known = luggage_for(nation)
  const entries = COST_FIELDS.flatMap((field, place) =>
    String(sent[field] ?? '')
      .split('|')
      .filter(Boolean)
      .map((entry) => known.find((each) => each.kind === place + 1 && `4_${each.id}_${each.need}` === entry)),
  )
  const packed = entries.filter((each) => each !== undefined)
  return packed.length === entries.length && packed.length <= SLOTS ? packed : undefined
}

/** What is told of luggage that is used up. The answer need not say for which nation it was packed. */
export const used_luggage = (sent: Partial<Record<CostField, string>>, fields: readonly CostField[]): Cost =>
  fields.flatMap((field) => awards.get_award(sent[field], '|', '_'))

/** The nation of a custom. */
export const nation_of = (custom: number): number => Math.floor(custom / 100)

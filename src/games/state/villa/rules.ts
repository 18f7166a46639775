/** What a furnished villa brings, and what the wind brings into it. For client and server alike. */
import type { Award } from '#core/names/messages/fields'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { type AwardEntry, awards } from '#core/tools/awards'

export const PLANS = 6
/** Longer names do not fit their plate. */
export const LONGEST_NAME = 8

const MINUTE = 60

export type GiftBand = Row<'FURNITURE_SHOW_AWARDS'>

/** The gifts of a villa with that decor value: of the last band, when it is worth more than any. */
export function band_of(worth: number): GiftBand | undefined {
  const bands = ApiTool.getAPI('FURNITURE_SHOW_AWARDS')
  return bands.find(({ max_sty }) => max_sty > worth) ?? bands.at(-1)
}

export function next_band(worth: number): GiftBand | undefined {
  const bands = ApiTool.getAPI('FURNITURE_SHOW_AWARDS')
  const band = band_of(worth)
  return band && bands[bands.indexOf(band) + 1]
}

/** So many of each gift wait at most. */
export const gift_caps = (vip: number): AwardEntry[] =>
  awards.get_award(ApiTool.getAPINode('VIP', { id: vip })?.Furniture_Show_awards)

const same = (a: { type: Cell; id: Cell }, b: { type: Cell; id: Cell }): boolean =>
  Number(a.type) === Number(b.type) && Number(a.id) === Number(b.id)

export const cap_of = (caps: readonly AwardEntry[], gift: { type: Cell; id: Cell }): number =>
  caps.find((cap) => same(cap, gift))?.num ?? Number.POSITIVE_INFINITY

export interface Gifts {
  waiting: Award[]
  /** Until when they have been counted. */
  since: number
}

/** What waits by now. A villa without decor gets nothing. */
export function gifts_by(now: number, { waiting, since }: Gifts, worth: number, caps: readonly AwardEntry[]): Gifts {
  const band = band_of(worth)
  const span = (band?.minute ?? 0) * MINUTE
  const times = span ? Math.floor((now - since) / span) : 0
  if (!worth || !band || times < 1) return { waiting, since: worth ? since : now }
  const brought = awards.get_award(band.awards).map(({ type, id, num }) => {
    const before = waiting.find((gift) => same(gift, { type, id }))?.shuliang ?? 0
    return { type, id, shuliang: Math.min(cap_of(caps, { type, id }), before + num * times) }
  })
  const others = waiting.filter((gift) => !brought.some((each) => same(each, gift)))
  return { waiting: [...others, ...brought], since: since + times * span }
}

/** When the next ones come. */
export const next_gifts = (since: number, worth: number): number => since + (band_of(worth)?.minute ?? 0) * MINUTE

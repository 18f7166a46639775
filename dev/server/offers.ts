import { itemtype } from '#core/names/items'
import type { LimitedOffer } from '#core/names/messages/activity'
import type { Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { act_run, run_of } from './calendar'
import { day_start } from './daily'
import type { Visit } from './define'
import { cloth_of } from './handlers/wardrobe'
import { profile } from './profile'
import { rows } from './rows'
import { corner } from './World'

/** From which level on a pack is offered, once. */
const FROM_LEVEL: Record<number, number> = {
  101: 5,
  102: 12,
  103: 18,
  104: 24,
  105: 30,
  106: 35,
  13: 20,
  14: 28,
  15: 33,
  16: 40,
}
/** Kinds of packs that come anew each day. */
const DAILY = [2, 3]
/** Kind of those that a showcase sells, and how the client knows them. */
const LUXURY = 6

/** State of an offer that is no longer one. */
const SOLD = 1

const kept = corner('offers', (): LimitedOffer[] => [])

/** Since when it is offered to her; nothing while it is not. */
function offered_since(visit: Visit, { id, type }: Row<'LIBAO'>, first?: number): number | undefined {
  if (DAILY.includes(type)) return day_start(visit)
  if (type !== LUXURY)
    return profile(visit.player).user_lv >= (FROM_LEVEL[id] ?? Infinity) ? (first ?? visit.now) : undefined
  const showcase = rows('LIIMIT_XSHL').find(({ limit_ids }) => String(limit_ids).split('|').includes(String(id)))
  const run = showcase && run_of(visit, showcase.id)
  return run?.running ? run.start : undefined
}

/** Nobody sells her the clothes that she has. */
function is_owned({ player }: Visit, gift_id: number): boolean {
  const things = awards.get_award(rows('LIBAO').find(({ id }) => id === gift_id)?.award)
  return things.length > 0 && things.every(({ type, id }) => type === itemtype.CLOTH && cloth_of(player, id))
}

/** All that are or were offered to her, those of today anew. */
function all_offers(visit: Visit): LimitedOffer[] {
  const own = kept(visit.player)
  for (const row of rows('LIBAO')) {
    if (!row.limit_time) continue
    const known = own.find(({ gift_id }) => gift_id === row.id)
    const time = offered_since(visit, row, known?.time)
    if (time === undefined || time === known?.time) continue
    const offer = { id: known?.id ?? own.length + 1, gift_id: row.id, time, state: 0 }
    if (known) Object.assign(known, offer)
    else own.push({ ...offer, title: row.type === LUXURY ? LUXURY : 0 })
  }
  for (const offer of own) if (!offer.state && is_owned(visit, offer.gift_id)) offer.state = SOLD
  return own
}

const is_past = ({ gift_id, time }: LimitedOffer, { now }: Visit): boolean =>
  now >= time + (rows('LIBAO').find(({ id }) => id === gift_id)?.limit_time ?? 0)

export const offers_of = (visit: Visit): LimitedOffer[] => all_offers(visit).filter((offer) => !is_past(offer, visit))

/** By pack: the act that sells it, before whose start and after whose end it is not to be had. */
export const event_offers = new Map<number, number>()

/** May she buy that pack now? Those that are not limited are always there. */
export function offer_state(visit: Visit, gift: Cell): 'open' | 'past' | 'bought' {
  const event = act_run(visit, event_offers.get(Number(gift)) ?? 0)
  if (event && !event.running) return 'past'
  if (!rows('LIBAO').find(({ id }) => id === Number(gift))?.limit_time) return 'open'
  const offer = offers_of(visit).find(({ gift_id }) => gift_id === Number(gift))
  return offer ? (offer.state ? 'bought' : 'open') : 'past'
}

export function book_offer(visit: Visit, gift: Cell): void {
  const offer = all_offers(visit).find(({ gift_id }) => gift_id === Number(gift))
  if (offer) offer.state = SOLD
}

/** Feasts and kitchens of all players. Those of residents are made from their ids, and begin anew every few hours. */
import { generator } from '#core/chance'
import type { Counts } from '#core/names/messages/fields'
import type { Cooking, FeastNote, Plate } from '#core/names/messages/games'
import type { FeastTime } from '#core/names/messages/social'
import {
  dish_of,
  FEAST_TIME,
  feast_note,
  feast_setting,
  ingredient_of,
  mask,
  PLATES,
  plate_state,
  recipes,
  setting,
} from '#games/state/feast/rules'
import { FEAST_ACTS } from '#games/state/feast/variants'
import { type Held, per_run, run_of } from './calendar'
import { daily, HOUR } from './daily'
import type { Visit } from './define'
import { bag } from './handlers/bag'
import { is_resident, residents, shuffled } from './others'
import { rows } from './rows'
import type { Player } from './World'

/** She begins with so many pots. */
const FIRST_POTS = 2
/** The records that are kept. */
const NOTES = 60
/** A resident cooks and invites anew after that. */
const SEASON = 3 * HOUR
const MOST_INGREDIENTS = 8
/** One of her guests takes a dish each twenty minutes. */
const COURSE = 1200
/** Nobody takes anything from a kitchen that has less. */
const SPARE = 5

const feasts = per_run('feast', () => ({
  point: 0,
  pots: FIRST_POTS,
  cooking: [] as Cooking[],
  /** Ids of dishes in pots and of records. */
  next: 1,
  until: 0,
  plates: [] as Plate[],
  friends_only: 0,
  qinmi: 0,
  /** She wears a mask when she fights for ingredients; in the last fight she had one. */
  masked: false,
  disguised: false,
  /** By plate: who has seasoned it. */
  spiced: {} as Record<number, number[]>,
  guests: [] as number[],
  ill: 0,
  /** By achievement. */
  feats: {} as Counts,
  days: [] as number[],
  tasks: [] as number[],
  claimed: [] as number[],
  notes: [] as FeastNote[],
  /** Fights against the boss, her best damage, and the tiers that she has claimed. */
  fights: 0,
  best: 0,
  tiers: [] as number[],
  season: 0,
}))

export type Feast = ReturnType<typeof feasts>

export const feast_today = daily('feast_today', () => ({
  cures: 0,
  hurried: 0,
  meals: 0,
  steals: 0,
  stolen: 0,
  robbed: false,
}))

const full_table = (): Plate[] =>
  Array.from({ length: PLATES }, (_, place) => ({ plate_id: place + 1, state: plate_state.full }))

export const thing_name = (id: number): string => rows('EQUIP').find((row) => row.id === id)?.name ?? ''

export const dish_name = (plate: number): string => {
  const recipe = recipes()[plate - 1]
  return recipe ? thing_name(dish_of(recipe).id) : ''
}

/** Somebody has done something to a thing of hers. A comma in a name would part it. */
export function note(
  own: Feast,
  type: feast_note,
  time: number,
  thing: string,
  { name }: Player,
  is_ann: number = mask.none,
): void {
  const str = `${name.replaceAll(',', '，')},${thing}`
  own.notes = [{ id: own.next++, type, str, time, is_ann }, ...own.notes].slice(0, NOTES)
}

/** Guests can come. */
export function lay_table(own: Feast, now: number): void {
  own.until = now + FEAST_TIME
  own.plates = full_table()
  own.guests = []
}

/** A resident's kitchen is full again, and every second one has guests. */
function entertain(own: Feast, host: Player, now: number): void {
  const season = Math.floor(now / SEASON)
  if (own.season === season) return
  const next = generator(host.user_id * 31 + season)
  own.season = season
  own.spiced = {}
  for (const recipe of recipes()) bag(host)[ingredient_of(recipe).id] = Math.floor(next() * MOST_INGREDIENTS)
  if (next() < 0.5) {
    own.until = 0
    return
  }
  lay_table(own, now - Math.floor(next() * (FEAST_TIME / 2)))
  own.spiced[1 + Math.floor(next() * PLATES)] = [host.user_id]
  const gone = own.plates[Math.floor(next() * PLATES)]
  if (gone) gone.state = plate_state.eaten
}

/** What somebody has eaten, and what it brings the host. */
export function serve(own: Feast, plate: Plate, guest: Player, now: number): boolean {
  const spiced = !!own.spiced[plate.plate_id]?.length
  plate.state = spiced ? plate_state.thrown_away : plate_state.eaten
  own.guests.push(guest.user_id)
  own.point += setting(feast_setting.guest)
  note(own, spiced ? feast_note.eaten_ill : feast_note.eaten, now, dish_name(plate.plate_id), guest)
  return spiced
}

/** Before a feast somebody has been in her kitchen. */
export function season_dish(visit: Visit, own: Feast): void {
  const [rogue] = shuffled(residents(visit.world), visit.player.user_id + visit.now)
  const plate = 1 + (visit.now % PLATES)
  if (!rogue) return
  own.spiced[plate] = [...(own.spiced[plate] ?? []), rogue.user_id]
  note(own, feast_note.spiced, visit.now, dish_name(plate), rogue)
}

/** Residents come to her table. */
function seat_guests(visit: Visit, own: Feast): void {
  const start = own.until - FEAST_TIME
  const guests = shuffled(residents(visit.world), visit.player.user_id + start)
  for (const plate of own.plates) {
    const time = start + plate.plate_id * COURSE
    const guest = guests[plate.plate_id]
    if (plate.state === plate_state.full && guest && time <= Math.min(visit.now, own.until))
      serve(own, plate, guest, time)
  }
  if (own.until <= visit.now) own.spiced = {}
}

/** Once a day a resident helps herself, where there is plenty. Her client doesn't know the bag yet. */
export function rob(visit: Visit, run: Held): void {
  const { player, now } = visit
  const day = feast_today(visit)
  const things = bag(player)
  const taken = recipes().find((recipe) => (things[ingredient_of(recipe).id] ?? 0) >= SPARE)
  const [thief] = shuffled(residents(visit.world), player.user_id + now)
  if (day.robbed || !taken || !thief) return
  const { id } = ingredient_of(taken)
  day.robbed = true
  things[id] = (things[id] ?? 0) - 1
  note(feasts(run), feast_note.robbed, now, thing_name(id), thief)
}

/** Her own, with what has happened meanwhile. */
export function own_feast(visit: Visit, run: Held): Feast {
  const own = feasts(run)
  if (own.until) seat_guests(visit, own)
  return own
}

/** Somebody else's, as it is now. */
export function feast_of(visit: Visit, host: Player, { id }: Held): Feast | undefined {
  const run = run_of({ ...visit, player: host }, id)
  if (!run) return undefined
  const own = feasts(run)
  if (is_resident(host)) entertain(own, host, visit.now)
  else if (own.until) seat_guests({ ...visit, player: host }, own)
  return own
}

/** As lists of friends tell it, for whoever looks for a feast. */
export function feast_time(visit: Visit, host: Player, run: Held): { act_zxsy: FeastTime } | undefined {
  const theirs = FEAST_ACTS.includes(run.act_id) ? feast_of(visit, host, run) : undefined
  return theirs && { act_zxsy: { k_type: Number(theirs.until > visit.now), type_time: theirs.until } }
}

/** Fragments and materials that players fight for. Residents have some each day. */
import { generator } from '#core/chance'
import { item } from '#core/growth/cost'
import type { Counts, Num } from '#core/names/messages/fields'
import type { TheftNote } from '#core/names/messages/team'
import { CITIES, CITY_LOOT } from '#team/state/cities/rules'
import { theft_end } from '#team/state/explorations/rules'
import { FRAGMENTS, JIGSAW } from '#team/state/jigsaw/rules'
import { act_run, type Held, per_run, takes_results } from './calendar'
import { daily, day_of } from './daily'
import type { Visit } from './define'
import { claimed_feats, exploration_run, running_exploration, tally_of } from './explorations'
import { give, take } from './give'
import { bag } from './handlers/bag'
import { is_resident, player_of, residents, shuffled } from './others'
import { zone_names } from './rivals'
import { settle_theft, theft_rules } from './thefts'
import { vip_limit } from './vip'
import type { Player } from './World'

/** What can be fought for, and how often a day by her VIP level: she for that of others, others for hers. */
const LOOT = {
  [JIGSAW]: { things: FRAGMENTS, own: 'act_pintu_tc_limit', lost: 'act_pintu_bt_limit' },
  [CITIES]: { things: CITY_LOOT, own: 'act_city_tc_limit', lost: 'act_city_bt_limit' },
} as const

/**
 * Narrows any act number to the two events that have a row in LOOT, so that what follows may index
 * LOOT without a fallback.
 */
type Looted = keyof typeof LOOT
const is_looted = (act: number): act is Looted => act in LOOT

/**
 * The draw in `stock` is rounded down, so a resident starts the day with 0 to 3 of a thing, not 4.
 */
const MOST = 4
const NOTES = 40
const NOTES_A_PAGE = 8
/** Nobody takes anything from whom has less. */
const SPARE = 4

/**
 * Kept for each player and day. Whoever needs the other side's counters passes a visit with
 * `player` replaced, as `refusal` does.
 */
const today = daily('loot', () => ({
  /** By act. */
  steals: {} as Counts,
  lost: {} as Counts,
  /** By resident and thing. */
  taken: {} as Counts,
  robbed: {} as Counts,
}))

const logs = per_run('loot', () => ({ notes: [] as TheftNote[] }))

export const steals_today = (visit: Visit, act: number) => ({
  own: today(visit).steals[act] ?? 0,
  lost: today(visit).lost[act] ?? 0,
})

/**
 * A player's stock is what her bag holds. A resident's is drawn anew from her id, the day and the
 * thing, so it needs no storing and stays the same all day; what this visitor has taken today is
 * subtracted. A draw of 0.8 gives 3, and 2 after one theft.
 */
function stock(visit: Visit, other: Player, thing: number): number {
  if (!is_resident(other)) return bag(other)[thing] ?? 0
  const next = generator(other.user_id * 97 + day_of(visit) * 31 + thing)
  return Math.max(0, Math.floor(next() * MOST) - (today(visit).taken[`${other.user_id} ${thing}`] ?? 0))
}

/** What she has left of it: somebody may have taken some since her client looked. */
const own_loot = ({ player }: Visit, act: Looted): Counts =>
  Object.fromEntries(LOOT[act].things.map((thing) => [thing, bag(player)[thing] ?? 0]))

/** What somebody has of all that can be fought for. */
export function loot_of(visit: Visit, act: Num, id: Num) {
  const run = running_exploration(visit, act)
  const other = player_of(visit.world, id)
  // Nobody can look at herself as a target, and an act outside LOOT gets no answer.
  if (!run || !other || other === visit.player || !is_looted(run.act_id)) return undefined
  const things = LOOT[run.act_id].things.map((thing) => [thing, stock(visit, other, thing)])
  const { lost } = steals_today({ ...visit, player: other }, run.act_id)
  return { userMsg: Object.fromEntries(things) as Counts, lost }
}

/** What the main answers of both events have in common. Somebody may have helped herself first. */
export function told_of(visit: Visit, run: Held, act: Looted) {
  // Has to come before the items are counted below, or the page would be told of a fragment that
  // has just gone.
  be_robbed(visit, run)
  return {
    heishiNum: tally_of(visit, run).spent,
    serverList: zone_names(visit.world),
    getTaskId: [...claimed_feats(run)],
    items: own_loot(visit, act),
  }
}

/**
 * The thief's own limit is checked first, then that of the other, each by the VIP level of the one
 * it belongs to. Undefined means that nothing stands against it.
 */
function refusal(visit: Visit, act: Looted, other: Player): theft_end | undefined {
  if (steals_today(visit, act).own >= vip_limit(visit.player, LOOT[act].own)) return theft_end.used_up
  const { lost } = steals_today({ ...visit, player: other }, act)
  return lost >= vip_limit(other, LOOT[act].lost) ? theft_end.guarded : undefined
}

// Both events register the same conditions. `settle_loot` checks the limits again, since they may
// have been reached between the start of a fight and its end.
for (const act of [JIGSAW, CITIES] as const)
  theft_rules.set(
    act,
    (visit, other) => !!running_exploration(visit, act) && other !== visit.player && !refusal(visit, act, other),
  )

/**
 * The newest stands first, and what exceeds NOTES drops off the end.
 */
function note(run: Held, entry: TheftNote): void {
  logs(run).notes = [entry, ...logs(run).notes].slice(0, NOTES)
}

/** The fight that was granted has ended. */
export function settle_loot(visit: Visit, act: Num, to_id: Num, item_id: Num, won: boolean) {
  const run = exploration_run(visit, act)
  const other = player_of(visit.world, to_id)
  if (!takes_results(visit, run) || !other || !is_looted(run.act_id)) return { end: theft_end.closed, awards: [] }
  // Searched among the things of this act, so an `item_id` from the other event ends as bad.
  const thing = LOOT[run.act_id].things.find((id) => id === Number(item_id))
  if (!thing || !settle_theft(visit, run.act_id, to_id)) return { end: theft_end.bad, awards: [] }
  const refused = refusal(visit, run.act_id, other)
  if (refused !== undefined) return { end: refused, awards: [] }
  // Only a win needs something to take. Whoever lost is told so even if the stock is empty.
  if (won && !stock(visit, other, thing)) return { end: theft_end.gone, awards: [] }
  const { now, player } = visit
  // Nothing is counted before this point, so a refused result costs no attempt. From here on a
  // lost fight uses one up as well.
  const { steals, taken } = today(visit)
  steals[run.act_id] = (steals[run.act_id] ?? 0) + 1
  const told = { item_id: thing, won: Number(won), time: now }
  note(run, { ...told, user_id: other.user_id, name: other.name, own: 1 })
  // Residents keep no log. A player gets the same note with `own` 0, provided that she has a run
  // of this event.
  const theirs = is_resident(other) ? undefined : act_run({ ...visit, player: other }, run.act_id)
  if (theirs) note(theirs, { ...told, user_id: player.user_id, name: player.name, own: 0 })
  if (!won) return { end: theft_end.lost, awards: [] }
  // Only a successful theft counts towards the limit that guards the other.
  const { lost } = today({ player: other, now })
  lost[run.act_id] = (lost[run.act_id] ?? 0) + 1
  // A resident's stock is reckoned, not kept, so the theft is remembered in `taken`, which `stock`
  // subtracts. A player loses the thing from her bag.
  if (is_resident(other)) taken[`${other.user_id} ${thing}`] = (taken[`${other.user_id} ${thing}`] ?? 0) + 1
  else take({ ...visit, player: other }, item(thing))
  return { end: theft_end.won, awards: give(visit, item(thing), 'add') }
}

/** Once a day a resident helps herself, where there is plenty. */
function be_robbed(visit: Visit, run: Held): void {
  // `robbed` is read and written by act here, so each event has its own theft a day.
  const { player, now, world } = visit
  const { robbed, lost } = today(visit)
  if (!run.running || robbed[run.act_id] || !is_looted(run.act_id)) return
  const thing = LOOT[run.act_id].things.find((id) => (bag(player)[id] ?? 0) >= SPARE)
  const [thief] = shuffled(residents(world), player.user_id + now)
  // Leaves the day unmarked when she has fewer than SPARE of everything, so a later look on the
  // same day may still bring a thief.
  if (!thing || !thief) return
  robbed[run.act_id] = 1
  lost[run.act_id] = (lost[run.act_id] ?? 0) + 1
  take(visit, item(thing))
  note(run, { user_id: thief.user_id, name: thief.name, item_id: thing, own: 0, won: 1, time: now })
}

export function loot_log(visit: Visit, act: Num, page: Num): { data: TheftNote[]; total: number } {
  const run = is_looted(Number(act)) ? act_run(visit, Number(act)) : undefined
  const notes = run ? logs(run).notes : []
  // Pages count from 1: page 2 starts at note 8. Empty, zero, negative or unreadable pages become
  // the first, and 2.7 becomes 2.
  const from = (Math.max(1, Math.floor(Number(page)) || 1) - 1) * NOTES_A_PAGE
  return { data: notes.slice(from, from + NOTES_A_PAGE), total: notes.length }
}

/*
 * Runs the boss fights of the blood line activities. In the ladder and timed forms a fight takes
 * two requests: begin checks the way, takes a ticket and grants a challenge, and settle later
 * turns the reported damage into records and points. The purify form has a single request, which
 * pays for and settles a battle at once. Records live in dungeons, one set for each run, while
 * points go to lines(run), which other parts of the activity share. deeds_against reads the same
 * records for the rankings.
 */
import { ticket_of } from '#activity/state/boss/bosses'
import { battle_mode } from '#core/battle/battle_mode'
import { item } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import type { Requests } from '#core/names/messages'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import {
  boss_at,
  bosses_of,
  form,
  form_of,
  has_tries,
  is_awake,
  LAST_STAGE,
  MONSTERS,
  part_of,
} from '#festival/state/bloodboss/rules'
import { streak_days } from '#festival/state/bloodgoods/feats'
import type { Board } from '#festival/state/bloodgoods/ranks'
import {
  blood_fight,
  blood_login,
  blood_result,
  swamp_result,
  timed_fight,
  timed_result,
} from '#festival/state/outcomes'
import { get_monster_info } from '#stage/state/battle_setup/monsters'
import { get_battle_apis } from '#stage/state/battle_setup/waves'
import { blood_run, feats_of, lines, phase_of } from '../blood_lines'
import { believed_damage } from '../blows'
import { type Held, HOUR, per_run, takes_results } from '../calendar'
import { claim } from '../claims'
import { day_of, day_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, owned, take } from '../give'
import { grants } from '../grants'

/**
 * The tries are valid only for the part they were counted in, so read them through dungeon_of; the
 * other records are not reset with the part.
 */
export const dungeons = per_run('blood bosses', () => ({
  /** By boss: the best damage; and all of it. */
  damage: {} as Record<number, number>,
  total: 0,
  /** Challenges in one part of a day. */
  part: '',
  tries: 0,
  /** Of a swamp: how deep she is in it, monsters purified, and what the next ones have left. */
  stage: 1,
  purified: 0,
  blood: undefined as number[] | undefined,
}))

/** A challenge is settled for the part of the day in which it began. */
const challenges = grants<{ part: string }>('blood boss')

/** A ticket for a challenge costs half a draw, which brings ten points. */
const POINTS_PER_DIGIT = 1
const POINTS_PER_MONSTER = 2

/**
 * Whole hours since her day began: three and a half hours in gives 3.
 */
const hour_of = (visit: Visit): number => Math.floor((visit.now - day_start(visit)) / HOUR)
/**
 * The day is part of the key, so the same part of tomorrow counts as a new one.
 */
const part_now = (visit: Visit, { act_id }: Held): string => `${day_of(visit)} ${part_of(act_id, hour_of(visit))}`

function dungeon_of(visit: Visit, run: Held) {
  const own = dungeons(run)
  const part = part_now(visit, run)
  // The tries are reset lazily, at the first look in a new part, so no timer is needed.
  if (own.part !== part) {
    own.part = part
    own.tries = 0
  }
  return own
}

/**
 * A boss counts as beaten once a result against it has been settled, however small the damage,
 * because settle then creates its entry. Keys of an object are strings, hence the conversion.
 */
const beaten = (run: Held): number[] => Object.keys(dungeons(run).damage).map(Number)

const boss_now = (visit: Visit, run: Held): number =>
  boss_at(run.act_id, { hour: hour_of(visit), day: run.day, phase: phase_of(run), beaten: beaten(run) })

/** What is ranked: the damage to one boss, to all of them, or monsters purified. */
export function deeds_against(run: Held, { step, boss }: Board): number {
  // Boards count bosses and steps from 1, so boss 2 reads bosses[1]. In the timed form phase 0
  // ranks the sum over all bosses, and any other phase the boss of the board's step.
  const { damage, total, purified } = dungeons(run)
  const bosses = bosses_of(run.act_id)
  if (form_of(run.act_id) === form.purify) return purified
  if (form_of(run.act_id) === form.ladder) return damage[bosses[boss - 1]?.id ?? 0] ?? 0
  return phase_of(run) ? (damage[bosses[step - 1]?.id ?? 0] ?? 0) : total
}

const dungeon_run = (visit: Visit, act: Cell | undefined, wanted: readonly form[]): Held | undefined => {
  const run = blood_run(visit, act)
  const kind = run && form_of(run.act_id)
  // Compared with undefined and not by truth, so that a form numbered 0 would still be accepted.
  return kind !== undefined && wanted.includes(kind) ? run : undefined
}

function tell(visit: Visit, run: Held) {
  // Goes through dungeon_of, so tries from an earlier part are never told.
  const { damage, total, tries } = dungeon_of(visit, run)
  return {
    hour: hour_of(visit),
    boss_id: boss_now(visit, run),
    challenge_num: tries,
    totalRounds: total,
    top_rounds: Math.max(0, ...Object.values(damage)),
  }
}

function meet(visit: Visit, act: Cell | undefined) {
  const run = dungeon_run(visit, act, [form.ladder, form.timed])
  return run ? { state: plain_outcome.done, ...tell(visit, run) } : { state: plain_outcome.refused }
}

/** What is in the way of a challenge. */
type Obstacle = 'over' | 'asleep' | 'tries' | 'ticket' | 'other' | 'barred'

/**
 * Returns what stands in the way, or undefined once the challenge has begun. Everything that can
 * refuse without cost comes before the ticket, so a refused challenge takes nothing. A try is
 * counted here and not at the result, so an abandoned fight uses one up.
 */
function begin(visit: Visit, act: Cell | undefined, boss: number): Obstacle | undefined {
  const run = dungeon_run(visit, act, [form.ladder, form.timed])
  if (!run?.running) return 'over'
  const own = dungeon_of(visit, run)
  const ticket = ticket_of(run.act_id)
  const known = bosses_of(run.act_id).some(({ id }) => id === boss)
  // A ladder also lets her return to bosses she has beaten; in the timed form only the present one
  // can be fought.
  const reached = boss === boss_now(visit, run) || (form_of(run.act_id) === form.ladder && beaten(run).includes(boss))
  if (!known) return 'other'
  if (!is_awake(hour_of(visit))) return 'asleep'
  if (!reached) return 'barred'
  if (!has_tries(run.act_id, own.tries)) return 'tries'
  if (ticket && !take(visit, item(ticket))) return 'ticket'
  own.tries++
  // Remembers the part of the day, which settle compares with the part in which the result
  // arrives.
  challenges.grant(visit.player, boss, { part: own.part })
  return undefined
}

/** The ticket that a challenge has taken, and how many she has left. */
function ticket_left(visit: Visit, { act_id }: Held) {
  const ticket = ticket_of(act_id)
  // Without a ticket for this activity both fields are left out of the answer.
  return ticket ? { cost_item: ticket, item_num: owned(visit, { type: 4, id: ticket }) } : {}
}

/** Settles a granted challenge: "void" for any other, "late" when the boss has gone meanwhile. */
function settle(visit: Visit, { act_id, boss_id, damage }: Requests['CS_HXLJ_FIGHT_CHECK']) {
  const run = dungeon_run(visit, act_id, [form.ladder, form.timed])
  const challenge = challenges.settle(visit.player, boss_id)
  const dealt = believed_damage(visit.player, lingyao_team.jiumie, damage)
  // Damage that is not believed comes back as undefined and voids the result; a believed 0 still
  // counts.
  if (!run || !challenge || dealt === undefined) return 'void'
  const own = dungeon_of(visit, run)
  // The part has changed since the start, so the damage is dropped and the ticket returned. The
  // try needs no refund, as dungeon_of has just reset the count for the new part.
  if (challenge.part !== own.part) {
    const ticket = ticket_of(run.act_id)
    if (ticket) give(visit, item(ticket), 'add')
    return { late: { hour: hour_of(visit), boss_id: boss_now(visit, run) } }
  }
  const boss = Number(boss_id)
  // Points follow the length of the number: 48213 has five digits and brings 5.
  const addPoint = POINTS_PER_DIGIT * String(dealt).length
  own.total += dealt
  // Creates the entry that makes the boss beaten, so it must come before next_boss is worked out
  // below.
  own.damage[boss] = Math.max(own.damage[boss] ?? 0, dealt)
  lines(run).point += addPoint
  return {
    ...tell(visit, run),
    boss_id: boss,
    next_boss: boss_now(visit, run),
    addPoint,
    topDamage: own.damage[boss],
    ...ticket_left(visit, run),
  }
}

const grant_timed = ({ act_id, boss_id }: Requests['CS_HXLJ_FIGHT'], visit: Visit) => {
  const states = {
    over: blood_fight.closed,
    other: blood_fight.unknown,
    asleep: blood_fight.asleep,
    tries: blood_fight.spent,
    ticket: blood_fight.no_ticket,
    barred: blood_fight.barred,
  }
  const obstacle = begin(visit, act_id, Number(boss_id))
  return { state: obstacle ? states[obstacle] : blood_fight.begun, boss_id: Number(boss_id) }
}

const settle_timed = (ask: Requests['CS_HXLJ_FIGHT_CHECK'], visit: Visit) => {
  const settled = settle(visit, ask)
  if (settled === 'void') return { state: blood_result.void }
  if ('late' in settled) return { state: blood_result.late, ...settled.late }
  // Taken out because this answer does not carry it; the other timed handler below does send it.
  const { topDamage, ...told } = settled
  return { state: blood_result.done, ...told }
}

/** What the monsters of her next battle in a swamp have left: all of it, unless she has wounded them. */
function lives_now(run: Held): number[] {
  // The stage doubles as the number of the battle. Without stored wounds the full lives come from
  // the battle setup, where places are keyed "-1", "-2" and so on; an empty place counts as 0.
  const { blood, stage: battle_id } = dungeons(run)
  if (blood) return blood
  const waves = get_battle_apis(battle_mode.jiuwu, bosses_of(run.act_id)[0]?.id ?? 0, { battle_id })
  const [monsters] = Object.values(get_monster_info(battle_mode.jiuwu, waves, { name: '' }) ?? {})
  return Array.from({ length: MONSTERS }, (_, place) => monsters?.[`-${place + 1}`]?.HP ?? 0)
}

const tell_swamp = (run: Held) => {
  const { stage, purified, blood } = dungeons(run)
  // Blood is left out while the monsters are unhurt, rather than sent as undefined.
  return { stage, purify_num: purified, ...(blood && { blood }) }
}

export const handlers: Handlers = {
  CS_JMWJ_MAIN({ act_id }, visit) {
    const run = dungeon_run(visit, act_id, [form.ladder, form.timed])
    return { ...meet(visit, act_id), ...(run && { log: beaten(run), damage: dungeons(run).damage }) }
  },
  CS_HXLJ_MAIN: ({ act_id }, visit) => meet(visit, act_id),
  CS_139_BOSS: ({ act_id }, visit) => meet(visit, act_id),

  CS_HXLJ_FIGHT: grant_timed,
  CS_139_FIGHT: grant_timed,
  // Differs from grant_timed in its states: a barred boss is told as unknown here, and the hour is
  // sent instead of the boss.
  CS_JMWJ_FIGHT({ act_id, boss_id }, visit) {
    const states = {
      over: timed_fight.closed,
      other: timed_fight.unknown,
      asleep: timed_fight.asleep,
      tries: timed_fight.spent,
      ticket: timed_fight.no_ticket,
      barred: timed_fight.unknown,
    }
    const obstacle = begin(visit, act_id, Number(boss_id))
    return { state: obstacle ? states[obstacle] : timed_fight.begun, hour: hour_of(visit) }
  },

  CS_HXLJ_FIGHT_CHECK: settle_timed,
  CS_139_FIGHTRES: settle_timed,
  CS_JMWJ_FIGHT_CHECK(ask, visit) {
    const settled = settle(visit, ask)
    if (settled === 'void') return { state: timed_result.void }
    if (settled.late) return { state: timed_result.late, hour: settled.late.hour }
    const { boss_id, addPoint, topDamage } = settled
    return { state: timed_result.done, boss_id, addPoint, topDamage }
  },

  CS_HXJ_FIGHT({ act_id }, visit) {
    const run = dungeon_run(visit, act_id, [form.purify])
    return run
      ? { state: plain_outcome.done, hour: hour_of(visit), ...tell_swamp(run) }
      : { state: plain_outcome.refused }
  },

  /** No request comes before such a battle: it is paid for now, and its monsters never heal. */
  CS_HXJ_FIGHT_CHECK({ act_id, battle_id, pro_blood }, visit) {
    const run = dungeon_run(visit, act_id, [form.purify])
    // One life for each place: "120|0|45" becomes 120, 0 and 45. Text that is no number becomes
    // NaN and fails the test for life >= 0 below.
    const told = String(pro_blood).split('|').map(Number)
    if (!takes_results(visit, run)) return { state: swamp_result.closed }
    const own = dungeons(run)
    const hour = hour_of(visit)
    const ticket = ticket_of(run.act_id)
    if (!is_awake(hour)) return { state: swamp_result.asleep, hour }
    // The battle must be the stage she is in now, so a result for a stage already cleared cannot
    // count again.
    if (told.length !== MONSTERS || !told.every((life) => life >= 0) || Number(battle_id) !== own.stage)
      return { state: swamp_result.void }
    // Clearing the last stage moves her one past it, which marks the whole swamp as done.
    if (own.stage > LAST_STAGE) return { state: swamp_result.purified }
    const before = lives_now(run)
    // The lower value wins, so no monster gains life: with 100 and 80 before, a report of 120 and
    // 30 leaves 100 and 30, and the damage dealt is 50.
    const left = told.map((life, slot) => Math.min(life, before[slot] ?? 0))
    const dealt = before.reduce((sum, life, slot) => sum + life - (left[slot] ?? 0), 0)
    // An unbelieved amount counts as 0 and is refused if any whole damage was claimed. A battle
    // without damage passes, and still costs a ticket.
    if ((believed_damage(visit.player, lingyao_team.jiumie, dealt) ?? 0) < Math.floor(dealt))
      return { state: swamp_result.void }
    if (ticket && !take(visit, item(ticket))) return { state: swamp_result.no_ticket }
    // Only monsters that were alive before count: 100, 0 and 40 turning into 0, 0 and 40 is one
    // fallen, worth 2 points.
    const fallen = left.filter((life, slot) => !life && before[slot]).length
    const addPoint = POINTS_PER_MONSTER * fallen
    const cleared = left.every((life) => !life)
    own.purified += fallen
    own.stage += Number(cleared)
    // Cleared wounds make lives_now fetch the full lives of the new stage; otherwise what is left
    // carries over to her next battle.
    own.blood = cleared ? undefined : left
    lines(run).point += addPoint
    return { state: swamp_result.done, hour, addPoint, pro_blood: left, ...tell_swamp(run), ...ticket_left(visit, run) }
  },

  /** An award for coming. */
  CS_ACTY91_LXDL({ id, act_id }, visit) {
    const run = blood_run(visit, act_id)
    if (!run) return { state: blood_login.closed }
    const days = streak_days(feats_of(visit, run), hour_of(visit))
    // The outcome serves as a key into blood_login, so each name that claim can return needs a
    // state there.
    const { outcome } = claim(visit, days, lines(run).streak, id)
    return { state: blood_login[outcome], id: Number(id) }
  },
}

/** The patrol along the border, and the hunt that it opens. */

import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { SentWave } from '#core/names/messages/stage'
import { OZ_ITEM } from '#core/names/named-items'
import { type AwardEntry, awards } from '#core/tools/awards'
import { after_battle, can_repeat, fresh_wave, read_lives, repeated, waves_beaten } from '#pvp/state/waves'
import { tickets_for } from '#stage/state/bosses/boss_rules'
import {
  HUNT_FROM,
  HUNTS,
  hunt_award,
  hunt_fight,
  PATROL,
  patrol_coins,
  patrol_end,
  patrol_entry,
  patrol_quick,
  patrol_start,
  QUICK,
  WEEK,
} from '#stage/state/patrol/patrol_rules'
import { starting } from '../accounts'
import { believed_damage } from '../blows'
import { daily, day_of, week_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, multiplied, owned, take } from '../give'
import { grants } from '../grants'
import { mail_prize } from '../prizes'
import { ranking } from '../ranks'
import { rows } from '../rows'
import { vip_limit } from '../vip'
import { corner, type Player } from '../World'

const PLACES = 50
/** Waves of the best resident, and her damage in the hunt. */
const BEST = { waves: 600, damage: 6_000_000 }

/**
 * Lasting state of a player. `damage` is her best hunt so far, and `fought` counts the battles of
 * `week` alone. The wave and the damage carry over from one week to the next.
 */
const kept = corner('patrol', (player) => ({
  wave: fresh_wave(PATROL, starting(player, { fresh: 1, played: 3, veteran: 27, top: 80 })),
  damage: 0,
  /** The week whose battles are counted, and after which its places bring something. */
  week: 0,
  fought: 0,
}))
/** The wave that she has come to. */
export const patrolled = (player: Player): number => kept(player).wave.round_num

/**
 * Today's battles, held apart from the week's because `has_tries` checks both limits.
 */
export const today = daily('patrol_day', () => ({ fought: 0 }))
/** The wave for which a battle was granted, and the tokens that it took. */
const fights = grants<{ wave: number; paid: number }>('patrol')

/** Each Monday the places of both rankings bring something, and battles are counted anew. */
function begin_week(visit: Visit): void {
  const own = kept(visit.player)
  const week = week_start(visit)
  if (own.week === week) return
  // Week 0 means that no week has been counted for her yet, so her first visit sets the week
  // without sending prizes. Later the mail goes out on the first visit of a new week that gets
  // here, with the rank she holds at that moment.
  if (own.week) {
    mail_prize(visit.player, '巡边', patrol_board(visit).own.rank, rows('XBSRANK'))
    mail_prize(visit.player, '巡边征讨', hunt_board(visit).own.rank, rows('XBSSLRANK'))
  }
  own.week = week
  own.fought = 0
}

/** Battles that she may not fight any more; tasks count those that were settled. */
function count(visit: Visit, battles: number): void {
  // `battles` may be negative: a battle that is called off is taken back with -1 from both counts.
  today(visit).fought += battles
  kept(visit.player).fought += battles
}

/**
 * `pve_num` is today's count, while the week's count travels separately as `week_num`.
 */
const told = (visit: Visit): SentWave => ({ ...kept(visit.player).wave, pve_num: today(visit).fought })

/** May she fight so often now? */
function has_tries(visit: Visit, battles = 1): boolean {
  // The week has to turn first, or last week's battles would still count against her. With a daily
  // limit of 10 and 8 fought today, 2 more pass this check and 3 do not; the week allows `WEEK`
  // times the daily limit.
  begin_week(visit)
  const a_day = vip_limit(visit.player, 'patrol_division_num')
  return today(visit).fought + battles <= a_day && kept(visit.player).fought + battles <= WEEK * a_day
}

/** The first battles of a day take nothing. */
const tokens = (visit: Visit, battles: number): number =>
  tickets_for(battles, today(visit).fought, vip_limit(visit.player, 'patrol_division_free'))

/**
 * Gives both rankings the same reply shape, and `begin_week` reads the prize rank from its `own`.
 */
const board = ({ of, best, own }: { of: string; best: number; own: number }, visit: Visit) => {
  const { rows: user_rank, own: self } = ranking(visit, of, own, { places: PLACES, best })
  return { user_rank, own: self }
}

const patrol_board = (visit: Visit) =>
  board({ of: 'patrol', best: BEST.waves, own: waves_beaten(kept(visit.player).wave) }, visit)
const hunt_board = (visit: Visit) =>
  board({ of: 'patrol_hunt', best: BEST.damage, own: kept(visit.player).damage }, visit)

export const handlers: Handlers = {
  CS_XBS_MAIN(_, visit) {
    begin_week(visit)
    return { state: patrol_entry.told, self_pve: told(visit), week_num: kept(visit.player).fought }
  },

  /** A try counts, and is paid for, when the battle begins. */
  CS_XBS_FIGHT_START(_, visit) {
    const { player } = visit
    if (!has_tries(visit)) return { state: patrol_start.spent }
    // The price depends on how many battles today already has, so it is worked out before `count`
    // adds this one.
    const paid = tokens(visit, 1)
    if (paid && !take(visit, item(OZ_ITEM.xbl, paid))) return { state: patrol_start.no_token }
    count(visit, 1)
    // Notes how many waves were beaten at the start, so that the report can tell whether the wave
    // has moved on since, and what was paid, so that exactly this can be returned.
    fights.grant(player, 0, { wave: waves_beaten(kept(player).wave), paid })
    return { state: patrol_start.begun }
  },

  CS_XBS_FIGHT_OVER({ blood }, visit) {
    const left = read_lives(blood)
    const own = kept(visit.player)
    // A report without readable lives does not touch the grant, so the battle can still be settled
    // by a proper one. Settling uses the grant up.
    const battle = left.length ? fights.settle(visit.player, 0) : undefined
    if (!battle) return { state: patrol_end.faulty }
    // A quick fight in between has changed the number of beaten waves, so these lives belong to a
    // wave that is gone. The try and its tokens go back, and neither wounds nor deed are recorded.
    if (battle.wave !== waves_beaten(own.wave)) {
      count(visit, -1)
      if (battle.paid) give(visit, item(OZ_ITEM.xbl, battle.paid), 'add')
      return { state: patrol_end.settling }
    }
    deed(visit, 'xbs')
    const { wave: before } = own
    own.wave = after_battle(PATROL, before, left)
    // Damage for each place: a life of 100 left at 30 gives 70, one reported at 150 gives 0 and
    // not -50, and a place missing from the report counts as unhurt.
    const dealt = before.boss_hp.map((life, place) => Math.max(0, life - (left[place] ?? life)))
    // `kill_num` counts places that were alive before and lost their whole life now, so somebody
    // who had fallen in an earlier battle is not counted again.
    return {
      state: patrol_end.done,
      ...own.wave,
      kill_num: before.boss_hp.filter((life, place) => life && dealt[place] === life).length,
      now_damage: dealt.reduce((sum, damage) => sum + damage, 0),
      awards: give(visit, patrol_coins(before, own.wave), 'add'),
    }
  },

  /** A wave that she has not fought yet ends the series. */
  CS_XBS_FIGHT_QUICK({ round_num, wave_num, num }, visit) {
    const own = kept(visit.player)
    const most = Number(num)
    // The request must name the wave where she stands, so one sent again after the waves have
    // moved on is refused.
    const here = own.wave.round_num === Number(round_num) && own.wave.wave_num === Number(wave_num)
    if (!(Number.isSafeInteger(most) && most > 0 && most <= QUICK)) return { state: patrol_quick.faulty }
    if (!here || !can_repeat(own.wave)) return { state: patrol_quick.faulty }
    // Tries are checked for the number asked, because how many waves can be repeated is known only
    // after the loop.
    if (!has_tries(visit, most)) return { state: patrol_quick.spent }
    const won: AwardEntry[] = []
    let { wave } = own
    let fought = 0
    // Works on a local wave and leaves `own.wave` alone until the tokens are taken, so a refusal
    // below changes nothing. If 9 are asked and the fifth wave has not been fought yet, it stops
    // with `fought` at 4.
    for (; fought < most && can_repeat(wave); fought++) {
      const before = wave
      wave = repeated(PATROL, before)
      won.push(...patrol_coins(before, wave))
    }
    // Priced by the battles really repeated, and before `count` raises today's number. With one
    // battle fought today and three free ones a day, four repeats cost 2 tokens.
    const reduse_num = tokens(visit, fought)
    if (reduse_num && !take(visit, item(OZ_ITEM.xbl, reduse_num))) return { state: patrol_quick.no_token }
    own.wave = wave
    count(visit, fought)
    deed(visit, 'xbs')
    const things = give(visit, awards.costhb(won), 'add')
    return { state: patrol_quick.done, update: wave, num: fought, reduse_num, awards: things }
  },

  // The boss changes daily and its number starts at 1: with 5 rows, day 12 gives 1 + 12 % 5 = 3.
  // `xbsl_saodang` carries her best damage.
  CS_XBSL_MAIN: (_, visit) => ({
    xbsl_boss: 1 + (day_of(visit) % rows('XBSBOSSTXT').length),
    xbsl_saodang: kept(visit.player).damage,
  }),

  /** With fewer tokens than that the best hunt is repeated as often as they last. */
  CS_XBSL_FIGHT({ type, damage }, visit) {
    const own = kept(visit.player)
    if (own.wave.round_num < HUNT_FROM) return { state: hunt_fight.locked }
    // Type 1 picks the first entry of `HUNTS`. A missing type or 0 looks up index -1, finds
    // nothing, and so means a single hunt with reported damage.
    const repeats = HUNTS[Number(type ?? 0) - 1]
    if (repeats && !own.damage) return { state: hunt_fight.untried }
    // A repeat uses her stored best and ignores the damage in the request.
    const dealt = repeats ? own.damage : believed_damage(visit.player, undefined, damage)
    // A repeat of 5 with 3 tokens becomes 3, and without tokens it is 0 and refused below.
    const cishu = Math.min(repeats ?? 1, owned(visit, { type: itemtype.ITEM, id: OZ_ITEM.xbl }))
    // `take` stands last, so a hunt without damage is refused before it costs a token.
    if (!cishu || !dealt || !take(visit, item(OZ_ITEM.xbl), cishu)) return { state: hunt_fight.no_token }
    // The best damage can only rise, since the ranking and later repeats rest on it.
    own.damage = Math.max(own.damage, dealt)
    deed(visit, 'xbs', cishu)
    const things = give(visit, multiplied(hunt_award(dealt), cishu), 'add')
    return { state: hunt_fight.done, ...(repeats && { type: Number(type) }), cishu, damage: dealt, awards: things }
  },

  CS_XBS_FIGHT_RANK: (_, visit) => patrol_board(visit),
  CS_XBSL_PH: (_, visit) => hunt_board(visit),
}

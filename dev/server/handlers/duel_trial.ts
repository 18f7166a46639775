/** The trial of the duel season: one hero duels alone, and fights a boss for damage. */

import { boons_offered } from '#core/battle/boons'
import { item } from '#core/growth/cost'
import type { Requests } from '#core/names/messages'
import type { SentDuellist, SentDuelRival } from '#core/names/messages/arena'
import { awards } from '#core/tools/awards'
import { arena_act } from '#pvp/state/arena_acts'
import {
  BOON_DUE,
  boon_levels,
  boon_points,
  boss_award,
  boss_bonus,
  DUEL_GIFTS,
  DUEL_HERO,
  duellist_attributes,
  duellist_life,
  TRIAL_RIVALS,
  TRIAL_SUPPORT,
} from '#pvp/state/duel_trial_rules'
import { DUELS } from '#pvp/state/ladder_rules'
import { boon_choice, trial_boss, trial_duel, trial_entry } from '#pvp/state/outcomes'
import { star_bonus } from '#pvp/state/season_rules'
import { act_run, type Held, per_run, takes_results } from '../calendar'
import { daily, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { power } from '../faces'
import { add_gifts } from '../gifts'
import { give } from '../give'
import { is_resident, player_of, shuffled } from '../others'
import { repeat_best } from '../repeats'
import { draw_rivals, rivals_of, stars_of } from '../rivals'
import { season_scores } from '../season_boards'
import { vip_limit } from '../vip'
import type { Player } from '../World'
import { fighter_of, type Infirmary, infirmaries, revived_today, unhurt } from '../wounded'
import { hero_of } from './heroes'

const ACT = arena_act.duels
/** Points and coins of a win that counts once. Coins come from the first opponents of a day alone: the others come without end. */
const POINTS = 15
const COINS = 5
/** Energy that nobody has more of. */
const MOST_ENERGY = 1000
/**
 * Keys of the hero's forms, in the order in which rivals takes them apart as hero_form1 to
 * hero_form3.
 */
const FORMS = [1, 2, 3]

add_gifts(DUEL_GIFTS)

/**
 * Lasts for the whole run. The number in boon grows with battles until it reaches BOON_DUE; then
 * offer is filled, and further battles wait until she has chosen. best is her highest damage to
 * the boss.
 */
export const kept = per_run('duel_trial', () => ({
  points: 0,
  anger: 0,
  boon: 0,
  boons: {} as Record<string, number>,
  offer: [] as number[],
  best: 0,
  wounds: unhurt(),
}))
/** On a new day he is unhurt, and others wait for him. */
const today = daily('duel_trial_day', () => ({
  rested: false,
  fought: 0,
  lists: 0,
  list: undefined as number[] | undefined,
  /** What opponents have left, in percent, and their energy. */
  met: {} as Record<number, { left: number; anger: number }>,
}))

/**
 * For what she begins or chooses now: the run must be running, and an act other than the duels
 * finds nothing.
 */
function held(visit: Visit, act: unknown = ACT): Held | undefined {
  const run = Number(act) === ACT ? act_run(visit, ACT) : undefined
  return run?.running ? run : undefined
}

/** The same for what she has fought. */
function fought(visit: Visit): Held | undefined {
  // Whether a result still counts is up to takes_results, not to the running flag, so reports of
  // battles go through here.
  const run = act_run(visit, ACT)
  return takes_results(visit, run) ? run : undefined
}

/** Nothing as long as he is not hers. */
function full_life(player: Player): number | undefined {
  const owned = is_resident(player) || hero_of(player, { mid: DUEL_HERO })
  return owned ? duellist_life(power(player), stars_of(player, DUEL_HERO)) : undefined
}

/** Far more than his blows come to in a whole battle, with the best boons. */
const most_dealt = (player: Player): number =>
  1000 * (duellist_attributes(power(player), stars_of(player, DUEL_HERO)).AD ?? 0)

/**
 * More than a lookup: the first call of a day also heals him, so read his life through this and
 * not from the wounds directly.
 */
function infirmary(visit: Visit): Infirmary | undefined {
  const run = fought(visit)
  if (!run) return undefined
  const { wounds } = kept(run)
  const day = today(visit)
  // Without an entry he counts as unhurt. The rested mark keeps later calls from wiping out wounds
  // of the same day.
  if (!day.rested) delete wounds.hp[0]
  day.rested = true
  const life = full_life(visit.player)
  return { wounds, max: (id) => (id === 0 ? life : undefined), points: 0, highest: () => 0, revives_only: true }
}
infirmaries.set(ACT, infirmary)

/** Stars of his forms. A resident has all of hers in the first one. */
function forms_of(player: Player): number[] {
  if (is_resident(player)) return [stars_of(player, DUEL_HERO), 0, 0]
  const forms = hero_of(player, { mid: DUEL_HERO })?.csjx ?? {}
  // A form that is missing or has no stars becomes 0, and so does each form of a player without
  // the hero.
  return FORMS.map((form) => Number(forms[form]?.star) || 0)
}

const duelled = (visit: Visit) => {
  const day = today(visit)
  // The seed is the same for the whole list and differs from list to list: player 5 on day 20 with
  // one list beaten has 5 + 2000 + 7919 = 9924.
  const seed = visit.player.user_id + 100 * day_of(visit) + 7919 * day.lists
  // Drawn once and kept until the list is cleared, so that the rivals don't change between a page
  // and the report of a battle.
  day.list ??= draw_rivals(visit, TRIAL_RIVALS.battles, seed)
  return rivals_of(visit.world, day.list, TRIAL_RIVALS, (id) => day.met[id]?.left ?? 100)
}

const rivals = (visit: Visit): SentDuelRival[] =>
  duelled(visit).flatMap(({ to_id, ...rival }) => {
    // A rival whose player can't be found is dropped from the page. The player's id is taken out
    // of what is sent.
    const other = player_of(visit.world, to_id)
    if (!other) return []
    const [hero_form1 = 0, hero_form2 = 0, hero_form3 = 0] = forms_of(other)
    return {
      ...rival,
      anger: today(visit).met[to_id]?.anger ?? 0,
      hero_form1,
      hero_form2,
      hero_form3,
      add_data: { 17: 3 * rival.bx_level, 2: 3 * rival.bx_level },
    }
  })

function told(visit: Visit, run: Held): SentDuellist {
  const { points, anger, boon, boons, offer, wounds } = kept(run)
  // May heal him for the new day, so it comes before his life is told. With 300 of 1200 left the
  // page says 25, and without a fighter 0.
  const place = infirmary(visit)
  const fighter = place && fighter_of(place, 0)
  return {
    zhanli: power(visit.player),
    hp: fighter ? (100 * fighter.hp) / fighter.max : 0,
    anger,
    revive_num: revived_today(visit, wounds),
    num: points,
    add_num: boon,
    add_data: boons,
    att_type: offer,
  }
}

const limit = ({ player }: Visit): number => vip_limit(player, 'xj_challenge_limit')

/** Coins that count several times, and apart from them what his stars add. */
function prize(visit: Visit, times: number) {
  // The extra of the stars is added once, however often the coins count: times 3 gives 15 coins
  // and a single extra.
  const extra = star_bonus(TRIAL_SUPPORT, stars_of(visit.player, DUEL_HERO))?.extra_item ?? ''
  return give(visit, [item(DUELS.coin, COINS * times), ...awards.get_award(extra)], 'add')
}

/**
 * Keeps a client's number between 0 and 100: 120 becomes 100, and text that is no number becomes
 * 0.
 */
const percent = (value: unknown): number => Math.min(100, Math.max(0, Number(value) || 0))
const energy = (value: unknown): number => Math.min(MOST_ENERGY, Math.max(0, Number(value) || 0))

/** Its share of the requests that it has in common with the brawl. */
export const trial_duels = {
  CS_DX_MAIN(_: object, visit: Visit) {
    const run = held(visit)
    if (!run) return { state: trial_entry.closed, act_id: ACT }
    return {
      state: trial_entry.open,
      act_id: ACT,
      personData: told(visit, run),
      pvp_inf: rivals(visit),
      myXjDamage: kept(run).best,
      xJNum: today(visit).fought,
    }
  },

  CS_DX_JS({ pvp_id, self_hp, other_hp, anger, toAnger }: Requests['CS_DX_JS'], visit: Visit) {
    const run = fought(visit)
    const place = infirmary(visit)
    const fighter = place && fighter_of(place, 0)
    const rival = duelled(visit).find(({ id }) => id === Number(pvp_id))
    // Tells an act that exists but takes no more results from one that isn't there at all.
    if (!run) return { state: act_run(visit, ACT) ? trial_duel.over : trial_duel.closed }
    if (!place || !rival) return { state: trial_duel.faulty }
    if (rival.state <= 0) return { state: trial_duel.beaten }
    if (!fighter?.hp) return { state: trial_duel.fallen }
    const own = kept(run)
    // A due boon has to be chosen before another battle counts.
    if (own.boon >= BOON_DUE) return { state: trial_duel.boon_first }
    const day = today(visit)
    // Life that is left can only fall: a rival at 40 stays at 40 if the report says 70.
    const left = Math.min(rival.state, percent(other_hp))
    // The report is in percent, the wounds in points: 35 of a life of 2000 are 700. The smaller
    // value wins, so no battle heals him.
    place.wounds.hp[0] = Math.min(fighter.hp, Math.round((fighter.max * percent(self_hp)) / 100))
    own.anger = energy(anger)
    // Kept under the player's id, where duelled looks it up, although the request names the rival
    // by his place in the list.
    day.met[rival.to_id] = { left, anger: energy(toAnger) }
    own.boon += boon_points(!left)
    // Must be read before the list is renewed below, which raises lists; otherwise the last win
    // over the first list would bring no coins.
    const brings_coins = !left && !day.lists
    if (own.boon >= BOON_DUE)
      own.offer = boons_offered(ACT, [DUEL_HERO], own.boons, (kinds) => shuffled(kinds, visit.now))
    if (!left) {
      // A win over a rival with bx_level 3 is worth 45 points. The season score is set to the
      // total, not added to.
      own.points += POINTS * rival.bx_level
      season_scores(run).pve_rank = own.points
    }
    // Once nobody stands any more, others come.
    if (duelled(visit).every(({ state }) => state <= 0))
      Object.assign(day, { lists: day.lists + 1, list: undefined, met: {} })
    // By now the list may be a new one, so the reply uses the rival and the rest of his life as
    // found above.
    return {
      state: trial_duel.done,
      act_id: ACT,
      pvp_id: rival.id,
      self_hp: told(visit, run).hp,
      other_hp: left,
      toAnger: energy(toAnger),
      get_num: own.boon,
      update: { num: own.points, add_num: own.boon, att_type: own.offer, anger: own.anger },
      awards: brings_coins ? prize(visit, rival.bx_level) : [],
    }
  },

  revived: () => 100,
}

export const handlers: Handlers = {
  CS_DX_BUFF({ act_id, type }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: boon_choice.closed }
    const own = kept(run)
    const kind = Number(type)
    if (own.boon < BOON_DUE || !own.offer.includes(kind)) return { state: boon_choice.not_due }
    // The same kind may be chosen again and adds up; the stars decide how many levels one choice
    // brings.
    own.boons[kind] = (own.boons[kind] ?? 0) + boon_levels(stars_of(visit.player, DUEL_HERO))
    // Subtracted and not set to 0, so a surplus counts towards the next boon: 12 points with 10
    // due leave 2.
    own.boon -= BOON_DUE
    own.offer = []
    return {
      state: boon_choice.done,
      update: { add_num: own.boon, add_data: own.boons, att_type: own.offer },
    }
  },

  CS_DX_XJFIGHT({ type, num, damage }, visit) {
    // A type other than 0 repeats her best without a battle and needs a running season; 0 reports
    // a battle just fought.
    const run = Number(type) ? held(visit) : fought(visit)
    if (!run) return { state: trial_boss.closed }
    const own = kept(run)
    const day = today(visit)
    const left = limit(visit) - day.fought
    if (own.boon >= BOON_DUE) return { state: trial_boss.boon_first }
    if (full_life(visit.player) === undefined) return { state: trial_boss.faulty }
    // Books one fight and returns its awards without giving them. Both ways below use it, so a
    // repeated fight counts towards the day's limit like a real one.
    const settle = (dealt: number) => {
      day.fought++
      own.best = Math.max(own.best, dealt)
      season_scores(run).damage_rank = own.best
      return [...boss_award(dealt), ...boss_bonus(stars_of(visit.player, DUEL_HERO))]
    }
    // Capped by what his attack allows: with AD at 50 no more than 50000 counts. A damage that is
    // no number stays NaN until the check near the end.
    const fresh = Math.floor(Math.min(Number(damage), most_dealt(visit.player)))
    if (Number(type)) {
      const repeated = repeat_best({ damage: own.best, left, asked: num, settle })
      if (repeated.outcome !== 'done')
        return {
          state: { unfought: trial_boss.unfought, spent: trial_boss.spent, bad: trial_boss.faulty }[repeated.outcome],
        }
      // The awards of all repeats are joined and given at once.
      const things = give(visit, awards.costhb(repeated.won.flat()), 'add')
      return {
        state: trial_boss.done,
        type: 1,
        damage: own.best,
        challengeNum: repeated.won.length,
        awards: things,
      }
    }
    if (left < 1) return { state: trial_boss.spent }
    // Written as a negation because NaN fails every comparison; this way it is refused together
    // with negative damage, before settle uses up a fight.
    if (!(fresh >= 0)) return { state: trial_boss.faulty }
    const things = give(visit, settle(fresh), 'add')
    return { state: trial_boss.done, type: 0, damage: fresh, challengeNum: 1, awards: things }
  },
}

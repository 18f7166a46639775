/** The trial of the duel season: one hero duels alone, and fights a boss for damage. */

import { boons_offered } from '#core/battle/boons'
import type { DuelRival, DuelTrial } from '#core/names/messages/arena'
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
import { act_run, type Held, per_run } from '../calendar'
import { daily, day_of } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { power } from '../faces'
import { add_gifts } from '../gifts'
import { give, item } from '../give'
import { is_resident, player_of, shuffled } from '../others'
import { profile } from '../profile'
import { repeat_best } from '../repeats'
import { draw_rivals, rivals_of, stars_of } from '../rivals'
import { rows } from '../rows'
import { season_scores } from '../season_boards'
import type { Player } from '../World'
import { fighter_of, type Infirmary, infirmaries, revived_today, unhurt } from '../wounded'
import { hero_of } from './heroes'

const ACT = arena_act.duels
/** Points and coins of a win that counts once. */
const POINTS = 15
const COINS = 5
/** Energy that nobody has more of. */
const MOST_ENERGY = 1000
const FORMS = [1, 2, 3]

add_gifts(DUEL_GIFTS)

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

function held(visit: Visit, act: unknown = ACT): Held | undefined {
  const run = Number(act) === ACT ? act_run(visit, ACT) : undefined
  return run?.running ? run : undefined
}

/** Nothing as long as he is not hers. */
function full_life(player: Player): number | undefined {
  const owned = is_resident(player) || hero_of(player, { mid: DUEL_HERO })
  return owned ? duellist_life(power(player), stars_of(player, DUEL_HERO)) : undefined
}

/** Far more than his blows come to in a whole battle, with the best boons. */
const most_dealt = (player: Player): number =>
  1000 * (duellist_attributes(power(player), stars_of(player, DUEL_HERO)).AD ?? 0)

function infirmary(visit: Visit): Infirmary | undefined {
  const run = held(visit)
  if (!run) return undefined
  const { wounds } = kept(run)
  const day = today(visit)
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
  return FORMS.map((form) => Number(forms[form]?.star) || 0)
}

function rivals(visit: Visit): DuelRival[] {
  const day = today(visit)
  const seed = visit.player.user_id + 100 * day_of(visit) + 7919 * day.lists
  day.list ??= draw_rivals(visit, TRIAL_RIVALS.battles, seed)
  const list = rivals_of(visit.world, day.list, TRIAL_RIVALS, (id) => day.met[id]?.left ?? 100)
  return list.flatMap((rival) => {
    const other = player_of(visit.world, rival.to_id)
    if (!other) return []
    const boons = { 17: 3 * rival.bx_level, 2: 3 * rival.bx_level }
    return { ...rival, anger: day.met[rival.to_id]?.anger ?? 0, forms: forms_of(other), boons }
  })
}

function told(visit: Visit, run: Held): DuelTrial {
  const { points, anger, boon, boons, offer, best, wounds } = kept(run)
  const place = infirmary(visit)
  return {
    power: power(visit.player),
    hero: place && fighter_of(place, 0),
    anger,
    revive: revived_today(visit, wounds),
    num: points,
    boon,
    boons,
    offer,
    rivals: rivals(visit),
    best,
    fought: today(visit).fought,
  }
}

const limit = ({ player }: Visit): number =>
  rows('VIP').find(({ id }) => id === profile(player).user_vip)?.xj_challenge_limit ?? 0

/** Coins that count several times, and what his stars add. */
function prize(visit: Visit, times: number) {
  const extra = star_bonus(TRIAL_SUPPORT, stars_of(visit.player, DUEL_HERO))?.extra_item ?? ''
  return give(visit, awards.costhb([...item(DUELS.coin, COINS * times), ...awards.get_award(extra)]), 'add')
}

export const handlers: Handlers = {
  CS_DX_MAIN({ act_id }, visit) {
    const run = held(visit, act_id)
    return run
      ? { state: trial_entry.open, act_id: ACT, trial: told(visit, run) }
      : { state: trial_entry.closed, act_id: Number(act_id) }
  },

  CS_DX_BUFF({ act_id, type }, visit) {
    const run = held(visit, act_id)
    if (!run) return { state: boon_choice.closed }
    const own = kept(run)
    const kind = Number(type)
    if (own.boon < BOON_DUE || !own.offer.includes(kind)) return { state: boon_choice.not_due }
    own.boons[kind] = (own.boons[kind] ?? 0) + boon_levels(stars_of(visit.player, DUEL_HERO))
    own.boon -= BOON_DUE
    own.offer = []
    return { state: boon_choice.done, trial: told(visit, run) }
  },

  CS_DX_JS({ act_id, to_id, self, other, anger }, visit) {
    const run = held(visit, act_id)
    const place = infirmary(visit)
    const fighter = place && fighter_of(place, 0)
    const rival = rivals(visit).find((each) => each.to_id === Number(to_id))
    if (!run) return { state: act_run(visit, ACT) ? trial_duel.over : trial_duel.closed }
    if (!place || !rival) return { state: trial_duel.faulty }
    if (rival.state <= 0) return { state: trial_duel.beaten }
    if (!fighter?.hp) return { state: trial_duel.fallen }
    const own = kept(run)
    if (own.boon >= BOON_DUE) return { state: trial_duel.boon_first }
    const percent = (value: unknown): number => Math.min(100, Math.max(0, Number(value) || 0))
    const [ours = 0, theirs = 0] = String(anger)
      .split('|')
      .map((energy) => Math.min(MOST_ENERGY, Math.max(0, Number(energy) || 0)))
    const day = today(visit)
    const left = Math.min(rival.state, percent(other))
    place.wounds.hp[0] = Math.min(fighter.hp, Math.round((fighter.max * percent(self)) / 100))
    own.anger = ours
    day.met[rival.to_id] = { left, anger: theirs }
    own.boon += boon_points(!left)
    if (own.boon >= BOON_DUE)
      own.offer = boons_offered(ACT, [DUEL_HERO], own.boons, (kinds) => shuffled(kinds, visit.now))
    deed(visit, 'jjc')
    if (left) return { state: trial_duel.done, trial: told(visit, run), awards: [] }
    deed(visit, 'jjc_win')
    own.points += POINTS * rival.bx_level
    season_scores(run).pve_rank = own.points
    // Once nobody stands any more, others come.
    if (rivals(visit).every(({ state }) => state <= 0)) {
      day.lists++
      day.list = undefined
      day.met = {}
    }
    return { state: trial_duel.done, trial: told(visit, run), awards: prize(visit, rival.bx_level) }
  },

  CS_DX_XJFIGHT({ type, num, damage }, visit) {
    const run = held(visit)
    if (!run) return { state: trial_boss.closed }
    const own = kept(run)
    const day = today(visit)
    const left = limit(visit) - day.fought
    if (own.boon >= BOON_DUE) return { state: trial_boss.boon_first }
    if (full_life(visit.player) === undefined) return { state: trial_boss.faulty }
    const settle = (dealt: number) => {
      day.fought++
      own.best = Math.max(own.best, dealt)
      season_scores(run).damage_rank = own.best
      return [...boss_award(dealt), ...boss_bonus(stars_of(visit.player, DUEL_HERO))]
    }
    const fresh = Math.floor(Math.min(Number(damage), most_dealt(visit.player)))
    if (Number(type)) {
      const repeated = repeat_best({ damage: own.best, left, asked: num, settle })
      if (repeated.outcome !== 'done')
        return {
          state: { unfought: trial_boss.unfought, spent: trial_boss.spent, bad: trial_boss.faulty }[repeated.outcome],
        }
      const things = give(visit, awards.costhb(repeated.won.flat()), 'add')
      return {
        state: trial_boss.done,
        trial: told(visit, run),
        damage: own.best,
        num: repeated.won.length,
        awards: things,
      }
    }
    if (left < 1) return { state: trial_boss.spent }
    if (!(fresh >= 0)) return { state: trial_boss.faulty }
    const things = give(visit, settle(fresh), 'add')
    return { state: trial_boss.done, trial: told(visit, run), damage: fresh, num: 1, awards: things }
  },
}

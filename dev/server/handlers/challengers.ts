/*
 * Runs a duel game tied to a palace season: it shows the player's challenger, offers and renews
 * rivals, starts a duel and books its result. A duel takes two messages. The start leaves a grant
 * for that rival, and the report has to settle it before anything is changed. Points, wins, losses
 * and wounds last for the whole run, while the fights, renewals and beaten rivals are counted by
 * the day. Level and full life are not stored but worked out from the points, so a win can raise
 * both.
 */
import { awards } from '#core/tools/awards'
import { arena_act } from '#pvp/state/arena_acts'
import {
  CHALLENGER_RIVALS,
  CHALLENGER_SUPPORT,
  challenger_level,
  challenger_life,
  highest_talent,
  NEW_LIST,
  talent_points,
} from '#pvp/state/challenger_rules'
import { challenge_entry, challenge_result, challenge_rivals, challenge_start } from '#pvp/state/outcomes'
import { MORNING, PALACE_HERO, TOKEN } from '#pvp/state/palace_rules'
import { star_bonus } from '#pvp/state/season_rules'
import { type Held, per_run, run_of } from '../calendar'
import { day_start, HOUR } from '../daily'
import type { Handlers, Visit } from '../define'
import { combat } from '../faces'
import { give, multiplied } from '../give'
import { grants } from '../grants'
import { player_of } from '../others'
import { contender, season_of } from '../palaces'
import { rival_lists } from '../rival_lists'
import { stars_of } from '../rivals'
import { season_scores } from '../season_boards'
import { fighter_of, type Infirmary, infirmaries, revived_today, unhurt } from '../wounded'
import { backing } from './supports'

const ACT = arena_act.palaces
const LINEUP = 26
/** Points for a win over the weakest opponent, and what else a win brings. */
const WIN = 30
const PRIZE = `4#1077#6|4#${TOKEN}#2`

const own = per_run('challengers', () => ({ points: 0, succ: 0, fail: 0, wounds: unhurt() }))
/** Nobody duels at night, so a new list comes in the morning. */
const { today, rivals, renew } = rival_lists({
  name: 'challengers_day',
  rules: CHALLENGER_RIVALS,
  price: NEW_LIST,
  dawn: MORNING,
})
const battles = grants('challengers')

/**
 * The run found here may already be over, so callers that need a live one test `running`
 * themselves.
 */
const held = (visit: Visit): Held | undefined => run_of(visit, ACT * 100)

/** Who has sat in a palace may play from the morning on. */
const is_open = (visit: Visit, run: Held | undefined): run is Held =>
  !!run?.running &&
  visit.now - day_start(visit) >= MORNING * HOUR &&
  contender(season_of(visit, run), visit.player).seated

/**
 * Hands the shared code for wounds what it needs to know about this game, or undefined when no
 * season runs. Replies use it too, to learn how much life the challenger has left.
 */
function infirmary(visit: Visit): Infirmary | undefined {
  const run = held(visit)
  if (!run?.running) return undefined
  const { points, wounds } = own(run)
  return {
    wounds,
    // The challenger fights alone and has the id 0; any other id has no life here.
    max: (id) => (id === 0 ? challenger_life(challenger_level(points)) : undefined),
    points: talent_points(stars_of(visit.player, PALACE_HERO)),
    highest: highest_talent,
  }
}
infirmaries.set(ACT, infirmary)

/** An opponent's challenger is of her own level. Whoever counts little has been wounded by others before. */
function opponent(level: number, multiplier: number) {
  // A rival with multiplier 3 has 0.35 + 0.25 = 60% of the full life of that level. The cap takes
  // hold just below 8, so from 8 upwards life is full.
  const hp = challenger_life(level) * Math.min(1, 0.35 + multiplier / 12)
  // Below multiplier 5 there is no talent at all; 12 gives 2 in both skills.
  const talent = Math.floor(multiplier / 5)
  return { toData: { level, hp }, skill: { 1: talent, 2: talent } }
}

function told(visit: Visit, run: Held) {
  const { points, succ, fail, wounds } = own(run)
  const day = today(visit)
  const place = infirmary(visit)
  return {
    data: {
      level: challenger_level(points),
      hp: (place && fighter_of(place, 0)?.hp) ?? 0,
      num: points,
      succ_fail: { succ, fail },
      refresh_num: day.renewals,
      revive: revived_today(visit, wounds),
    },
    pvp_inf: rivals(visit),
    pvp_num: { num: day.fought },
    skill: Object.entries(wounds.talents[0] ?? {}).map(([type, num]) => ({ skill_type: Number(type), num })),
  }
}

export const handlers: Handlers = {
  CS_KFJJC_JHMAIN(_, visit) {
    const run = held(visit)
    if (!run?.running) return { state: challenge_entry.closed }
    return is_open(visit, run)
      ? { state: challenge_entry.open, ...told(visit, run) }
      : { state: challenge_entry.faulty }
  },

  CS_KFJJC_JHTSX(_, visit) {
    const run = held(visit)
    if (!run?.running) return { state: challenge_rivals.closed }
    if (!is_open(visit, run)) return { state: challenge_rivals.no_seat }
    // `renew` names its refusal, and that name is looked up among the reply states. Nothing
    // returned means that the list is new, so the counters below are read only afterwards.
    const refused = renew(visit)
    if (refused) return { state: challenge_rivals[refused] }
    const { fought: pvp_num, renewals: refresh_num } = today(visit)
    return { state: challenge_rivals.done, pvp_inf: rivals(visit), pvp_num, refresh_num }
  },

  CS_KFJJC_JH_INFO({ to_id }, visit) {
    const run = held(visit)
    const rival = rivals(visit).find((each) => each.to_id === Number(to_id))
    const other = player_of(visit.world, to_id)
    const place = infirmary(visit)
    if (!run?.running) return { state: challenge_start.closed }
    if (!is_open(visit, run)) return { state: challenge_start.no_seat }
    // A challenger without life cannot start, just as an unknown rival cannot be fought.
    if (!rival || !other || !(place && fighter_of(place, 0)?.hp)) return { state: challenge_start.faulty }
    if (rival.state) return { state: challenge_start.beaten }
    if (today(visit).fought >= CHALLENGER_RIVALS.battles) return { state: challenge_start.spent }
    battles.grant(visit.player, rival.to_id, {})
    // The duel is counted at its start, so one that is never reported still uses up a battle of
    // the day.
    today(visit).fought++
    return {
      state: challenge_start.begun,
      combatData: combat(other, LINEUP),
      ...opponent(challenger_level(own(run).points), rival.bx_level),
      ...backing(visit, other),
    }
  },

  CS_KFJJC_JH_FIGHT_JS({ to_id, sl, hp }, visit) {
    const run = held(visit)
    const rival = rivals(visit).find((each) => each.to_id === Number(to_id))
    // `settle` stands last, so that a report without a run or a listed rival never touches the
    // grant.
    if (!run || !rival || !battles.settle(visit.player, to_id)) return { state: challenge_result.faulty }
    const kept = own(run)
    const won = sl === 'succ'
    // Taken before the points grow: the reported percentage refers to the life that she had in
    // this duel.
    const max = challenger_life(challenger_level(kept.points))
    const left = Math.min(100, Math.max(0, Number(hp) || 0))
    // `hp` is a percentage, but the wound is kept as life: 35 of a maximum of 2000 is stored as
    // 700. Full life is stored as no entry at all, so it follows the maximum when that rises.
    if (left < 100) kept.wounds.hp[0] = Math.round((max * left) / 100)
    else delete kept.wounds.hp[0]
    kept[won ? 'succ' : 'fail']++
    const pvp_data = { to_id: rival.to_id, bx_level: rival.bx_level }
    const { succ, fail } = kept
    const update = { succ_fail: { succ, fail }, hp: kept.wounds.hp[0] ?? max }
    if (!won) return { state: challenge_result.done, sl, update, pvp_data, awards: [] }
    // A win over a rival with multiplier 4 brings 30 * 4 = 120 points. The prize below grows by
    // the same factor.
    kept.points += WIN * rival.bx_level
    season_scores(run).kfjjc_jhrank = kept.points
    // Only a win puts the rival on the day's list of the beaten.
    today(visit).beaten.push(rival.to_id)
    const each = multiplied(PRIZE, rival.bx_level)
    const { extra_item = '' } = star_bonus(CHALLENGER_SUPPORT, stars_of(visit.player, PALACE_HERO)) ?? {}
    return {
      state: challenge_result.done,
      sl,
      update: { ...update, num: kept.points },
      pvp_data,
      awards: give(visit, each, 'add'),
      extraAwards: give(visit, awards.get_award(extra_item), 'add'),
    }
  },
}

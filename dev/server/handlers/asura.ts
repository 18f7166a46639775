import { lingyao_team } from '#core/names/hero'
import type { AsuraSeason } from '#core/names/messages/arena'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { arena_act } from '#pvp/state/arena_acts'
import {
  ASURA_HERO,
  ASURA_SUPPORT,
  asura_duels,
  duel_award,
  duel_points,
  kill_coins,
  kill_points,
  LETTER_PRICE,
  mark_award,
  marks_reached,
  players_needed,
  SQUAD,
} from '#pvp/state/asura_rules'
import { asura_duel, asura_sweep, asura_trial, asura_trial_end, letters_claim, season_entry } from '#pvp/state/outcomes'
import { star_bonus } from '#pvp/state/season_rules'
import { act_run, type Held, per_run } from '../calendar'
import { daily, HOUR } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { combat } from '../faces'
import { give, item, take } from '../give'
import { grants } from '../grants'
import { player_of } from '../others'
import { profile } from '../profile'
import { awakenings, draw_rivals, keep_fight, rivals_of, stars_of } from '../rivals'
import { rows } from '../rows'
import { season_lists, season_scores, season_zone } from '../season_boards'
import { login_days, season_visits } from '../season_visits'
import { tries_bought, tries_terms } from './tries'

const ACT = arena_act.asura
/** Players who come to the waves in an hour. */
const COMING = 6
/** Letters for nothing on each day. */
const LETTERS = 2

const kept = per_run('asura', () => ({ enemy: 0, record: 0, score: 0, coin: 0, succ: 0, fail: 0, claimed: 0, met: 0 }))
const today = daily('asura_day', () => ({ fought: 0, duels: 0, supplied: false }))
const fights = grants('asura_wave')
const duels = grants('asura_duel')

const held = (visit: Visit): Held | undefined => act_run(visit, ACT)
const vip = ({ player }: Visit) => rows('VIP').find(({ id }) => id === profile(player).user_vip)

tries_terms.set(OZ_ITEM.xlzz, { limit: (visit) => vip(visit)?.asura_buy_limit ?? 0, price: LETTER_PRICE })

function people(visit: Visit, run: Held): number {
  return Math.floor((COMING * (visit.now - run.start)) / HOUR) + Number(kept(run).enemy > 0)
}

function told(visit: Visit, run: Held): AsuraSeason {
  const { enemy, record, score, coin, succ, fail, claimed } = kept(run)
  const day = today(visit)
  const guild = season_lists(visit, ACT).gh_rank?.find(({ is_own }) => is_own)
  const buy = tries_bought(visit, OZ_ITEM.xlzz)
  return {
    pve: { num: day.fought, buy, people: people(visit, run), enemy, record, score, coin },
    point: [season_scores(run).user_rank, guild?.point ?? 0],
    duels: day.duels,
    succ,
    fail,
    has_lq: claimed,
  }
}

/** Books so many battles with so many kills in each, and gives what they bring. */
function count_kills(visit: Visit, run: Held, kills: number, times = 1) {
  const own = kept(run)
  const scores = season_scores(run)
  own.enemy += kills * times
  scores.user_rank += kill_points(kills) * times
  scores.damage_rank = own.enemy
  return give(
    visit,
    kill_coins(kills).map((award) => ({ ...award, num: award.num * times })),
    'add',
  )
}

export const handlers: Handlers = {
  CS_ASURA_MAIN(_, visit) {
    const run = held(visit)
    if (!run) return { state: season_entry.closed }
    if (!run.running) return { state: season_entry.over }
    const day = today(visit)
    if (!day.supplied) give(visit, item(OZ_ITEM.xlzz, LETTERS), 'add')
    day.supplied = true
    return {
      state: season_entry.open,
      season: told(visit, run),
      is_first: Number(!season_visits(run).been),
      serverList: season_zone(visit, run),
      gh_awake_data: awakenings(visit, ASURA_HERO),
      login_days: login_days(visit, run),
      login_lq: season_visits(run).claimed,
    }
  },

  CS_ASURA_CACHE: () => ({}),

  CS_ASURA_PVE(_, visit) {
    const run = held(visit)
    const day = today(visit)
    if (!run?.running) return { state: asura_trial.closed }
    if (day.fought >= (vip(visit)?.asura_challenge_limit ?? 0)) return { state: asura_trial.spent }
    if (!take(visit, item(OZ_ITEM.xlzz))) return { state: asura_trial.no_letter }
    day.fought++
    fights.grant(visit.player, 0, {})
    return { state: asura_trial.begun, season: told(visit, run) }
  },

  CS_ASURA_PVE_JS({ kills }, visit) {
    const run = held(visit)
    const kill_num = Math.min(SQUAD * rows('ASURASTAGE').length, Math.floor(Number(kills)))
    if (!run || !(kill_num >= 0) || !fights.settle(visit.player, 0)) return { state: asura_trial_end.faulty }
    const own = kept(run)
    const won = count_kills(visit, run, kill_num)
    if (kill_num > own.record) {
      own.record = kill_num
      own.score = kill_points(kill_num)
      own.coin = kill_coins(kill_num)[0]?.num ?? 0
    }
    return { state: asura_trial_end.done, season: told(visit, run), kill_num, awards: won }
  },

  CS_ASURA_PVEYJ(_, visit) {
    const run = held(visit)
    const day = today(visit)
    if (!run?.running) return { state: asura_sweep.settling }
    const { record } = kept(run)
    const left = (vip(visit)?.asura_challenge_limit ?? 0) - day.fought
    if (!record) return { state: asura_sweep.unfought }
    if (left < 1) return { state: asura_sweep.spent }
    let num = 0
    while (num < left && take(visit, item(OZ_ITEM.xlzz))) num++
    if (!num) return { state: asura_sweep.no_letter }
    day.fought += num
    count_kills(visit, run, record, num)
    return { state: asura_sweep.done, season: told(visit, run), num }
  },

  CS_ASURA_PVP(_, visit) {
    const run = held(visit)
    const day = today(visit)
    if (!run?.running) return { state: asura_duel.closed }
    if (people(visit, run) < players_needed()) return { state: asura_duel.too_few }
    if (day.duels >= asura_duels()) return { state: asura_duel.spent }
    const own = kept(run)
    own.met++
    const drawn = draw_rivals(visit, 1, visit.player.user_id + 31 * own.met)
    const [data] = rivals_of(visit.world, drawn, { multipliers: [1], battles: 1 }, () => 0)
    const other = data && player_of(visit.world, data.to_id)
    if (!data || !other) return { state: asura_duel.nobody }
    day.duels++
    duels.grant(visit.player, data.to_id, {})
    const gh_awake_data = awakenings({ ...visit, player: other }, ASURA_HERO)
    return { state: asura_duel.begun, data, combatData: combat(other, lingyao_team.asurapvp), gh_awake_data }
  },

  CS_ASURA_PVP_JS({ to_id, sl, detail }, visit) {
    const run = held(visit)
    if (!run || !duels.settle(visit.player, to_id)) return { state: plain_outcome.refused }
    const won = sl === 'succ'
    kept(run)[won ? 'succ' : 'fail']++
    if (won) season_scores(run).user_rank += duel_points()
    const { log } = season_visits(run)
    keep_fight(log, { other: Number(to_id), won, time: visit.now, detail: String(detail ?? '') })
    deed(visit, 'jjc')
    if (won) deed(visit, 'jjc_win')
    const bonus = awards.get_award(star_bonus(ASURA_SUPPORT, stars_of(visit.player, ASURA_HERO))?.extra_item ?? '')
    return {
      state: plain_outcome.done,
      season: told(visit, run),
      awards: won ? give(visit, duel_award(), 'add') : [],
      extra: won ? give(visit, bonus, 'add') : [],
    }
  },

  CS_ASURA_LQ(_, visit) {
    const run = held(visit)
    if (!run) return { state: letters_claim.closed }
    const own = kept(run)
    const lq = marks_reached(own.enemy) - own.claimed
    if (lq < 1) return { state: letters_claim.nothing }
    own.claimed += lq
    give(visit, mark_award(lq), 'add')
    return { state: letters_claim.done, season: told(visit, run), lq }
  },
}

export const dots: Dots = {
  risk_kfjjc2_first: (visit) => {
    const run = held(visit)
    return !!run?.running && !season_visits(run).been
  },
}

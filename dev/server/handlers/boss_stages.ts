/** The reading room: bosses with several lives, and a quiz that strengthens whoever fights them. */
import { battle_mode } from '#core/battle/battle_mode'
import { generator } from '#core/chance'
import { item } from '#core/growth/cost'
import type { SentQuestion } from '#core/names/messages/stage'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { is_swept } from '#pvp/state/raid_rules'
import { after_victories, fresh_raids, lives_at } from '#pvp/state/raids'
import {
  BOSS_HERO,
  boss_ask,
  boss_bonus,
  boss_coins,
  boss_fight,
  boss_ranking,
  boss_sweep,
  bosses_open,
  QUESTIONS,
  quiz_answer,
  quiz_state,
  SWEEPS,
  tickets_for,
} from '#stage/state/bosses/boss_rules'
import { QUIZ } from '../boss_quiz'
import { daily, day_of, week_start } from '../daily'
import { deed, deeds } from '../deeds'
import { type Handlers, Refusal, type Visit } from '../define'
import { card } from '../faces'
import { give, multiplied, take } from '../give'
import { grants } from '../grants'
import { shuffled } from '../others'
import { profile } from '../profile'
import { ranking } from '../ranks'
import { awakenings, stars_of } from '../rivals'
import { rows } from '../rows'
import { vip_limit } from '../vip'
import { corner, type Player } from '../World'
import { earn_talents } from './boss_contest'

const MODE = battle_mode.wsf
const CHOICES = 4
const PLACES = 50
/** Victories of the best resident. */
const BEST = 900

/**
 * Raids hold the lives of the bosses, felled the stages beaten at least once, stage the boss shown
 * last. Kills counts every victory, repeated ones too.
 */
const kept = corner('boss_stages', () => ({
  raids: fresh_raids(MODE),
  felled: [] as number[],
  stage: 1,
  kills: 0,
}))
/** The bosses that she has felled. */
export const books_won = (player: Player): number => kept(player).kills
const today = daily('boss_stages_day', () => ({ fought: 0 }))
/**
 * Answered is both the number of answers given and the index of the next question.
 */
const quiz = daily('boss_quiz', () => ({ state: quiz_state.offered, answered: 0, buffs: [] as number[] }))
/**
 * A battle is granted when it begins and settled when it ends, so a result without a beginning is
 * refused.
 */
const fights = grants('boss_stages')

const free = (visit: Visit): number => vip_limit(visit.player, 'wenshu_challenge_free_limit')

/** The same question all day, its answers in an order of their own. */
function question(visit: Visit, number: number): SentQuestion {
  // Day and role make the seed, so the question can be worked out again when her answer comes and
  // need not be stored.
  const seed = day_of(visit) * 100 + visit.player.user_id
  // In a quiz row the question comes first and the right answer directly after it, which the last
  // line of this function relies on.
  const [guess = '', ...answers] = shuffled(QUIZ, seed)[number] ?? []
  const choices = shuffled(answers, seed + number).slice(0, CHOICES)
  const [choose1 = '', choose2 = '', choose3 = '', choose4 = ''] = choices
  const buffs = rows('WENSHUBUFF')
  // One draw picks the buff: 0.5 over 6 rows gives index 3, the fourth row. Without rows the buff
  // is 1.
  const buff = buffs[Math.floor(generator(seed + number)() * buffs.length)]?.id ?? 1
  // The answer is a place counted from 1, so a right choice at index 2 is sent as 3.
  return { guess, choose1, choose2, choose3, choose4, answer: choices.indexOf(answers[0] ?? '') + 1, buff }
}

function bosses(visit: Visit) {
  // The moment at which a boss's rest ends is kept, but the time remaining is sent, and never less
  // than 0.
  const { raids, felled, stage } = kept(visit.player)
  return {
    stage,
    data: raids.map((raid) => ({ ...raid, cold_time: Math.max(0, raid.cold_time - visit.now) })),
    has_pass: felled.includes(stage) ? { stage } : {},
    totalAwakeStar: awakenings(visit, BOSS_HERO),
  }
}

function quiz_of(visit: Visit) {
  const { state: type, answered: answered_num, buffs: buff_add } = quiz(visit)
  // Questions are numbered from 1 for the player and from 0 in here.
  const questions = Array.from({ length: QUESTIONS }, (_, number) => [number + 1, question(visit, number)])
  return { guessData: { type, answered_num, buff_add }, questions: Object.fromEntries(questions) }
}

/** Why she may not fight that boss now, or not so often. */
function why_not(visit: Visit, stage: number, count = 1): 'locked' | 'resting' | 'spent' | undefined {
  const raid = kept(visit.player).raids.find((each) => each.stage === stage)
  // Being locked is tested first, as the caller that shows a boss treats this reason differently
  // from the others.
  if (!raid || stage > bosses_open(profile(visit.player).tg_jying_stage)) return 'locked'
  if (lives_at(MODE, raid, visit.now) < count) return 'resting'
  // The whole count has to fit: with 2 fought and a limit of 3, asking for 2 more is refused
  // outright. Missing tickets are not noticed here but in settle.
  return today(visit).fought + count > vip_limit(visit.player, 'wenshu_challenge_limit') ? 'spent' : undefined
}

/** So many battles are over, each with this share of the boss's life. Nothing is booked without the tickets. */
function settle(visit: Visit, stage: number, share: number, count = 1) {
  const { player } = visit
  // Worked out before the battles are added to the day, otherwise they would count against the
  // free ones twice.
  const tickets = tickets_for(count, today(visit).fought, free(visit))
  if (tickets && !take(visit, item(OZ_ITEM.wsl, tickets))) return undefined
  const own = kept(player)
  today(visit).fought += count
  deed(visit, 'wsf', count)
  // Only a boss with no life left is felled. Anything less still brings coins and uses up a
  // battle, but costs the boss no life and earns no talents.
  const fell = share >= 100
  if (fell) {
    own.raids = after_victories(MODE, own.raids, stage, visit.now, count)
    // A stage is listed once however often it falls, while kills grows with each victory.
    if (!own.felled.includes(stage)) own.felled.push(stage)
    own.kills += count
  }
  const coins = boss_coins(stage, share)
  // This is the award of one battle, multiplied by the count afterwards; item_num below likewise
  // tells the coins of a single one.
  const each = [...coins, ...boss_bonus(stars_of(player, BOSS_HERO))]
  const won = awards.costhb(multiplied(each, count))
  return {
    talents: fell ? earn_talents(visit, count) : 0,
    told: {
      is_kill: Number(fell),
      item_num: coins[0]?.num ?? 0,
      awards: give(visit, won, 'add'),
      gh_name: card(player).gonghui_name,
    },
  }
}

export const handlers: Handlers = {
  CS_WSF_MAIN: (_, visit) => ({
    ...bosses(visit),
    ...quiz_of(visit),
    today_num: today(visit).fought,
    week_num: deeds(visit.player, 'wsf', week_start(visit)),
    boss_num: kept(visit.player).kills,
  }),

  /** Who may not fight is shown the boss all the same, and is told when the battle is over. */
  CS_WSF_FRESH({ stage, type }, visit) {
    const id = Number(stage)
    const own = kept(visit.player)
    // A boss that is resting, or a day that is spent, does not keep her from choosing it; only a
    // locked one leaves the earlier choice in place.
    if (why_not(visit, id) !== 'locked') own.stage = id
    // Permission for the battle is given only if she could fight right now. Without it
    // CS_WSF_BATTLE throws.
    if (Number(type) === boss_ask.fight && !why_not(visit, id)) fights.grant(visit.player, id, {})
    return { ...bosses(visit), type: Number(type) }
  },

  CS_WSF_BATTLE({ stage, type, left }, visit) {
    const id = Number(stage)
    const swept = is_swept({ type })
    // A repetition counts as a full victory and ignores the life sent: 100 - 0 gives a share of
    // 100, while a battle with 40 left gives 60.
    const rest = swept ? 0 : Number(left)
    const refusal = why_not(visit, id)
    if (refusal) return { state: boss_fight[refusal] }
    if (swept && !kept(visit.player).felled.includes(id)) return { state: boss_fight.unfelled }
    // A left that is no number fails the range as well. Repetitions skip the grant, since no
    // battle was begun for them.
    if (!(rest >= 0 && rest <= 100) || !(swept || fights.settle(visit.player, id))) throw new Refusal(-1)
    const won = settle(visit, id, 100 - rest)
    if (!won) return { state: boss_fight.no_ticket }
    return { state: boss_fight.done, talentNum: won.talents, ...won.told }
  },

  CS_WSF_YJSD({ stage, num }, visit) {
    const id = Number(stage)
    const count = Number(num)
    if (!(Number.isSafeInteger(count) && count > 0 && count <= SWEEPS)) return { state: boss_sweep.faulty }
    // Lives and the day's limit must cover the whole count; a sweep is not cut down to what is
    // possible.
    const refusal = why_not(visit, id, count)
    if (refusal) return { state: boss_sweep[refusal] }
    if (!kept(visit.player).felled.includes(id)) return { state: boss_sweep.unfelled }
    const won = settle(visit, id, 100, count)
    if (!won) return { state: boss_sweep.no_ticket }
    return { state: boss_sweep.done, battle_num: count, totalTalentNum: won.talents, ...won.told }
  },

  CS_WSF_XUANZE({ type }, visit) {
    const own = quiz(visit)
    // Her choice holds for the day: only an open offer can be changed, and anything but 1 declines
    // it.
    if (own.state === quiz_state.offered) own.state = Number(type) === 1 ? quiz_state.taken : quiz_state.none
    return quiz_of(visit)
  },

  CS_WSF_DATI({ aid }, visit) {
    const own = quiz(visit)
    if (own.state !== quiz_state.taken || own.answered >= QUESTIONS) return {}
    const { answer, buff } = question(visit, own.answered)
    // A wrong answer moves on to the next question too, so none can be tried again.
    own.answered++
    if (Number(aid) === answer) own.buffs.push(buff)
    return { state: quiz_answer.counted, answer, u_answer: Number(aid) }
  },

  CS_WSF_RANK(_, visit) {
    const { rows: user_rank, own } = ranking(visit, 'boss_stages', kept(visit.player).kills, {
      places: PLACES,
      best: BEST,
    })
    return { state: boss_ranking.told, result: { user_rank, own: { my_num: own.point } } }
  },
}

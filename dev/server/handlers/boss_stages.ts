/** The reading room: bosses with several lives, and a quiz that strengthens whoever fights them. */
import { battle_mode } from '#core/battle/battle_mode'
import { generator } from '#core/chance'
import type { BossStages } from '#core/names/messages/stage'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { after_victory, fresh_raids, lives_at } from '#pvp/state/raids'
import {
  BOSS_HERO,
  boss_ask,
  boss_bonus,
  boss_coins,
  boss_fight,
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
import type { Handlers, Visit } from '../define'
import { give, item, lacking, take } from '../give'
import { grants } from '../grants'
import { shuffled } from '../others'
import { profile } from '../profile'
import { ranking } from '../ranks'
import { awakenings, stars_of } from '../rivals'
import { rows } from '../rows'
import { corner } from '../World'
import { earn_talents } from './boss_contest'

const MODE = battle_mode.wsf
const CHOICES = 4
const PLACES = 50
/** Victories of the best resident. */
const BEST = 900

const kept = corner('boss_stages', () => ({
  raids: fresh_raids(MODE),
  felled: [] as number[],
  stage: 1,
  kills: 0,
}))
const today = daily('boss_stages_day', () => ({ fought: 0 }))
const quiz = daily('boss_quiz', () => ({ state: quiz_state.offered, answered: 0, buffs: [] as number[] }))
const fights = grants('boss_stages')

const vip = ({ player }: Visit) => rows('VIP').find(({ id }) => id === profile(player).user_vip)
const free = (visit: Visit): number => vip(visit)?.wenshu_challenge_free_limit ?? 0

/** The same question all day, its answers in an order of their own. */
function question(visit: Visit, number: number) {
  const seed = day_of(visit) * 100 + visit.player.user_id
  const [guess = '', ...answers] = shuffled(QUIZ, seed)[number] ?? []
  const choices = shuffled(answers, seed + number).slice(0, CHOICES)
  const buffs = rows('WENSHUBUFF')
  const buff = buffs[Math.floor(generator(seed + number)() * buffs.length)]?.id ?? 1
  return { question: { guess, choices, buff }, right: choices.indexOf(answers[0] ?? '') + 1 }
}

function told(visit: Visit): BossStages {
  const { player } = visit
  const { raids, felled, stage, kills } = kept(player)
  const { state, answered, buffs } = quiz(visit)
  const asks = state === quiz_state.taken && answered < QUESTIONS
  return {
    stage,
    raids,
    felled,
    kills,
    today_num: today(visit).fought,
    week_num: deeds(player, 'wsf', week_start(visit)),
    quiz: {
      state,
      answered_num: answered,
      buff_add: buffs,
      ...(asks && { question: question(visit, answered).question }),
    },
  }
}

/** Why she may not fight that boss now, or not so often. */
function why_not(visit: Visit, stage: number, count = 1): boss_fight | undefined {
  const raid = kept(visit.player).raids.find((each) => each.stage === stage)
  if (!raid || !(Number.isSafeInteger(count) && count > 0 && count <= SWEEPS)) return boss_fight.faulty
  if (stage > bosses_open(profile(visit.player).tg_jying_stage)) return boss_fight.locked
  if (lives_at(MODE, raid, visit.now) < count) return boss_fight.resting
  if (today(visit).fought + count > (vip(visit)?.wenshu_challenge_limit ?? 0)) return boss_fight.spent
  return undefined
}

/** So many battles are over, each with this share of the boss's life. Nothing is booked without the tickets. */
function settle(visit: Visit, stage: number, share: number, count = 1) {
  const { player } = visit
  const tickets = tickets_for(count, today(visit).fought, free(visit))
  if (tickets && !take(visit, item(OZ_ITEM.wsl, tickets))) return undefined
  const own = kept(player)
  today(visit).fought += count
  deed(visit, 'wsf', count)
  const fell = share >= 100
  if (fell) {
    for (let time = 0; time < count; time++)
      own.raids = own.raids.map((raid) => (raid.stage === stage ? after_victory(MODE, raid, visit.now) : raid))
    if (!own.felled.includes(stage)) own.felled.push(stage)
    own.kills += count
  }
  const each = [...boss_coins(stage, share), ...boss_bonus(stars_of(player, BOSS_HERO))]
  const won = awards.costhb(each.map((award) => ({ ...award, num: award.num * count })))
  return { talents: fell ? earn_talents(visit, count) : 0, awards: give(visit, won, 'add') }
}

export const handlers: Handlers = {
  CS_WSF_MAIN: (_, visit) => ({ own: told(visit), totalAwakeStar: awakenings(visit, BOSS_HERO) }),

  CS_WSF_FRESH({ stage, type }, visit) {
    const id = Number(stage)
    const own = kept(visit.player)
    if (Number(type) === boss_ask.fight) {
      const refusal = why_not(visit, id)
      if (refusal !== undefined) return { state: refusal }
      const tickets = tickets_for(1, today(visit).fought, free(visit))
      if (tickets && lacking(visit, item(OZ_ITEM.wsl, tickets))) return { state: boss_fight.no_ticket }
      fights.grant(visit.player, id, {})
    }
    if (own.raids.some((raid) => raid.stage === id)) own.stage = id
    return { state: boss_fight.done, own: told(visit) }
  },

  CS_WSF_BATTLE({ stage, left }, visit) {
    const id = Number(stage)
    const rest = Number(left)
    if (!(rest >= 0 && rest <= 100) || !fights.settle(visit.player, id)) return { state: boss_fight.faulty }
    const refusal = why_not(visit, id)
    if (refusal !== undefined) return { state: refusal }
    const won = settle(visit, id, 100 - rest)
    if (!won) return { state: boss_fight.no_ticket }
    return { state: boss_fight.done, own: told(visit), talentNum: won.talents, awards: won.awards }
  },

  CS_WSF_YJSD({ stage, num }, visit) {
    const id = Number(stage)
    const count = Number(num)
    const refusal = why_not(visit, id, count)
    if (refusal !== undefined) return { state: refusal }
    if (!kept(visit.player).felled.includes(id)) return { state: boss_fight.unfelled }
    const won = settle(visit, id, 100, count)
    if (!won) return { state: boss_fight.no_ticket }
    const { talents: totalTalentNum, awards: things } = won
    return { state: boss_fight.done, own: told(visit), battle_num: count, totalTalentNum, awards: things }
  },

  CS_WSF_XUANZE({ type }, visit) {
    const own = quiz(visit)
    if (own.state === quiz_state.offered) own.state = Number(type) === 1 ? quiz_state.taken : quiz_state.none
    return { own: told(visit) }
  },

  CS_WSF_DATI({ aid }, visit) {
    const own = quiz(visit)
    if (own.state !== quiz_state.taken || own.answered >= QUESTIONS)
      return { state: quiz_answer.none, own: told(visit), answer: 0, buff: 0 }
    const { question: asked, right } = question(visit, own.answered)
    const knew = Number(aid) === right
    own.answered++
    if (knew) own.buffs.push(asked.buff)
    const state = knew ? quiz_answer.right : quiz_answer.wrong
    return { state, own: told(visit), answer: right, buff: asked.buff }
  },

  CS_WSF_RANK(_, visit) {
    const { rows: user_rank, own } = ranking(visit, 'boss_stages', kept(visit.player).kills, {
      places: PLACES,
      best: BEST,
    })
    return { user_rank, own }
  },
}

/**
 * The reading room and its contest as her screens know them, by what the server tells of them. An answer tells only what it
 * is about: all else stays, and what follows from it is reckoned here.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Told } from '#core/names/messages'
import type { SentQuestion } from '#core/names/messages/stage'
import { after_victories, type KnownRaids } from '#pvp/state/raids'
import { quiz_state } from './boss_rules'

export interface Room extends KnownRaids {
  kills: number
  today_num: number
  week_num: number
  quiz: Quiz
}

interface Quiz {
  state: quiz_state
  /** 0 to 5. */
  answered_num: number
  /** Rows of WENSHUBUFF that her right answers have won. */
  buff_add: number[]
  questions: Readonly<Record<string, SentQuestion>>
  /** The one that she is asked now. */
  question?: { guess: string; choices: string[]; buff: number } | undefined
}

export const EMPTY: Room = {
  stage: 1,
  raids: [],
  felled: [],
  kills: 0,
  today_num: 0,
  week_num: 0,
  quiz: { state: quiz_state.none, answered_num: 0, buff_add: [], questions: {} },
}

function at_question(quiz: Quiz): Quiz {
  const sent = quiz.state === quiz_state.taken ? quiz.questions[quiz.answered_num + 1] : undefined
  const question = sent && {
    guess: sent.guess,
    choices: [sent.choose1, sent.choose2, sent.choose3, sent.choose4],
    buff: sent.buff,
  }
  return { ...quiz, question }
}

/** Her battles with one boss are over. */
export const fought = (room: Room, stage: number, count: number, won: boolean, now: number): Room => ({
  ...room,
  today_num: room.today_num + count,
  week_num: room.week_num + count,
  ...(won && {
    kills: room.kills + count,
    raids: after_victories(battle_mode.wsf, room.raids, stage, now, count),
  }),
})

export function quizzed(room: Room, { guessData, questions = room.quiz.questions }: Told<'SC_WSF_XUANZE'>): Room {
  if (!guessData) return room
  const { type, answered_num = 0, buff_add = [] } = guessData
  return { ...room, quiz: at_question({ state: type, answered_num, buff_add, questions }) }
}

/** She has answered the question that she was asked. */
export function answered(room: Room, right: boolean): Room {
  const { quiz } = room
  const won = (right && quiz.question?.buff) || []
  return {
    ...room,
    quiz: at_question({ ...quiz, answered_num: quiz.answered_num + 1, buff_add: quiz.buff_add.concat(won) }),
  }
}

/** What she has in the contest for damage. */
export interface ContestRecord {
  /** Fights that she has claimed, and those that are left of them. Only the server knows when she may claim more. */
  claimed: number
  left: number
  max_damage: number
  talent_num: number
  use_talent_num: number
  /** Level by `type` of WENSHUQSBUFF. */
  skills: Record<string, number>
}

/** Nothing is told of her before she has fought there. */
export function contest_of({ personData = {}, skillData = [] }: Told<'SC_WSF_QS_MAIN'>): ContestRecord {
  const { challenge_num = 0, use_num = 0, max_damage = 0, talent_num = 0, use_talent_num = 0 } = personData
  return {
    claimed: challenge_num,
    left: challenge_num - use_num,
    max_damage,
    talent_num,
    use_talent_num,
    skills: Object.fromEntries(skillData.map(({ skill_type, num }) => [skill_type, num])),
  }
}

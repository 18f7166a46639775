/*
 * Feeds hand-made answers to the functions that turn one room into the next, with a fixed `NOW`
 * and no server, and compares the rooms that they return.
 */
import { expect, test } from 'vitest'
import { load_tables } from '#dev/server/playing'
import { seen } from '#pvp/state/raids'
import { quiz_state } from './boss_rules'
import { answered, EMPTY, fought, quizzed } from './room'

const NOW = 1000
const question = { guess: '?', choose1: 'a', choose2: 'b', choose3: 'c', choose4: 'd', answer: 1, buff: 7 }

test('each answer changes what it is about: lives and rests, who may be swept, the quiz', () => {
  load_tables()
  const data = [
    { stage: 1, res_num: 2, cold_time: 0 },
    { stage: 2, res_num: 0, cold_time: 60 },
  ]
  // Boss 2 drops out of `felled`, and its rest of 60 becomes a moment: 1000 + 60 = 1060.
  const room = seen({ ...EMPTY, felled: [1, 2] }, { stage: 2, data, has_pass: {} }, NOW)
  expect(room).toMatchObject({ stage: 2, felled: [1], raids: [data[0], { stage: 2, cold_time: NOW + 60 }] })
  expect(fought(room, 1, 2, true, NOW)).toMatchObject({
    today_num: 2,
    week_num: 2,
    kills: 2,
    felled: [1],
    raids: [{ res_num: 0, cold_time: expect.any(Number) }, room.raids[1]],
  })
  // A lost battle counts for the day and the week alone; `toEqual` makes sure that lives and kills
  // stay.
  expect(fought(room, 1, 1, false, NOW)).toEqual({ ...room, today_num: 1, week_num: 1 })

  const guessData = { type: quiz_state.taken, answered_num: 3, buff_add: [5] }
  const asked = quizzed(room, { guessData, questions: { 4: question, 5: { ...question, buff: 8 } } })
  expect(asked.quiz.question).toEqual({ guess: '?', choices: ['a', 'b', 'c', 'd'], buff: 7 })
  // Right on question 4 wins buff 7, wrong on 5 wins nothing, and as there is no question 6, none
  // is asked any more.
  const last = answered(answered(asked, true), false)
  expect(last.quiz).toMatchObject({ answered_num: 5, buff_add: [5, 7], question: undefined })
})

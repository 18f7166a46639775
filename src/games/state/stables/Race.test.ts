import { expect, test } from 'vitest'
import type { Runner } from '#core/names/messages/games'
import { Lang } from '#core/tables/Lang'
import { play } from '../../../../dev/server/playing'
import { Race } from './Race'

const runner = (user_id: number, speed: number): Runner => ({
  user_id,
  name: '云初',
  avatar: [],
  rank: 0,
  is_friend: 0,
  speed,
  racer: {},
})

test('a race in which she would stand for ever does not begin', () => {
  const page = play()
  const race = new Race()
  race.begun({ race_seq: 1, remain_num: 2, runner: [runner(1, 150), runner(2, 0)] })
  expect(race.course).toBeUndefined()
  expect(page.floats()).toEqual([Lang.racing08[1]])
  race.begun({ race_seq: 2, remain_num: 1, runner: [runner(1, 150), runner(2, 150)] })
  expect(race.course?.seq).toBe(2)
})

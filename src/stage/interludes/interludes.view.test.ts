/*
 * Plays each small scene up to its last step and checks that it is still there, then takes that
 * step and checks that it is gone.
 */
import { expect, test } from 'vitest'
import { enter } from '#dev/member/enter'
import { act_out, read_to_scene } from './testing'

const stitch = (spot: number) => [`btn${spot}`, `xx${spot}`]

// The slime gets 19 taps and the twentieth as its last step; the fan waits 1700 ms because a
// spot's stitching takes 1600.
test.each([
  ['scroll', 1, ['juanzhou_g', 2000], ['on_r']],
  ['fortune stick', 9, ['fun2_b', 2500], ['on_r']],
  ['fan', 17, [...[3, 1, 4, 2].flatMap(stitch), 1700, 'btn5', 400], ['on_r']],
  ['lantern', 25, [20_000, 'dj_g', 14_500], [600]],
  ['letter', 33, ['letter_p', 6000], ['on_r']],
  ['memorial', 41, ['memorial_p', 800, 'seal_p', 1000], ['on_r']],
  ['picture, then runner', 49, [6500, 3000, 'tap_r', 1500], [1000]],
  ['slime', 57, [6000, 'fun1_b', ...Array<string>(19).fill('touch_g'), 2000], ['touch_g', 1000]],
])('the %s holds the story until its last step', async (_, stage, steps, last) => {
  const game = await enter('m1')
  await read_to_scene(game, stage)
  await act_out(game, [500, ...steps])
  expect(game.sees('ef_g')).toBe(true)
  await act_out(game, last)
  expect(game.sees('ef_g')).toBe(false)
})

/*
 * Names views of the small scenes at chosen moments, each reached by reading a stage's story up to
 * its scene and then acting out steps, where a string is a tap and a number a wait in ms.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import { act_out, read_to_scene } from './testing'

const scene = (stage: number, ...steps: (string | number)[]) =>
  member('MainScreen', {
    async walk(game) {
      await read_to_scene(game, stage)
      await act_out(game, [500, ...steps])
    },
  })

export const states: States = {
  scroll: scene(1),
  drawing: scene(1, 'juanzhou_g', 2000),
  cup: scene(9),
  stick: scene(9, 'fun1_b', 2500),
  fan: scene(17, 'btn1', 'xx1', 'btn4', 'xx4', 2000, 'btn2'),
  lantern: scene(25, 'dj_g', 8000),
  letter: scene(33, 'letter_p', 5000),
  memorial: scene(41, 'memorial_p', 800),
  land: scene(49, 1000),
  slime: scene(57, 6000, 'fun1_b', 'touch_g'),
}

/*
 * Names the states in which the training screen can be shown during development. Each one prepares
 * the prodigy, with changed fields where needed, and then taps its way to the screen.
 */
import { member } from '#dev/member/member'
import { TO_TRAINING, with_prodigy } from '#dev/palace/prodigy'
import type { States } from '#engine/skin/States'
import type { ChildRecord } from '../state/records'

const training = (taps: readonly string[] = [], fields?: Partial<ChildRecord>) =>
  member('HZSuoScreen', {
    who: 'top1',
    prepare: with_prodigy(fields),
    // The extra taps start from the training screen, so their order counts: `refined` opens the
    // refining tab before it presses the button in that panel.
    walk: (game) => game.tap(...TO_TRAINING, ...taps),
  })

export const states: States = {
  strengthen: training(),
  strongest: training([], { strengthen_level: 40, sideAttribute: '5_9|10_9|3_9|8_9' }),
  one_key: training(['一键']),
  skills: training(['技能']),
  forget: training(['技能', '重置']),
  skill_up: training(['技能', 'step.ok_b']),
  refine: training(['洗练']),
  refined: training(['洗练', 'panel_g.ok_b']),
  secret: training(['secret_b']),
  secret_second: training(['secret_b'], { meili: 228, mb_inc_charm: 103 }),
  secret_top: training(['secret_b'], { meili: 235, mb_inc_charm: 110 }),
  plain: training([], { meili: 70, strengthen_level: 0, sideAttribute: '', daishu: '_3' }),
}

/*
 * Sets up views of the travel pages by walking a prepared player from the training screen to its
 * travel tab.
 */
import { member } from '#dev/member/member'
import { TO_TRAINING, with_prodigy } from '#dev/palace/prodigy'
import type { States } from '#engine/skin/States'
import type { ChildRecord } from '../state/records'

/**
 * `taps` go on from the travel tab, and `fields` are handed to the prodigy's preparation, as the
 * potential of 12 is.
 */
const travelling = (taps: readonly string[] = [], fields?: Partial<ChildRecord>) =>
  member('HZSuoScreen', {
    who: 'top1',
    prepare: with_prodigy(fields),
    walk: (game) => game.tap(...TO_TRAINING, '游学', ...taps),
  })

export const states: States = {
  destination: travelling(),
  far: travelling([], { blood_potential: 12 }),
  luggage: travelling(['pack_b']),
  packed: travelling(['pack_b', 'paged.list.0', 'paged.list.1', 'paged.list.2']),
  custom: member('YouxueFengwu', { who: 'top1', param: 802 }),
}

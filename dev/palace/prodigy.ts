import type { ChildRecord } from '#palace/state/records'
import { CARD, with_children } from './quarters'

/** A titled child of the first generation, for whom every way of growing is open. */
const PRODIGY: Partial<ChildRecord> = {
  name: '惊鸿',
  fenghao: '长宁',
  avatar: '11101',
  daishu: '_1',
  sex: 1,
  meili: 125,
  skill: [1, 12],
  skill_level: [2, 1],
  strengthen_level: 12,
  sideAttribute: '5_8|10_1',
  mainAttribute: 2,
}

export const with_prodigy = (fields: Partial<ChildRecord> = {}) => with_children(1, { ...PRODIGY, ...fields })

/** From the quarters to her cultivation. */
export const TO_TRAINING = [CARD.first, 'pyang_b']

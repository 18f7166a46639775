/*
 * Names the states in which the shining screens can be shown. Most enter as top1 with a prodigy,
 * whose record may be overridden, and tap their way to the shining page and beyond.
 */
import { member } from '#dev/member/member'
import { TO_TRAINING, with_prodigy } from '#dev/palace/prodigy'
import type { States } from '#engine/skin/States'
import type { ChildRecord } from '../state/records'

const shining = (taps: readonly string[] = [], fields?: Partial<ChildRecord>) =>
  member('HZSuoScreen', {
    who: 'top1',
    prepare: with_prodigy(fields),
    walk: (game) => game.tap(...TO_TRAINING, '闪耀', ...taps),
  })
/**
 * Talents stand one below the stars here; `waiting` raises them to 3, level with the stars.
 */
const LIT = { shine_avatar: '11191', shine_star: 3, shine_talent_star: 2 }

export const states: States = {
  dark: shining(),
  lit: shining([], LIT),
  talents: shining(['天赋星级'], LIT),
  waiting: shining(['天赋星级'], { ...LIT, shine_talent_star: 3 }),
  top: shining([], { ...LIT, shine_star: 7 }),
  reset: shining(['重置'], LIT),
  table: shining(['table_b'], LIT),
  cards: shining(['cards_b', 'paged.list.0'], LIT),
  special: member('SpecialTuJianScreen', { who: 'top1' }),
  special_few: member('SpecialTuJianScreen'),
}

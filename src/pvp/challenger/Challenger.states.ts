/*
 * Lists two states of the challenger screen, seen by two players at the same hour and with the
 * same preparation, one of them after a tap.
 */
import { member } from '#dev/member/member'
import { in_palaces } from '#dev/member/palaces'
import type { States } from '#engine/skin/States'

const NOON = Date.UTC(2026, 2, 4, 4)

/**
 * Further names become taps in turn, and without any the walk taps nothing.
 */
const challenger = (who: string, ...taps: string[]) =>
  member('JHTMainScreen', { who, epoch: NOON, prepare: in_palaces([6, 3, 0]), walk: (game) => game.tap(...taps) })

export const states: States = {
  rivals: challenger('m1'),
  talents: challenger('top1', '天赋技能'),
}

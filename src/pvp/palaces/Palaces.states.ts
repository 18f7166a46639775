/*
 * Names the situations in which the palace screen can be shown, each as a member with a clock, a
 * prepared season and the taps that lead there.
 */
import { member } from '#dev/member/member'
import { in_palaces } from '#dev/member/palaces'
import { DAY, set_phase } from '#dev/server/calendar'
import type { States } from '#engine/skin/States'

/** At noon, when there is no truce. */
const NOON = Date.UTC(2026, 2, 4, 4)

/**
 * Without taps the walk stays on the map itself.
 */
const map = (...taps: string[]) =>
  member('JJCKuaFuScreen', { epoch: NOON, prepare: in_palaces([6, 3, 0], 6200), walk: (game) => game.tap(...taps) })

export const states: States = {
  first: member('JJCKuaFuScreen', { epoch: NOON }),
  seated: map(),
  seats: map('日出宫'),
  duel: map('隅中宫', '挑战'),
  many: map('日出宫', '一键挑战'),
  bonuses: map('bonus_b'),
  paid: member('JJCKuaFuScreen', {
    epoch: NOON,
    // The season is prepared as of a day earlier than the visit, so the seat has had a day to pay.
    prepare: (visit) => in_palaces([6, 3, 0])({ ...visit, now: visit.now - DAY }),
  }),
  settling: member('JJCKuaFuScreen', {
    // The seat is prepared first; then the phase is set to end 3000 ms after the visit.
    prepare(visit) {
      in_palaces([6, 3, 0], 6200)(visit)
      set_phase(visit.player, 148, 'over', visit.now + 3000)
    },
  }),
  night: member('JJCKuaFuScreen', {
    epoch: Date.UTC(2026, 2, 4, 18),
    prepare: in_palaces(),
    // 18:00 UTC is two in the morning at UTC+8.
    walk: (game) => game.tap('鸡鸣宫'),
  }),
}

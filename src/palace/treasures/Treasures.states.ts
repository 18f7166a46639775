/*
 * Sets up the treasure views in chosen states for development. Some are reached by tapping through
 * HZSuoScreen, the others are opened directly with a param or a prepared household.
 */
import { member } from '#dev/member/member'
import { TO_TRAINING, with_prodigy } from '#dev/palace/prodigy'
import type { Visit } from '#dev/server/define'
import { household } from '#dev/server/household'
import type { States } from '#engine/skin/States'

const KITE = 46004

/**
 * The prodigy is set up first, then the kite is written into the same player's household,
 * replacing an entry already under that key.
 */
function with_kite(visit: Visit): void {
  with_prodigy()(visit)
  household(visit.player).treasures[KITE] = { noble: KITE, level: 60, star: 3, type: 0, zinv_id: 0 }
}

const carrying = (...taps: string[]) =>
  member('HZSuoScreen', {
    who: 'top1',
    prepare: with_kite,
    // The given taps follow the shared way to the treasure button, so callers name only the steps
    // after it.
    walk: (game) => game.tap(...TO_TRAINING, 'treasure_b', ...taps),
  })

export const states: States = {
  list: carrying(),
  raise: carrying('不落的风筝', 'raise_b'),
  stars: carrying('不落的风筝', 'raise_b', '升星'),
  effects: carrying('不落的风筝', 'raise_b', '效果'),
  sealed: carrying('晴雨两面镜', 'raise_b'),
  star_up: member('BJSXAlert', {
    who: 'top1',
    param: { info: { noble: KITE, level: 60, star: 4, type: 0, zinv_id: 0 } },
  }),
  hall: member('CangJingGeBJAlert', { who: 'top1', param: 4 }),
  grants: member('TicketGetWay2', { who: 'top1', prepare: with_kite }),
  tickets: member('GetAward', {
    who: 'top1',
    param: { info: [{ item_name: '不落的风筝', awards: [{ type: 4, id: 901, num: 3 }] }] },
  }),
}

/*
 * Lists the views of the wild domain in the states in which they are to be seen, each with a
 * player, a prepared server state and the taps that lead there. map and district shorten the two
 * commonest kinds.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { wilds } from '#dev/server/wilds'
import type { States } from '#engine/skin/States'

/** Some hours have passed since she last collected. */
function later(visit: Visit): void {
  // Moving the time back lets tribute gather, and a different amount in each district: district 2
  // goes back by 17,000 + 260 = 17,260 seconds.
  for (const record of Object.values(wilds(visit.player).districts)) record.time -= 17_000 + 130 * record.stage
}

const map = (who: string, ...taps: string[]) =>
  member('HYMainScreen', { who, prepare: later, walk: (game) => game.tap(...taps) })
const district = (who: string, id: number, ...taps: string[]) =>
  member('HYRecruitAlert', { who, prepare: later, param: { district: id }, walk: (game) => game.tap(...taps) })

export const states: States = {
  map: map('old1'),
  begun: member('HYMainScreen', {
    who: 'old1',
    // Overwrites the player's progress with no district opened and no tribute, so that the map
    // shows its beginning.
    prepare: ({ player }) =>
      void Object.assign(wilds(player), { guoyun: 0, districts: {}, progress: { stage: 10_001, hp: 300 } }),
  }),
  far: map('top1'),
  locked: member('HYDistrictIntroAlert', { who: 'old1', param: { district: 12 } }),
  district: district('old1', 2),
  marrow: district('top1', 101),
  officers: district('old1', 2, 'assign_b'),
  pick: member('HYRecruitSelectAlert', { who: 'old1', param: { district: 2 } }),
  collected: map('old1', 'yjlq_b'),
  ship: member('HYJYAlert', { who: 'top1' }),
  road: member('HYStageView', { who: 'top1', param: { stage_id: 10_038 } }),
  boss: member('HYBossSScreen', { who: 'old1', param: { stage_id: 10_027 } }),
}

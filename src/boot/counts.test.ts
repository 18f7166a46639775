/*
 * Plays a page against answers written by hand and checks that two fights asked for count as two.
 * Each answer carries an absurd total, and both the stored count and the lists in the popups must
 * ignore it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import type { ByHand } from '#dev/server/by_hand'
import { ask, play } from '#dev/server/playing'

/**
 * Far above 2, so a count copied from the answer cannot pass by chance.
 */
const TOO_MANY = 1_000_000

/** Each: who asks for two fights, what the server answers, and how many she has had by then. */
test.each<[boss: string, who: string, Request, ByHand, () => number]>([
  [
    'the reading room',
    'old1',
    { t: OZ_NETS.CS_WSF_YJSD, stage: 1, num: 2 },
    { CS_WSF_YJSD: { state: 0, battle_num: TOO_MANY, is_kill: 1, item_num: 1, totalTalentNum: 0, gh_name: '' } },
    () => retrv('WSFProxy').wsf_info.today_num,
  ],
  [
    'a secret map',
    'old1',
    { t: OZ_NETS.CS_MIBAOCBT_ZD, id: 4, to_id: 0, num: 2, type: 1 },
    { CS_MIBAOCBT_ZD: { state: 6, cishu: TOO_MANY, type: 1, damage: 5, max_damage: 5, newTimestamp: 9, awards: [] } },
    () => retrv('CbtuProxy').treasure_tz.challenge_num,
  ],
  [
    'the lake',
    'act516',
    { t: OZ_NETS.CS_ZDDY_TZHY, act_id: 516, to_user_id: 0, stage_id: 1, num: 2, type: 1 },
    {
      CS_ZDDY_TZHY: {
        state: 0,
        type: 1,
        to_user_id: 0,
        cost_num: 2,
        newBarrierNum: 9,
        real_del_num: 2,
        damage: 5,
        max_damage: 5,
        cishu: TOO_MANY,
        awards: [],
      },
    },
    () => -retrv('TeamFishProxy').challenge_num,
  ],
])('in %s she has fought no more often than she has asked for, whatever an answer counts', (...row) => {
  const [, who, request, answers, had] = row
  const page = play(who, undefined, answers)
  // Read after play has set the page up and before the request, since only the difference counts.
  // The lake's number is negated in its row: it falls with each fight, and a fall of 2 then reads
  // as 2 more.
  const before = had()
  ask(request)
  // Takes the length of each list handed to a popup; fields that are no lists count as 0.
  const rows = page
    .bodies(OZ_NOTICE.POP_VIEW)
    .flatMap(({ param }) => Object.values(Object(param)))
    .map((field) => (Array.isArray(field) ? field.length : 0))
  expect([had() - before, Math.max(...rows) <= 2]).toEqual([2, true])
})

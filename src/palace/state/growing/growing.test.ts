/*
 * Feeds server replies through `notice` into a played game and checks what they leave in the
 * palace, the bag and on the page. The tests start from `pair`, which gives a consort and a child
 * the same id 7 and the same stars, so a reply that touches the wrong one shows up. Outcomes are
 * given as bare state numbers, as the server sends them.
 */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt } from '#core/names/palace'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/**
 * Spread into both the consort and the child, so both begin with 3 stars.
 */
const LIT = { shine_avatar: '11191', shine_star: 3, shine_talent_star: 2 }

/** A consort and a child share an id. */
function pair() {
  const page = play('m1')
  cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM, skip: true })
  clock.step(1000)
  // Ties portrait 11191 to item 49001, through which a card named by its portrait can be found in
  // the bag.
  set_table('LIHUIRES', [{ main_id: 11101, sharp_id: 11191, equip_id: 49001 }])
  const child = { id: 7, name: '无忧', fenghao: '安乐', zhuangtai: hz_zt.adult, avatar: '11101', ...LIT }
  notice(OZ_NETS.SC_YXD_DATA, { palace_id: 0, state: 1, feizi: [{ id: 7, mid: 1007, avatar: '11101', ...LIT }] })
  notice(OZ_NETS.SC_HZS_DATA, { palace_id: 0, info1: [child] })
  retrv('PackProxy').set_item_num(49001, 9)
  const palace = retrv('PalaceProxy')
  // A function, so that the stars are read after the reply under test: the consort's first, then
  // the child's.
  return { page, stars: () => [palace.mn_d[7]?.shine_star, palace.get_hz1_by_id(7)?.shine_star] }
}

// Type 2 means the consort here: hers fall from 3 to 0 while the child with the same id keeps 3.
test('a reset concerns the kind that it names', () => {
  const { stars } = pair()
  notice(OZ_NETS.SC_ZNSY_RESET, { state: 1, type: 2, inc_id: 7 })
  expect(stars()).toEqual([0, 3])
})

// The last column is what remains of 9 cards. Two given away leave 7; text that can't be read as a
// list of cards leaves 9, and so does a count of -4, which must not add any.
test.each([
  ['a card', '[{"avatar":11191,"num":2}]', 7],
  ['broken text', '[{"avatar":11191,"num":2', 9],
  ['no list', '{"avatar":11191}', 9],
  ['nothing', 'null', 9],
  ['entries that are none', '[null,{"avatar":5,"num":1},{"avatar":11191,"num":-4}]', 9],
])('cards that are exchanged leave the bag: %s', (_, avatar, left) => {
  pair()
  notice(OZ_NETS.SC_ZNXY_CQSTAR, { state: 1, avatar })
  expect(retrv('PackProxy').get_item_num(49001)).toBe(left)
})

// Levels stand at the same position as their skills. Skill 99 is not in [3, 6], so [2, 1] stays;
// skill 6 is second, so only the second level becomes 5. The lists are collected without copying,
// so a level-up has to put a new list in place for the first to stay [2, 1].
test('a skill that she does not have changes none of hers', () => {
  pair()
  const her = retrv('PalaceProxy').up_fz_info(7, { skill: [3, 6], skill_level: [2, 1] })
  const levels = [99, 6].map((skill_id) => {
    notice(OZ_NETS.SC_JNXX_LVUP, { state: 7, type: 1001, fzid: 7, skill_id, new_level: 5 })
    return her.skill_level
  })
  expect(levels).toEqual([
    [2, 1],
    [2, 5],
  ])
})

// Raising skill 6 from level 1 to 2 takes 3 of item 1029, so 9 become 6. A reset answered with 2,
// too poor, must both open the alert about gold and float its own tip.
test('a skill takes what its next level costs, and who can’t pay for forgetting one is offered gold', () => {
  const { page } = pair()
  retrv('PalaceProxy').up_fz_info(7, { skill: [3, 6], skill_level: [2, 1] })
  retrv('PackProxy').set_item_num(1029, 9)
  notice(OZ_NETS.SC_JNXX_LVUP, { state: 7, type: 1001, fzid: 7, skill_id: 6, new_level: 2 })
  expect(retrv('PackProxy').get_item_num(1029)).toBe(9 - 3)
  notice(OZ_NETS.SC_JNXX_RESET, { state: 2 })
  const [asked] = page.bodies(OZ_NOTICE.POP_VIEW).filter(({ name }) => name === 'AlertView')
  expect([asked?.param, page.floats().at(-1)]).toMatchObject([{ param: Lang.gold_short }, Lang.jnxx_reset_tips[2]])
})

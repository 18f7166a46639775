/*
 * Plays the market for children through the request handlers, with one family and two suitors in a
 * small world. Each test builds its own world with `three_palaces`, acts as one of the players,
 * optionally at a later time, and then reads purses, mail and households. Most of them concern
 * gifts offered above the asking level; the last one follows a proposal to a single friend.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { BEST_GIFT } from '#palace/state/childhood'
import { bag } from './handlers/bag'
import { handlers as bargains } from './handlers/bargains'
import { handlers as marriage } from './handlers/palace_marriage'
import { handlers as suitors_of } from './handlers/palace_suitors'
import { purse } from './handlers/purse'
import { household } from './household'
import { DELIBERATION } from './marriages'
import { profile } from './profile'
import { tie } from './ties'
import { two_roles } from './two_roles'
import type { Player } from './World'

/** What the offered gift consists of, so many of each as its level. The sprig costs 5 gold, the jade 10. */
const JADE = 47_001
const SPRIG = 2007
const ASKED = 3
const OFFERED = 4

/** A family whose child is on offer for a gift, and two suitors of whom the first has some of the gift. */
function three_palaces() {
  const { world, her: family, other, as } = two_roles()
  const suitors = [other, world.create(world.account('third'), family.sid, '过客')] as const
  for (const suitor of suitors) purse(suitor)[itemtype.YBAO] = 100
  // She has the four jades that level 4 needs and one over, so she buys only the sprigs; the
  // second suitor must buy everything.
  bag(suitors[0])[JADE] = 5
  const child = household(family).children.find(({ fenghao, daishu }) => fenghao && daishu === '_4')
  const zinv_id = Number(child?.id)
  marriage.CS_HZ_LIANYIN?.({ id: zinv_id, pinli: ASKED, to_id: -1, choose: 1 }, as(family))
  const offer = (suitor: Player, pinli = OFFERED, later = 0) =>
    bargains.CS_CHAT_KANJIA?.({ to_id: family.user_id, zinv_id, pinli }, as(suitor, later))
  return { family, suitors, as, child, zinv_id, offer }
}

const gold = (player: Player): number => purse(player)[itemtype.YBAO] ?? 0
/**
 * Both returned gifts and wedding gifts come by mail, not straight into the purse. Other mail is
 * left out, and a player without any mail has an empty list.
 */
const gifts = (player: Player): (string | undefined)[] =>
  ((player.corners.mail as { mails: { title: string; award?: string }[] } | undefined)?.mails ?? [])
    .filter(({ title }) => title === '聘礼退回' || title === '喜结良缘')
    .map(({ award }) => award)

test('of two suitors one is accepted, once, and the other gets back what she paid', () => {
  const { family, suitors, as, child, zinv_id, offer } = three_palaces()
  const [first, second] = suitors
  const replies = suitors.map((suitor) => offer(suitor))
  expect(replies).toMatchObject([{ state: 5, pinli_id: OFFERED, pinli: { [JADE]: 1 } }, { state: 5 }])
  // The first keeps 80, having bought four sprigs at 5. The second keeps 40, having bought four
  // sprigs and four jades for 60.
  expect([gold(first), gold(second)]).toEqual([100 - 4 * 5, 100 - 4 * (5 + 10)])

  const id = replies[0]?.id ?? 0
  const read = { id, to_id: first.user_id, zinv_id, pinli: OFFERED }
  const agree = (other: object) => bargains.CS_KANJIA_AGREE?.({ ...read, ...other }, as(family))
  // Each of these differs in one field from the gift on record. They must fail without closing it,
  // because the true answer below still has to succeed.
  const others = [{ pinli: BEST_GIFT }, { zinv_id: 1 }, { to_id: second.user_id }]
  expect(others.map((other) => agree(other)?.state)).toEqual([0, 0, 0])
  expect(agree({})).toMatchObject({ state: 6, feizi: { mid: zinv_id + 1000, user_id: first.user_id } })
  expect([agree({})?.state, household(family).children.includes(child as never)]).toEqual([2, false])
  expect([household(first), household(second)].map(({ consorts }) => consorts.at(-1)?.meili)).toEqual([
    child?.meili,
    undefined,
  ])
  // The family gets the full gift in things, however it was paid for. The second suitor's offer
  // becomes void once the child has left, and her 60 gold return.
  expect([gifts(family), gifts(first), gifts(second)]).toEqual([[`4#${JADE}#4|4#${SPRIG}#4`], [], ['2#0#60']])
})

test('a gift that is refused, or that nobody answers, comes back', () => {
  const { family, suitors, as, zinv_id, offer } = three_palaces()
  const [first, second] = suitors
  const refuse = { id: offer(first)?.id ?? 0, to_id: first.user_id, zinv_id, pinli: OFFERED }
  // The second refusal finds the gift already answered.
  expect([1, 2].map(() => bargains.CS_KANJIA_JUJUE?.(refuse, as(family)).state)).toEqual([4, 2])
  // What comes back is what she paid, four jades and 20 gold, rather than the eight things of the
  // gift. She may not offer again for the same child while this offer of the family runs.
  expect([offer(first)?.state, gifts(first)]).toEqual([2, [`4#${JADE}#4|2#0#20`]])
  offer(second)
  // By then the family's offer has run out. That is checked before her earlier refusal, hence 3
  // and not 2, and settling on the way returns the second suitor's gift.
  expect(offer(first, OFFERED, 90_000)?.state).toBe(3)
  expect(gifts(second)).toEqual(['2#0#60'])
})

// Half a level lies between the 3 asked and the best gift, so only the test for whole numbers
// stops it.
test.each([
  ['not more than is asked', { pinli: ASKED }, 0],
  ['more than there is', { pinli: 6 }, 0],
  ['half a level', { pinli: 3.5 }, 0],
  ['for a child that is not there', { zinv_id: 99_999 }, 1],
  ['for her own child', { own: true }, 0],
  ['without the money', { poor: true }, 4],
  ['twice', { twice: true }, 6],
])(
  'an offer %s is refused, and nothing is taken',
  (_, { own, poor, twice, ...wrong }: Record<string, unknown>, state) => {
    const { family, suitors, as, zinv_id, offer } = three_palaces()
    // The second suitor owns nothing of the gift, so its whole price is gold and her purse alone
    // shows whether anything was taken.
    const suitor = own ? family : suitors[1]
    // One less than the 60 that she would need.
    if (poor) purse(suitor)[itemtype.YBAO] = 59
    if (twice) offer(suitor)
    // Read after the first of two offers, so that only the second is measured.
    const before = gold(suitor)
    const ask = { to_id: family.user_id, zinv_id, pinli: OFFERED, ...wrong }
    expect([bargains.CS_CHAT_KANJIA?.(ask, as(suitor)).state, gold(suitor)]).toEqual([state, before])
  },
)

test('while a gift waits, no resident takes the child', () => {
  const { family, suitors, as, child, offer } = three_palaces()
  // A gift restarts the wait of the family's proposal. At DELIBERATION + 1 only 2 of it have
  // passed, where without the gift it would be over.
  offer(suitors[1], OFFERED, DELIBERATION - 1)
  marriage.CS_HZS_HYZJ?.({ zinv_id: 1, page: 1 }, as(family, DELIBERATION + 1))
  expect(household(family).children).toContain(child)
})

test('a proposal to one friend waits for her, whose answer brings the child to her palace, once', () => {
  const { family, suitors, as, child, zinv_id } = three_palaces()
  const [friend, other] = suitors
  // Both suitors get the same friendship, level and money, so that only the address of the
  // proposal tells them apart.
  for (const suitor of suitors) {
    tie(as(family).world, family, suitor).friends = true
    profile(suitor).user_lv = 12
    purse(suitor)[itemtype.YINBI] = 20_000 * ASKED
  }
  marriage.CS_HZS_LIANYIN_STOP?.({ id: zinv_id }, as(family))
  marriage.CS_HZ_LIANYIN?.({ id: zinv_id, pinli: ASKED, to_id: friend.user_id, choose: 0 }, as(family))
  const seen = (player: Player) =>
    (suitors_of.CS_CXG_DATA?.({}, as(player)).list ?? []).filter(({ feizi }) => feizi.zongzu === family.name)
  const id = seen(friend)[0]?.cxg_id ?? 0
  const accept = (player: Player) => suitors_of.CS_BUY_FEIZI?.({ id, pinli: ASKED }, as(player))?.state
  expect([seen(friend).length, seen(other)]).toEqual([1, []])
  // The other tries first, while the child is still to be had; later she would fail for want of a
  // child.
  expect([accept(other), accept(friend), accept(friend)]).toEqual([0, 6, 0])
  expect([household(friend).consorts.at(-1)?.meili, purse(friend)[itemtype.YINBI]]).toEqual([child?.meili, 0])
  expect(household(family).children.includes(child as never)).toBe(false)
})

/** The two ladders that are open every day, with answers as the game's own server writes them. */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { act } from '#ui/base/act'
import { contest_look } from '../../common/contest_look'

/**
 * `more` is spread last, so it can add to a row or replace anything in it. The same shape serves
 * leaders and opponents.
 */
const place = (user_id: number, rank: number, more = {}) => ({
  user_id,
  type: 2,
  rank,
  name: '云初',
  sid_name: '七灯渡',
  clothes: [],
  ...more,
})
const lineup = (did: number) => ({ 1: { hero_info: { did, level: 40, quality: 3, star: 2 } } })
/**
 * Her claimed achievements come as `arr_chi` and her battles as `achi_num`; the ladder knows them
 * as `claimed` and `fought`.
 */
const standing = { rank: 40, best_rank: 38, cold_time: 0, has_buy_num: 0, arr_chi: [1, 2], achi_num: 12 }
const arena = () => retrv('JingJiProxy')

test('of a victory she reads how many places it has won her, also when somebody has overtaken her meanwhile', () => {
  play('old1', undefined, {
    CS_JJC_FRESH: { ...standing, rank: 1, total: 4, enemy: [], rankListData: { paiming: [], myDeclare: '' } },
    CS_JJC_FIGHT_CHECK: { state: 4, rank: 1, add_rank: 1, awards: [] },
  })
  // The rank known before the battle is already 1, so comparing it with the new rank would show no
  // climb at all. The former place has to come from the answer alone: rank 1 plus 1 place won
  // gives 2.
  ask({ t: OZ_NETS.CS_JJC_FRESH }, { t: OZ_NETS.CS_JJC_FIGHT_CHECK, to_id: 9007, sl: 'succ' })
  expect([arena().classic.rank_before, arena().classic.rank]).toEqual([2, 1])
})

test('the classic ladder: a like counts once, a lineup tells its power and her pet, the shop her coins; a battle is won or refused', () => {
  const page = play('old1', undefined, {
    CS_JJC_FRESH: {
      ...standing,
      total: 4,
      enemy: [place(9007, 31)],
      rankListData: { paiming: [place(9001, 1, { likeTotal: 5 })], myDeclare: '' },
    },
    CS_JJC_PMLQ: { state: 1, prizes: [3] },
    // Answers given as functions repeat whom the request was about, so that the reply can be
    // matched with the right player.
    CS_JJC_ZAN: ({ to_id }) => ({ state: 5, to_id }),
    CS_JJC_INFO: ({ to_id, type }) => ({
      state: 1,
      to_id,
      type,
      combatData: { query: lineup(101), pet: { pet_id: 1003, position: '-90|600|-1' } },
    }),
    CS_JJC_FIGHT: { state: 4, total: 3 },
    CS_JJC_SHOP: { wupin: [], goumai: [], has_buy: 0, wuxun: 350 },
    CS_JJC_FIGHT_CHECK: { state: 4, rank: 31, add_rank: 9, awards: [] },
  })
  // The prize is claimed before the ladder is loaded. The answer to CS_JJC_FRESH lists no prizes,
  // so it must leave the 3 where it is.
  ask({ t: OZ_NETS.CS_JJC_PMLQ, award_id: 3 }, { t: OZ_NETS.CS_JJC_FRESH })
  ask({ t: OZ_NETS.CS_JJC_ZAN, to_id: 9001, type: 2 })
  const { classic } = arena()
  expect(classic).toMatchObject({ rank: 40, best: 38, chances: 4, claimed: [1, 2], prizes: [3], fought: 12 })
  expect(classic.leaders[0]).toMatchObject({ likeTotal: 6, todayLike: 1 })

  // The same request is handed to `look_up` and then asked outright, yet the challenge may open
  // only once, as is counted below.
  classic.look_up(9007, { t: OZ_NETS.CS_JJC_INFO, to_id: 9007, type: 2 })
  ask({ t: OZ_NETS.CS_JJC_INFO, to_id: 9007, type: 2 })
  expect(classic.powers[9007]).toEqual([expect.any(Number)])
  // The position comes as one text, 'x|y|scale'. A scale of -1 mirrors the pet.
  expect(classic.pets[9007]).toEqual({ pet_id: 1003, position: { x: -90, y: 600, scale: -1 } })
  const challenge = page.bodies('POP_VIEW').filter(({ name }) => name === 'JJCQueAlert')
  expect(challenge).toHaveLength(1)

  ask({ t: OZ_NETS.CS_JJC_FIGHT_CHECK, to_id: 9007, sl: 'succ' })
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'FightResult2View', param: { sl: true, add_rank: 9 } })
  // Smaller is better: 31 improves on her best of 38, so both numbers move.
  expect([classic.rank, classic.best]).toEqual([31, 31])
  // The pack is loaded before the shop, whose `wuxun` of 350 then becomes the number of coins she
  // owns.
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_JJC_SHOP })
  expect(get_item_num(OZ_ITEM.wxun)).toBe(350)
  // The refused battle is told twice: as a floating text, and as the ladder's standing `refusal`.
  page.server.by_hand({ CS_JJC_FIGHT: { state: 1, cold_time: 60 } })
  ask({ t: OZ_NETS.CS_JJC_FIGHT, to_id: 9007 })
  expect([page.floats().at(-1), classic.refusal]).toEqual([Lang.jjc08, Lang.jjc08])
})

test('between servers a rival is known by her own id; the battle counts for the achievements, a refusal for nothing', () => {
  // Two ids that are easily confused: 3 is the entry that a challenge and its report name as
  // `pvp_id`, 9007 the player whose lineup is looked up. The row brings no `zhanli`; that is
  // reckoned once the lineup has come.
  const rival = { id: 3, user_id: 9007, type: 2, bx_level: 6, state: 0, name: '云初', clothes: [] }
  const page = play('act515', undefined, {
    CS_JJCKF_MAIN: { pvp_inf: [rival], myData: { num: 100, challenge_num: 1 } },
    CS_JJC_INFO: ({ to_id, type }) => ({ state: 1, to_id, type, combatData: { query: lineup(101) } }),
    CS_JJCKF_FIGHT: { state: 6 },
    CS_JJCKF_FIGHT_JS: { state: 6, sl: 'succ', pvp_id: 3, myData: { num: 460, challenge_num: 2 }, awards: [] },
  })
  ask({ t: OZ_NETS.CS_JJCKF_MAIN })
  const [card] = contest_look().cards
  act(card?.challenge)
  // The tap only starts the challenge; time has to pass before the lineup has been answered and
  // the alert is there.
  clock.step(1000)
  const lineups = page.bodies('POP_VIEW').find(({ name }) => name === 'JJCQueAlert')
  expect(lineups).toMatchObject({ param: { challenge: { pvp_id: 3 } } })
  expect(arena().contest().rivals).toMatchObject([{ to_id: 9007, zhanli: expect.any(Number) }])

  // A number taken out here stays as it was before the battle. After one victory and one refusal
  // the ladder must stand exactly one higher.
  const { fought } = arena().classic
  const report = { t: OZ_NETS.CS_JJCKF_FIGHT_JS, pvp_id: 3, sl: 'succ', detail: '' } as const
  ask(report)
  // Checked after the victory and again after the refusal. Points and battles are the totals from
  // `myData`, 460 and 2, not sums with the earlier 100 and 1.
  const after = { points: 460, fought: 2, rivals: [{ state: 1 }] }
  expect(arena().contest()).toMatchObject(after)
  page.server.by_hand({ CS_JJCKF_FIGHT_JS: { state: 1 } })
  ask(report)
  expect([page.floats().at(-1), arena().classic.fought]).toEqual([Lang.jjc107[1], fought + 1])
  expect(arena().contest()).toMatchObject(after)
})

test('the ladder of three teams: each of them has its power, and its store is emptied', () => {
  const page = play('old1', undefined, {
    CS_NHJJC_MAIN: {
      ...standing,
      battle_num: 5,
      save_coin: 90,
      coin_time: 0,
      opponentData: [place(9007, 31)],
      rankListData: [place(9001, 1)],
    },
    // The third team is empty on purpose: it still needs its entry, or the list of powers would
    // have two numbers instead of three.
    CS_NHJJC_ENEMY: ({ to_id, type }) => ({
      state: 1,
      to_id,
      type,
      combatData: { query: { 1: lineup(101), 2: lineup(102), 3: {} } },
    }),
    CS_NHJJC_FIGHT_JS: { state: 0, awards: [] },
  })
  ask({ t: OZ_NETS.CS_NHJJC_MAIN }, { t: OZ_NETS.CS_NHJJC_ENEMY, to_id: 9007, type: 2 })
  const { empress } = arena()
  expect([empress.leaders, empress.opponents].map((list) => list.map(({ user_id }) => user_id))).toEqual([
    [9001],
    [9007],
  ])
  expect(empress.powers[9007]).toHaveLength(3)
  // Preparing the answer empties nothing yet. The store still holds something until the claim
  // itself has been asked for.
  page.server.by_hand({ CS_NHJJC_LQ: { save_coin: 0, coin_time: 9_999_999_999 } })
  expect(arena().get_fhb_kl()).toBeGreaterThan(0)
  ask({ t: OZ_NETS.CS_NHJJC_LQ })
  expect(arena().get_fhb_kl()).toBe(0)
  // This answer names no rank, so she keeps her 40.
  ask({ t: OZ_NETS.CS_NHJJC_FIGHT_JS, to_id: 9007, sl: 'fail' })
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'FightResult2View', param: { sl: false } })
  expect([empress.rank, empress.refusal]).toEqual([40, Lang.jjc08])
})

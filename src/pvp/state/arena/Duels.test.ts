/*
 * Sends requests to the development server and checks what the client then holds or shows. The
 * tests cover that two ladders running at once stay apart, that ending a rest with coins takes the
 * price from the bag, and that a challenge closes its popup when the opponent has moved or changed
 * her lineup.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { CLASSIC, DUELS, PATROLS, REST_PRICE, type SeasonLadderRules } from '../ladder_rules'
import { arena_fight, duel_fight, empress_fight } from '../outcomes'

const main = ({ arena: act_id }: SeasonLadderRules) => ({ t: OZ_NETS.CS_KFJJC5_MAIN, act_id }) as const

test('two ladders at once: what she fights for and claims on one leaves the other and its dot as they were', () => {
  play('act249-273')
  ask({ t: OZ_NETS.CS_ACTY_INFO }, main(DUELS), main(PATROLS))
  // Boils a ladder down to three yes-or-no facts, so that the test doesn't depend on how many
  // fights the server allows or which prizes it gives.
  const standing = ({ arena, dots: [dot] }: SeasonLadderRules) => {
    const { fought, claimed } = retrv('JingJiProxy').season_ladder(arena)
    return { fights: fought > 0, claims: claimed.length > 0, dot: !!fronts.get_tishi(dot) }
  }
  const fresh = { fights: false, claims: false, dot: false }
  const { arena: act_id } = PATROLS
  ask({ t: OZ_NETS.CS_KFJJC5_BATTLEYJ, act_id })
  expect([standing(DUELS), standing(PATROLS)]).toEqual([fresh, { fights: true, claims: false, dot: true }])
  // Entering the duels again comes last on purpose: it refills that ladder and must not bring back
  // the patrol's dot, which the claim has just put out.
  ask({ t: OZ_NETS.CS_KFJJC5_BATTLEYJ, act_id: DUELS.arena }, { t: OZ_NETS.CS_KFJJC5_CJLQ, act_id }, main(DUELS))
  expect(standing(DUELS)).toMatchObject({ fights: true, claims: false, dot: true })
  expect(standing(PATROLS)).toMatchObject({ fights: true, claims: true, dot: false })
})

const lost = { sl: 'fail', detail: '{}' } as const
const season = { act_id: DUELS.arena }

test.each([
  {
    coin: CLASSIC.coin,
    ladder: () => retrv('JingJiProxy').classic,
    enter: { t: OZ_NETS.CS_JJC_FRESH },
    // It takes two requests to lose: one begins the battle, the other reports the defeat, which
    // starts the rest.
    fight: (to_id: number) =>
      ask({ t: OZ_NETS.CS_JJC_FIGHT, to_id }, { t: OZ_NETS.CS_JJC_FIGHT_CHECK, to_id, ...lost }),
    end_rest: { t: OZ_NETS.CS_JJC_CLEAR_CD, arena: CLASSIC.arena, type: 2 },
  },
  {
    coin: DUELS.coin,
    ladder: () => retrv('JingJiProxy').duels,
    enter: main(DUELS),
    fight: (to_id: number) =>
      ask(
        { t: OZ_NETS.CS_KFJJC5_FIGHT, ...season, to_id },
        { t: OZ_NETS.CS_KFJJC5_FIGHT_JS, ...season, to_id, ...lost },
      ),
    end_rest: { t: OZ_NETS.CS_KFJJC5_CLEAR_CD, ...season, type: 2 },
  },
] as const)(
  'coin $coin that ends her rest after a defeat leaves her bag at once',
  ({ coin, ladder, enter, fight, end_rest }) => {
    const { server } = play('act249')
    // Everybody in the world gets the coins, so the test needn't know which player is hers.
    for (const player of server.world.players) Object.assign(bag(player), { [coin]: 50 })
    ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_HERO_INFO }, enter)
    fight(ladder().opponents[0]?.user_id ?? 0)
    // Counted after the fight, so that only the price of the rest lies between the two counts. The
    // bag is not asked for again before the second count.
    const before = get_item_num(coin)
    // Makes sure that she really is resting; otherwise the later `undefined` would prove nothing.
    expect(ladder().refusal).toBeDefined()
    ask(end_rest)
    expect([ladder().refusal, get_item_num(coin)]).toEqual([undefined, before - REST_PRICE])
  },
)

test.each([
  ['old1', 'CS_JJC_FIGHT', arena_fight],
  ['old1', 'CS_NHJJC_FIGHT', empress_fight],
  ['act249-273', 'CS_KFJJC5_FIGHT', duel_fight],
] as const)('who has moved or changed her lineup is chosen anew: %s, %s', (member, name, { moved, regrouped }) => {
  const page = play(member)
  // Each of the two answers must close the popup exactly once, hence the hush before each round.
  for (const state of [moved, regrouped]) {
    page.hush()
    page.server.by_hand({ [name]: { state } })
    ask({ t: OZ_NETS[name], ...season, to_id: 9007 })
    expect(page.bodies('CLOSE_POP')).toEqual(['JJCQueAlert'])
  }
})

/*
 * Checks the blood line activities from the request to the record, then the rules of drawing, then
 * the odds. The first tests play against the development server: play sets up a page, ask sends
 * requests, and the proxies' records are read afterwards. The main record is asked for before
 * drawing. The next tests call next_hero and open_prizes directly, after play. The last two make a
 * hundred thousand draws and compare the counts with the listed odds, allowing for chance.
 */
import { expect, test } from 'vitest'
import { pools_of } from '#activity/state/wishes/pools'
import { retrv } from '#core/facade/proxies'
import { NEW_YEAR_WHEELS } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { hz_zt } from '#core/names/palace'
import { cs_data } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { odds_text, sure_odds, total_rate } from '#core/tools/odds'
import { get_item_num } from '#core/tools/owned'
import { read_table } from '#dev/content/source'
import { draw as draw_prizes } from '#dev/server/draws'
import { bag } from '#dev/server/handlers/bag'
import { SECOND_TOKEN, TOKEN } from '#dev/server/handlers/blood'
import { handlers as wheels } from '#dev/server/handlers/wishes'
import { add_child, household } from '#dev/server/household'
import { book_payment } from '#dev/server/ledger'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { heroes_of, NOBODY, next_hero, tokens_of } from './acts'
import { type BloodPrize, draw_terms, is_hero, open_prizes, prizes_of } from './prizes'

/** It turns the wheels of New Year. */
const WHEEL_TOKEN = 90_400

const container = () => retrv('Acty139Proxy')

/** She stands before an activity with so many tokens of each kind. */
function visit(act_id: number, tokens: number) {
  const page = play(`act${act_id}`)
  const [player] = page.server.world.players
  // The two token counts are overwritten on the server and the rest of the bag stays. The request
  // below then brings the new counts to the client.
  if (player) Object.assign(bag(player), { [TOKEN]: tokens, [SECOND_TOKEN]: tokens })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  return page
}

/**
 * Type 14 makes ten draws and type 13 one, as the totals in the first test show.
 */
const draw = (act_id: number, pool_type = 0, type = 14) => ({ t: OZ_NETS.CS_139_PICK, act_id, pool_type, type })

test('each pool counts and is paid for by itself, and a reload finds it so', () => {
  visit(178, 25)
  ask({ t: OZ_NETS.CS_139_MAIN, act_id: 178 }, draw(178), draw(178, 1), draw(178, 1, 13))
  const state = () => {
    const { baodi, total_pick_num, point, heroNum } = container().acty_of(178)
    // A copy, so that later answers cannot alter what was noted before the reload.
    return structuredClone({
      baodi,
      total_pick_num,
      point,
      heroNum,
      left: [TOKEN, SECOND_TOKEN].map((id) => get_item_num(id)),
    })
  }
  const before = state()
  // Pool 0 has one draw of ten, pool 1 has ten and one more. That makes 21 draws at 10 points, so
  // 210, and leaves 25 - 10 = 15 and 25 - 11 = 14 tokens.
  expect([before.total_pick_num, before.point, before.left]).toEqual([[10, 11], 210, [15, 14]])
  // Emptying the client's records stands for the reload; what comes back can then come from the
  // server alone.
  container().all_acty_info.clear()
  ask({ t: OZ_NETS.CS_139_MAIN, act_id: 178 }, { t: OZ_NETS.CS_PACK_TYPE_ITEM })
  expect(state()).toEqual(before)
})

test('a draw that is answered when she looks at another activity belongs to its own', () => {
  visit(178, 10)
  ask({ t: OZ_NETS.CS_139_MAIN, act_id: 178 })
  // Sent with cs_data, so that the answer is still under way when act_id changes. The clock's step
  // then lets it arrive.
  cs_data(draw(178))
  container().act_id = 182
  clock.step(1000)
  expect([178, 182].map((act) => container().acty_of(act).total_pick_num[0])).toEqual([10, 0])
})

test('a hero whom she has already is counted, and shows nothing new of a blood line', () => {
  const again = { type: 4, id: 901, shuliang: 1, hero_id: 307 }
  play('act178', undefined, { CS_139_PICK: { state: 3, type: 13, totalPoint: 10, point: 10, awards: [again] } })
  // The hero gets a known blood line, so a dark dot cannot be put down to a missing one.
  set_table('HEROHOUGONG', [{ id: 307, wenhua: 5 }])
  ask({ t: OZ_NETS.CS_139_MAIN, act_id: 178 }, draw(178, 0, 13))
  const lit = !!fronts.get_tishi('acty_xianshi_178_blood')
  expect([container().acty_of(178).heroNum[307], lit]).toEqual([1, false])
})

test('payments earn draws, and more than she has cannot be made', () => {
  const page = visit(89, 0)
  const [player] = page.server.world.players
  if (player) book_payment({ player, now: seconds() }, 25)
  retrv('ActyProxy').acty_pay_change(25)
  clock.step(1000)
  const { act_id, charge, money_left, point } = retrv('Acty75Proxy').acty_of(89)
  // Of the 25 paid, two charges take 10 each and 5 remain; the points are ten for each unit paid.
  expect([charge, money_left, point]).toEqual([2, 5, 250])
  // Three requests meet two charges: the third is refused with a text and the count stops at 0.
  for (let time = 0; time < 3; time++) ask({ t: OZ_NETS.CS_ACTY75_CHARGE, act_id })
  expect([retrv('Acty75Proxy').acty_of(89).charge, page.floats().at(-1)]).toEqual([0, '充能次数不足'])
})

test('a child of a favoured blood line brings points with its title, once, if it is charming enough', () => {
  const page = visit(178, 0)
  const [player] = page.server.world.players
  if (!player) return
  const grown = { zhuangtai: hz_zt.adult, name: '初晴', avatar: '11101', daishu: '_1' }
  // Both children get a title, but one has a charm of 125 and the other 99. Just the first earns
  // the 10 points.
  const ids = [125, 99].map((meili) => add_child(household(player), { ...grown, meili }).id)
  ask({ t: OZ_NETS.CS_HERO_INFO }, { t: OZ_NETS.CS_HZS_DATA })
  for (const [place, id] of ids.entries()) ask({ t: OZ_NETS.CS_HZ_CEFENG, id, fenghao: ['长乐', '长安'][place] ?? '' })
  // Asks for both children after their titles were given; the total must still be 10, not 20.
  ask({ t: OZ_NETS.CS_ACTY75_POINT, zinv_id: ids.join('|') })
  expect(container().acty_of(178)).toMatchObject({ point: 10, point_xt: 10 })
})

test('what can be drawn: nothing single twice, and of the heroes the chosen one as likely as all', () => {
  play()
  const all = prizes_of(91, 0)
  const rate = (prizes: typeof all) => prizes.reduce((sum, prize) => sum + prize.rate, 0)
  const chosen = open_prizes(all, { hero: 137 })
  // Leaving out the other heroes must not shrink the sum: the chosen one takes over their share,
  // here 100 of 10,000.
  expect([rate(all), rate(chosen)]).toEqual([10_000, 10_000])
  expect(chosen.filter(({ type }) => type === 7).map(({ id, rate: one }) => [id, one])).toEqual([[137, 100]])
  const single = prizes_of(89, 0).find(({ once }) => once)
  expect(open_prizes(prizes_of(89, 0), { won: [single?.row ?? 0] }).some(({ once }) => once)).toBe(false)
})

// For activity 82, drawing 134 with nobody chosen leaves 307, who becomes the next. Drawing 307
// when she was chosen leaves 134, but a choice that was already set turns into NOBODY.
test.each([
  ['the other of two comes next', 82, NOBODY, 134, 307],
  ['then nobody is sure', 82, 307, 307, NOBODY],
  ['the best are never sure', 91, 136, 136, 136],
  ['who is sure beside the best comes once', 89, 132, 132, NOBODY],
])('%s', (_, act, chosen, drawn, next) => {
  play()
  expect(next_hero(act, chosen, drawn)).toBe(next)
})

test('one activity counts its heroes as of one blood line, whatever theirs are', () => {
  play()
  const lines = heroes_of(233).map((hero, place) => [hero, place + 1])
  ApiTool.add_json(JSON.stringify({ data: [...read_table('HEROHOUGONG').data, ...lines] }), 'HEROHOUGONG')
  // Without 510 there remain 511 and 512. Starting from 511, the first step gives NOBODY and the
  // second 512.
  expect(next_hero(233, 511, 510)).toBe(512)
})

test('a hundred thousand draws of each pool come as likely as its list says', () => {
  play()
  for (const { act_id: act } of ApiTool.getAPI('BLOODHERO'))
    for (const pool of tokens_of(act).keys()) {
      const prizes = prizes_of(act, pool)
      const { every } = draw_terms(act, pool)
      const usual = total_rate(prizes.filter(is_hero)) / total_rate(prizes)
      // The guarantee after a number of misses makes heroes come more often than their rates alone
      // say, so the expected share is worked out with it.
      const heroes = sure_odds(usual, every)
      const drawn = new Map<BloodPrize, number>()
      for (const prize of draw_prizes<BloodPrize>(prizes, 100_000, { every, rare: is_hero, kept: { misses: 0 } }))
        drawn.set(prize, (drawn.get(prize) ?? 0) + 1)
      const off = prizes.map((prize) => {
        const more = is_hero(prize) ? heroes / usual : (1 - heroes) / (1 - usual)
        // 100,000 draws at a rate out of 10,000 give ten times the rate. The factor raises heroes
        // and lowers the others to match the guarantee.
        const expected = 10 * prize.rate * more
        // The distance is measured in square roots of the expected count, roughly its usual
        // spread. For 1000 expected that is about 32, so the limit of 5 allows some 158 either
        // way.
        return Math.abs((drawn.get(prize) ?? 0) - expected) / Math.sqrt(expected)
      })
      expect(Math.max(...off), `activity ${act}, pool ${pool}`).toBeLessThan(5)
    }
})

test.each([...NEW_YEAR_WHEELS, 178, 182])('so do a hundred thousand of the wheel of activity %i', (act) => {
  const who = `act${act}`
  const { world } = play(who).server
  const [player] = world.players
  if (!player) throw new Error('Nobody plays')
  // Here visit is the context given to the wheel handlers, which are called directly; it hides the
  // helper of the same name. What they say or add is dropped.
  const visit = { world, account: world.account(who), player, now: seconds(), say() {}, add() {} }
  const act_id = retrv('Acty2Proxy').check_acty_by_type(act)
  const pools = pools_of(act_id)
  for (const { pool } of pools) wheels.CS_146_SELECT?.({ act_id, pool, award_seat: 0 }, visit)
  // Enough for 1000 requests of 100 draws at one token each.
  bag(player)[WHEEL_TOKEN] = 100_000
  book_payment(visit, 1_000_000)
  const drawn = pools.map(() => 0)
  for (let time = 0; time < 1000; time++) {
    const reply = wheels.CS_NEWYEAR_PICK?.({ act_id, num: 100, type: 25 }, visit)
    // Places in the reply count from 1, the array from 0.
    for (const place of (reply?.pool ?? []) as number[]) drawn[place - 1] = (drawn[place - 1] ?? 0) + 1
  }
  const off = pools.map((row, at) => {
    // The odds are a text in percent, and one percent of 100,000 draws is 1000.
    const expected = 1000 * Number.parseFloat(odds_text([row], pools))
    return Math.abs((drawn[at] ?? 0) - expected) / Math.sqrt(expected)
  })
  expect(Math.max(...off)).toBeLessThan(5)
})

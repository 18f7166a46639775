/*
 * Plays rounds of cards against the dev server and compares the client's record, her sweets and
 * the task counts with what the rules compute from the table. The helpers send one request each,
 * in the order of a real round: choose, shuffle, open. The last test needs no server and feeds a
 * small made-up row to cards_of and pick_cost.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { set_phase } from '#dev/server/calendar'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { cards_of, GRAND, opened_in, pick_cost, round_prizes, round_row, round_state } from './rules'

const RUN = 9500
const SWEET = 1124
const MAIN = { t: OZ_NETS.CS_QXBZ_MAIN, act_open_id: RUN }

const rounds = () => retrv('Acty2Proxy')
const record = () => rounds().qxbz_pick_data
const choose = (award_seat: number) => ask({ t: OZ_NETS.CS_146_SELECT, act_id: RUN, pool: 1, award_seat })
const shuffle = (round = 1) => ask({ t: OZ_NETS.CS_QXBZ_XP, act_open_id: RUN, round })
const open = (pos: number, round = 1) => ask({ t: OZ_NETS.CS_QXBZ_PICK, act_open_id: RUN, round, pos })

/** She has come to the cards with so many sweets. */
function visit(who: string, sweets: number) {
  const page = play(who)
  // The bag is filled on the server behind the client's back, so the request after it is needed to
  // bring the new number over.
  for (const player of page.server.world.players) bag(player)[SWEET] = sweets
  ask(MAIN)
  return page
}

test('a round ends with its grand prize, brings all that lay hidden, and leads to the next one', () => {
  const page = visit('act240', 100)
  choose(0)
  choose(2)
  shuffle()
  // Before the shuffle a choice may be replaced, as 0 is by 2. After it the choice is fixed, so
  // this one must leave the 2 standing.
  choose(1)
  expect(record()).toMatchObject({ round: 1, choose: 2, state: round_state.dealt, has_get: '{}' })
  let pos = 0
  // Positions start at 1. The loop ends once the grand prize is out and the state is no longer
  // dealt, so `pos` is then also the number of opened cards.
  while (record()?.state === round_state.dealt) open(++pos)
  const opened = opened_in(record())
  const row = round_row(RUN, 1)
  if (!row) throw new Error('There is no first round')
  // pick_cost takes the number of cards already open, so the first card is priced at 0.
  const paid = Array.from({ length: pos }, (_, place) => pick_cost(row, place).num).reduce((sum, num) => sum + num, 0)
  expect([opened[pos], get_item_num(SWEET)]).toEqual([GRAND, 100 - paid])
  const prizes = round_prizes(row, opened, 2)
  // A round has 12 cards, 11 of them common. If the grand prize is the fifth card, 4 common ones
  // were found, and the other 7 with the grand prize make 8, which is 13 - 5.
  expect([prizes.length, prizes.at(-1)]).toEqual([13 - pos, { type: 4, id: 49_504, num: 6 }])
  const things = page.server.world.players.map((player) => bag(player)[49_504])
  expect(things[0]).toBeGreaterThanOrEqual(30)
  // 19 is the task type SPENT, which grows by the price of each opened card.
  expect(retrv('Acty146Proxy').event_tasks[RUN]?.task_info[19]).toBe(paid)
  ask(MAIN)
  expect(record()).toMatchObject({ round: 2, choose: null, state: round_state.fresh, has_get: '{}' })
})

test('no card opens before the shuffle, twice, for too few sweets, or after the end', () => {
  const { server } = visit('act240', 1)
  open(1)
  // Without a chosen grand prize the shuffle is refused, and the round stays fresh.
  shuffle()
  expect(record()).toMatchObject({ state: round_state.fresh, choose: null })
  choose(0)
  shuffle()
  open(0)
  // Positions run from 1 to 12, so 0 and 13 both miss and cost nothing.
  open(13)
  expect(get_item_num(SWEET)).toBe(1)
  open(3)
  const before = record()?.has_get
  // With plenty of sweets, the refusals that follow can't come from a lack of them.
  for (const player of server.world.players) bag(player)[SWEET] = 50
  ask(MAIN)
  open(3)
  for (const player of server.world.players) set_phase(player, 240, 'over')
  open(4)
  ask(MAIN)
  expect([record()?.has_get, get_item_num(SWEET)]).toEqual([before, 50])
})

test('a closed card shows nothing; when all lie face up, the unknown ones show the rest in order', () => {
  const row = {
    act_id: 1,
    round: 1,
    normal_award: '4#1#1|4#2#1|4#3#1',
    super_award: '4#8#1|4#9#1',
    cost: '4#1124#1|2|3',
  }
  // Position 2 holds common place 0, which is id 1, and position 4 the grand prize at place 1,
  // which is id 9. Once the round is over, the places left, 1 and 2, fill positions 1 and 3 with
  // ids 2 and 3.
  const told = { id: 1, round: 1, choose: 1, has_get: '{"2":0,"4":-1}' }
  const ids = (state: round_state) => cards_of(row, { ...told, state }).map(({ thing }) => thing?.id)
  expect(ids(round_state.dealt)).toEqual([undefined, 1, undefined, 9])
  expect(ids(round_state.over)).toEqual([2, 1, 3, 9])
  // With four cards open the index stops at the last price, so the cost stays 3.
  expect([0, 1, 2, 4].map((opened) => pick_cost(row, opened).num)).toEqual([1, 2, 3, 3])
})

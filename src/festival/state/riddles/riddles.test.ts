/*
 * Plays the winter activity against the development server and reads the results from the proxy
 * and the bag. Each test opens a page with visit, sends requests with ask, and moves the clock
 * where a new day or a delayed answer matters. Token numbers are the main evidence, since answers
 * add them and gifts of the tree take them.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import { deed } from '#dev/server/deeds'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { RIDDLES, TOKEN, winter_gifts } from './winter'

const MAIN = { t: OZ_NETS.CS_XMAS_MAIN } as const
const ITEMS = { t: OZ_NETS.CS_PACK_TYPE_ITEM } as const
const winter = () => retrv('Acty55Proxy')

/**
 * The bag is asked for along with the activity, so that token counts start from what the server
 * holds.
 */
function visit(who = 'act55') {
  const page = play(who)
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  ask(ITEMS, MAIN)
  return { page, player }
}

/**
 * Answers whichever riddle comes next, by the text of a choice and not by its number.
 */
function answer(right: boolean): void {
  const row = ApiTool.getAPINode('XMASDENGMI', { id: winter().riddle })
  const texts = [row?.choose1, row?.choose2, row?.choose3, row?.choose4]
  // The row counts its answers from 1 and texts from 0, so this index is the choice after the
  // right one: answer 1 gives index 1, and answer 4 wraps round to index 0.
  const wrong = (row?.answer ?? 1) % 4
  ask({ t: OZ_NETS.CS_XMAS_ANSWER, id: row?.id ?? 0, answer: texts[right ? (row?.answer ?? 1) - 1 : wrong] ?? '' })
}

test('any answer leads on, the right one brings more, and the next day has other riddles', () => {
  visit()
  const first = winter().riddle
  answer(true)
  expect(get_item_num(TOKEN)).toBe(3)
  for (let riddle = 1; riddle < RIDDLES; riddle++) answer(false)
  // The right answer brought 3 and the four wrong ones 1 each, which makes 7; with the list used
  // up, riddle is 0.
  expect([winter().riddle, get_item_num(TOKEN)]).toEqual([0, 7])
  // A riddle that has had its answer brings nothing when it is sent again.
  ask({ t: OZ_NETS.CS_XMAS_ANSWER, id: first, answer: '' })
  expect(get_item_num(TOKEN)).toBe(7)
  clock.step(86_400_000)
  ask(MAIN)
  expect([winter().riddle > 0, winter().riddle === first]).toEqual([true, false])
})

test('what she does elsewhere counts here at once', () => {
  visit()
  ask({ t: OZ_NETS.CS_YXD_DATA })
  ask({ t: OZ_NETS.CS_YXD_SHIQIN, id: retrv('PalaceProxy').get_mn_list()[0]?.id ?? 0, type: 0 })
  // The proxy asks again by itself after progress elsewhere; the clock has to move for that answer
  // to arrive.
  clock.step(1000)
  expect(winter().task_info[2]).toBe(1)
})

test('a game in the park is a task as long as the park is open', () => {
  visit()
  expect(5 in winter().task_info).toBe(false)
  const { player } = visit('act55-174')
  bag(player)[OZ_ITEM.sticket] = 1
  ask({ t: OZ_NETS.CS_SWEET_INIT }, { t: OZ_NETS.CS_SWEET_OVER }, MAIN)
  expect(winter().task_info[5]).toBe(1)
})

test('a task counts today alone and is paid once; the tree gives each gift once, each for more', () => {
  const { page, player } = visit()
  deed({ player, now: seconds() }, 'tower')
  ask(MAIN)
  const claim = { t: OZ_NETS.CS_XMAS_TASK_LQ, act_id: 8 } as const
  // The second claim is refused with a text, and the mark stays at -1, which is CLAIMED.
  ask(claim, claim)
  expect([winter().task_info[8], page.floats().at(-1)]).toEqual([-1, '奖励已领取过了'])
  bag(player)[TOKEN] = 7
  ask(ITEMS)
  const [first, second, third, fourth] = winter_gifts().map(
    ({ id: jl_id }) => ({ t: OZ_NETS.CS_ACTY55_PICK, jl_id }) as const,
  )
  if (!first || !second || !third || !fourth) throw new Error('The tree is bare')
  // The repeated first gift costs nothing, the three different ones use up all 7 tokens, and the
  // fourth finds none left.
  ask(first, first, second, third, fourth)
  expect([winter().jl_ids, get_item_num(TOKEN)]).toEqual([[first.jl_id, second.jl_id, third.jl_id], 0])
  clock.step(86_400_000)
  ask(MAIN)
  // Tasks start again at 0 with the new day, while the three gifts stay taken.
  expect([winter().task_info[8], winter().jl_ids.length]).toEqual([0, 3])
})

/*
 * Tests PRewardAlert against a small queue that stands in for DataProxy. Calling announce adds a
 * list and opens the pop-up; taps and closing make the pop-up call get_preward, which either
 * refreshes it with the next list or counts an end and closes it. The game, its content and the
 * queue are set up anew before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { stand_in } from '#core/testing'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { layers } from '#core/views/layers'
import { tap } from '#engine/testing'
import { open_game, pass } from '../base/testing'
import { open_content } from '../testing'
import { ToastUI } from '../tips/ToastUI'
import { PRewardAlert, type Reward } from './PRewardAlert'

const S_NAME = 'PRewardAlert'
const list = (...ids: number[]): Reward[] => ids.map((id) => ({ type: itemtype.ITEM, id, shuliang: 2 }))

/** As the player's state keeps it: lists that wait, and the one whose turn it is. */
const queue = {
  waiting: [] as Reward[][],
  cur_reward: undefined as Reward[] | undefined,
  ended: 0,
  // The next list has to be current before the refresh: that carries no body, so a pop-up that has
  // asked reads cur_reward to show it.
  get_preward(): void {
    queue.cur_reward = queue.waiting.shift()
    if (queue.cur_reward) Tools.fresh_view(undefined, S_NAME)
    else {
      queue.ended++
      Tools.close_pop(S_NAME)
    }
  },
  announce(...ids: number[]): void {
    queue.waiting.push(list(...ids))
    // A list becomes current only when there is none; otherwise it waits, as 3 does behind 1 and 2
    // in the first test.
    queue.cur_reward ??= queue.waiting.shift()
    Tools.pop_view(S_NAME)
  },
}

const view = (): PRewardAlert | undefined => LayerManager.popedView.get(S_NAME) as PRewardAlert | undefined
const shown = (): unknown[] | undefined => (view()?.item_list.data as Reward[] | undefined)?.map(({ id }) => id)

/** The first tap only ends the turning. */
async function go_on(): Promise<void> {
  // After 1500 ms the cells have turned, so the tap moves on to the next list instead of ending
  // the turning.
  await pass(1500)
  tap(20, 20)
  await pass(400)
}

beforeEach(async () => {
  await open_game({ PRewardAlert, ToastUI })
  await open_content()
  Object.assign(queue, { waiting: [], cur_reward: undefined, ended: 0 })
  stand_in('DataProxy', queue as object)
})

test('lists that wait are shown one after the other, each once', async () => {
  queue.announce(1, 2)
  await pass(100)
  queue.announce(3)
  queue.announce(4)
  expect(shown()).toEqual([1, 2])
  await go_on()
  expect(shown()).toEqual([3])
  await go_on()
  expect(shown()).toEqual([4])
  await go_on()
  expect([shown(), queue.ended]).toEqual([undefined, 1])
})

// List 9 goes into the pop-up's own next and so comes before 8, which is found as unseen once next
// is empty.
test("a feature's own list takes its turn and sends its own notice; nothing of the queue is lost", async () => {
  const heard: unknown[] = []
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.CHOOSE_CHECK],
    handleNotification: ({ body }) => void heard.push(body),
  })
  Tools.pop_view(S_NAME, { item: list(7), cancel: () => Tools.notice(OZ_NOTICE.CHOOSE_CHECK, 'seven') })
  await pass(100)
  queue.announce(8)
  Tools.pop_view(S_NAME, list(9))
  expect(shown()).toEqual([7])
  await go_on()
  expect([shown(), heard]).toEqual([[9], ['seven']])
  await go_on()
  expect(shown()).toEqual([8])
  await go_on()
  expect([shown(), queue.ended, heard.length]).toEqual([undefined, 1, 1])
})

// If the pop-up has not yet asked the queue, on_remove does so and opens it again when cur_reward
// is set.
test('closed by somebody else, it comes again with the next list', async () => {
  queue.announce(1)
  await pass(100)
  queue.announce(2)
  Tools.close_pop(S_NAME)
  await pass(200)
  expect(shown()).toEqual([2])
  Tools.close_pop(S_NAME)
  await pass(200)
  expect([shown(), queue.ended]).toEqual([undefined, 1])
})

// With 60 ms between cells the ninth starts to turn at 480 ms, so the tap at about 150 ms finds
// some still face down.
test('a tap while the cells turn shows them all', async () => {
  queue.announce(1, 2, 3, 4, 5, 6, 7, 8, 9)
  await pass(150)
  tap(20, 20)
  const faces = view()?.item_list.children.map((cell) => (cell as unknown as { cell: { scaleX: number } }).cell.scaleX)
  expect([shown()?.length, new Set(faces)]).toEqual([9, new Set([1])])
  await pass(400)
  tap(20, 20)
  expect(shown()).toBeUndefined()
})

test('a text that floats meanwhile hides none of the things', async () => {
  queue.announce(1, 2, 3)
  await pass(1500)
  Tools.float('购买成功')
  await pass(400)
  const { words_g } = layers()
  const things = view()?.sco
  expect(words_g.getChildAt(0)?.toStage(0, 0).y).toBeGreaterThan(things?.toStage(0, things.height).y ?? 0)
  Tools.close_pop(S_NAME)
  expect(words_g.verticalCenter).toBe(0)
})

// Each case sits in one more array, because test.each spreads a row into arguments. The null entry
// is filtered out, and the hero marked is_xy becomes the card.
test.each([[[]], [[null, {}, { type: 'x', id: 'y', shuliang: 'many' }, { type: itemtype.HERO, is_xy: 1 }]]])(
  'careless lists are shown as far as they go: %j',
  async (rewards) => {
    Tools.pop_view(S_NAME, rewards as never)
    await pass(100)
    expect(view()).toBeDefined()
    await go_on()
    expect(view()).toBeUndefined()
  },
)

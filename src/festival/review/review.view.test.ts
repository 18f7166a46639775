/*
 * Plays the yearly review through the member's own taps and swipes and reads the outcome from the
 * visible text, the requests sent, the notices heard and the proxy. Each test enters a fresh game
 * as act1320 and walks the same way to the event. A turn waits for the page to settle before
 * anything is read, because the page counter and the buttons belong to the page that has arrived.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { entries } from '#core/host/entries'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { app } from '#engine/app'
import { clock } from '#engine/clock'

const way = ['更多', '活动', '限时', '纪念庆典', '回忆录']
/** Until a page is there. */
const TURN = 700
/**
 * The count for act1320 with the default answers. Chapters without content lower it, as the second
 * test shows with 5.
 */
const LAST = 15

async function turn(game: Game, button: string): Promise<void> {
  await game.tap(button)
  await game.settle(TURN)
}

/**
 * A finger that moves left, from 500 to 300, goes one page forward; from 300 to 500 it goes one
 * back.
 */
async function swipe(game: Game, from: number, to: number): Promise<void> {
  app.touch.begin(1, from, 500)
  app.touch.move(1, to, 500, clock.now())
  app.touch.end(1, to, 500, clock.now())
  await game.settle(TURN)
}

test('she turns her pages to the last, whose gift comes once', async () => {
  const game = await enter('act1320')
  await game.tap(...way)
  await turn(game, 'open_b')
  expect(game.text()).toContain(`1 / ${LAST}`)
  await swipe(game, 500, 300)
  expect(game.text()).toContain(`2 / ${LAST}`)
  await swipe(game, 300, 500)
  expect(game.text()).toContain(`1 / ${LAST}`)
  // A second tap while the page turns does nothing.
  await game.touch('next_b')
  await turn(game, 'next_b')
  expect(game.text()).toContain(`2 / ${LAST}`)
  // It starts on page 2, so 13 turns reach page 15.
  for (let page = 2; page < LAST; page++) await turn(game, 'next_b')
  await game.tap('claim_b')
  expect(game.shown.at(-1)).toBe('PRewardAlert')
  // The alert is closed and the claim tapped once more. One request in total proves that the
  // second tap sends nothing.
  await game.tap('PRewardAlert.ok_b', 'claim_b')
  expect(game.page.sent(OZ_NETS.CS_ZNQ_REVIEW_AWARD)).toHaveLength(1)
  await game.reload()
  await game.tap(...way)
  expect(retrv('ZNQ3Proxy').review_isget).toBe(true)
})

test('a page without anything to tell is left out, however the server says that there is nothing', async () => {
  const empty = { userSkClothes: [], userUnrealBeast: [], userSpaceWeapon: [], userHy: [], skNowClothes: [] }
  // Nothing comes in several shapes: zeros, empty lists, the text 'null' and JSON text with empty
  // lists inside.
  const none = ['child_num', 'user_elf_num', 'top_tower', 'xbsTopNum', 'wsfTopNum', 'ulMaxDamage', 'cp_time']
  const year = {
    register_time: 1_700_000_000,
    register_day: 300,
    hero_num: 12,
    top_stage: 1001,
    total_cloth: '[4,3,2,1,0,0]',
    now_clothes: '[{"cloth_id":4001}]',
    ...Object.fromEntries(none.map((field) => [field, 0])),
    beast_data: 'null',
    userJq: [],
    userHj: [],
    user_awake: [],
    user_zf_data: [],
    skAllData: JSON.stringify(empty),
  }
  const game = await enter('act1320', { answers: { CS_ZNQ_REVIEW: year } })
  await game.tap(...way)
  await turn(game, 'open_b')
  // The beginning, consorts, campaigns and clothes return a page whatever the record holds; the
  // gift is the fifth.
  expect(game.text()).toContain('1 / 5')
  // Three turns lead to page 4, the clothes, where 4+3+2+1+0+0 gives the 10 that is looked for.
  for (let page = 1; page < 4; page++) await turn(game, 'next_b')
  await game.settle(5000)
  expect(game.text()).toContain('珍藏10样')
})

test('one who has only just come finds nothing but the gift', async () => {
  // With a registration at this very moment the first page opened is already the last, so there is
  // a gift to claim and no next button.
  const game = await enter('act1320', { prepare: ({ player, now }) => Object.assign(player, { since: now }) })
  await game.tap(...way)
  await turn(game, 'open_b')
  expect([game.sees('claim_b'), game.sees('next_b')]).toEqual([true, false])
})

test('its music stays off when the page is hidden and shown again', async () => {
  const game = await enter('act1320')
  await game.tap(...way, 'music_b')
  entries.MAIN_HIDE()
  entries.MAIN_SHOW()
  // Only the latest of the music notices counts: showing the page again must not add a PLAY_MUSIC
  // after the CLOSE_MUSIC.
  const [last] = game.page.heard.filter(({ name }) => /^(PLAY|CLOSE)_MUSIC$/.test(name)).slice(-1)
  expect(last?.name).toBe(OZ_NOTICE.CLOSE_MUSIC)
})

test('its music stays off after a reload', async () => {
  const game = await enter('act1320')
  await game.tap(...way)
  expect(game.text('music')).toBe('静听')
  await game.tap('music_b')
  await game.reload()
  await game.tap(...way)
  expect(game.text('music')).toBe('奏乐')
})

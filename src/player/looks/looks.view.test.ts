/*
 * Walks through the pages for looks and places as a player would, against the dev server, and
 * checks the proxy afterwards. The cases cover wearing and taking off, looks earned by progress,
 * and a place in space bought with an item. Reloading in between shows that the server kept the
 * change and not just the client.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'
import { profile } from '#dev/server/profile'

test('she wears one of each kind and takes it off, and lives where she likes', async () => {
  const game = await enter()
  // Numbers throughout, so that an id held as text compares equal.
  const worn = () => {
    const player = retrv('GameProxy')
    return [
      player.user_avatar,
      player.user_txkuang,
      player.user_qpao,
      player.user_title,
      player.user_vipframe,
      player.user_scene,
    ].map(Number)
  }
  await game.tap('top_ui.tx_ui', '更换形象', '举灯的小满', 'UserTxDetail.ok_b')
  await game.tap('头像框', '柳枝框', 'UserTxDetail.ok_b')
  await game.tap('气泡框', '荷叶笺 > wear_b', '称号', '春市常客 > wear_b', '贵族框', '九品贵族框 > wear_b')
  const gold = Tools.get_item_num(0, itemtype.YBAO)
  // The first ok_b unlocks the place for 300, the second moves in; the last tap closes the
  // celebration.
  await game.tap('场景', '夜灯廊', 'UserSceneDetail.ok_b', 'UserSceneDetail.ok_b', 'SceneAlert')
  expect([worn(), Tools.get_item_num(0, itemtype.YBAO)]).toEqual([[102, 202, 302, 402, 501, 2], gold - 300])
  await game.reload()
  expect(worn()).toEqual([102, 202, 302, 402, 501, 2])

  // The default title has id 0 and takes hers off. The next one is not hers, so the tap yields a
  // message and the title stays 0.
  await game.tap('top_ui.tx_ui', '更换形象', '称号', '默认称号 > wear_b', '百战不迟到 > wear_b')
  expect([retrv('GameProxy').user_title, game.page.floats().at(-1)]).toEqual([0, '尚未拥有该称号'])
  await game.tap('title_bar')
  expect(game.shown).toEqual(['MainScreen', 'MyInfoView'])
})

test('what comes with a chapter, a level and a VIP level is hers as soon as she has got there', async () => {
  const game = await enter('m1', {
    // One short of each condition: stage 7 of 8, level 19 of 20, VIP 2 of 3.
    prepare: ({ player }) => void Object.assign(profile(player), { tg_stage_id: 7, user_lv: 19, user_vip: 2 }),
  })
  // Pairs each id with its kind by position: 102 with 0, 502 with 4, 602 with 5.
  const has = () =>
    [102, 502, 602].map((id, place) =>
      retrv('GameProxy')
        .owned_looks([0, 4, 5][place] ?? 0)
        .some((look) => look.id === id),
    )
  await game.tap('top_ui.tx_ui', '更换形象')
  expect(has()).toEqual([false, false, false])
  // Both pages are shut before the server's profile changes. The proxy is left alone, so the new
  // looks have to arrive with what reopening the pages requests.
  await game.tap('title_bar', 'MyInfoView.title_bar')
  Object.assign(profile(game.visit.player), { tg_stage_id: 8, user_lv: 20, user_vip: 3 })
  await game.tap('top_ui.tx_ui', '更换形象')
  expect(has()).toEqual([true, true, true])
})

test('a place in space is looked at, exchanged and moved into', async () => {
  const STONE = 49201
  const game = await enter('m1', { prepare: (visit) => give(visit, item(STONE, 50)) })
  // Counted after the gift, so the 50 taken by the exchange show as before - 50; moving in takes
  // no more.
  const before = Tools.get_item_num(STONE)
  await game.open('SceneSelect')
  // The preview is opened and closed first, which must leave the detail pop-up in place for the
  // two taps that unlock and move in.
  await game.tap('倒影湖心', 'look_b', 'SceneAlert2.back_ui', 'UserSceneDetail.ok_b', 'UserSceneDetail.ok_b')
  await game.reload()
  expect([Number(retrv('GameProxy').user_space_scene), Tools.get_item_num(STONE)]).toEqual([102, before - 50])
})

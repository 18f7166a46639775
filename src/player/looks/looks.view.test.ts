import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'

const SLOW = { timeout: 120_000 }

test('she wears one of each kind and takes it off, and lives where she likes', SLOW, async () => {
  const game = await enter()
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
  await game.tap('气泡框', '荷叶笺 > wear_b', '称号', '春市常客 > wear_b', '贵族框', '九品尊贵框 > wear_b')
  const gold = Tools.get_item_num(0, itemtype.YBAO)
  await game.tap('场景', '夜灯廊', 'UserSceneDetail.ok_b', 'UserSceneDetail.ok_b', 'SceneAlert')
  expect([worn(), Tools.get_item_num(0, itemtype.YBAO)]).toEqual([[102, 202, 302, 402, 501, 2], gold - 300])
  await game.reload()
  expect(worn()).toEqual([102, 202, 302, 402, 501, 2])

  await game.tap('top_ui.tx_ui', '更换形象', '称号', '默认称号 > wear_b', '百战不迟到 > wear_b')
  expect([retrv('GameProxy').user_title, game.page.floats().at(-1)]).toEqual([0, '尚未拥有该称号'])
  await game.tap('title_bar')
  expect(game.shown).toEqual(['MainScreen', 'MyInfoView'])
})

/*
 * Plays the digs through by taps against the development server, and checks what the proxy, the
 * bag and the shown views hold afterwards. Two tests add a second player who asks the server
 * directly, for what is hidden in another's board. The waits after a tap matter: the screen takes
 * no new blow while one is running, and a popup opens only when its find has flown off.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { Other } from '#dev/member/Other'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { ground } from '../state/digs/rules'

const digs = () => retrv('Acty533Proxy')

/** To the dig, by taps. */
async function to_dig(game: Game, name = '古迹寻珍'): Promise<void> {
  await game.settle(3000)
  await game.tap('更多', '活动', '限时', name)
  await game.settle(3500)
  // The popup need not come on each visit, so the walk goes on with or without it.
  if (game.shown.includes('Acty533Server')) await game.tap('Acty533Server.ok_b')
}

/** A cell of that kind, with or without a demon in it. */
const cell_of = (kind: ground, haunted = false): number =>
  digs().kg_info.findIndex((cell, index) => cell?.kaogu_type === kind && index in digs().js_info === haunted)

const tap_cell = (game: Game, index: number): Promise<void> => game.tap(`board_ui.cells.${index}`)

test('she finds an antique, breaks a stone in several blows, and drives demons out', async () => {
  const game = await enter('act533', { prepare: (visit) => give(visit, item(OZ_ITEM.qmf, 3)) })
  await to_dig(game)
  const tablet = cell_of(ground.tablet)
  await tap_cell(game, tablet)
  await game.settle(2500)
  // A probed tablet leaves null behind.
  expect([game.shown.at(-1), digs().kgnl_num, digs().kg_info[tablet]]).toEqual(['Acty533NewAlert', 118, null])
  await game.tap('Acty533NewAlert')
  const stone = cell_of(ground.stone)
  const { hp = 0 } = digs().kg_info[stone] ?? {}
  await tap_cell(game, stone)
  await game.settle(1500)
  // One blow takes 30 hp, and this expects the stone to outlast it; the loop below then strikes
  // until the cell is null, however many blows that takes.
  expect(digs().kg_info[stone]?.hp).toBe(hp - 30)
  while (digs().kg_info[stone]) {
    await tap_cell(game, stone)
    await game.settle(1500)
  }
  await game.settle(1500)
  await game.tap('PRewardAlert.ok_b')
  const charms = get_item_num(OZ_ITEM.qmf)
  await game.tap('驱魔', 'AlertView > 确定')
  // One charm clears the whole board of demons, however many there were.
  expect([Object.keys(digs().js_info), get_item_num(OZ_ITEM.qmf)]).toEqual([[], charms - 1])
  const { kg_info, kgnl_num } = digs()
  // Noted before the reload, so that the comparison shows that cells, kgnl_num, antiques and
  // charms were all kept.
  const seen = [kg_info, kgnl_num, retrv('HeroProxy').antique_data, get_item_num(OZ_ITEM.qmf)]
  await game.reload()
  await to_dig(game)
  expect([digs().kg_info, digs().kgnl_num, retrv('HeroProxy').antique_data, get_item_num(OZ_ITEM.qmf)]).toEqual(seen)
})

test('a demon spoils the cell in which it sits, and says whose it is', async () => {
  const game = await enter('act533')
  await to_dig(game)
  const [haunted = 0] = Object.keys(digs().js_info).map(Number)
  // Read before the tap, since the cell may be null afterwards.
  const is_tablet = digs().kg_info[haunted]?.kaogu_type === ground.tablet
  await tap_cell(game, haunted)
  await game.settle(2000)
  expect(game.text()).toContain('在这里藏了一只小妖')
  // The demon is gone in both cases, but only a tablet is lost with it; a cell of another kind
  // stays.
  expect([haunted in digs().js_info, !digs().kg_info[haunted]]).toEqual([false, is_tablet])
  await game.tap('demon_g', '记录', '小妖')
  expect(game.text()).toContain('您触发了')
})

test('without a demon she is told by the server, and led to where they are found', async () => {
  const game = await enter('act533a', {
    // The count is set to 0 so that hiding a demon has to be refused.
    prepare: ({ player }) => void Object.assign(bag(player), { [OZ_ITEM.ddjs]: 0 }),
  })
  const other = new Other(game, 'act533b')
  // The other player's dig is opened first, since it is the board visited below.
  other.ask('CS_KG_INIT', { act_id: 533 })
  await to_dig(game)
  digs().visit_board({ user_id: other.player.user_id, name: other.player.name })
  await game.settle(1000)
  await tap_cell(
    game,
    digs().other_kg_info.findIndex((each) => each?.kaogu_type === ground.tablet),
  )
  expect([game.shown.at(-1), game.page.floats().at(-1)]).toEqual(['GetWayView', '小妖罐用完了'])
})

test('what another player hides in her board meets her there, and both hear of it', async () => {
  const game = await enter('act533a', { prepare: (visit) => give(visit, item(OZ_ITEM.ddjs)) })
  const other = new Other(game, 'act533b')
  other.ask('CS_KG_INIT', { act_id: 533 })
  await to_dig(game)
  digs().visit_board({ user_id: other.player.user_id, name: other.player.name })
  await game.settle(1000)
  // The cell has to be a tablet in which no demon sits yet.
  const cell = digs().other_kg_info.findIndex(
    (each, index) => each?.kaogu_type === ground.tablet && !digs().other_js_info[index],
  )
  // Worked out before the tap, which uses one up.
  const left = get_item_num(OZ_ITEM.ddjs) - 1
  await tap_cell(game, cell)
  // The demon is entered under its cell with the id of the player who hid it.
  expect([get_item_num(OZ_ITEM.ddjs), digs().other_js_info[cell]]).toEqual([left, [game.visit.player.user_id]])
  // The owner's own probe of that cell now meets the demon, and the answer names who hid it.
  expect(other.ask('CS_KG_TC', { act_id: 533, mapIndex: cell })).toMatchObject({
    over_state: 0,
    lastZMName: game.visit.player.name,
  })
  await game.tap('Acty533OtherAlert.title_ui', '记录', '小妖')
  expect(game.text()).toContain('触发了您放置的小妖')
})

test('a tower falls from a pit beside it, and what lay below can be dug', async () => {
  const game = await enter('act543', { prepare: (visit) => give(visit, item(OZ_ITEM.tmnl, 200)) })
  await to_dig(game, '塔下探幽')
  // The tower covers cells 9, 10, 17 and 18, and cell 11 touches its right side.
  const tower = 9
  const beside = 11
  const below = [9, 10, 17, 18].find((index) => digs().kg_info[index]) ?? 0
  // A blow may bring a prize, an antique, a demon or nothing yet, and whatever covers the board
  // has to go before the next tap.
  const close = async (): Promise<void> => {
    const front = game.shown.at(-1) ?? ''
    if (front === 'PRewardAlert') await game.tap('PRewardAlert.ok_b')
    else if (front !== 'Acty543Screen') await game.tap(front)
    else if (game.sees('demon_t')) await game.tap('demon_g')
  }
  // The cell has to be dug away completely, for the tower is struck from the pit that it leaves.
  while (digs().kg_info[beside]) {
    await tap_cell(game, beside)
    await game.settle(2500)
    await close()
  }
  // The tower is tapped by its name, which is read while it still stands.
  const { name = '' } = digs().tower_info[tower] ?? {}
  while (digs().tower_info[tower]) {
    await game.tap(name)
    await game.settle(1200)
  }
  await game.settle(1500)
  await game.tap('PRewardAlert.ok_b')
  const before = digs().kgnl_num
  await tap_cell(game, below)
  // Only a decrease is checked, since the kind of the cell below is not fixed here.
  expect(digs().kgnl_num).toBeLessThan(before)
})

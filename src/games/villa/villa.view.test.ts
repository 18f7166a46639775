/*
 * Plays through the villa as a member would, with taps, touches and passing time, and checks the
 * screen, the villa proxy and what the server keeps. Tests that litter would disturb start with
 * at_villa; those about leaves, gathered gifts and the home screen enter by themselves. Pieces are
 * found by their id as unit209 and the like, so they depend on the furniture that old1 starts
 * with.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { state_changed } from '#core/views/changed'
import { enter } from '#dev/member/enter'
import { Other } from '#dev/member/Other'
import { find, within } from '#dev/member/screen'
import { villa_of } from '#dev/server/villas'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { Animation } from '#engine/motion/Animation'
import { friend_list, relation_name } from '#social/state/friends'
import { amount_text } from '#ui/cells/amounts'
import { BYRoleUI } from '../room/BYRoleUI'
import type { UNITUI } from '../room/UNITUI'
import { gift_caps } from '../state/villa/rules'

/**
 * She pays with it here, and the magpies bring it.
 */
const COIN = 91_201
const SWING = 205

const villa = () => retrv('BieYuanProxy')

/** At home in her villa, without litter. */
async function at_villa(who = 'old1') {
  // With litter FurnitureBuyAlert refuses to place a piece, and the test that buys one would get
  // no further.
  const game = await enter(who, {
    prepare: (visit) => {
      villa_of(visit).litter = 0
    },
  })
  await game.open('BYScreen')
  return game
}

test('she buys a piece, gives it its place and saves: it is still there after a reload, and worth something', async () => {
  const game = await at_villa()
  const { sty = 0 } = villa().by_data ?? {}
  const coins = get_item_num(COIN)
  // The last tap means placing it now, which closes the shop as well; that is why BYScreen alone
  // is left.
  await game.tap('shop_b', '桌椅', '4', 'BuyAlertView.ok_b', 'FurnitureBuyAlert.ok_b')
  expect([coins - get_item_num(COIN), game.shown]).toEqual([4, ['BYScreen']])
  // Read while she furnishes, so it is the draft's worth; after saving, the server must come to
  // the same.
  const promised = game.text('worth_t')
  await game.tap('put_b', 'save_b')
  expect(game.shown.at(-1)).toBe('BYZXCGAlert')
  const now = villa().by_data
  expect(now?.sty).toBeGreaterThan(sty)
  expect(promised).toBe(amount_text(now?.sty ?? 0))
  await game.reload()
  // After the reload these values come from what the server has kept.
  expect([villa().by_data?.detail, villa().by_data?.sty, get_item_num(COIN)]).toEqual([
    now?.detail,
    now?.sty,
    coins - 4,
  ])
})

test('wallpaper is bought after a plain question: nobody needs to say how much', async () => {
  const game = await at_villa()
  // Paper is a single ware, so AlertView asks instead of BuyAlertView.
  await game.tap('shop_b', '墙纸', '雨声墙 > buy_b')
  expect(game.shown.at(-1)).toBe('AlertView')
  await game.tap('AlertView.ok_b')
  expect(game.text('FurnitureBuyAlert')).toContain('雨声墙')
  // She decides for later, so the wallpaper must turn up in store. No paper tab is needed, as the
  // first tab lists all kinds.
  await game.tap('FurnitureBuyAlert.exit_b', 'FurnitureShopAlert.close_b', 'furnish_b')
  expect(game.text('panel.list')).toContain('雨声墙')
})

test('on her way through the villa she skips now and then', async () => {
  const game = await at_villa()
  const she = within(game.part('stand_g')).find((node) => node.parent instanceof BYRoleUI) as Animation
  const deeds: string[] = []
  // Goes on for at most 3000 steps of 100 and stops once walk_1 has been followed by another deed.
  for (let turn = 0; turn < 3000 && deeds.at(-2) !== 'walk_1'; turn++) {
    await game.pass(100)
    // Notes changes only, so a long walk is one entry.
    if (she.current !== deeds.at(-1)) deeds.push(she.current)
  }
  // Leaves out the deed that has just begun: the two before it must be a walk and then the skip.
  expect(deeds.slice(-3, -1)).toEqual(['walk', 'walk_1'])
})

test('a magpie promises no more than the villa holds', async () => {
  const game = await at_villa()
  const { by_data } = villa()
  const caps = gift_caps(retrv('GameProxy').user_vip)
  const coins = caps.find(({ id }) => id === COIN)?.num ?? 0
  // With a cap of 0 the comparison below would prove nothing.
  expect(coins).toBeGreaterThan(0)
  // One gift takes the place of all the others, 5 above the cap: with a cap of 100, 105 wait and
  // 100 are shown.
  by_data?.giftAwards.splice(0, Number.POSITIVE_INFINITY, { type: 4, id: COIN, shuliang: coins + 5 })
  // The data was changed in place, so the views have to be told.
  state_changed()
  await game.settle()
  expect(game.text(`gift4_${COIN}`)).toBe(String(coins))
})

test('what she has not saved is gone when she leaves, and she is asked before', async () => {
  const game = await at_villa()
  const { detail } = villa().by_data ?? {}
  // Clearing has a question of its own; the AlertView expected next is the one about leaving.
  await game.tap('furnish_b', 'clear_b', 'AlertView.ok_b', 'back_b')
  expect(game.shown.at(-1)).toBe('AlertView')
  await game.tap('AlertView.ok_b')
  // The shop button belongs to the villa as lived in, so seeing it means that furnishing is over.
  expect([villa().by_data?.detail, game.sees('shop_b')]).toEqual([detail, true])
  // With the panel hidden, the same button now leads out of the villa.
  await game.tap('back_b')
  expect(game.shown).toEqual(['MainScreen'])
})

test('the server keeps no villa with pieces that she lacks', async () => {
  const game = await at_villa()
  const { detail } = villa().by_data ?? {}
  // Gives 205|14|2|0#205|14|6|0#205|14|10|0, three swings in one layout.
  const swings = [2, 6, 10].map((y) => `${SWING}|14|${y}|0`).join('#')
  // Goes straight to the server, since the furnishing list hands out no piece that is used up.
  cs_data({ t: OZ_NETS.CS_BIEYUAN_SAVE, detail: swings })
  await game.settle()
  expect([game.page.floats().at(-1), villa().by_data?.detail]).toEqual([Lang.by0004, detail])
})

test('a furnishing that she keeps can be used again', async () => {
  const game = await at_villa()
  const { detail } = villa().by_data ?? {}
  // Keeps the present layout as the second plan before the villa is emptied.
  await game.tap('furnish_b', 'plans_b', 'plan2.cover_b', 'AlertView.ok_b', 'close_b')
  await game.tap('clear_b', 'AlertView.ok_b', 'save_b', 'BYZXCGAlert.ok_b')
  expect(villa().by_data?.sty).toBe(0)
  await game.reload()
  await game.open('BYScreen')
  // Opens the kept plan in its preview and asks to use it; until she agrees, the villa stays
  // empty.
  await game.tap('furnish_b', 'plans_b', 'plan2.see_b', 'use_b')
  // What stands there now would be gone.
  expect(villa().by_data?.sty).toBe(0)
  await game.tap('AlertView.ok_b')
  expect(villa().by_data?.detail).toBe(detail)
})

test('she sweeps a leaf, once; magpies bring what has gathered, and she takes it, once', async () => {
  const game = await enter('old1')
  await game.open('BYScreen')
  const { rubbish = 0 } = villa().by_data ?? {}
  await game.tap('rubbish')
  expect(villa().by_data?.rubbish).toBe(rubbish - 1)
  // Only leaves at full alpha count, so that one which is fading is not taken for one still lying
  // there.
  expect(find('rubbish').filter(({ alpha }) => alpha === 1)).toHaveLength(rubbish - 1)
  const coins = get_item_num(COIN)
  // Time passes until a gift of coins has gathered.
  await game.rest(7_300_000, 600_000)
  const gift = villa().by_data?.giftAwards.find(({ id }) => Number(id) === COIN)
  expect(Number(gift?.shuliang)).toBeGreaterThan(0)
  await game.tap(`gift4_${COIN}`)
  await game.settle(1000)
  // Asks for the same gift again, past the screen: the coins may rise only once, and she is told
  // by a message.
  cs_data({ t: OZ_NETS.CS_BIEYUAN_GATHER, flag: 0, type: 4, id: COIN })
  await game.settle()
  expect(get_item_num(COIN)).toBe(coins + Number(gift?.shuliang))
  expect(game.page.floats()).toContain(Lang.byaward01)
})

// The same steps for leaf and gift; each case names the message that gets lost and what she taps.
test.each([
  ['leaf', OZ_NETS.CS_BY_CLEAN, 'rubbish'],
  ['gift', OZ_NETS.CS_BIEYUAN_GATHER, `gift4_${COIN}`],
])('a %s that she has taken is there again when the server has not heard of it', async (_, message, target) => {
  const game = await enter('old1')
  await game.open('BYScreen')
  await game.rest(7_300_000, 600_000)
  // Counts what is fully visible, so something taken counts as gone at once and as back only when
  // it is restored.
  const there = () => find(target).filter(({ alpha }) => alpha === 1).length
  const before = there()
  game.server.faults.add(message, 'lost', 3)
  // The second tap confirms the tip that appears when the message has not got through.
  await game.tap(target, 'AlertTip > 确定')
  await game.settle(1000)
  expect(there()).toBe(before)
  // Once the server hears of it again, a new tap takes it for good.
  await game.tap(target)
  expect(there()).toBe(before - 1)
})

test('another player sees her villa under its name, and the log tells who has been there', async () => {
  const game = await at_villa()
  await game.tap('name_b')
  await game.type('input_et', '听荷别苑')
  await game.tap('BYRenamePop.ok_b')
  expect(game.text('title_t')).toContain('听荷别苑')
  // A second player on the same server, who asks for the villa as a visitor would.
  const other = new Other(game, 'm2')
  const seen = other.ask('CS_BY_OTHER', { other_id: game.visit.player.user_id })
  expect(seen).toMatchObject({ data: { furn_name: '听荷别苑', detail: villa().by_data?.detail } })
  // The request above was itself the visit, so the log has to name that player.
  await game.tap('log_b')
  expect(game.text('BYLogAlert')).toContain(other.player.name)
})

test('she sees the villa of somebody else, but not of the customer service, and comes back', async () => {
  const game = await at_villa()
  retrv('GameProxy').user_vip = 11
  await game.tap('visit_b')
  const friends = retrv('FriendProxy')
    .lists[friend_list.friends].rows(1)
    ?.map(({ name }) => name)
  // The customer service is among her friends; only then does its absence from BYHY show that it
  // is left out there.
  expect(friends).toContain(Lang.zskfname)
  expect(game.text('BYHY')).toContain(friends?.find((name) => name !== Lang.zskfname))
  expect(game.text('BYHY')).not.toContain(Lang.zskfname)

  await game.tap(Lang.villa_hosts[1])
  // Some are her friends, and nobody here knows how close: they may stand on a page that has not come.
  expect(game.text('BYHY')).toContain(Lang.jz087[2])
  expect(game.text('BYHY')).not.toContain(relation_name(0))
  // A host's villa opens in the same preview as a theme or a plan.
  await game.tap(Lang.villa_hosts[2], 'paged.list.0.first_b')
  expect(game.shown.at(-1)).toBe('BYPreviewAlert')
  await game.tap('BYPreviewAlert.exit_b')
  expect(game.shown.at(-1)).toBe('BYHY')
})

const TABLE = 209
const CHAIR = 210

/** A point of a piece that nothing hides. */
function point_of(id: number, x: number, y: number) {
  const [piece] = find(`unit${id}`) as UNITUI[]
  // Says which piece is missing, where toStage on undefined would not.
  if (!piece) throw new Error(`There is no unit ${id}`)
  return { piece, ...piece.toStage(x, y) }
}

test('a finger on a chair seats her there; one on the floor makes her walk on', async () => {
  const game = await at_villa()
  const chair = point_of(CHAIR, 0, 20)
  game.touch_at(chair)
  await game.pass(1500)
  // With her on it the chair has 3 children, and 1 when it is free again.
  expect(chair.piece.numChildren).toBe(3)
  // A point beside the chair, 40 to the left and 120 down, so the finger meets the floor.
  game.touch_at(chair.piece.toStage(-40, 120))
  await game.pass(1500)
  expect(chair.piece.numChildren).toBe(1)
})

test('two fingers bring her closer, and the button for the whole house leads back', async () => {
  const game = await at_villa()
  // The distance on the stage of two points that are 100 apart on the table, and so a measure of
  // the zoom.
  const wide = () => point_of(TABLE, 100, 0).x - point_of(TABLE, 0, 0).x
  const before = wide()
  app.touch.begin(1, 300, 600)
  app.touch.begin(2, 400, 600)
  // The fingers go from 100 apart to 220.
  app.touch.move(2, 520, 600, clock.now())
  app.touch.end(1, 300, 600, clock.now())
  app.touch.end(2, 520, 600, clock.now())
  await game.pass(1000)
  expect(wide()).toBeGreaterThan(before)
  // Entry 2 of the list is zoom level 0, the one the screen began with.
  await game.tap(Lang.villa_zoom[2])
  await game.pass(1000)
  expect(wide()).toBeCloseTo(before)
})

test('the house stays in the middle when the screen becomes higher', async () => {
  await at_villa()
  // How far the table stands from the middle of the stage; it stays the same if the house is
  // centred anew.
  const off_middle = () => point_of(TABLE, 0, 0).y - app.stage.height / 2
  const before = off_middle()
  app.resize({ width: 720, height: 1560, resolution: 0.25 })
  expect(off_middle()).toBeCloseTo(before)
})

test('she takes up a table, draws it along and puts it down where it is free', async () => {
  const game = await at_villa()
  await game.tap('furnish_b')
  // Furnishing zooms in, and the table's place has to be read after that.
  await game.pass(1000)
  const { x, y } = point_of(TABLE, -10, 30)
  // The first touch takes the table up; the drag that follows moves it.
  game.touch_at({ x, y })
  await game.settle()
  app.touch.begin(1, x, y)
  // Three cells to the left front are 90 to the left and 45 down.
  for (let step = 1; step <= 9; step++) app.touch.move(1, x - 10 * step, y + 5 * step, clock.now())
  // Ends where the ninth step has led, at x - 90 and y + 45.
  app.touch.end(1, x - 90, y + 45, clock.now())
  await game.settle()
  await game.tap('put_b', 'save_b')
  // The table's entry: id 209, cell 7 and 10, not turned.
  expect(villa().by_data?.detail).toContain(`${TABLE}|7|10|0`)
})

test('the home screen shows her villa while she wants it to', async () => {
  const game = await enter('old1')
  await game.open('MyInfoView')
  await game.tap('by_ui.switch_ui', 'back_b')
  await game.pass(3000)
  expect(find(`unit${TABLE}`)).toHaveLength(1)
  // The table is there again without another tap, so her wish has outlasted the reload.
  await game.reload()
  expect(find(`unit${TABLE}`)).toHaveLength(1)
})

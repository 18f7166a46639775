/*
 * Plays the dress-up screen and the scenes and popups around it as a player would. Each test
 * enters as a prepared member, taps parts by their text or name, and compares the proxies with
 * what is shown. Where a result has to last, the test reloads before its final check, so that
 * client state from before cannot satisfy it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { empress } from '#core/tools/dress'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'
import type { Avatar } from '#ui/clothes/Avatar'

const wardrobe = () => retrv('ClothesProxy')
const teamzl = () => retrv('HeroProxy').teamzl
/**
 * Item id of the dye that the dye test counts, in the server's bag and in the client's alike.
 */
const DYE = 970

/**
 * Takes the arguments of enter unchanged and hands back the game with the dress-up screen opened
 * from the menu.
 */
async function to_wardrobe(...arrival: Parameters<typeof enter>) {
  const game = await enter(...arrival)
  await game.tap('更多', '霓裳')
  return game
}

test('she saves what she tries on, shows it at home, and has it after a reload', async () => {
  const game = await to_wardrobe('m1')
  // Nothing has been changed yet, so saving must only float a message.
  await game.tap('savexx_b')
  expect(game.page.floats()).toContain('服装没有更改，无需保存')
  // Remembered before saving: the save opens TZShowAlert but must leave the flag as it was, since
  // the figure at home is chosen separately through changexx_b.
  const { cloth_flag } = retrv('GameProxy')
  await game.tap('服饰', '晨光寝衣', '面具', '狐狸面具', 'savexx_b')
  expect([game.shown.at(-1), retrv('GameProxy').cloth_flag]).toEqual(['TZShowAlert', cloth_flag])
  await game.tap('TZShowAlert.bg_rect', 'changexx_b', '人间装扮', 'close_b', 'back_b')
  expect(game.shown).toEqual(['MainScreen'])
  await game.reload()
  // The worn garments as ids joined by bars; the last, 7001, is the fox mask put on above.
  expect(wardrobe().dressed_id).toBe('1002|2002|3002|4001|5002|7001')
  expect(empress()).toContain('mask:fox')
})

test('leaving without saving restores both tiers; clearing can be saved', async () => {
  const game = await to_wardrobe('old1')
  const worn = () => [wardrobe().dressed_id, wardrobe().dressed_id_space]
  const before = worn()
  // One piece is changed in each tier before she declines to save, so a restore that covered only
  // one tier would fail.
  await game.tap('散云发', '时空', '倒影发', '人间', 'back_b', '不保存')
  expect([game.shown, worn()]).toEqual([['MainScreen'], before])
  await game.tap('更多', '霓裳', 'qingkong_b', '确定', '时空', 'back_b', 'AlertView.ok_b')
  await game.reload()
  // Clearing leaves 1006 alone in the first tier, while the second still equals its value from the
  // start.
  expect(worn()).toEqual(['1006', before[1]])
})

test('a custom suit that could not be saved does not go home with her', async () => {
  const game = await enter('old1')
  // Reads the garments from the figure drawn at home and not from the proxy, because the drawn
  // figure is what this test is about.
  const worn = () => (game.part('avatar_g').children[0] as Avatar).clothes_res.map(({ cid }) => cid)
  await game.tap('更多', '霓裳', 'changexx_b', '人间装扮', 'close_b', 'back_b')
  const before = worn()
  // From here the saving message is answered with state 0, so the suit put on next stays an
  // unsaved change, as the check of changed confirms.
  game.server.by_hand({ CS_CLOTH_REPLACE_DRESSED: { state: 0 } })
  await game.tap('更多', '霓裳', '定制 > round_b', 'wear_b', '确定')
  expect(wardrobe().tier(0).changed).toBe(true)
  // The first step back leaves the custom scene and the second the dress-up screen.
  await game.tap('back_b', 'back_b')
  expect([game.shown, worn()]).toEqual([['MainScreen'], before])
})

test('an outfit is named, put on again and deleted; at the limit she is offered more', async () => {
  const game = await to_wardrobe('m1')
  const saved = wardrobe().dressed_id
  // Goes through the naming popup up to the save button. A refused name leaves the popup open,
  // which is why exit_b is tapped after the first call.
  const save = async (name: string) => {
    await game.tap('发型', 'savetz_b')
    await game.type('name_et', name)
    await game.tap('save_b')
  }
  await save('逛街!')
  expect(game.page.floats()).toContain('只能输入汉字、字母和数字')
  await game.tap('exit_b')
  await save('逛街')
  // Other hair is put on first, so that the outfit has something to bring back when dressed_id is
  // compared with the saved value.
  await game.tap('发型', '散云发', '套装', '逛街')
  expect(wardrobe().dressed_id).toBe(saved)
  await game.tap('删除套装', '确定')
  expect(game.sees('您还没有保存套装')).toBe(true)
  retrv('GameProxy').user_vip = 0
  // Iterating the string gives one character per name, so three outfits are saved. That is the
  // limit at level 0, and the next attempt must show the offer instead of the naming popup.
  for (const name of '甲乙丙') await save(name)
  await game.tap('发型', 'savetz_b')
  expect(game.text()).toContain('贵族0级最多可保存3套服装，升至贵族1级可保存4套')
})

test('two traits at most narrow the list', async () => {
  const game = await to_wardrobe('m1')
  // Three traits are tapped, yet only two places may remain in select_index.
  await game.tap('shaixuan_b', '华丽', '游园', '贵气', 'select_b')
  expect(wardrobe().select_index).toEqual([0, 4])
  expect(game.sees('散云发')).toBe(false)
  // Cancelling empties the filter, so the hair that it hid must be listed again.
  await game.tap('shaixuan_b', 'cancel_b', 'close_b')
  expect(game.sees('散云发')).toBe(true)
})

test('a dye is filled in two goes, activated, levelled and used', async () => {
  // The bag starts with a single dye, too few for the activation, so the colour has to be finished
  // in a second go.
  const game = await to_wardrobe('old1', { prepare: ({ player }) => Object.assign(bag(player), { [DYE]: 1 }) })
  const before = teamzl()
  await game.tap('时空', 'ranse_b', '云片礼服', '服饰', '朱红', 'kaiqi_b', '确定')
  // The server's bag is written directly, so the client's count is set by hand to agree with it.
  bag(game.visit.player)[DYE] = 6
  retrv('PackProxy').set_item_num(DYE, 6)
  await game.tap('kaiqi_b')
  expect(game.text()).toContain('花色染料×3，为云片衣增加150点')
  await game.tap('确定', 'kaiqi_b', 'sj_b', 'SpaceColorSJConfirmAlert.ok_b', 'use_b')
  const state = () => ({ ...wardrobe().get_cloth_detail(141001), left: get_item_num(DYE), power: teamzl() })
  const after = state()
  // Ties the level to the dyes still left, one fewer for each level: 2 left means level 2, none
  // left means level 4. The next check then demands that more than one level was gained.
  const level = 4 - after.left
  expect(level).toBeGreaterThan(1)
  // color_level has one place per colour, joined by bars, so colour 3 fills the third place. The
  // client's power must also equal the figure that the server side works out.
  expect(after).toMatchObject({ colorid: 3, colors: '3', color_level: `0|0|${level}`, power: power(game.visit.player) })
  expect(after.power).toBeGreaterThan(before)
  // Trying on another garment and declining to save must leave the dyed one, 141001, on her.
  await game.tap('倒影衣', 'back_b', '不保存')
  expect([game.shown, game.sees('savexx_b')]).toEqual([['NHZhuangBanScreen'], true])
  expect(wardrobe().dressed_space).toContain(141001)
  await game.reload()
  expect(state()).toEqual(after)
})

test('a card is paid once, lasts over a reload, and holds the choice of figure meanwhile', async () => {
  const game = await to_wardrobe('m1')
  const cards = get_item_num(4001)
  // use_b is tapped twice, yet the count below may drop by one only.
  await game.tap('变装 > round_b', 'use_b', 'use_b', 'back_b', 'changexx_b', '人间装扮')
  expect(game.page.floats()).toContain('变身卡生效中，暂时无法更换')
  expect(get_item_num(4001)).toBe(cards - 1)
  await game.reload()
  expect([get_item_num(4001), wardrobe().bzhuang_card.show_id]).toEqual([cards - 1, 4001])
})

test('at home she is herself again when her card ends', async () => {
  const game = await to_wardrobe('m1')
  // The card has 20 seconds left. After 5 seconds the very same figure object must still stand
  // there; after 25 in all it must have been replaced.
  wardrobe().init_bzhuang_data({ state: 2, cardNum: {}, show_id: 4001, remain_time: 20 })
  await game.tap('back_b')
  const figure = () => game.part('avatar_g').children[0]
  const costume = figure()
  await game.pass(5000)
  expect(figure() === costume).toBe(true)
  await game.pass(20_000)
  expect(figure() === costume).toBe(false)
})

test('masks are raised for power, and one is fitted to a suit', async () => {
  const game = await enter('m1')
  const before = { brocade: get_item_num(1049), power: teamzl() }
  await game.open('MaskQHAlert')
  await game.tap('step.ok_b', 'close_b')
  // One level is gained for two pieces of item 1049.
  expect([wardrobe().mask_lv, get_item_num(1049)]).toEqual([1, before.brocade - 2])
  expect(teamzl()).toBeGreaterThan(before.power)
  // Client and server work out the power separately, so the two must agree after the raise.
  expect(power(game.visit.player)).toBe(teamzl())
  await game.open('ClothesCustStrengthAlert', 7)
  await game.tap('焕新')
  expect(game.text('ClothesCustStrengthAlert')).toContain('由0%提升至0.2%')
  await game.tap('面具', 'mask_b', '狐狸面具', 'save_b')
  // The choice is read from the suit's record as well as from the popup: suit 7 must now hold mask
  // 7001.
  const fitted = wardrobe().get_suit_skill_byid(7)?.mask_id
  expect([game.text('ClothesCustStrengthAlert.mask_ui'), fitted]).toEqual(['狐狸面具', 7001])
})

test.each([
  [
    '人间',
    {
      制衣局: 'FuZhuangZhiZuoScreen',
      霓裳阁: 'PickScreen',
      定制: 'ClothesCustomizeScreen',
      变装: 'BZhuangScreen',
      萌宠: 'ClothesPetScreen',
    },
  ],
  [
    '时空',
    {
      时空套装: 'SpaceZhuangBanScreen',
      羽翼: 'SpaceWingScreen',
      幻兽: 'SpaceBeastScreen',
      神兵: 'SpaceWeaponScreen',
    },
  ],
])('each entry of %s leads to its scene, and that back to the same tier', async (tier, scenes) => {
  const game = await to_wardrobe('old1')
  await game.tap(tier)
  // The tier is tapped once, before the loop. The next entry can therefore be found only if back_b
  // returned to that same tier.
  for (const [entry, scene] of Object.entries(scenes)) {
    await game.tap(entry)
    expect(game.shown).toEqual([scene])
    await game.tap('back_b')
  }
})

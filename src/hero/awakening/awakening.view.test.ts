/*
 * Plays the awakening of heroes through the screens against the development server. Most tests
 * prepare a player, tap their way through and compare what the proxies, the bag and the texts then
 * say. Power serves as the common measure: a step that should strengthen the hero must raise it.
 * Many tests reload at the end and compare again, which shows that the server kept the change and
 * the client didn't just draw it. The last tests call the dot check and send requests directly.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of, lineups } from '#dev/server/handlers/heroes'
import { side_lines } from '#dev/server/side_lines'

const heroes = () => retrv('HeroProxy')
/**
 * A function and not a value, since the power has to be read anew after each step.
 */
const power = () => heroes().teamzl
const silver = () => get_item_num(0, itemtype.YINBI)

/** This hero fights alone, with these things in the bag. */
const alone =
  (mid: number, things: Record<number, number> = {}, change: (visit: Visit) => void = () => {}) =>
  (visit: Visit) => {
    // Sets the named items and leaves the rest of the bag as it was.
    Object.assign(bag(visit.player), things)
    // With nobody else in the lineup, a change of power comes from this hero.
    lineups(visit.player)[1] = [hero_of(visit.player, { mid })?.id ?? 0]
    change(visit)
  }

// Awakening takes 1, the first stars 2 and 4, with 50000 and 100000 silver. Levels 2 to 4 of a skill take 1 each.
test('a hero awakens, is seen in the form, and its stars and skills make it stronger for good', async () => {
  const MID = 139
  const TOKEN = 49104
  const FORM = 139011
  const game = await enter('m1', { prepare: alone(MID, { [TOKEN]: 10 }) })
  const powers = [power()]
  // Opened by the hero's own id, while the tests otherwise name her by `mid`.
  await game.open('HeroTrainScreen', heroes().get_hero_by_mid(MID)?.id)
  await game.tap('觉醒')
  await game.touch('awaken_b')
  // Long enough for the change to have begun, and too short for it to end.
  await game.pass(300)
  // Nothing lies over the hero while it changes.
  expect(game.sees('choose_b')).toBe(false)
  // Lets the change play out, so that done_g is there for the tap below.
  await game.settle(6000)
  // One of the 10 tokens is gone.
  expect([heroes().get_hero_by_mid(MID)?.use_skin, get_item_num(TOKEN)]).toEqual([FORM, 9])
  powers.push(power())
  await game.tap('done_g', 'tab_ui > 星级')
  const before = silver()
  for (const _ of [1, 2]) {
    await game.tap('step.ok_b', 'CsjxStarAlert.ok_b')
    powers.push(power())
  }
  // Two stars take 50000 + 100000 silver and 2 + 4 tokens, which leaves 3 of the 9.
  expect([before - silver(), get_item_num(TOKEN)]).toEqual([150_000, 3])
  await game.tap('tab_ui > 等级', 'mount.up_b')
  const confirm = game.text('CsjxSJConfirmAlert')
  expect(confirm).toContain('2级')
  await game.tap('CsjxSJConfirmAlert.ok_b', 'HeroCsjxUPAlert.ok_b')
  powers.push(power())
  // Sorting a set drops equal values, so this holds only if each step made the power strictly
  // greater.
  expect(powers).toEqual([...new Set(powers)].sort((a, b) => a - b))
  // Read once before the reload and once after it, so that both sides are gathered in the same
  // way.
  const now = () => [heroes().get_hero_by_mid(MID)?.csjx[1], heroes().get_hero_by_mid(MID)?.use_skin, power()]
  const told = now()
  expect(told[0]).toMatchObject({ star: 2, skill1: 2, skill2: 1, status: 1 })
  await game.reload()
  expect(now()).toEqual(told)
  // The skill took one more token of the 3.
  expect(get_item_num(TOKEN)).toBe(2)
})

test('the notice of a new star stays until the last star is there', async () => {
  const game = await enter('top1')
  await game.open('CsjxStarAlert', { type: 'csjxsx', mid: 183, skin_type: 4, star: 7 })
  // A tap near the top edge, away from the button, must not close the notice.
  game.touch_at({ x: 360, y: 20 })
  await game.pass(100)
  expect(game.shown.at(-1)).toBe('CsjxStarAlert')
  await game.tap('CsjxStarAlert.ok_b')
  expect(game.shown).toEqual(['MainScreen'])
})

test('the codex shows a form that is still to awaken, and offers nothing to do with it', async () => {
  const game = await enter('top1', {
    // She owns the hero, but none of her forms.
    prepare: ({ player }) => void Object.assign(hero_of(player, { mid: 183 }) ?? {}, { csjx: {} }),
  })
  await game.tap('后宫', '藏珍阁', '英雄图鉴', '星形', '晏分晓')
  expect(game.text()).toContain('黄昏点将')
  // Collects the parts that are seen, so a failure names the one that shouldn't be there.
  expect(['awaken_b', 'left_b', 'cost'].filter((part) => game.sees(`HeroCsjxScreen.${part}`))).toEqual([])
  await game.tap('HeroCsjxScreen.back_b')
  expect(game.shown.at(-1)).toBe('TuJianMainAlert')
})

test('a reset gives back what a skill has taken', async () => {
  const MID = 183
  const TOKEN = 49105
  // From 1 to 702 are 701 levels, which crosses the place where the price changes.
  const raised = ({ player }: Visit) => Object.assign(hero_of(player, { mid: MID })?.csjx[4] ?? {}, { skill1: 702 })
  // The bag starts at 0, so what it holds at the end is what the reset gave back.
  const game = await enter('top1', { prepare: alone(MID, { [TOKEN]: 0 }, raised) })
  await game.open('HeroCsjxScreen', { mid: MID, type: 4 })
  await game.tap('mount.detail_b', 'CJSXSkillAlert.reset_b', 'AlertView.ok_b')
  // 699 levels at 1, and 2 at 2.
  expect([get_item_num(TOKEN), heroes().get_hero_by_mid(MID)?.csjx[4]?.skill1]).toEqual([703, 1])
})

test('the level of a skill is its own, though another one was reset and the answer comes late', async () => {
  const form = () => heroes().get_hero_by_mid(183)?.csjx[4]
  // Different levels for the two skills, so that a mix-up would show.
  const raised = ({ player }: Visit) =>
    Object.assign(hero_of(player, { mid: 183 })?.csjx[4] ?? {}, { skill1: 3, skill2: 5 })
  const game = await enter('top1', { prepare: alone(183, {}, raised) })
  await game.open('CJSXSkillAlert', { ...form(), skill: 1, mid: 183, form: 4 })
  await game.tap('reset_b')
  // The delay must be set before the reset is confirmed, or the answer would come at once.
  game.server.faults.add(OZ_NETS.CS_CSJX_LVRE, 'late')
  await game.touch('AlertView.ok_b')
  // Closed while the answer is still under way; the same alert then opens for the other skill.
  fronts.close_pop('CJSXSkillAlert')
  await game.open('CJSXSkillAlert', { ...form(), skill: 2, mid: 183, form: 4 })
  // The reset has reached skill 1, and the alert still shows the 5 of skill 2.
  expect([form()?.skill1, game.text('CJSXSkillAlert.level_t')]).toEqual([1, `${Lang.dji}5`])
})

// The last column is the price of activating and of one level together: 48 leaves 52 of 100, and
// 12 leaves 88.
test.each([
  ['圣灵', 81100, 'shengM', 'CsjxSMSJConfirmAlert', 40 + 8],
  ['六道', 81101, 'csld', 'CsjxLDSJConfirmAlert', 10 + 2],
])('%s is activated, raised with a slider, and reaches the power', async (tab, thing, line, confirm, price) => {
  const MID = 183
  const game = await enter('top1', { prepare: alone(MID, { [thing]: 100 }) })
  const level = () => {
    const hero = heroes().get_hero_by_mid(MID)
    // One level lies on the hero, the other on her form of type 4.
    return line === 'csld' ? hero?.csld : hero?.csjx[4]?.shengM
  }
  await game.open('HeroCsjxScreen', { mid: MID, type: 4 })
  const powers = [power()]
  await game.tap(`tab_ui > ${tab}`, 'step.ok_b')
  expect(level()).toBe(1)
  powers.push(power())
  await game.tap('step.ok_b', `${confirm}.ok_b`)
  powers.push(power())
  const now = () => [level(), get_item_num(thing), power()]
  const told = now()
  // Level 2 after two steps, the things paid for, and the power higher after each.
  expect([told[0], told[1], powers]).toEqual([2, 100 - price, [...new Set(powers)].sort((a, b) => a - b)])
  await game.reload()
  expect(now()).toEqual(told)
})

test('a sacred object and a bond are unlocked and raised; an image is bought, and taken off', async () => {
  const MID = 183
  const JADE = 81102
  const SILK = 81103
  const KNOT = 81104
  // Exactly enough of each, so the zeros below show that nothing costs more or less than expected.
  const game = await enter('top1', { prepare: alone(MID, { [JADE]: 2 + 2, [SILK]: 30, [KNOT]: 20 + 1 }) })
  await game.open('HeroCsjxScreen', { mid: MID, type: 4 })
  const powers = [power()]
  // Waits for the changes to play out before it notes the power.
  const step = async (...taps: string[]) => {
    await game.tap(...taps)
    await game.settle(6000)
    powers.push(power())
  }
  await step('圣物', 'HeroLDSQAlert.step.ok_b')
  await step('HeroLDSQAlert.step.ok_b')
  await step('HeroLDSQAlert.tab_ui > 形象', 'HeroLDSQAlert.image_b')
  // Taking the image off goes without step(), so it adds no power of its own to the list.
  await game.tap('HeroLDSQAlert.image_b', 'HeroLDSQAlert.back_ui.back_b')
  await step('羁绊', 'HeroYWAlert.step.ok_b')
  await step('HeroYWAlert.step.ok_b')
  expect([JADE, SILK, KNOT].map((id) => get_item_num(id))).toEqual([0, 0, 0])
  // The image stays unlocked though it is no longer worn.
  expect(heroes().get_hero_by_mid(MID)?.liudao_sacred).toEqual({
    hallows_id: 1,
    level: 2,
    unlock_image: '2',
    use_image: 0,
  })
  expect([heroes().yw_data[2], powers]).toEqual([2, [...new Set(powers)].sort((a, b) => a - b)])
  const after = power()
  await game.reload()
  expect(power()).toBe(after)
})

test('one key for a sacred object takes what its question says, and leads as far', async () => {
  const MID = 183
  const JADE = 81102
  // Already unlocked, since one key isn't offered before that.
  const worn = { hallows_id: 1, level: 1, unlock_image: '', use_image: 0 }
  const begun = ({ player }: Visit) => Object.assign(hero_of(player, { mid: MID }) ?? {}, { liudao_sacred: worn })
  // At 2 a level, 11 reach for 5 levels: from 1 to 6, with 1 left over.
  const game = await enter('top1', { prepare: alone(MID, { [JADE]: 11 }, begun) })
  await game.open('HeroCsjxScreen', { mid: MID, type: 4 })
  await game.tap('圣物', 'HeroLDSQAlert.step.yj_b')
  // A level takes 2.
  expect(game.text('AlertView')).toMatch(/×10.*6级/)
  await game.tap('AlertView.ok_b')
  expect([heroes().get_hero_by_mid(MID)?.liudao_sacred?.level, get_item_num(JADE)]).toEqual([6, 1])
})

test('a costume effect leaves its wearer only when she says so', async () => {
  // Effect 701 begins on hero 510.
  const worn = ({ player }: Visit) => Object.assign(side_lines(player).all_ycfs, { 701: 510 })
  const game = await enter('top1', { prepare: alone(183, {}, worn) })
  await game.open('YCFSAlert', { mid: 183, type: 4 })
  // Just raises the question; the wearer must still be the same afterwards.
  await game.tap('落花随行')
  expect(heroes().all_ycfs[701]).toBe('510')
  // First says yes, then tries an effect that she doesn't own, which gives the message.
  await game.tap('AlertView.ok_b', '月随人归')
  expect([heroes().all_ycfs[701], game.page.floats().at(-1)]).toEqual(['183', Lang.ycfs04[1]])
  await game.reload()
  // After the reload the effect must be gone from the one hero and be found on the other.
  expect([510, 183].map((mid) => heroes().get_hero_by_mid(mid)?.ycfs)).toEqual([undefined, 701])
})

test('six-paths gear: the best is worn with one key, a piece comes off again', async () => {
  const game = await enter('top1', { prepare: alone(183) })
  const before = power()
  await game.open('HeroTrainScreen', { id: heroes().get_hero_by_mid(183)?.id, tab_inx: 2 })
  // Counted before the gear is put on, since the player may own several of this piece.
  const had = get_item_num(81116)
  await game.tap('type_list > 六道', 'yj_b')
  expect([get_item_num(81116), power() > before]).toEqual([had - 1, true])
  await game.tap('天道', 'EquipInfoPop.do_b')
  // The piece is back in the bag, and its slot holds 0.
  expect([get_item_num(81116), heroes().get_hero_by_mid(183)?.liudao_equip[1]]).toEqual([had, 0])
  await game.tap('天道', 'LDPackAlert > 青玉天道冠')
  // The slot now holds the piece picked from the list.
  expect(heroes().get_hero_by_mid(183)?.liudao_equip[1]).toBe(81113)
})

test.each([
  [1, 0],
  [2, 1],
])('with %i of the one that awakening takes, the dot is %i', async (has, dot) => {
  // One piece would pay for awakening, yet the dot waits for a second.
  await enter('m1', { prepare: alone(139, { 49104: has }) })
  heroes().cs_red_check({ unlock_item: 49104 })
  // A dot that was not set counts as 0.
  expect(fronts.get_tishi(`bbu_battle_${heroes().get_hero_by_mid(139)?.id}_cs_1`) ?? 0).toBe(dot)
})

test.each([
  ['a form that she has', { t: OZ_NETS.CS_CSJX_JIE, mid: 183, type: 4 }],
  ['a form that there is not', { t: OZ_NETS.CS_CSJX_JIE, mid: 184, type: 3 }],
  ['a skill beyond what her stars allow', { t: OZ_NETS.CS_CSJX_LV, id: 1834, skill: 1, level: 1201 }],
  ['a lower level', { t: OZ_NETS.CS_CSJX_LV, id: 1834, skill: 1, level: -5 }],
  ['holiness beyond the keepsake', { t: OZ_NETS.CS_CSJX_SMSJ, id: 1834, level: 40 }],
  ['the image of another hero', { t: OZ_NETS.CS_CSJX_JSTH, mid: 183, image_id: 1 }],
  ['a level of a bond that is not tied', { t: OZ_NETS.CS_CSJX_YW_UP, id: 2, level: 5 }],
])('the server refuses %s', async (_, request) => {
  const game = await enter('top1', { prepare: alone(183) })
  // Made into text at once, so that later changes to the same objects can't slip into the earlier
  // value.
  const now = () => JSON.stringify([heroes().get_hero_by_mid(183)?.csjx, power(), get_item_num(49105)])
  const before = now()
  // Goes past the screens, which wouldn't offer these requests, so that the server's own checks
  // are tried.
  cs_data(request)
  // What is compared next comes from the server again and not from the memory of the client.
  await game.reload()
  expect(now()).toBe(before)
})

/*
 * Plays the puppet screen through taps against the development server and checks what is shown and
 * what the proxy and the bag hold. Each test enters with its own bag or answers, goes to the
 * puppet from the guild, and may meet the sugar popup, which opens by itself for who can feed.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'

const SUGAR = 86_201
const OTHER_SUGAR = 86_202

test('a member fights the puppet, repeats that, claims what it has brought, and feeds it sugar', async () => {
  const game = await enter('act155_w3_h14', {
    prepare: ({ player }) => void Object.assign(bag(player), { [SUGAR]: 50, [OTHER_SUGAR]: 4 }),
  })
  await game.tap('家族', 'trial_b', '机关木偶')
  expect(game.shown).toEqual(['UnionPuppetScreen', 'SugarBJAlert'])
  const union = retrv('UnionProxy')
  const before = union.sugar_data.exp
  // The first `ok_b` feeds one kind in part, then `all_b` feeds what is left of both, hence the
  // two zeros below.
  await game.tap('SugarBJAlert.less_b', 'SugarBJAlert.ok_b', 'SugarBJAlert.all_b', 'SugarBJAlert.close_b')
  expect([union.sugar_data.exp - before, get_item_num(SUGAR), get_item_num(OTHER_SUGAR)]).toEqual([560, 0, 0])

  await game.tap('fight_b', 'quere_b')
  expect(game.shown.at(-1)).toBe('FightView')
  // Reports the damage directly, so the test need not wait for the battle to be played out.
  Tools.cs_data({ t: OZ_NETS.CS_UNIONPP_FIGHT, damage: 640_000 })
  await game.settle()
  await game.tap('FightResult2View.ok_b', 'sweep_b', 'ok_b', 'UnionSDAlert', 'ok_b')
  // One fight reported and two repeated use up her three tries.
  expect(union.union_puppet_info).toMatchObject({ num_res: 0, personal_all_num: 3 })
  await game.tap('awards_b', '一键领取')
  expect(union.union_pp_awardlq.length).toBeGreaterThan(0)
})

test('who chooses a sugar that she has none of is told so by the server', async () => {
  const game = await enter('act155_w3_h14', {
    prepare: ({ player }) => void Object.assign(bag(player), { [SUGAR]: 5, [OTHER_SUGAR]: 0 }),
  })
  await game.tap('家族', 'trial_b', '机关木偶', 'SugarBJAlert.choice.1', 'SugarBJAlert.ok_b')
  expect(game.page.floats().at(-1)).toBe('道具不足')
  // The refused request has cost nothing of the sugar she does have.
  expect(get_item_num(SUGAR)).toBe(5)
})

test('the open pot shows what others feed, and after the last of a sugar goes on with the next', async () => {
  const game = await enter('act155_w3_h14', {
    prepare: ({ player }) => void Object.assign(bag(player), { [SUGAR]: 5, [OTHER_SUGAR]: 4 }),
  })
  await game.tap('家族', 'trial_b', '机关木偶', 'SugarBJAlert.most_b', 'SugarBJAlert.ok_b')
  expect(game.text('SugarBJAlert')).toContain('桂花糖')
  // Plays the part of another member's gift: the value is set in the proxy and announced, with no
  // request by her.
  retrv('UnionProxy').set_sugar_data(16_000)
  state_changed()
  await game.settle()
  expect(game.text('SugarBJAlert')).toContain('糖罐10级')
})

test("who has not fought the puppet is told why her guild's achievements wait", async () => {
  const game = await enter('act155_w3_h14', {
    answers: { CS_UNIONPP_MAIN: { state: 2, hero_id: [], num_res: 3, gh_res: 60, gh_damage: 20 } },
  })
  await game.tap('家族', 'trial_b', '机关木偶', 'awards_b')
  expect(game.text('UnionPPAwardAlert')).toContain('个人参战次数：0')
  // The guild's 20 points pass 10 but not 30, so the first claim lacks only her fights and the
  // second both.
  await game.tap('家族积分达到10 > claim_b')
  expect(game.page.floats().at(-1)).toBe('个人参战次数未达成')
  await game.tap('家族积分达到30 > claim_b')
  expect(game.page.floats().at(-1)).toBe('家族积分、个人参战次数未达成')
})

test('where there are cooks, only who is one of them is called to the pot', async () => {
  const game = await enter('act155_w3_h14', {
    prepare: ({ player }) => void Object.assign(bag(player), { [SUGAR]: 5 }),
  })
  await game.tap('家族', 'trial_b')
  // Set before the screen opens, because the reminder is decided then. Without this row her 5
  // sugars would be enough for the popup.
  set_table('XUETONG', [{ wh: 29, name: '庖人' }])
  await game.tap('机关木偶')
  expect(game.shown).toEqual(['UnionPuppetScreen'])
})

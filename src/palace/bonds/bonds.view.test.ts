/*
 * Plays through the bonds by tapping labels, as a member would, and compares what was floated,
 * shown, recorded and paid. at_bonds seeds the consort's record and the bag before the game is
 * entered, then opens the screen. The record it returns is the live one, so tests read it again
 * after their taps. kept reloads the game first, which proves that a change was stored and not
 * merely shown.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { weekly_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { consort_with, open_for } from '#dev/member/consorts'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { deeds } from '#dev/server/deeds'
import { bag } from '#dev/server/handlers/bag'
import type { Button } from '#engine/kit/Button'
import type { TextInput } from '#engine/text/TextInput'
import type { ConsortRecord } from '../state/records'

const CAKE = 1132
const TEA = 7004
const VOUCHER = 617
const BOOK = 1005

async function at_bonds(mid: number, fields: Partial<ConsortRecord>, items = {}) {
  const game = await enter('m1', {
    prepare: (visit) => {
      // consort_with gives back a function, which is called here by hand so that the bag can be
      // filled in the same step.
      consort_with(mid, fields)(visit)
      // The four items start from zero unless a test gives some, so the expected counts do not
      // depend on what the member had before.
      Object.assign(bag(visit.player), { [CAKE]: 0, [TEA]: 0, [VOUCHER]: 0, [BOOK]: 0 }, items)
    },
  })
  return { game, consort: await open_for(game, mid, 'JFengScreen') }
}

const kept = async (game: Game, mid: number) => {
  await game.reload()
  return retrv('PalaceProxy').get_curr_mn_bymid(mid)
}

test('one by one: a promotion, a story that is paid when it ends, and one that is too early', async () => {
  const { game, consort } = await at_bonds(128, { pet: 320 }, { [TEA]: 4 })
  await game.tap('听萧折枝说一段往事', 'ok_b')
  expect(game.page.floats().at(-1)).toBe('请先解锁前置羁绊')
  // A bond that is behind leaves its popup open, so it has to be closed before the next is tapped.
  await game.tap('close_b', '晋为问茶君', 'ok_b', 'ShengZhiAlert.ok_b', 'JFengGiftAlert.ok_b')
  await game.tap('听萧折枝说一段往事', 'ok_b')
  // The promotion is through, but the story is still running and all four teas are there.
  expect([consort.weifen, Tools.get_item_num(TEA)]).toEqual([12, 4])
  await game.tap('跳过')
  // Skipping ends the story, and only then are three teas paid: 4 - 3 = 1.
  expect([game.shown.includes('PRewardAlert'), Tools.get_item_num(TEA)]).toEqual([true, 1])
  expect(await kept(game, 128)).toMatchObject({ weifen: 12, jinfeng: '1|2' })
})

test('all at once brings the highest rank that she can pay, and every other reward', async () => {
  const { game, consort } = await at_bonds(128, { pet: 2500 }, { [TEA]: 13, [CAKE]: 5 })
  await game.tap('all_b')
  // A higher rank has a lower weifen: 11 stands above the 12 that the single promotion brought.
  expect([consort.weifen, game.shown.includes('ShengZhiAlert')]).toEqual([11, true])
  // as she is told, so the server counts it
  expect(game.page.bodies('WEEKLYTASK_FINISH')).toContainEqual({ act_id: weekly_type.jinfeng, add: 1 })
  expect(deeds(game.visit.player, 'jinfeng')).toBe(1)
  // A function, so that the same things can be read again after the reload and must come out the
  // same.
  const standing = () => [
    retrv('HeroProxy').get_hero_by_mid(128)?.wenhua_add,
    Object.keys(retrv('PalaceProxy').hero_sy_info[128] ?? {}),
    [TEA, CAKE, VOUCHER].map((id) => Tools.get_item_num(id)),
  ]
  await game.tap('ShengZhiAlert.ok_b')
  expect(game.text('PRewardAlert')).toMatch(/元宝.*通宝券/)
  await game.tap('PRewardAlert.ok_b', 'JFengGiftAlert.ok_b')
  // All 13 teas and 5 cakes are spent, and ten vouchers have come in.
  expect(standing()).toEqual([[2], ['1281', '1282', '1283'], [0, 0, 10]])
  await game.reload()
  expect(standing()).toEqual([[2], ['1281', '1282', '1283'], [0, 0, 10]])
})

test('all at once without a new rank announces none', async () => {
  const { game, consort } = await at_bonds(201, { pet: 620 })
  await game.tap('all_b')
  expect([consort.weifen, consort.jinfeng, game.shown.includes('ShengZhiAlert')]).toEqual([10, '2001|2002', false])
  // The gift has brought what a story costs. Then only a name is left, which she has to choose.
  await game.tap('PRewardAlert.ok_b', 'all_b', 'PRewardAlert.ok_b')
  // The naming bond is still open, yet it does not light the button.
  expect(game.part<Button>('all_b').dimmed).toBe(true)
})

test('a name that was taken away is no name: a book buys the next, which unlocks the bond', async () => {
  const { game, consort } = await at_bonds(201, { cizi: '0' }, { [BOOK]: 1 })
  // Marks this name as in use, which the last refusal below needs.
  retrv('PalaceProxy').set_cizi_arr('宁', 1)
  await game.tap('为苏折柳赐一个字')
  for (const [name, refusal] of [
    ['', '请先输入内容'],
    ['清和宁', '名字不能超过2个字'],
    ['a', '只能输入汉字'],
    ['￥', '内容含有敏感词或非法字符'],
    ['宁', '该名字已被使用'],
  ] as const) {
    // A refused name leaves the popup open, so the next is tried in the same field. '清和宁' fails
    // with three characters where two are allowed.
    game.part<TextInput>('name_et').text = name
    await game.tap('ok_b')
    expect(game.page.floats().at(-1)).toBe(refusal)
  }
  await game.type('name_et', '清和')
  await game.tap('ok_b', 'ShengZhiAlert.ok_b')
  expect([consort.cizi, consort.jinfeng, Tools.get_item_num(BOOK)]).toEqual(['清和', '1011', 0])

  await game.open('CiziPop')
  // The first tap asks whether to take the name away. After the consent she has none, so the
  // second tap tries to grant one, and the only book is already spent.
  await game.tap('fun_b', 'AlertView.ok_b', 'fun_b')
  // A name that was taken away is free to be used again.
  expect([game.shown.includes('BuyAlertView'), retrv('PalaceProxy').check_cizi('清和')]).toEqual([true, false])
  // The bond 1011 stays unlocked although the name is gone.
  expect(await kept(game, 201)).toMatchObject({ cizi: '0', jinfeng: '1011' })
})

test('she is told of too little favour and of a bond without a story; what a bond costs is offered while it stays open', async () => {
  const { game, consort } = await at_bonds(128, { pet: 200, jinfeng: '1', weifen: 12 })
  await game.tap('晋为问茶君', 'replay_b')
  expect(game.page.floats().at(-1)).toBe(Lang.jf014)
  await game.tap('close_b')
  await game.tap('听萧折枝说一段往事', 'ok_b')
  expect(game.page.floats().at(-1)).toBe(Lang.jf029)
  // Her favour rises under the open popup. The next tap asks for the state again and so gets as
  // far as the cost.
  consort.pet = 300
  await game.tap('ok_b')
  expect(game.shown.slice(-2)).toEqual(['JFengJiesuoAlert', 'BuyAlertView'])
  expect(game.part('all_b')).toMatchObject({ dimmed: true })
  // Three teas are what the story costs, and the button lights up without the screen being opened
  // again.
  retrv('PackProxy').change_item([{ item_id: TEA, num: 3 }], true)
  expect(game.part('all_b')).toMatchObject({ dimmed: false })
})

/*
 * Plays through linking attendants, the support hero and the ways in and out of the hero page, by
 * tapping in an entered game. The results are read from the client's proxies and, where the server
 * matters, from the dev server's player. The helpers look everything up afresh at each call. Steps
 * within a test build on one another, so their order matters.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { GuanLianType } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { with_kin } from '#dev/member/attendants'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { people } from '#dev/server/household'
import { link_of } from '#hero/state/attending'

const HERO = 2
const heroes = () => retrv('HeroProxy')
const linked = () => heroes().get_hero_xmgl_by_id(HERO) ?? []
/**
 * Expectations tell the attendants apart by their charm, in the order in which they are linked.
 */
const charms = () => linked().map(({ meili }) => meili)
const lender = () => linked().find(({ skill_relation }) => skill_relation)?.meili

async function page() {
  const game = await enter('m1', { prepare: with_kin })
  await game.open('HeroFunScreen', { id: HERO })
  return game
}

test('she links one, the rest with one key, changes the lender and recalls; opponents see the same gain', async () => {
  const game = await page()
  // Both the player's own power and the one opponents see are noted before anybody is linked,
  // since the later checks compare gains.
  const alone = heroes().teamzl
  const seen = power(game.visit.player)
  expect(fronts.get_tishi(`bbu_battle_${HERO}_xuemai`)).toBeTruthy()
  await game.tap('place_list.0', 'paged.list.3', 'pick_b')
  expect(charms()).toEqual([120])
  expect(heroes().teamzl).toBeGreaterThan(alone)
  fronts.close_pop('ZNGLAniView')

  // One key replaces as well as fills: 120 has to make room for 150, 140 and 130, and must be free
  // again in the palace's data.
  await game.tap('link_b')
  expect(charms()).toEqual([150, 140, 130])
  expect(fronts.get_tishi(`bbu_battle_${HERO}_xuemai`)).toBeFalsy()
  const displaced = Object.values(retrv('PalaceProxy').mn_d).find(({ meili }) => meili === 120)
  expect(displaced?.is_associated).toEqual([0])
  await game.tap('link_b')
  expect(game.page.floats()).toContain('已是最佳派遣方案')

  // Places count from zero, so this is the attendant with charm 140, the lender expected after the
  // reload.
  await game.tap('place_list.1', 'lend_b')
  const full = heroes().teamzl
  await game.reload()
  retrv('PalaceProxy').set_curr_mn(linked()[0]?.id ?? 0)
  await game.open('YXDQueen')
  // Read before the hero's attendants are asked for below, so it shows what the client knows of
  // the lender without that.
  const known = lender()
  heroes().check_hero_xmgl_by_id(HERO)
  await game.settle()
  expect([known, heroes().teamzl, power(game.visit.player) - seen]).toEqual([140, full, full - alone])

  // Recalling the lender hands the lending to 150, the first who is left. The alert is named in
  // the path because the page has a recall_b of its own.
  await game.tap('place_list.1', 'AttendantAlert.recall_b')
  expect([charms(), lender()]).toEqual([[150, 130], 150])
  await game.tap('recall_b')
  expect(heroes().teamzl).toBe(alone)
  expect(people(game.visit.player).filter(({ is_associated }) => is_associated[0])).toEqual([])
})

test('the server refuses a full row, one who is taken and a stranger; a rebirth frees everybody', async () => {
  const game = await page()
  await game.tap('link_b')
  const [taken] = linked()
  const spare = Object.values(retrv('PalaceProxy').mn_d).find(({ meili }) => meili === 120)
  // Each try has to fail for its own reason: the row of hero 2 is full, the taken one is offered
  // to hero 1 while she attends hero 2, and the spare one does not suit hero 1. The requests go
  // out without the views, so the answer is the server's.
  for (const [who, id, text] of [
    [spare, HERO, '侍从席位尚未开启'],
    [taken, 1, '该人选已被派遣'],
    [spare, 1, '血脉不符，无法派遣'],
  ] as const) {
    const hero_id = heroes().heroes[id]?.mid ?? 0
    if (who) fronts.cs_data({ t: OZ_NETS.CS_SHICONG_PAIQIAN, hero_id, flag: GuanLianType.xuemai, ...link_of(who) })
    await game.settle(1000)
    expect(game.page.floats()).toContain(text)
  }
  fronts.cs_data({ t: OZ_NETS.CS_USE_TURN_DATA, mid: heroes().heroes[HERO]?.mid ?? 0, type: '1' })
  await game.settle()
  // Client and server are checked separately, as either could still hold a link that the other has
  // dropped.
  expect(Object.values(retrv('PalaceProxy').mn_d).filter(({ is_associated }) => is_associated[0])).toEqual([])
  expect(people(game.visit.player).filter(({ is_associated }) => is_associated[0])).toEqual([])
})

test('the support hero is changed after a question, and stays', async () => {
  const game = await page()
  await game.tap('设为助阵', 'AlertView.ok_b')
  expect(game.sees('助阵中')).toBe(true)
  // After the reload the choice has to come from what was stored, not from the page.
  await game.reload()
  expect(heroes().support_mid).toBe(heroes().heroes[HERO]?.mid)
})

test('the words beside her figure lead to her training, as it does', async () => {
  const game = await enter('old1')
  await game.tap('英雄', '霓沙', 'tap_g')
  expect(game.shown).toEqual(['HeroTrainScreen'])
})

test('from a screen of the hero whom she chose on the page, she comes back to that hero', async () => {
  const game = await enter('old1')
  // The page was opened for one hero and another is picked in the row, so the other name at the
  // end shows that the first id was not applied again.
  await game.tap('英雄', '霓沙', 'hero_list.5', '觉醒', 'back_b')
  expect([game.shown, game.text()]).toEqual([['HeroFunScreen'], expect.stringContaining('祝令仪')])
})

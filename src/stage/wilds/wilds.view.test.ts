/*
 * Plays the wild domain through its views against the development server and checks what the
 * player sees as well as what HYProxy holds. Each test enters with a player whose server state is
 * set by a prepare function, taps through the screens and then compares. Some change the server's
 * data in the middle, to see how the client takes up news.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { profile } from '#dev/server/profile'
import { rows } from '#dev/server/rows'
import { officers, wilds } from '#dev/server/wilds'
import { FIRST } from '../state/wilds/route_rules'

const domain = () => retrv('HYProxy')
const tribute = (): number => Tools.get_item_num(0, itemtype.GY)

/** A player who has just found the way there, with so much tribute. */
const begun =
  (guoyun: number) =>
  ({ player }: Visit) => {
    // No district is open and the first battle still has 300 left, so the tests start from the
    // same point whatever the named player had reached.
    Object.assign(wilds(player), { guoyun, districts: {}, progress: { stage: FIRST, hp: 300 }, story: 20_000 })
    profile(player).tg_stage_id = 70
  }

/**
 * The copy matters: live objects could change along with the proxy, and the comparison after the
 * reload would then compare them with themselves.
 */
const known = () => structuredClone([domain().all_stage, domain().progress, tribute(), domain().get_xshy_stage()])

// The steps build on each other: opening and staffing come first, as the later amounts depend on
// the officer and on the second worker.
test('a district is opened, staffed and collected from, and all of it is there after a reload', async () => {
  const game = await enter('old1', { prepare: begun(2000) })
  await game.open('HYMainScreen')
  await game.tap('风口', '解锁', '风口')
  await game.tap('一键派遣')
  const [officer] = domain().get_bind_zn_byid(1)
  // A rate above 1 shows that the officer's share has reached the district.
  expect([officer?.hy_state, Number(domain().all_stage[1]?.rate) > 1]).toEqual([1, true])
  const before = tribute()
  await game.tap('one_b')
  expect([domain().all_stage[1]?.human_num, tribute() < before]).toEqual([2, true])
  // The display groups its thousands, so 1960 has to read 1,960.
  expect(game.text('my_gy_ui')).toBe(tribute().toLocaleString('en'))
  Tools.close_pop('HYRecruitAlert')
  // Five minutes in milliseconds; the popup is closed before, so that the map's collect button can
  // be tapped.
  await game.settle(5 * 60_000)
  const poor = tribute()
  await game.tap('yjlq_b')
  // five minutes of 40, and what the officer adds
  expect([game.shown.at(-1), tribute() - poor >= 200]).toEqual(['HYGYYJLQ', true])
  const last = known()
  await game.reload()
  expect(known()).toEqual(last)
  expect(domain().get_bind_zn_byid(1)).toHaveLength(1)
  // he learns something, and brings more
  const rate = Number(domain().all_stage[1]?.rate)
  // This changes the officers on the server alone; the client shows the higher rate after the map
  // has been opened again.
  for (const who of officers(game.visit.player, 1)) who.strengthen_level = 100
  await game.open('HYMainScreen')
  expect(Number(domain().all_stage[1]?.rate)).toBeGreaterThan(rate)
})

test('a battle is named as its own table has it where it opens a district, and by where it leads where it is fought', async () => {
  const game = await enter('old1', { prepare: begun(20) })
  // Here the name comes first and the number of the battle table follows; on the battle's own
  // screen the number leads.
  await game.open('HYDistrictIntroAlert', { district: 2 })
  expect(game.text()).toContain('旧驿站1-3')
  await game.open('HYStageView', { stage_id: FIRST })
  expect(game.text()).toContain('1-1 旧驿站')
})

test('whoever has too little tribute clears a part of the way, and the rest later', async () => {
  const game = await enter('old1', { prepare: begun(20) })
  await game.open('HYStageView', { stage_id: FIRST })
  await game.tap('ok_b')
  const { stage, hp } = domain().progress
  // The 20 are spent to the last and the battle is still the same one, with its hp somewhere
  // between 0 and 300.
  expect([stage, hp > 0 && hp < 300, tribute()]).toEqual([FIRST, true, 0])
  // With no tribute left the second tap brings a refusal instead of further progress.
  await game.tap('ok_b')
  expect(game.page.floats().join()).toContain('国运不足')
})

test('whoever has come further elsewhere is told so, pays nothing, and sees how far she is', async () => {
  const game = await enter('old1', { prepare: begun(2000) })
  await game.open('HYStageView', { stage_id: FIRST })
  // Set after the view has opened, so the client still offers a battle that the server already
  // counts as cleared.
  wilds(game.visit.player).progress.hp = 0
  await game.tap('ok_b')
  expect([game.page.floats().at(-1), tribute(), game.text('ok_b')]).toEqual([Lang.wild_won, 2000, Lang.wild_back])
})

test('a boss keeps its wounds, each battle counts, and it can then be fought without playing', async () => {
  const boss = ({ player }: Visit) =>
    void Object.assign(wilds(player), { guoyun: 90_000, progress: { stage: 10_027, hp: 5e12 } })
  const game = await enter('old1', { prepare: boss })
  await game.open('HYBossSScreen', { stage_id: 10_027 })
  // Read before the fight, to check afterwards that exactly one try was used up.
  const tries = domain().boss_tries
  await game.tap('fight_b')
  await game.settle(300_000)
  expect(game.text('FightResult2View')).toContain('未 能 通 关')
  // It is the first battle against this boss state, so the greatest damage must equal what is
  // missing from the 5e12.
  expect([domain().max_damage > 0, 5e12 - domain().progress.hp, domain().boss_tries]).toEqual([
    true,
    domain().max_damage,
    tries - 1,
  ])
})

test('behind a boss that has fallen the way leads on', async () => {
  // One point of hp is left, so the boss falls and the result leads to the way back.
  const boss = ({ player }: Visit) =>
    void Object.assign(wilds(player), { guoyun: 90_000, progress: { stage: 10_027, hp: 1 } })
  const game = await enter('old1', { prepare: boss })
  await game.open('HYBossSScreen', { stage_id: 10_027 })
  await game.tap('fight_b', 'skip_b', 'FightResult2View.ok_b')
  await game.tap(Lang.wild_back)
  expect(game.shown).toEqual(['HYMainScreen'])
})

test('the last tale of a chapter brings its consort home, and the next chapter opens', async () => {
  function told({ player }: Visit): void {
    wilds(player).story = 20_005
    // Marks each guide entry with an id below 706 as done and leaves those from 706 on open.
    const taught = rows('GUIDEINFO').flatMap(({ id }) => (id < 706 ? id : []))
    profile(player).guide = { yd_id: 16, slt: 302, done: taught }
  }
  const game = await enter('old1', { prepare: told })
  await game.open('HYDramaScreen')
  await game.tap('碑上写了谁', 'HYDramaStartAlert.ok_b', '跳过')
  expect(game.shown.at(-1)).toBe('GetSystemFzAlert')
  expect(Object.values(retrv('PalaceProxy').mn_d).some(({ mid }) => mid === 218)).toBe(true)
  await game.tap('GetSystemFzAlert')
  await game.settle(8000)
  // The story has moved on by one, from 20,005 to 20,006, and the third chapter has begun.
  expect([domain().get_xshy_stage(), domain().chapter, game.sees('雾有脚印')]).toEqual([20_006, 3, true])
  expect(game.sees('羊圈也肯让人进了')).toBe(true)
})

/*
 * Plays battles through the screen as a player would: a test enters the game, opens FightView with
 * a record, taps labels or named parts and lets time pass. What happened is read from the list of
 * shown views, from texts on screen and from the number of steps the battle has taken. Time moves
 * by game.pass and game.settle, so the waits between taps and checks are part of what is tested.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { Combat } from '#core/battle/Combat'
import { pace } from '#core/battle/pace'
import type { LaunchRecord } from '#core/battle/record'
import { LOAD_DG } from '#core/names/views'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { fit_stage } from '#core/tools/screen'
import { records } from '#dev/battle/specimens'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { app } from '#engine/app'
import { launch } from '#stage/state/battle_setup/launch'
import type { HPBar } from '../common/HPBar'
import type { Figure } from '../sim/picture'
import { reads } from '../sim/tables'
import { place_of } from '../state/places'
import { FightView } from './FightView'

/**
 * The record is made by a function of the game, so the game has to be entered before there is one.
 */
async function fight(record: (game: Game) => Promise<LaunchRecord>): Promise<Game> {
  const game = await enter('m1')
  await game.open('FightView', await record(game))
  return game
}

function steps(game: Game): number {
  const scene = game.part('FightView')
  // Without a battle on screen this gives 0, so a check that steps have grown fails plainly
  // instead of throwing.
  return (scene instanceof FightView && scene.performance?.battle.steps) || 0
}

test('she changes the speed, looks at a side, pauses, goes on and leaves; the next battle has her speed', async () => {
  const game = await fight(records.story)
  // The button is found by the speed it shows: the first tap leads from 1 to 2, the second from 2
  // to 3. The same 3 is looked for again at the end.
  await game.tap('一倍速', '二倍速', 'finfo.def')
  const before = game.text('FInfoAlert')
  await game.tap('hero_list.1')
  expect(game.text('FInfoAlert')).not.toBe(before)
  await game.tap('FInfoAlert.close_b')
  const [fighter] = Object.values(game.part<FightView>('FightView').performance?.cast ?? {})
  const shielded = { ...fighter, bars: { ...fighter?.bars, maxHp: 800, shield: 200 } }
  // Ten copies of one fighter under ids 1 to 10, so that the list has an entry at index 9. Its
  // shield of 200 on a maxHp of 800 must fill 0.25 of the bar.
  const cast = Object.fromEntries(Array.from({ length: 10 }, (_, n) => [n + 1, { ...shielded, id: n + 1 } as Figure]))
  await game.open('FInfoAlert', { id: 1, cast })
  await game.tap('hero_list.9')
  expect(game.part<HPBar>('hero_list.9.shield_bar').value).toBe(0.25)
  await game.tap('FInfoAlert.close_b', '暂停')
  await game.pass(1500)
  // Counted only after the pause has lasted a while. Any step in the next second would then be one
  // taken in spite of the hold.
  const halted = steps(game)
  await game.pass(1000)
  expect(steps(game)).toBe(halted)
  await game.tap('继续战斗')
  expect(steps(game)).toBeGreaterThan(halted)
  await game.tap('暂停', 'AlertView.ok_b')
  expect(game.shown).toEqual(['MainScreen'])

  // Clears what the last battle left in pace. If the new battle still shows 3, the speed was
  // remembered; tapping it then leads round to 1.
  pace.speed = 1
  await game.open('FightView', await records.story(game))
  await game.tap('三倍速')
  expect(game.sees('一倍速')).toBe(true)
})

test('a boss is introduced before the first round, which then begins by itself', async () => {
  const game = await fight(records.boss)
  await game.pass(1500)
  // The announcement comes first and the boss is not there yet. A second later she is, and the
  // steps counted at that point are those before the introduction ends.
  expect([game.sees('开 战'), game.sees('BossJianJie')]).toEqual([true, false])
  await game.pass(1000)
  const waiting = steps(game)
  expect(game.text('BossJianJie')).toContain('萧折枝')
  await game.pass(3000)
  // Nobody has tapped, so the panel went by itself and released its hold.
  expect(game.sees('BossJianJie')).toBe(false)
  expect(steps(game)).toBeGreaterThan(waiting)
})

test('the first announcement tells that a boss will grow', async () => {
  const game = await fight(records.rage)
  // Looks every 100 ms for at most 5 seconds, so the strip is caught soon after it appears and can
  // be seen to vanish 1500 ms later.
  for (let left = 50; left > 0 && !game.sees('AttributeStrip'); left--) await game.pass(100)
  expect(game.text('AttributeStrip')).toBe('赤窑母火属性获得加成')
  await game.pass(1500)
  expect(game.sees('AttributeStrip')).toBe(false)
})

test('when the phone is turned in a battle, everybody stands on the field of the new stage, as wounded as before', async () => {
  onTestFinished(() => fit_stage(app.stage.height))
  const game = await fight(records.arena)
  await game.pass(6000)
  const { field } = game.part<FightView>('FightView')
  // A deep copy: if the field changed its figures in place, comparing the cast with itself would
  // prove nothing.
  const before = structuredClone(field.cast)
  for (const height of [1040, 1560]) {
    fit_stage(height)
    // The view listens for this event and fits the field at once, so the checks need no time to
    // pass. They also show that a turn neither heals nor moves anybody away from the place for the
    // new height.
    app.stage.emit('resize')
    expect(field.cast).toEqual(before)
    for (const [id, figure] of Object.entries(before))
      expect(field.figure(Number(id))).toMatchObject({ home: place_of(figure, height) })
  }
  const halted = steps(game)
  // Being fitted twice must not stop the battle either.
  await game.pass(6000)
  expect(steps(game)).toBeGreaterThan(halted)
})

test('the field keeps to the column, also when the battle covers a scene that is higher', async () => {
  onTestFinished(() => fit_stage(app.stage.height))
  const game = await enter('m1')
  await game.open('JingChengScreen')
  fit_stage(1760)
  await game.open('FightView', await records.arena(game))
  const { field } = game.part<FightView>('FightView')
  // The stage is 1760 high, yet the places are those for a height of 1560: the field does not grow
  // along with it.
  for (const [id, figure] of Object.entries(field.cast))
    expect(field.figure(Number(id))).toMatchObject({ home: place_of(figure, 1560) })
})

test('who fights other players cannot pause', async () => {
  const game = await fight(records.arena)
  // Both buttons are checked, so that a bar missing altogether could not pass for a hidden pause.
  expect([game.sees('暂停'), game.sees('跳过')]).toEqual([false, true])
})

test('a battle that is ended from outside takes its pause along', async () => {
  const game = await fight(records.story)
  await game.tap('暂停')
  // The exit reaches the view as a command while its question is open. AlertView would remain over
  // the main screen if on_remove did not close it.
  fronts.fresh_view('exit', 'FightView')
  await game.settle()
  expect(game.shown).toEqual(['MainScreen'])
})

test('pause and skip under two fingers leave no question behind the result', async () => {
  const game = await fight(records.story)
  const { zanting_b, skip_b } = game.part<FightView>('FightView').finfo
  // Both events are sent without a moment between them, so the skip arrives when the pause already
  // holds and must be ignored.
  for (const button of [zanting_b, skip_b]) button.emit('touchTap')
  await game.settle()
  expect(game.shown).toEqual(['MainScreen', 'FightView', 'AlertView'])
  // Once she goes on, the same skip works, and no question is left on top of the result.
  await game.tap('继续战斗', '跳过')
  await game.settle(3000)
  expect(game.shown.at(-1)).toBe('FightResult2View')
})

test('a skip ends in the result, and so does its replay', async () => {
  const game = await fight(records.story)
  await game.tap('跳过')
  await game.settle(3000)
  const result = game.text('FightResult2View')
  await game.tap('战斗回放')
  // The replay runs in the same view with a new performance, so the counter has to start again
  // from round 1.
  expect(game.text('round_t')).toContain('回合：1 /')
  await game.tap('跳过')
  await game.settle(3000)
  // Equal texts mean that the replayed battle came to the same end as the first.
  expect(game.text('FightResult2View')).toBe(result)
})

test.each([0, 1300, 3100, 5200])('left after %i ms, nothing of the battle goes on', async (ms) => {
  const game = await fight(records.arena)
  await game.pass(ms)
  fronts.fresh_view('exit', 'FightView')
  // Four seconds give any timer, panel or report left behind the chance to bring something up,
  // which would then show in the list.
  await game.settle(4000)
  expect(game.shown).toEqual(['MainScreen'])
})

test('a battle whose table is not loaded is refused', async () => {
  const game = await fight(records.story)
  const record = await records.story(game)
  // From now on a record with a rarity needs this table too. The record is sent to a view that is
  // already open, so the check in init_fight_view is what meets it.
  reads('rarity', ['TOWERSTAGE'])
  fronts.fresh_view({ ...record, rarity: 1 }, 'FightView')
  await game.settle()
  expect([game.shown, game.page.floats()]).toEqual([['MainScreen'], [Lang.battle_unready]])
})

test('the debug panel executes the enemies, but never by a word that the address may name', async () => {
  onTestFinished(() => void vi.unstubAllGlobals())
  vi.stubGlobal('ozdebug', ['result', 'cskip'])
  const stranger = await fight(records.boss)
  // The words under ozdebug change nothing: result brings no panel, and cskip does not skip, since
  // the battle is still the view on top.
  expect([stranger.sees('调试'), stranger.shown]).toEqual([false, ['MainScreen', 'FightView']])
  // The same word under log_info does bring up the panel.
  vi.stubGlobal('log_info', ['result'])
  const game = await fight(records.boss)
  await game.tap('调试')
  await game.pass(500)
  await game.tap('10倍速', '斩杀敌方')
  await game.settle(3000)
  expect(Combat.skip_result?.result).toBe(1)
})

test('a started stage comes from behind its curtain, and is watched to its result', async () => {
  const game = await enter('m1')
  const record = await records.story(game)
  // Stored before the launch, because the speed is taken up when the battle is opened.
  storage.set('play_speed', '3')
  launch(record, { loadui: LOAD_DG.PVE })
  await game.settle(1000)
  expect(game.sees('整装待发')).toBe(false)
  // The rules are opened and never closed by hand. They must not hold up the battle, and they have
  // to be gone when the result is there, as the last check shows.
  await game.tap('sming_b')
  for (let left = 40; left > 0 && !game.shown.includes('FightResult2View'); left--) await game.pass(1000)
  expect(game.shown).toEqual(['MainScreen', 'FightView', 'FightResult2View'])
})

test('between the rounds of a brawl she chooses a boon, or leaves', async () => {
  const game = await fight(records.brawl)
  const until_asked = async (): Promise<void> => {
    // At most 300 looks of 200 ms, one minute of game time. If no question comes, the next tap or
    // check fails.
    for (let left = 300; left > 0 && !game.shown.includes('ActySelectZY'); left--) await game.pass(200)
  }
  await until_asked()
  await game.tap('boon_list.2', 'pick_b')
  const { performance } = game.part<FightView>('FightView')
  // The choice has reached the battle as its single input so far.
  expect(performance?.battle.inputs).toMatchObject([{ kind: 'boon' }])
  await until_asked()
  // The same performance is read again, since answering a question does not start a new battle.
  expect(performance?.battle.round_num).toBe(3)
  // She leaves with the second question open, and it must go along with the battle.
  fronts.fresh_view('exit', 'FightView')
  await game.settle()
  expect(game.shown).toEqual(['MainScreen'])
})

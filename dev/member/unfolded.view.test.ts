/*
 * Changes the size of the stage while views are open and checks that they end up as they should.
 * The first two tests compare the place of every visible node after unfolding with its place when
 * the same scene is opened at that size. The last two follow the scroll position of the map and of
 * a chat. The height given to fit_stage outlasts a test, so each sets it back to 1280 when it
 * finishes.
 */
import { expect, onTestFinished, test } from 'vitest'
import { fit_stage } from '#core/tools/screen'
import type { AnyView } from '#core/views/names'
import { app } from '#engine/app'
import type { Scroller } from '#engine/kit/Scroller'
import { drag, painted } from '#engine/testing'
import type { ChatListUI } from '#social/chat/ChatListUI'
import { path } from '../gallery/flaws'
import type { Visit } from '../server/define'
import { profile } from '../server/profile'
import { enter } from './enter'
import type { Game } from './Game'
import { within } from './screen'

/** Somebody stands there between what lies above and below her, or a field fills what is free. */
const SCENES = ['NHZhuangBanScreen', 'BZhuangScreen', 'ClothesPetScreen', 'GuardScreen', 'ZYYChengScreen']

/**
 * Both calls are needed, as the height is kept apart from the size of the app. The tests use 720
 * by 1560 for the folded phone and 960 by 1280 for the unfolded one.
 */
function turn(width: number, height: number): void {
  fit_stage(height)
  app.resize({ width, height, resolution: 0.25 })
}

/** Where each part stands, and how large it is. */
const places = (): string[] =>
  within(app.stage).map((node) => {
    // Two opposite corners in stage coordinates also show a change of scale in anything around the
    // node. Rounding hides differences of a fraction of a pixel.
    const start = node.toStage(0, 0)
    const end = node.toStage(node.width, node.height)
    return [path(node), ...[start.x, start.y, end.x, end.y].map(Math.round)].join(' ')
  })

/** Opens them one after the other, unfolds the phone, and opens them again. */
async function expect_fitting(game: Game, scenes: readonly string[]): Promise<void> {
  onTestFinished(() => fit_stage(1280))
  // Another screen comes in between, so that the scene is left and opened again at the present
  // size.
  const open = async (scene: string) => {
    await game.open('PackageScreen')
    await game.open(scene as AnyView)
    await painted()
  }
  for (const scene of scenes) {
    turn(720, 1560)
    await open(scene)
    turn(960, 1280)
    await game.settle()
    // Must be taken before the scene is opened again, or it would be compared with itself.
    const unfolded = places()
    await open(scene)
    expect(unfolded, scene).toEqual(places())
  }
}

test('what is open while she unfolds the phone stands as if it were opened then', async () => {
  await expect_fitting(await enter('top1'), SCENES)
})

test('so does the map, with the stage that comes next', async () => {
  const prepare = ({ player }: Visit) => void Object.assign(profile(player), { tg_stage_id: 19 })
  await expect_fitting(await enter('old1', { prepare }), ['FubenScreen'])
})

test('what she has scrolled to on the map is in sight again, however often she folds and unfolds the phone', async () => {
  const game = await enter('old1')
  onTestFinished(() => fit_stage(1280))
  turn(960, 1280)
  await game.open('FubenScreen')
  drag(480, 900, 480, 300)
  await game.settle(2000)
  const map = game.part<Scroller>('map_s')
  const { scrollV } = map
  expect(scrollV).toBeGreaterThan(0)
  // The second round would reveal a small shift that adds up with each fold.
  for (const _ of [1, 2]) {
    turn(720, 1560)
    await game.settle()
    turn(960, 1280)
    await game.settle()
    expect(map.scrollV).toBe(scrollV)
  }
  // The map still swings back from beyond its beginning.
  drag(480, 300, 480, 900)
  // Still beyond the beginning when the phone is folded: this negative position must not be
  // restored, and the map has to come to rest at 0.
  expect(map.scrollV).toBeLessThan(0)
  turn(720, 1560)
  await game.settle()
  turn(960, 1280)
  await game.settle()
  expect(map.scrollV).toBe(0)
})

test('who reads the newest line of a chat still sees it when she has unfolded the phone', async () => {
  const game = await enter('top1')
  onTestFinished(() => fit_stage(1280))
  turn(720, 1560)
  await game.open('ChatScreen')
  turn(960, 1280)
  await game.settle()
  const { scroller } = game.part<ChatListUI>('list_ui')
  // Without the first check a chat too short to scroll would pass, with 0 equal to 0.
  expect([scroller.endV > 0, scroller.scrollV]).toEqual([true, scroller.endV])
})

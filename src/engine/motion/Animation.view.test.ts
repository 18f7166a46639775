/*
 * Plays a small made-up figure on a test stage and checks two things: which events are told as the
 * clock is stepped, and which colours stand at chosen pixels. `beforeEach` opens a new stage and
 * registers the artwork and the figures; `show` then adds an animation and waits until it is
 * painted. Tests of events alone skip `show`, since clips run by time without any picture.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { clock } from '../clock'
import { Rect } from '../display/Rect'
import type { Art } from '../pictures/resources'
import { resources } from '../pictures/resources'
import { loseContext, openStage, type Pixel, type TestStage } from '../testing'
import { Animation } from './Animation'
import { animations } from './animations'
import type { Armature } from './armature'
import { FrameClip } from './FrameClip'
import type { Cutting } from './sheet'

const RED: Pixel = [255, 0, 0, 255]
const GREEN: Pixel = [0, 255, 0, 255]
const BLUE: Pixel = [0, 0, 255, 255]
const BLACK: Pixel = [0, 0, 0, 255]

/** A red square with a smaller green one at its right edge, which moves 40 down in a second. */
const armature: Armature = {
  name: 'flag',
  bones: [{ name: 'pole' }, { name: 'cloth', parent: 'pole', x: 20 }],
  slots: [{ name: 'pole' }, { name: 'cloth', pictures: ['cloth', 'pole'] }],
  clips: [
    {
      name: 'wave',
      frames: 30,
      times: 2,
      events: [[10, 'hit']],
      bones: {
        cloth: {
          y: [
            [0, 0],
            [30, 40],
          ],
        },
      },
    },
    { name: 'rest', frames: 30, times: 0 },
  ],
}

/**
 * Centred on its joint, so a size of 40 reaches 20 to each side.
 */
const square = (size: number, fill: string): Cutting => ({
  svg: `<svg viewBox="-50 -50 100 100"><rect x="${-size / 2}" y="${-size / 2}" width="${size}" height="${size}" fill="${fill}"/></svg>`,
  joint: [0, 0],
  box: [-size / 2, -size / 2, size, size],
})

const art: Art = {
  manifest: { files: {}, kit: {}, rules: [], groups: {} },
  worker: () => {
    throw new Error('The page paints.')
  },
  artwork: async () => ({
    draw: () => null,
    kit: {},
    cut: () => ({
      pictures: { pole: square(40, '#FF0000'), cloth: square(20, '#00FF00') },
      joints: {},
      own: {},
      rim: 0,
    }),
  }),
}

let game: TestStage

beforeEach(async () => {
  game = await openStage(200, 1, 200)
  resources.open(art)
  // Each name that begins with "flag" gets a sheet of its own, so a new name means a new painting;
  // other names have no figure.
  animations.open((name) => (name.startsWith('flag') ? { armature, sheet: name, size: 1 } : null))
})

/** Everything that the animation tells. */
function listen(animation: Animation): string[] {
  const heard: string[] = []
  for (const type of ['hit', 'loop', 'complete']) animation.on(type, () => heard.push(type))
  return heard
}

/** On the stage, its joint at 100, 100, and painted. */
async function show<T extends Animation>(animation: T): Promise<T> {
  Object.assign(game.stage.addChild(animation), { x: 100, y: 100 })
  game.step()
  while (animation.waiting) {
    game.step(20)
    // Gives up the turn, so that promises and timers of the painting can go on between frames.
    await new Promise((turn) => setTimeout(turn))
  }
  return animation
}

test('a clip ends by time, whether anybody sees it or not', () => {
  const shown = game.stage.addChild(new Animation('flag'))
  const hidden = Object.assign(game.stage.addChild(new Animation('flag')), { visible: false })
  const alone = Object.assign(new Animation('flag'), { timeScale: 2 })
  const heard = [shown, hidden, alone].map(listen)
  for (const each of [shown, hidden, alone]) each.play('wave')
  clock.step(1100)
  // 1100 ms are 33 frames: the hit at 10 and the end at 30. At double speed they are 66, past the
  // end of both rounds at 60.
  expect(heard.map((types) => types.join(' '))).toEqual(['hit loop', 'hit loop', 'hit loop hit loop complete'])
  clock.step(1000)
  expect(heard[1]).toEqual(['hit', 'loop', 'hit', 'loop', 'complete'])
  expect([shown.playing, shown.current]).toEqual([false, 'wave'])
})

test.each([
  ['a clip that the figure does not have', 'flag', 'somersault'],
  ['an animation that does not exist', 'nobody', 'wave'],
])('%s is over in the next turn', (_, name, clip) => {
  const animation = new Animation(name)
  const heard = listen(animation)
  animation.play(clip, 1)
  expect(heard).toEqual([])
  clock.step(20)
  expect(heard).toEqual(['loop', 'complete'])
  animation.play(clip, 1).stop()
  clock.step(20)
  // Still the two from before: `stop` cancels the end that was due.
  expect(heard).toHaveLength(2)
})

test('clips are played so many times, without end, or as they say', () => {
  const animation = game.stage.addChild(new Animation('flag'))
  const rounds = (clip?: string | number, times?: number) => {
    const heard = listen(animation.play(clip, times))
    clock.step(5100)
    return heard.filter((type) => type === 'loop').length
  }
  // 5100 ms hold five whole rounds of 30 frames. Without a name or a count, the first clip without
  // end is chosen, here "rest".
  expect([rounds(0, 3), rounds('wave'), rounds('wave', 0), rounds('rest'), rounds()]).toEqual([3, 2, 5, 5, 5])
})

test('what plays without end does so on the stage only', () => {
  const animation = game.stage.addChild(new Animation('flag')).play('rest')
  clock.step(500)
  animation.removeSelf()
  clock.step(5000)
  // 500 ms at 30 a second; the 5000 ms off the stage add nothing.
  expect(animation.frame).toBeCloseTo(15, 1)
})

test('pictures follow their bones, and a node in a slot takes their place', async () => {
  const animation = await show(new Animation('flag'))
  // The pole covers 80 to 120 across and the cloth, drawn over it, 110 to 130.
  expect([game.pixel(100, 100), game.pixel(115, 100), game.pixel(125, 100)]).toEqual([RED, GREEN, GREEN])
  animation.alpha = 0.5
  // Half green over black, with no red from the pole beneath: the figure fades as one picture.
  expect(game.pixel(115, 100)).toEqual([0, 128, 0, 255])
  animation.alpha = 1
  animation.hold('wave', 30)
  expect([game.pixel(115, 100), game.pixel(125, 140)]).toEqual([RED, GREEN])
  animation.hold('wave', 0)
  animation.fill('pole', Object.assign(new Rect(), { color: 0x0000ff, width: 40, height: 40, x: -20, y: -20 }))
  expect([game.pixel(100, 100), game.pixel(115, 100)]).toEqual([BLUE, GREEN])
  animation.fill('pole', null)
  animation.choose('cloth', 1)
  // The cloth's second picture is the pole's square, now around 120, 100, so it reaches 135, 115.
  expect([game.pixel(100, 100), game.pixel(135, 115)]).toEqual([RED, RED])
  animation.scaleX = -1
  // Mirrored about the joint at 100, what was at 135 is at 65.
  expect([game.pixel(65, 115), game.pixel(135, 115)]).toEqual([RED, BLACK])
})

/** The next frame, where the figure stands. */
function look(): Pixel {
  game.step(20)
  return game.pixel(100, 100)
}

test('a figure is painted again when the context was lost, also twice or while it was being painted', async () => {
  const figure = await show(new Animation('flag'))
  await loseContext()
  await expect.poll(look).toEqual(RED)
  await loseContext()
  await loseContext()
  await expect.poll(look).toEqual(RED)
  figure.removeSelf()
  // The other figure is gone and this name has no sheet yet, so red can come only from the one
  // shown during the loss.
  await loseContext(() => show(new Animation('flag that came late')))
  await expect.poll(look).toEqual(RED)
})

test('after a lost context what is shown is painted before what is only kept', async () => {
  // The page paints one sheet a frame, and a look takes two frames.
  const kept = Array.from({ length: 60 }, (_, i) => `flag kept ${i}`)
  const release = kept.map((name) => animations.keep(name))
  await show(new Animation('flag'))
  while (!kept.every((name) => animations.loaded(name))) {
    game.step(20)
    await new Promise((turn) => setTimeout(turn))
  }
  await loseContext()
  const looks = vi.fn(look)
  await expect.poll(looks).toEqual(RED)
  for (const each of release) each()
  // Fewer than 15 looks are under 30 frames, too few to paint the 60 kept sheets first.
  expect(looks.mock.calls.length).toBeLessThan(kept.length / 4)
})

test('one sheet serves everybody who shows it, and is painted anew for another size', async () => {
  const first = await show(new Animation('flag'))
  const second = await show(new Animation('flag'))
  expect(animations.loaded('flag')).toBe(true)
  first.removeSelf()
  expect(game.pixel(100, 100)).toEqual(RED)
  second.scaleX = second.scaleY = 3
  // Sharpness is looked at only while a clip advances, at least 200 ms apart, so the figure must
  // play and the step be longer than that.
  second.play('rest')
  game.step(250)
  expect(second.waiting).toBe(true)
  // The old sheet goes on showing while the larger one is awaited.
  expect(game.pixel(50, 100)).toEqual(RED)
})

test('a flip-book leaves when it has played, unless it is retained', () => {
  const gone = game.stage.addChild(new FrameClip('flag'))
  const kept = game.stage.addChild(new FrameClip('flag'))
  Object.assign(kept, { retain: true, frameRate: 12, event: 'shut' })
  let told = 0
  kept.on('shut', () => told++)
  gone.play(0, 1)
  kept.playBetween(0, 6)
  clock.step(490)
  // Six frames at 12 a second take 500 ms, so at 490 nothing is told yet; the other needs 1000 ms
  // for its 30 frames.
  expect([gone.parent, told]).toEqual([game.stage, 0])
  clock.step(520)
  expect([gone.parent, kept.parent, told]).toEqual([null, game.stage, 1])
})

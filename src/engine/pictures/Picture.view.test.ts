/*
 * Mounts `Picture` objects on a test stage and checks their size, fit, borders, arrival, failure
 * and repainting. A test usually opens the stage and the art through `open`, adds a picture, calls
 * `step` and, where pixels are needed, waits for `loaded` or for `resources.load`. The `resources`
 * object belongs to the module and is shared by the tests, so a test that needs other art, a fresh
 * kit or its own groups builds a new `Resources` instead. Spies on globals are put back at the end
 * of the test that sets them.
 */
import { NineSliceSprite, Sprite } from 'pixi.js'
import { expect, test, vi } from 'vitest'
import { art } from '../../../content/art/art'
import { loseContext, openStage, painted, type TestStage } from '../testing'
import { Picture } from './Picture'
import { Resources, resources } from './resources'
import wide from './wide.fixture.svg?url&no-inline'

async function open(resolution = 0.25): Promise<TestStage> {
  const stage = await openStage(1280, resolution)
  resources.open(art)
  return stage
}

/**
 * Hears only an event that is still to come. Call it before the step that may bring the picture,
 * or check `texture` first; otherwise the promise never settles.
 */
const loaded = (picture: Picture) => new Promise((done) => picture.on('loaded', done))

test('a picture has its size before it is painted, and reads back what was set', async () => {
  const { stage, step } = await open()
  const picture = new Picture('a1101_png')
  expect([picture.width, picture.height, picture.source]).toEqual([600, 1000, 'a1101_png'])
  stage.addChild(picture)
  picture.source = 'item1003_png'
  // No step comes between setting the source and this check, so the size has to be known without
  // any pixels.
  expect([picture.width, picture.source]).toEqual([128, 'item1003_png'])
  picture.source = ''
  step()
  expect([picture.width, picture.source, picture.texture]).toEqual([0, '', null])
})

test.each([
  ['fill', 600, 500, [0, 0, 600, 500]],
  ['whole', 600, 500, [150, 0, 300, 500]],
  ['whole', 300, 800, [0, 300, 300, 500]],
  ['floor', 600, 500, [0, 0, 600, 500]],
  ['floor', 300, 800, [0, 300, 300, 500]],
] as const)('a figure with fit %s in a box of %i by %i covers %j', async (fit, width, height, covered) => {
  // The figure is 600 by 1000. In a box of 600 by 500, `whole` scales by min(600/600, 500/1000) =
  // 0.5 to 300 by 500, with (600 - 300) / 2 = 150 left free on either side. In a box of 300 by 800
  // it is again 300 by 500, and the 300 left over lie above it: the figure is centred across but
  // stands on the bottom edge.
  const { stage, step } = await open()
  const picture = stage.addChild(Object.assign(new Picture('a1101_png'), { fit, width, height }))
  step()
  if (!picture.texture) await loaded(picture)
  step()
  const { view } = picture
  // Local bounds leave out the view's own scale, so they are multiplied by it below to get units
  // of the box. Without a view everything is zero and the comparison fails.
  const box = view?.getLocalBounds().rectangle.clone() ?? { x: 0, y: 0, width: 0, height: 0 }
  const across = view?.scale.x ?? 0
  const down = view?.scale.y ?? 0
  const drawn = [box.x * across, box.y * down, box.width * across, box.height * down]
  // Rounding a tiny negative number gives -0, which `toEqual` tells apart from 0; adding 0 makes
  // it a plain 0.
  expect(drawn.map((value) => Math.round(value) + 0)).toEqual(covered)
})

test('a late picture never replaces a newer one', async () => {
  const { stage, step } = await open()
  const picture = stage.addChild(new Picture('s205_jpg'))
  step()
  picture.source = 'item1004_png'
  step()
  // Waiting for the older picture as well gives it its chance to arrive. Without that the test
  // could pass merely because it was still on its way.
  await Promise.all([loaded(picture), resources.load('s205_jpg')])
  expect(picture.texture?.width).toBe(128)
})

test('what is in memory is shown at once, and still tells that it has arrived', async () => {
  const { stage, step } = await open()
  await resources.load('item1005_png')
  const picture = stage.addChild(new Picture('item1005_png'))
  // Listens before the first step. If the event had already gone out by then, `told` would never
  // settle and the test would time out.
  const told = loaded(picture)
  step()
  expect(picture.texture).not.toBeNull()
  step(20)
  await told
})

test.each([
  { grid: [136, 0, 1, 0], borders: [136, 0, 23, 160] },
  { grid: null, borders: [44, 44, 44, 44] },
])('the borders of grid $grid keep their size', async ({ grid, borders }) => {
  // Read as x, y, width and height, the first grid fits a picture of 160 by 160: 160 - 136 - 1
  // leaves 23 on the right, and 160 - 0 - 0 leaves 160 at the bottom. Without a grid, 44 is
  // expected on every side. The box of 500 by 400 must change none of these.
  const { stage, step } = await open()
  const picture = stage.addChild(new Picture('alert_png'))
  Object.assign(picture, { scale9Grid: grid, width: 500, height: 400 })
  await resources.load('alert_png')
  step()
  const { leftWidth, topHeight, rightWidth, bottomHeight } = picture.view as NineSliceSprite
  expect([leftWidth, topHeight, rightWidth, bottomHeight]).toEqual(borders)
})

test('on a sharp screen, too, parts of the kit are cut from its one page', async () => {
  await openStage(1280, 2)
  // The shared ones keep the kit that was painted first.
  const sharp = new Resources()
  sharp.open(art)
  const [panel, alert] = await Promise.all(['panel_png', 'alert_png'].map((key) => sharp.load(key)))
  // Two nulls would also have equal sources, both undefined, so the panel has to be there for the
  // comparison to mean anything.
  expect([!!panel, panel?.source === alert?.source]).toEqual([true, true])
})

test('a picture may become a nine-slice and back', async () => {
  const { stage, step } = await open()
  const picture = stage.addChild(new Picture('item1003_png'))
  Object.assign(picture, { width: 300, height: 200 })
  step()
  // The view is read with no step in between, so the change of kind may not wait for the next
  // frame.
  picture.source = 'panel_png'
  expect(picture.view).toBeInstanceOf(NineSliceSprite)
  picture.source = 'item1003_png'
  expect(picture.view).toBeInstanceOf(Sprite)
})

/** What the renderer keeps to itself. */
interface Lists {
  _managedResourceHashes: { context: Record<string, object>; hash: string }[]
}

test('the renderer keeps no place for pictures that are closed', async () => {
  const { stage, renderer, step } = await open()
  const lists = (renderer.gc as unknown as Lists)._managedResourceHashes
  // Counts the keys in all the renderer's lists together; a list that is missing or null counts as
  // empty.
  const places = () => lists.flatMap(({ context, hash }) => Object.keys(context[hash] ?? {})).length
  const open_and_close = () => {
    const picture = stage.addChild(Object.assign(new Picture('panel_png'), { width: 300, height: 200 }))
    step()
    stage.removeChild(picture)
    step()
  }
  await resources.load('panel_png')
  open_and_close()
  // Measured after one full round, so that what is set up once and stays is not taken for growth.
  // Only a place left behind by each closed picture makes the second count higher.
  const before = places()
  open_and_close()
  expect(places()).toBe(before)
})

test('what does not exist or cannot be had stays empty, and is logged once', async () => {
  const { stage, step } = await open()
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const pictures = ['nothing_123456_png', 'http://127.0.0.1:9/face.png', 'javascript:alert(1)'].map((source) =>
    stage.addChild(new Picture(source)),
  )
  for (const picture of pictures) Object.assign(picture, { width: 50, height: 50 })
  step()
  // Asks for the same sources again to learn when the answers are in. Only then does an empty
  // texture mean a failure and not a picture still on its way.
  expect(await Promise.all(pictures.map(({ source }) => resources.load(source as string)))).toEqual([null, null, null])
  step()
  expect(pictures.map(({ texture }) => texture)).toEqual([null, null, null])
  expect(warn).toHaveBeenCalledTimes(2)
  warn.mockRestore()
})

test('with a faulty manifest there are no pictures, and the rest goes on', async () => {
  const { stage, step } = await open()
  // Keeps what is queued from running and counts it instead: one call for each of the three
  // manifests.
  const reported = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  const spoilt = new Resources()
  for (const manifest of [null, {}, { ...art.manifest, rules: [['(', 1, 1]] }])
    spoilt.open({ ...art, manifest } as unknown as typeof art)
  expect([reported.mock.calls.length, spoilt.has('item1003_png'), await spoilt.load('item1003_png')]).toEqual([
    3,
    false,
    null,
  ])
  reported.mockRestore()
  // This picture uses the shared `resources`, opened with the good art, and not the spoilt one.
  stage.addChild(new Picture('item1003_png'))
  step()
})

test('a picture of the web is shown at most 512 wide, and has its size once it is there', async () => {
  const { stage, step } = await open()
  // The address is made absolute because `isRemote` accepts only what starts with http or https.
  // `fetchRemote` then shrinks by min(1, 512 / width, 1024 / height): 1024 by 600, for example,
  // would give 0.5 and so 512 by 300.
  const picture = stage.addChild(new Picture(new URL(wide, location.href).href))
  const arrived = loaded(picture)
  step()
  expect(picture.width).toBe(0)
  await arrived
  expect([picture.width, picture.height]).toEqual([512, 300])
})

test('after a lost context everything is painted again, and art that was open before paints nothing over it', async () => {
  const { stage, step, pixel } = await open(1)
  await painted()
  // Opens a copy, which is another object than `art`, so that there is earlier art when the
  // context is lost.
  resources.open({ ...art })
  await painted()
  const picture = stage.addChild(new Picture('panel_png'))
  const other = stage.addChild(new Picture('thing-peach_png'))
  Object.assign(picture, { width: 200, height: 200 })
  Object.assign(other, { x: 300, width: 100, height: 100 })
  // It hides nothing, before or afterwards.
  stage.addChild(Object.assign(new Picture(), { width: 200, height: 200 }))
  const arrived = Promise.all([loaded(picture), loaded(other)])
  step()
  step(20)
  await arrived
  const before = [pixel(100, 100), pixel(350, 60)]
  // Pins down one colour, because an empty stage would also look the same before and after.
  expect(before[0]).toEqual([247, 234, 210, 255])
  await loseContext()
  // A frame may fall between the loss and the repainting, and has to get by without the pixels.
  expect(() => step()).not.toThrow()
  await painted()
  expect([pixel(100, 100), pixel(350, 60)]).toEqual(before)
})

test('a group counts each picture once, also when two ask for it', async () => {
  await openStage()
  const own = new Resources()
  const groups = { home: ['item1003_png', 'panel_png', 'nothing_123456_png'] }
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  own.open({ ...art, manifest: { ...art.manifest, groups } })
  const seen: string[] = []
  const onProgress = (done: number, total: number) => seen.push(`${done}/${total}`)
  // All three calls start before any is awaited, so the second meets a group that is still
  // loading. Progress must still run from 1/3 to 3/3 without a step counted twice, and a group
  // that does not exist must not hold up the rest.
  const both = Promise.all([own.loadGroup('home', { onProgress }), own.loadGroup('home'), own.loadGroup('none')])
  expect([own.hasGroup('home'), own.hasGroup('none'), own.groupLoaded('home')]).toEqual([true, false, false])
  await both
  // The picture that cannot be had counts as done too; otherwise the group would stop at 2/3 and
  // never be loaded.
  expect([seen, own.groupLoaded('home'), own.loaded('panel_png')]).toEqual([['1/3', '2/3', '3/3'], true, true])
  own.releaseGroup('home')
  expect(own.groupLoaded('home')).toBe(false)
  warn.mockRestore()
})

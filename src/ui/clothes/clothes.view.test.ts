/*
 * Checks how clothes become a figure, from table rows to pixels, and how Avatar behaves on the
 * stage. The first tests need no avatar: they draw looks to a canvas and compare them, or compare
 * the names and parts worked out from lists of clothes. The last two put an Avatar on a tall stage
 * and use settle to wait for its painting before they look at it. Each test starts from a new
 * stage and freshly opened art, motion and tables.
 */
import { beforeEach, expect, test } from 'vitest'
import { cloth_type } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import { fresh_page, stand_in } from '#core/testing'
import { figure_of, parts_of, read_dress } from '#core/tools/dress'
import { look_in } from '#core/tools/look_in'
import { fit_stage } from '#core/tools/screen'
import { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { finger, openStage, painted, type TestStage } from '#engine/testing'
import { art } from '../../../content/art/art'
import { artwork } from '../../../content/art/artwork'
import { cast } from '../../../content/art/motion/cast'
import { cut } from '../../../content/art/motion/cutouts'
import { open_content } from '../testing'
import { Avatar } from './Avatar'

let stage: TestStage

beforeEach(async () => {
  stage = await openStage(1560)
  fit_stage(1560)
  fresh_page()
  resources.open(art)
  animations.open(cast)
  await open_content('CATMAIN')
})

const WIDTH = 300
const HEIGHT = 500

/**
 * Paints the layers over one another in the order given, so the last lies on top. Each image must
 * be decoded before it is drawn, or the canvas would stay empty there.
 */
async function pixels(layers: readonly string[]): Promise<Uint8ClampedArray> {
  const pen = new OffscreenCanvas(WIDTH, HEIGHT).getContext('2d', { willReadFrequently: true })
  for (const svg of layers) {
    const image = Object.assign(new Image(), { src: `data:image/svg+xml,${encodeURIComponent(svg)}` })
    await image.decode()
    pen?.drawImage(image, 0, 0, WIDTH, HEIGHT)
  }
  return pen?.getImageData(0, 0, WIDTH, HEIGHT).data ?? new Uint8ClampedArray()
}

/** Pixels that differ at a glance. */
function difference(one: Uint8ClampedArray, other: Uint8ClampedArray): number {
  // The missing side counts as 0, so two arrays of unequal length can still be compared.
  const apart = (at: number) => Math.abs((one[at] ?? 0) - (other[at] ?? 0))
  let count = 0
  // Four bytes make a pixel; the fourth, its opacity, is left out. Differences of 25 in each
  // colour add up to 75 and do not count, while 30 + 30 + 20 = 80 does.
  for (let at = 0; at < one.length; at += 4) if (apart(at) + apart(at + 1) + apart(at + 2) > 75) count++
  return count
}

/**
 * The order is that of painting: the cloak comes first and is covered by what follows.
 */
const AT_REST = ['cloak', 'hair', 'skirt', 'head', 'rearRest', 'charm', 'collar']
const LAYERS = {
  still: (look: string) => [artwork.draw(`a1001_png?${look}`) ?? ''],
  // A part that the look lacks is skipped. Were all of them lacking, the pictures would be equally
  // blank and the test would report them as alike.
  moving(look: string) {
    const parts = cut(`full 1 ${look}`)?.pictures
    return AT_REST.flatMap((part) => parts?.[part]?.svg ?? [])
  },
}
/** She always wears some. */
const HAIR: readonly number[] = [cloth_type.fx, cloth_type.spacefx]
/** Hair, garments and coats of space. */
const DYEABLE = [11, 14, 18]

test.for(['still', 'moving'] as const)('every cloth and every dye can be seen on her, %s', async (kind) => {
  // Collected instead of asserted one by one, so that a single run names every pair that looks the
  // same.
  const alike: string[] = []
  const all = ApiTool.getAPI('CLOTH') ?? []
  for (const type of new Set(all.map((row) => row.type))) {
    const rows = all.filter((row) => row.type === type)
    const dyes = DYEABLE.includes(type) ? [0, 1, 2, 3] : [0]
    // Her look without any cloth is the first rival: a piece that changes nothing on her is then
    // found as well.
    const bare = { id: 0, dye: 0, image: await pixels(LAYERS[kind](look_in([]))) }
    const seen = HAIR.includes(type) ? [] : [bare]
    for (const { id } of rows)
      for (const dye of dyes) {
        // Dye 0 stands for undyed. A piece in dye 2 is compared with its own other dyes and with
        // undyed pieces of its type, but not with another piece in dye 1.
        const image = await pixels(LAYERS[kind](look_in([id], { [id]: dye })))
        // two pieces of one cut may be dyed alike
        const rivals = seen.filter((other) => other.id === id || !(dye && other.dye))
        // Fewer than 200 of the 150,000 pixels apart is too little to tell two pieces by.
        for (const other of rivals)
          if (difference(image, other.image) < 200) alike.push(`${id}/${dye} ${other.id}/${other.dye}`)
        seen.push({ id, dye, image })
      }
  }
  expect(alike).toEqual([])
})

test("only table rows and the three dyes make another player's figure", () => {
  const figure = (list: Parameters<typeof read_dress>[0]) => {
    const { ids, dyes } = read_dress(list)
    return figure_of(parts_of(ids, dyes))
  }
  // Unknown ids, names from the object prototype and entries that are no clothes must drop out and
  // leave the bare figure.
  expect(figure(['9999', '__proto__', 'robe:armour', null as never, {} as never])).toBe(figure([]))
  expect(figure('4001' as never)).toBe(figure([]))
  // Turning this object into a string or a number throws, since neither method can be called;
  // reading the list has to survive it.
  expect(figure([{ cloth_id: { toString: 1, valueOf: 1 } as never }])).toBe(figure([]))
  // Text that merely begins with a dye's number is no dye, so the coat stays as undyed.
  expect(figure([{ cloth_id: 141001, use_colorid: '1|boss:true' }])).toBe(figure(['141001']))
  expect(figure([{ cloth_id: 141001, use_colorid: '3' }, 181001])).toMatch(/coatTone:snow.*scheme:vermilion/)
})

// The order matters, because Avatar uses it as the depth of the parts. 4001 takes the place of
// shuiyi and lies below 1001 although it is named after it; 111001 replaces 111999 while the other
// defaults stay.
test.each([
  [[], 'chushi 141999 111999'],
  [[1001], 'model_1 shuiyi 1001'],
  [[1001, 4001], 'model_1 4001 1001'],
  [[111001, 181001], '181001 chushi 141999 111001'],
])('%j is drawn as %s', (ids, parts) => {
  expect(
    parts_of(ids, {})
      .map(({ pid }) => pid)
      .join(' '),
  ).toBe(parts)
})

async function standing(): Promise<Avatar> {
  const avatar = stage.stage.addChild(new Avatar())
  avatar.set_clothes_ids([1001, 4001])
  await settle()
  return avatar
}

/**
 * The first step starts the painting, the wait lets it finish, and the second step shows the
 * outcome.
 */
async function settle(): Promise<void> {
  stage.step()
  await painted()
  stage.step()
}

test('a try-on keeps the old figure until the newest is painted, and moves on in step', async () => {
  const avatar = await standing()
  // Looks one level down, where Dressed keeps the figure on show and, beside it, the one still
  // being painted.
  const figures = () =>
    avatar.cloth_g.children.flatMap(({ children }) => children.filter((each) => each instanceof Animation))
  // Moves the old figure away from its first frame, so that keeping in step can be told from
  // starting anew.
  stage.step(700)
  const [old] = figures()
  avatar.replace_cloth([4002])
  // Follows without a wait: 4002 is still unpainted and gives way to 4003, which is why two
  // figures are counted below and not three.
  avatar.replace_cloth([4003])
  stage.step(100)
  expect(avatar.get_cloth_id()).toEqual([4003, 1001])
  expect(figures()).toHaveLength(2)
  expect(figures()[0]).toBe(old)
  expect(figures()[1]?.frame).toBeCloseTo(old?.frame ?? -1)
  await settle()
  expect(figures().map(({ source }) => source)).toEqual([`a1001?${look_in([1001, 4003])}`])
  avatar.replace_cloth([4001])
  // No settling is needed here, as this look was painted at the start and Dressed swaps it in
  // within the same call.
  expect(figures().map(({ source }) => source)).toEqual([`a1001?${look_in([1001, 4001])}`])
})

test('a pet moves only after a long press, and stays on the stage', async () => {
  stand_in('ClothesProxy', { get_cloth_detail: () => undefined, get_pet_dft_pos: () => ({ x: 1, y: 1, scale: 1 }) })
  const avatar = stage.stage.addChild(new Avatar())
  avatar.set_pet({ pet_id: 1001, position: { x: -100, y: 500, scale: 1 } })
  avatar.open_pet_move()
  await settle()
  const pull = (held: number, by: number) => {
    const { x, y } = avatar.pets_g.toStage(200, 120)
    finger('down', x, y)
    stage.step(held)
    // Moves in steps of 10 to the left, as a finger does, with the button still down.
    for (let moved = 10; moved <= by; moved += 10) finger('move', x - moved, y)
    finger('up', x - by, y)
  }
  pull(100, 40)
  // The short press moved nothing. The x is scaled by the stage: 1560 / 1280 = 1.21875, and -100
  // times that is -121.875, rounded down to -122; y is given as it is.
  expect(avatar.get_pet_info()).toBe('-122|500|1')
  pull(800, 300)
  // The pull went beyond the edge and was held at it. A precision of -0.5 allows about 1.58 units,
  // room for the place being rounded in the parent's own scale.
  expect(avatar.pets_g.toStage(0, 0).x).toBeCloseTo(0, -0.5)
})

import { expect, test } from 'vitest'
import { artwork } from '../../../content/art/artwork'
import { BEASTS } from '../../../content/art/places/beasts'
import { BUILDINGS } from '../../../content/art/places/buildings'
import { PLACES } from '../../../content/art/places/scene'
import { FORMS } from '../../../content/art/things/item'
import { read } from './drawing'
import { brush, paint } from './paint'

const named = (kind: string, list: object, ending = 'png') =>
  Object.keys(list).map((name) => `${kind}-${name}_${ending}`)
const PEOPLE = ['court', 'dance', 'wound', 'armour', 'official', 'scholar'].map(
  (robe) => `figure-half_png?robe:${robe}`,
)
const KEYS = {
  kit: Object.keys(artwork.kit),
  things: named('thing', FORMS),
  animals: named('beast', BEASTS),
  houses: named('house', BUILDINGS),
  places: named('scene', PLACES, 'jpg'),
  people: [...PEOPLE, 'figure-head_png?ground:true', 'figure-puppet_png?sex:child', 'role1157_png', 'role60008_png'],
}

/** The longer side of the pictures compared. */
const SIDE = 400
/** Channels that differ by less look the same. */
const VISIBLE = 90

async function byBrowser(svg: string, width: number, height: number): Promise<Uint8ClampedArray> {
  const image = new Image()
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  const c = brush(width, height)
  c.drawImage(image, 0, 0, width, height)
  return c.getImageData(0, 0, width, height).data
}

function byUs(svg: string, width: number, height: number): Uint8ClampedArray {
  const drawing = read(svg)
  const [x, y, across, down] = drawing.box
  const c = brush(width, height)
  c.scale(width / across, height / down)
  c.translate(-x, -y)
  paint(c, drawing)
  return c.getImageData(0, 0, width, height).data
}

/** The share of pixels that look different, colours weighed by their opacity. */
function difference(one: Uint8ClampedArray, other: Uint8ClampedArray): number {
  let count = 0
  const value = (data: Uint8ClampedArray, i: number, channel: number) =>
    channel === 3 ? (data[i + 3] ?? 0) : ((data[i + channel] ?? 0) * (data[i + 3] ?? 0)) / 255
  for (let i = 0; i < one.length; i += 4)
    if ([0, 1, 2, 3].some((channel) => Math.abs(value(one, i, channel) - value(other, i, channel)) > VISIBLE)) count++
  return count / (one.length / 4)
}

test.each(Object.entries(KEYS))('%s look as the browser draws them', async (_, keys) => {
  const wrong: Record<string, number> = {}
  for (const key of keys) {
    const svg = artwork.draw(key) ?? ''
    const [, , across, down] = read(svg).box
    const scale = SIDE / Math.max(across, down)
    const width = Math.round(across * scale)
    const height = Math.round(down * scale)
    const share = difference(await byBrowser(svg, width, height), byUs(svg, width, height))
    if (share > 0.01) wrong[key] = share
  }
  expect(wrong).toEqual({})
})

/** What PixiJS does alone: the first screen as a finished picture, and the cells of `scenes.ts` with ready textures. */
import { Application, Assets, Container, Sprite, Text, type Texture } from 'pixi.js'
import { draw_pictures, draw_texts, GROUPS, KINDS, LABELS, MOVING, PICTURES } from './textures'

const app = new Application()

async function open(): Promise<void> {
  await app.init({ resizeTo: window, resolution: devicePixelRatio })
  document.body.append(app.canvas)
  // The part of the address after # names the picture. Without it the stage stays empty, and
  // `has_drawn` is set all the same.
  if (location.hash) await show(location.hash.slice(1))
  Object.assign(globalThis, { has_drawn: true })
}

/** A finished picture, and a few texts. */
async function show(picture: string): Promise<void> {
  app.stage.addChild(new Sprite(await Assets.load<Texture>(picture)))
  for (const text of ['开始游戏', '晴都春市', '换区']) app.stage.addChild(new Text({ text, style: { fill: 'white' } }))
  app.render()
}

let cells: Container[] = []

/**
 * Ten cells to a row: place 23 stands at x 216, y 240, and its second text is number (23 + 1) % 7
 * = 3. Pictures are added before texts, and `frames` relies on that order.
 */
function cell(place: number, pictures: Texture[], texts: Texture[]): Container {
  const group = new Container({ x: (place % 10) * 72, y: Math.floor(place / 10) * 120 })
  for (let n = 0; n < PICTURES; n++) group.addChild(new Sprite({ texture: pictures[n % KINDS], x: n * 4 }))
  for (let n = 0; n < LABELS; n++) group.addChild(new Sprite({ texture: texts[(place + n) % KINDS], y: 70 + n * 20 }))
  return group
}

function open_cells(): void {
  // The ticker would go on rendering by itself; once it is stopped, only the explicit calls draw.
  app.stop()
  app.renderer.resize(720, 1280, 0.05)
  app.stage.removeChildren()
  const pictures = draw_pictures()
  const texts = draw_texts()
  cells = Array.from({ length: GROUPS }, (_, place) => app.stage.addChild(cell(place, pictures, texts)))
  app.render()
}

async function frames(count: number): Promise<void> {
  for (let frame = 0; frame < count; frame++) {
    // The first three children are pictures, so no text moves.
    for (const { children } of cells) for (const picture of children.slice(0, MOVING)) picture.x = frame
    app.render()
    // Waits for the browser's next frame, so that the renders do not all run in one go.
    await new Promise(requestAnimationFrame)
  }
}

Object.assign(globalThis, { bench: { open_cells, frames } })
void open()

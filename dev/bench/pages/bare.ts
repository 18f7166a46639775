/** What PixiJS does alone: the first screen as a finished picture, and the cells of `scenes.ts` with ready textures. */
import { Application, Assets, Container, Sprite, Text, type Texture } from 'pixi.js'
import { BUSY, GROUPS, KINDS, LABELS, PICTURES, pictures, texts } from './textures'

const app = new Application()

async function show(): Promise<void> {
  await app.init({ resizeTo: window, resolution: devicePixelRatio })
  document.body.append(app.canvas)
  app.stage.addChild(new Sprite(await Assets.load<Texture>('/cover.jpg')))
  for (const text of ['开始游戏', '晴都春市', '换区']) app.stage.addChild(new Text({ text, style: { fill: 'white' } }))
  app.render()
  Object.assign(globalThis, { drawn: performance.now() })
}

let cells: Container[] = []

function cell(place: number): Container {
  const group = new Container({ x: (place % 10) * 72, y: Math.floor(place / 10) * 120 })
  for (let n = 0; n < PICTURES; n++) group.addChild(new Sprite({ texture: pictures[n % KINDS], x: n * 4 }))
  for (let n = 0; n < LABELS; n++) group.addChild(new Sprite({ texture: texts[n], y: 70 + n * 20 }))
  return group
}

function open_cells(): void {
  app.stop()
  app.renderer.resize(720, 1280, 0.05)
  app.stage.removeChildren()
  cells = Array.from({ length: GROUPS }, (_, place) => app.stage.addChild(cell(place)))
  app.render()
}

function frames(count: number): void {
  for (let frame = 0; frame < count; frame++) {
    for (const group of cells.slice(0, BUSY)) {
      const [first, ...others] = group.children as Sprite[]
      if (first) first.x = frame % 50
      const last = others.at(-1)
      if (last) last.texture = texts[frame % KINDS] as Texture
    }
    app.render()
  }
}

Object.assign(globalThis, { bench: { open_cells, frames } })
void show()

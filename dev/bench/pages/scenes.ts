/** What the engine draws for the figures. Each `open_` begins with an empty stage. */
import { OZ_MATRIX } from '#core/names/matrices'
import { app } from '#engine/app'
import { colorMatrix } from '#engine/display/colorMatrix'
import { Group } from '#engine/display/Group'
import { List } from '#engine/kit/List'
import { ListItem } from '#engine/kit/ListItem'
import { Scroller } from '#engine/kit/Scroller'
import { Picture } from '#engine/pictures/Picture'
import { openStage } from '#engine/testing'
import { Label } from '#engine/text/Label'
import { draw_pictures, GROUPS, KINDS, LABELS, MOVING, PICTURES } from './textures'

/** What is drawn does not count, only the work for it. */
export const SHARPNESS = 0.05
const open_stage = () => openStage(1280, SHARPNESS)

const range = (length: number) => Array.from({ length }, (_, index) => index)
const pictures = draw_pictures()
const picture = (kind: number, left: number) => Object.assign(new Picture(pictures[kind % KINDS]), { left, top: 0 })
const label = (text: number, top: number) => Object.assign(new Label(), { text, size: 20, left: 0, top })

function cell(place: number): Group {
  const group = Object.assign(new Group(), { left: (place % 10) * 72, top: Math.floor(place / 10) * 120 })
  for (const n of range(PICTURES)) group.addChild(picture(n, n * 4))
  for (const n of range(LABELS)) group.addChild(label(1000 + ((place + n) % KINDS), 70 + n * 20))
  return group
}

/** Changes something before each frame that the browser draws. */
export async function play(count: number, change: (frame: number) => void): Promise<void> {
  for (const frame of range(count)) {
    change(frame)
    app.draw()
    await new Promise(requestAnimationFrame)
  }
}

let cells: Group[] = []

export async function open_cells(): Promise<void> {
  await open_stage()
  cells = range(GROUPS).map((place) => app.stage.addChild(cell(place)))
  app.draw()
}

/** Frames in each of which some pictures of every cell move. */
export const frames = (count: number): Promise<void> =>
  play(count, (frame) => {
    for (const { children } of cells) for (const picture of children.slice(0, MOVING)) picture.left = frame
  })

class Row extends ListItem<number> {
  private readonly label = this.addChild(Object.assign(new Label(), { size: 24, left: 80, top: 20 }))
  constructor() {
    super()
    this.height = 70
    this.addChild(picture(0, 0))
  }
  protected override dataChanged(): void {
    this.label.text = this.data
  }
}

let scroller = new Scroller()

export async function open_list(rows: number): Promise<void> {
  await open_stage()
  scroller = Object.assign(new Scroller(), { width: 720, height: 1280 })
  scroller.addChild(Object.assign(new List<number>(), { virtual: true, renderer: Row, data: range(rows) }))
  app.stage.addChild(scroller)
  app.draw()
}

/** Frames in each of which the list moves by half a row. */
export const scroll = (count: number): Promise<void> =>
  play(count, (frame) => {
    scroller.scrollV = frame * 35
  })

/** Draw calls of a frame with 300 cells, greyed or not. */
export async function draws(grey: boolean): Promise<number> {
  const { renderer, stage } = await open_stage()
  for (const place of range(300)) {
    const group = stage.addChild(cell(place))
    if (grey) group.paint = colorMatrix(OZ_MATRIX.GRAY)
  }
  app.draw()
  const { gl } = renderer
  const draw = gl.drawElements
  let calls = 0
  gl.drawElements = (...args) => {
    calls++
    draw.apply(gl, args)
  }
  renderer.render(stage.view)
  gl.drawElements = draw
  return calls
}

import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { app } from '#engine/app'
import { List } from '#engine/kit/List'
import { ListItem } from '#engine/kit/ListItem'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { Scroller } from '#engine/kit/Scroller'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { styled } from '#ui/theme/styled'
import { GeneralRender } from './GeneralRender'
import type { ItemCellData } from './ItemCellData'

const COUNT = 200
const ROUNDS = 41
const FRAMES = 120

/** A picture with its count and nothing else. */
class BareCell extends ListItem<ItemCellData> {
  private readonly picture = this.addChild(Object.assign(new Picture(), { width: 101, height: 101 }))
  private readonly label = this.addChild(Object.assign(styled(new Label(), 'count'), { right: 8, bottom: 5 }))

  protected override dataChanged(): void {
    const { type = 0, id = 0, num } = this.data ?? {}
    this.picture.source = Tools.get_item_res(type, id)
    this.label.text = num
  }
}

function grid(renderer: new () => ListItem<ItemCellData>): Scroller {
  const rows = ApiTool.getAPI('EQUIP')
  const list = new List<ItemCellData>()
  list.layout = Object.assign(new TileLayout(), { columns: 5, gapX: 12, gapY: 12, cellWidth: 120, cellHeight: 120 })
  list.renderer = renderer
  list.data = Array.from({ length: COUNT }, (_, i) => ({
    type: itemtype.ITEM,
    id: rows[i % rows.length]?.id ?? 0,
    num: i + 1,
  }))
  const scroller = Object.assign(new Scroller(), { left: 0, right: 0, top: 0, bottom: 0 })
  scroller.addChild(list)
  return scroller
}

/** From nothing to the first drawn frame. */
export function open_grid(renderer: new () => ListItem<ItemCellData> = GeneralRender): Scroller {
  const node = app.stage.addChild(grid(renderer))
  app.draw()
  return node
}

function opening(renderer: new () => ListItem<ItemCellData>, now: () => number): number {
  const start = now()
  const node = open_grid(renderer)
  const time = now() - start
  app.stage.removeChild(node)
  return time
}

/** ms of the quickest half of the frames in which a grid of cells scrolls through, until their pixels are there. */
function scrolling(now: () => number): number {
  const scroller = app.stage.addChild(grid(GeneralRender))
  const { gl } = app.renderer
  const pixel = new Uint8Array(4)
  const times = Array.from({ length: FRAMES }, (_, frame) => {
    const start = now()
    scroller.scrollV = (scroller.endV * frame) / FRAMES
    app.draw()
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel)
    return now() - start
  })
  app.stage.removeChild(scroller)
  return times.sort((a, b) => a - b)[FRAMES / 2] ?? 0
}

/**
 * 200 item cells against 200 bare pictures with labels, on the open stage: ms until each is drawn, and ms a frame while the
 * cells scroll. Pictures that were shown before stay in memory, so the second call counts.
 */
export function bench_cells(now: () => number): { cells: number; bare: number; ratio: number; frame: number } {
  const pairs = Array.from({ length: ROUNDS }, () => [opening(GeneralRender, now), opening(BareCell, now)] as const)
  const cells = Math.min(...pairs.map(([time]) => time))
  const bare = Math.min(...pairs.map(([, time]) => time))
  return { cells, bare, ratio: cells / bare, frame: scrolling(now) }
}

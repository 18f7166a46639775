import { Group } from '#engine/display/Group'
import type { Layout } from '#engine/display/layout'
import type { Taker } from '#engine/display/Touch'
import { List } from '#engine/kit/List'
import type { ListItem } from '#engine/kit/ListItem'
import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'
import { oz_grayfy } from '#ui/buttons/grey'

interface PagerOptions<T = unknown> {
  /** Of the pager and of each page. */
  width: number
  height: number
  /** The class of the rows. */
  render: new () => ListItem<T>
  /** The dots that count the pages: their distance, and their offset from the middle downwards. */
  point: { gap: number; vertical: number }
  source?: readonly (readonly T[])[]
  layout?: readonly Layout[]
}

/** A finger turns the page when it was this fast, in pixels a ms, or went over this share of it. */
const FAST = 0.3
const FAR = 0.5
const TURN = 200
const DOT = 16

const make_dot = (): Picture => Object.assign(new Picture('dot_png'), { width: DOT, height: DOT })

/** Grids side by side, of which one is seen. A finger turns to the next. */
export class PageUI<T = unknown> extends BasicUI<PagerOptions<T>> implements Taker {
  static override readonly S_NAME: string = 'PageUI'

  private readonly slide = new Group()
  private readonly dots = new Group()
  /** Stands on the dot of the page that is shown. */
  private readonly marker = make_dot()
  private readonly lists: List<T>[] = []
  private count = 0
  private page = 1
  private finger: { time: number; x: number } | null = null

  override pre_init(): void {
    const { width, height, point, source, layout } = this.adata
    this.width = width
    this.height = height
    this.clip = { x: 0, y: 0, width, height }
    for (const part of [this.slide, this.dots, this.marker]) this.addChild(part)
    for (const part of [this.dots, this.marker]) {
      part.horizontalCenter = 0
      part.verticalCenter = point.vertical
    }
    if (source && layout) this.set_source(source, layout)
  }

  /** The page that is shown, from 1. */
  get curPage(): number {
    return this.page
  }

  /** One layout a page. */
  set_source(pages: readonly (readonly T[])[], layouts: readonly Layout[]): void {
    this.count = pages.length
    this.page = 1
    for (const [index, rows] of pages.entries()) this.list_of(index, layouts[index] ?? null).data = rows
    this.lists.forEach((list, index) => {
      list.visible = index < pages.length
    })
    this.draw_dots()
    this.turn(false)
  }

  private list_of(index: number, layout: Layout | null): List<T> {
    const known = this.lists[index]
    if (known) return known
    const { width, height, render } = this.adata
    const list = Object.assign(new List<T>(), { x: index * width, width, height, renderer: render })
    if (layout) list.layout = layout
    this.lists.push(list)
    return this.slide.addChild(list)
  }

  private draw_dots(): void {
    const { count, dots, adata } = this
    while (dots.numChildren < count) oz_grayfy(dots.addChild(make_dot()))
    dots.children.forEach((dot, index) => {
      dot.x = index * adata.point.gap
      dot.present = index < count
    })
    this.marker.visible = count > 0
  }

  /** Brings the page into view. */
  private turn(slowly = true): void {
    const { adata, page, slide, marker, count } = this
    const x = (1 - page) * adata.width
    const horizontalCenter = (page - (1 + count) / 2) * adata.point.gap
    const ms = slowly ? (Math.abs(x - slide.x) / adata.width) * TURN : 0
    this.oz_tween(slide).to({ x }, ms)
    this.oz_tween(marker).to({ horizontalCenter }, ms)
  }

  // Fingers

  wants(dx: number, dy: number): boolean {
    return this.count > 1 && Math.abs(dx) > Math.abs(dy)
  }

  dragStart(x: number, _y: number, time: number): void {
    this.finger = { time, x }
  }

  dragMove(x: number): void {
    if (this.finger) this.slide.x = (1 - this.page) * this.adata.width + x - this.finger.x
  }

  dragEnd(time: number): void {
    const { finger, adata, slide, page, count } = this
    if (!finger) return
    this.finger = null
    const way = slide.x - (1 - page) * adata.width
    const fast = Math.abs(way) / Math.max(1, time - finger.time) >= FAST
    const step = fast || Math.abs(way) / adata.width >= FAR ? -Math.sign(way) : 0
    this.page = Math.max(1, Math.min(page + step, count))
    this.turn()
  }

  halt(): void {}
}

import type { Box } from '../../display/Box'
import { bounds, measure, naturalHeight, naturalWidth } from '../../display/layout'
import { LayoutBase, live } from './LayoutBase'
import { Run } from './Run'

type HorizontalAlign = 'left' | 'center' | 'right' | 'justify'
export type VerticalAlign = 'top' | 'middle' | 'bottom' | 'justify'

/** A group that holds only some of its elements. */
export interface Sparse {
  /** How many there are in all. */
  readonly elementCount: number
  elementIndex(element: Box): number
}

const isSparse = (group: object): group is Sparse => 'elementIndex' in group

/** How much of the free room lies before the elements. */
const BEFORE = { left: 0, top: 0, justify: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 }

interface Element {
  readonly node: Box
  readonly line: number
  /** Within its line. */
  readonly place: number
  readonly across: number
}

/**
 * Elements in lines, one line after another: what the vertical, the horizontal and the tile layout share.
 * "Along" is the direction in which lines follow each other, "across" the direction within a line.
 */
export abstract class LineLayout extends LayoutBase {
  declare paddingLeft: number
  declare paddingRight: number
  declare paddingTop: number
  declare paddingBottom: number
  /** 'justify' gives each element of a line an equal share of the room across it. */
  declare horizontalAlign: HorizontalAlign
  declare verticalAlign: VerticalAlign

  private readonly lines = new Run()
  /** Elements in the fullest line. */
  private most = 0

  /** Do the lines follow each other downwards? */
  abstract get downwards(): boolean
  protected abstract get lineGap(): number

  /** Elements in a line. */
  protected get perLine(): number {
    return 1
  }

  protected get gapAcross(): number {
    return 0
  }

  /** Room of each element; 0: as much as it needs. */
  protected get cell(): { readonly along: number; readonly across: number } {
    return { along: 0, across: 0 }
  }

  /** The elements that show between two points along the group: the first, and the one behind the last. */
  range(from: number, to: number): [number, number] {
    const { lines, perLine, padding } = this
    return [lines.at(from - padding) * perLine, (lines.at(to - padding) + 1) * perLine]
  }

  /** Where the line of an element begins, along the group. */
  start(index: number): number {
    return this.padding + this.lines.start(Math.floor(index / this.perLine))
  }

  /** Where it ends. */
  end(index: number): number {
    return this.padding + this.lines.end(Math.floor(index / this.perLine))
  }

  override measure(group: Box): void {
    const across = this.span(this.widest(this.survey(group)))
    const along = this.lines.length
    group.measuredWidth = this.paddingLeft + this.paddingRight + (this.downwards ? across : along)
    group.measuredHeight = this.paddingTop + this.paddingBottom + (this.downwards ? along : across)
  }

  override arrange(group: Box): void {
    const elements = this.survey(group)
    const { downwards, perLine, gapAcross, lines, horizontalAlign, verticalAlign } = this
    const width = group.boxWidth - this.paddingLeft - this.paddingRight
    const height = group.boxHeight - this.paddingTop - this.paddingBottom
    const [along, across] = downwards ? [height, width] : [width, height]
    const [alignAlong, alignAcross] = downwards ? [verticalAlign, horizontalAlign] : [horizontalAlign, verticalAlign]
    const stretched = alignAcross === 'justify' ? (across - gapAcross * (perLine - 1)) / perLine : 0
    const common = stretched || (perLine > 1 ? this.widest(elements) : 0)
    const before = BEFORE[alignAlong] * Math.max(0, along - lines.length)
    for (const element of elements) {
      const cell = common || element.across
      const a = before + lines.start(element.line)
      const b = BEFORE[alignAcross] * (across - this.span(cell)) + element.place * (cell + gapAcross)
      this.put(element.node, downwards ? b : a, downwards ? a : b, stretched)
    }
  }

  /** Measures the elements and brings the lines up to date. */
  private survey(group: Box): Element[] {
    const { downwards, perLine, lines } = this
    const nodes = this.elements(group)
    const sparse = isSparse(group) ? group : null
    const longest = new Map<number, number>()
    const elements = nodes.map((node, i) => {
      measure(node)
      const { width, height } = bounds(node, naturalWidth(node), naturalHeight(node))
      const index = sparse ? sparse.elementIndex(node) : i
      const line = Math.floor(index / perLine)
      const along = this.cell.along || (downwards ? height : width)
      longest.set(line, Math.max(longest.get(line) ?? 0, along))
      return { node, line, place: index % perLine, across: downwards ? width : height }
    })
    const count = sparse?.elementCount ?? nodes.length
    this.most = Math.min(count, perLine)
    lines.resize(Math.ceil(count / perLine), this.lineGap)
    for (const [line, length] of longest) lines.set(line, length)
    return elements
  }

  private widest(elements: readonly Element[]): number {
    return this.cell.across || elements.reduce((most, element) => Math.max(most, element.across), 0)
  }

  /** Length of the fullest line when its elements get this room. */
  private span(cell: number): number {
    return this.most * cell + this.gapAcross * Math.max(0, this.most - 1)
  }

  private put(node: Box, x: number, y: number, stretched: number): void {
    const width = stretched && this.downwards ? stretched / Math.abs(node.scaleX) : naturalWidth(node)
    const height = stretched && !this.downwards ? stretched / Math.abs(node.scaleY) : naturalHeight(node)
    const box = bounds(node, width, height)
    node.setBox(this.paddingLeft + x - box.x, this.paddingTop + y - box.y, width, height)
  }

  private get padding(): number {
    return this.downwards ? this.paddingTop : this.paddingLeft
  }
}

live(LineLayout, {
  paddingLeft: 0,
  paddingRight: 0,
  paddingTop: 0,
  paddingBottom: 0,
  horizontalAlign: 'left',
  verticalAlign: 'top',
})

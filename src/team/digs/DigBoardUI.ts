import type { Point } from '#engine/display/layout'
import { widget } from '#ui/base/view'
import { type Board, COLUMNS, type Tower } from '../state/digs/rules'
import { Acty533MapRender } from './Acty533MapRender'
import { Acty543TowerRender } from './Acty543TowerRender'
import skin from './DigBoardUI.skin.xml'

const CELL = 84
/** What is open of the ground: so many rows, beginning that far from its left edge. */
const ROWS = 7
const EDGE = 12
/** A tower stands on two cells each way; its roof reaches higher. */
const TOWER = { width: 180, height: 252, foot: 8 }

interface ShownBoard {
  board: Board
  towers: Readonly<Record<string, Tower>>
  /** Is a demon to be seen in that cell? */
  haunted(index: number): boolean
  dig(index: number): void
  strike(tower: number): void
}

/** The middle of a cell, or of the four on which a tower stands. */
export function middle_of(index: number, size = 1): Point {
  const half = (size * CELL) / 2
  return { x: (index % COLUMNS) * CELL + half, y: Math.floor(index / COLUMNS) * CELL + half }
}

export class DigBoardUI extends widget(skin) {
  set_data({ board, towers, haunted, dig, strike }: ShownBoard): void {
    this.when_ready(() => {
      this.cells.renderer = Acty533MapRender
      this.fit(board.length / COLUMNS)
      this.cells.data = board.map((cell, index) => ({ cell, haunted: haunted(index), tap: () => dig(index) }))
      this.place_towers(towers, strike)
    })
  }

  /** A board with more rows is drawn smaller. */
  private fit(rows: number): void {
    const scale = Math.min(1, ROWS / rows)
    const x = EDGE + ((1 - scale) * COLUMNS * CELL) / 2
    for (const part of [this.cells, this.towers_g, this.over_g])
      Object.assign(part, { x, scaleX: scale, scaleY: scale })
  }

  private place_towers(towers: ShownBoard['towers'], strike: ShownBoard['strike']): void {
    this.towers_g.removeChildren()
    for (const [key, tower] of Object.entries(towers)) {
      const index = Number(key)
      const { x, y } = middle_of(index, 2)
      const place = { x: x - TOWER.width / 2, y: y + CELL - TOWER.height + TOWER.foot }
      const data = { tower, tap: () => strike(index) }
      this.towers_g.addChild(Object.assign(new Acty543TowerRender(), { ...place, data }))
    }
  }
}

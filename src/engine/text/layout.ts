import { charactersOf, mayBreak } from './characters'
import { type LabelLook, type RunLook, runLook, type TextRun } from './look'

/** Fixed shares of the size, so that heights are equal on every phone whatever its fonts are. */
export const LINE_HEIGHT = 1.2
export const ASCENT = 0.98

/** The part of a run that stands on one line. */
export interface Piece {
  /** Index of the run in the flow. */
  run: number
  look: RunLook
  /** From the beginning of the line. */
  x: number
  width: number
  height: number
  characters: string[]
  /** Of each character, from the beginning of the line. */
  positions: number[]
}

export interface Line {
  x: number
  y: number
  width: number
  height: number
  /** From the top of the line. */
  baseline: number
  pieces: Piece[]
}

export interface TextLayout {
  width: number
  height: number
  lines: Line[]
  /** For lack of room some line ends, or all is smaller. */
  cramped: boolean
}

interface Cell {
  character: string
  run: number
  advance: number
}

interface Paragraph {
  cells: Cell[]
  /** Gives an empty paragraph its height. */
  size: number
}

/** Sums of widths may be off by less than this. */
const ROUNDING = 0.01
/** What shrinks keeps so much of its size, even where that is too much. */
const LEAST_SHARE = 0.5

/** Breaks the runs into lines no wider than `maxWidth`, or shrinks them to it. Blanks are kept as they are. */
export function layoutText(runs: readonly TextRun[], look: LabelLook, maxWidth: number): TextLayout {
  return look.shrink
    ? shrunk(brokenText(runs, look, Number.POSITIVE_INFINITY), look.size, maxWidth)
    : brokenText(runs, look, maxWidth)
}

function brokenText(runs: readonly TextRun[], look: LabelLook, maxWidth: number): TextLayout {
  const looks = runs.map((run) => runLook(look, run))
  const layout: TextLayout = { width: 0, height: 0, lines: [], cramped: false }
  const { letterSpacing, lineSpacing } = look
  for (const { cells, size } of paragraphsOf(runs, looks, letterSpacing)) {
    let start = 0
    do {
      const end = lineEnd(cells, start, maxWidth + letterSpacing + ROUNDING)
      const line = lineOf(cells.slice(start, end), looks, size, letterSpacing)
      layout.width = Math.max(layout.width, line.width)
      layout.height += line.height + (layout.lines.length ? lineSpacing : 0)
      layout.lines.push(line)
      start = end
      layout.cramped ||= start < cells.length
    } while (start < cells.length)
  }
  return layout
}

/** Sizes stay whole, since glyphs are drawn for each. Lines keep their height, so that nothing around them moves. */
function shrunk(text: TextLayout, size: number, maxWidth: number): TextLayout {
  if (text.width <= maxWidth + ROUNDING) return text
  const share = Math.max(LEAST_SHARE, Math.floor((size * maxWidth) / text.width) / size)
  for (const line of text.lines) {
    line.width *= share
    line.baseline = line.height / 2 + (line.baseline - line.height / 2) * share
    for (const piece of line.pieces) {
      piece.x *= share
      piece.width *= share
      piece.height *= share
      piece.positions = piece.positions.map((x) => x * share)
      piece.look = { ...piece.look, size: piece.look.size * share, stroke: piece.look.stroke * share }
    }
  }
  return { ...text, width: text.width * share, cramped: true }
}

/** An empty text has none; a break at the end begins another. */
function paragraphsOf(runs: readonly TextRun[], looks: RunLook[], letterSpacing: number): Paragraph[] {
  const paragraphs: Paragraph[] = []
  for (const [run, { face, size }] of looks.entries()) {
    const text = String(runs[run]?.text ?? '')
    if (!text) continue
    for (const [index, part] of text.split(/\r\n?|\n/).entries()) {
      if (index || !paragraphs.length) paragraphs.push({ cells: [], size })
      const cells = paragraphs.at(-1)?.cells
      for (const character of charactersOf(part))
        cells?.push({ character, run, advance: face.advance(character) * size + letterSpacing })
    }
  }
  return paragraphs
}

/** Index after the last cell of the line that begins at `start`. */
function lineEnd(cells: Cell[], start: number, maxWidth: number): number {
  let width = 0
  for (let i = start; i < cells.length; i++) {
    const cell = cells[i] as Cell
    width += cell.advance
    if (width > maxWidth && i > start && cell.character !== ' ') return lastBreak(cells, start, i)
  }
  return cells.length
}

/** Where no break is allowed, it comes at `end` all the same: long words, and labels one character wide. */
function lastBreak(cells: Cell[], start: number, end: number): number {
  let at = end
  while (at > start && !mayBreak(cells[at - 1]?.character ?? '', cells[at]?.character ?? '')) at--
  if (at === start) return end
  for (let i = at - 1; i > start && cells[i]?.character === ' '; i--) (cells[i] as Cell).advance = 0
  return at
}

function lineOf(cells: Cell[], looks: RunLook[], emptySize: number, letterSpacing: number): Line {
  const pieces: Piece[] = []
  let piece: Piece | undefined
  let x = 0
  let size = 0
  for (const { character, run, advance } of cells) {
    if (piece?.run !== run) {
      const look = looks[run] as RunLook
      piece = { run, look, x, width: 0, height: look.size * LINE_HEIGHT, characters: [], positions: [] }
      pieces.push(piece)
      size = Math.max(size, look.size)
    }
    piece.characters.push(character)
    piece.positions.push(x)
    x += advance
    piece.width = x - piece.x
  }
  size ||= emptySize
  const width = cells.length ? x - letterSpacing : 0
  return { x: 0, y: 0, width, height: size * LINE_HEIGHT, baseline: size * ASCENT, pieces }
}

/** Of the free room, what comes before the text. */
export const SHARE = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 }

/** Places the lines in a box. */
export function alignText(layout: TextLayout, width: number, height: number, look: LabelLook): void {
  let y = (height - layout.height) * SHARE[look.verticalAlign]
  for (const line of layout.lines) {
    line.x = (width - line.width) * SHARE[look.textAlign]
    line.y = y
    y += line.height + look.lineSpacing
  }
}

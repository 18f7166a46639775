import { Face } from './Face'
import { familiesFor } from './families'

export type Color = number | string
export type TextAlign = 'left' | 'center' | 'right'
export type VerticalAlign = 'top' | 'middle' | 'bottom'

/** How characters look. Sizes are stage units. */
export interface TextStyle {
  size: number
  textColor: Color
  bold: boolean
  italic: boolean
  underline: boolean
  /** Width of the outline around each character. */
  stroke: number
  strokeColor: Color
  /** "body", "title" or a CSS list. */
  fontFamily: string
  /** "event:" and a text: a tap on the run raises "link" with that text. */
  href: string
}

export interface TextRun {
  text: string | number
  /** What is missing here is as in the label. */
  style?: Partial<TextStyle> | null
}

/** What is drawn in place of the colours that a text asks for. */
export type Inks = (color: number) => number

let findInks: (color: number) => Inks | undefined = () => undefined

/** A theme says which colours tell the ground that a label stands on, and with which inks one writes there. */
export function setInks(find: typeof findInks): void {
  findInks = find
}

export const inksBeside = (color: Color): Inks | undefined => findInks(colorOf(color))

/** How a whole text looks. */
export interface LabelLook extends TextStyle {
  /** Those of the last of its colours that told its ground. */
  inks?: Inks
  /** Between characters; may be negative. */
  letterSpacing: number
  /** Between lines; may be negative. */
  lineSpacing: number
  textAlign: TextAlign
  verticalAlign: VerticalAlign
  /** Off: lines end only where the text breaks them. */
  wrap: boolean
  /** In place of breaking, a text that is too wide for its room is drawn smaller. */
  shrink: boolean
}

export const PLAIN: Readonly<LabelLook> = {
  size: 24,
  textColor: 0xffffff,
  bold: false,
  italic: false,
  underline: false,
  stroke: 0,
  strokeColor: 0,
  fontFamily: 'body',
  href: '',
  letterSpacing: 0,
  lineSpacing: 0,
  textAlign: 'left',
  verticalAlign: 'top',
  wrap: true,
  shrink: false,
}

/** The look of a run with nothing left open. */
export interface RunLook {
  face: Face
  size: number
  color: number
  underline: boolean
  stroke: number
  strokeColor: number
  href: string
}

/** Accepts 0xc4321f, "#C4321F", "0xC4321F" and "12857887". */
function colorOf(value: Color): number {
  if (typeof value === 'number') return value
  return Number(value.startsWith('#') ? `0x${value.slice(1)}` : value) || 0
}

export function runLook(own: TextStyle & Pick<LabelLook, 'inks'>, { text, style }: TextRun): RunLook {
  const family = style?.fontFamily ?? own.fontFamily
  const bold = (style?.bold ?? own.bold) || family === 'title'
  const color = colorOf(style?.textColor ?? own.textColor)
  return {
    face: Face.of(familiesFor(family, String(text)), bold, style?.italic ?? own.italic),
    size: style?.size ?? own.size,
    color: own.inks?.(color) ?? color,
    underline: style?.underline ?? own.underline,
    stroke: style?.stroke ?? own.stroke,
    strokeColor: colorOf(style?.strokeColor ?? own.strokeColor),
    href: style?.href ?? own.href,
  }
}

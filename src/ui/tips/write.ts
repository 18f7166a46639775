import type { Label } from '#engine/text/Label'
import type { Color, TextRun } from '#engine/text/look'

/** What a tip says, and how. */
export interface Words {
  /** Runs with a look of their own; without them the text. */
  flow?: TextRun[]
  text?: string | number
  textColor?: Color
  size?: number
  lineSpacing?: number
}

/** What is not given stays as the layout has it. */
export function write(label: Label, { flow, text = '', textColor, size, lineSpacing }: Words): void {
  if (textColor !== undefined) label.textColor = textColor
  if (size) label.size = size
  if (lineSpacing !== undefined) label.lineSpacing = lineSpacing
  label.textFlow = flow || String(text)
}

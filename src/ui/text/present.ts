import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'

/** Shows a part of a layout, or takes it away together with its place. */
export function present(part: DisplayNode, there: boolean): void {
  part.visible = part.includeInLayout = there
}

/** Writes a line, which has no place without words. */
export function write_line(label: Label, text: TextRun[] | string | null | undefined): void {
  label.textFlow = text
  present(label, !!label.text)
}

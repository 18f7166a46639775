import type { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'

/** Writes a line, which has no place without words. */
export function write_line(label: Label, text: TextRun[] | string | null | undefined): void {
  label.textFlow = text
  label.present = !!label.text
}

import type { Label } from '#engine/text/Label'

/** A title that names somebody: all of it stands in the typeface of the names that people give. */
export function personal_title(label: Label, text: string): void {
  label.fontFamily = 'body'
  label.text = text
}

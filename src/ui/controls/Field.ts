import { Group } from '#engine/display/Group'
import type { NodeEvent } from '#engine/display/NodeEvent'
import { Picture } from '#engine/pictures/Picture'
import { TextInput } from '#engine/text/TextInput'

/** The ground of a text that can be typed: a gold ring shows where the player is typing. */
export class Field extends Group {
  protected override onAdded(): void {
    super.onAdded()
    const text = this.children.find((child) => child instanceof TextInput)
    for (const type of ['focusIn', 'focusOut']) text?.on(type, this.light, this)
  }

  private light({ type }: NodeEvent): void {
    const face = this.children.find((child) => child instanceof Picture)
    if (face) face.source = type === 'focusIn' ? 'input-on_png' : 'input_png'
  }
}

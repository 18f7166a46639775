import type { DisplayNode } from '#engine/display/DisplayNode'
import { Picture } from '#engine/pictures/Picture'
import type { Skin } from '#engine/skin/Skin'
import { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import { BasicRender } from '#ui/base/BasicRender'

type Fillable = { set_data(value: unknown): void }

/** A row that has no code of its own: its skin is the list's choice, and each part shows the field of its name. */
export class PingbiRender extends BasicRender<Record<string, unknown>> {
  static override readonly S_NAME: string = 'PingbiRender'
  /** For lists that name none. */
  static override skin: Skin | undefined

  /** Parts that a record has filled: they are emptied when the next one lacks the field. */
  private readonly filled = new Set<string>()

  override oz_dataChanged(): void {
    for (const name in this.data) this.filled.add(name)
    for (const name of this.filled) this.fill(this.parts[name], this.data?.[name])
  }

  private fill(part: DisplayNode | undefined, value: unknown): void {
    if (part instanceof Label) part.textFlow = value as TextRun[]
    else if (part instanceof Picture) part.source = value as string
    else if (part && 'set_data' in part && value !== undefined) (part as unknown as Fillable).set_data(value)
  }
}

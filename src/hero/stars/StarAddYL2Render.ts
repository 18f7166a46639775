/*
 * Passes each tier of the list on to the `add` part, which draws it.
 */
import { row } from '#ui/base/view'
import type { Tier } from '#ui/growth/StarAdd2'
import skin from './StarAddYL2Render.skin.xml'

export class StarAddYL2Render extends row(skin)<Tier> {
  override oz_dataChanged(): void {
    if (this.data) this.add.set_data(this.data)
  }
}

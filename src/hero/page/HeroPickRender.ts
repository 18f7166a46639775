import { set_tishi } from '#ui/buttons/red_dot'
import { HeroBaseRender } from '#ui/cells/HeroBaseRender'

/** A head in the row of all heroes, with its red dot. */
export class HeroPickRender extends HeroBaseRender {
  static override readonly S_NAME: string = 'HeroPickRender'

  override oz_dataChanged(): void {
    super.oz_dataChanged()
    set_tishi(this, this.data && 'ts' in this.data && this.data.ts, { right: 0, top: 0 })
  }
}

import { TabRender } from '#ui/controls/TabRender'

/** A tab of the training screen. One that is hidden keeps its index. */
export class HeroTrainRender extends TabRender {
  override oz_dataChanged(): void {
    super.oz_dataChanged()
    if (this.data?.hidden) Object.assign(this, { visible: false, minWidth: 0, width: 0 })
  }
}

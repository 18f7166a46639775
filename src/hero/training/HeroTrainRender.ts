import { TabRender } from '#ui/controls/TabRender'

/** A tab of the training screen, narrow enough for six. One that is hidden keeps its index. */
export class HeroTrainRender extends TabRender {
  override oz_dataChanged(): void {
    super.oz_dataChanged()
    Object.assign(this.label_t ?? {}, { left: 8, right: 8 })
    if (this.data?.hidden) Object.assign(this, { visible: false, minWidth: 0, width: 0 })
  }
}

import { type TabData, TabRender } from '#ui/controls/TabRender'

/** A tab of the training screen, as narrow as its word, so that there is room for six. One that is hidden keeps its index. */
export class HeroTrainRender extends TabRender {
  override oz_dataChanged(): void {
    super.oz_dataChanged()
    const { hidden, txt = '' }: Partial<TabData> = this.data ?? {}
    if (this.label_t) {
      this.label_t.left = 8
      this.label_t.right = 8
    }
    this.visible = !hidden
    this.minWidth = 0
    this.width = hidden ? 0 : 40 + 28 * String(txt).length
  }
}

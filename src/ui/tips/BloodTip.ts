import { dressed } from '#ui/base/view'
import { type Blood, blood_flow } from './blood_flow'
import { ImageTip, type TipData } from './ImageTip'
import skin from './TextScroTip.skin.xml'

const WIDTH = 420

/** What runs in the blood of a consort or child, and how it thins out. */
export class BloodTip extends dressed(ImageTip<TipData & Blood>, skin) {
  static override readonly S_NAME = 'BloodTip'

  override init_view_by_type(): void {
    this.desc_t.maxWidth = WIDTH
    this.desc_t.textFlow = blood_flow(this.adata)
    this.scrolls = this.sco.endV > 0
  }
}

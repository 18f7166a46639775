import { GeneralRender } from './GeneralRender'
import { open_thing } from './open_thing'

/** The icon of a thing that tells what it is when it is tapped. */
export class GenTipRender extends GeneralRender {
  static override readonly S_NAME: string = 'GenTipRender'

  override init_render(): void {
    this.oz_evter(this, 'touchTap', this.showTips)
  }

  showTips(): void {
    if (this.data) open_thing(this, this.data)
  }
}

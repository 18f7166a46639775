import { ZDLoadingUI } from './ZDLoadingUI'

/** ms. */
const FADE = 300

/** The same as a curtain: it fades in, and out again over the battle. */
export class PVELoading extends ZDLoadingUI {
  static override readonly S_NAME: string = 'PVELoading'
  private ending: 0 | 1 | 3 = 0

  override pre_init(): void {
    super.pre_init()
    this.alpha = 0
    this.oz_tween(this).to({ alpha: 1 }, FADE)
  }

  override hide_self(): 1 | 2 | 3 {
    if (this.ending) return this.ending
    this.ending = 1
    this.oz_remove_tween(this)
    this.oz_tween(this)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        this.ending = 3
        this.emit('over')
      })
    return 2
  }
}

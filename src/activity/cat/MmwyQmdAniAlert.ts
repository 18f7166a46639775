import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { Animation } from '#engine/motion/Animation'
import { popup } from '#ui/base/view'
import skin from './MmwyQmdAniAlert.skin.xml'

interface CatCare {
  type: 'eat' | 'play'
  /** How much more it trusts her. */
  qinmi: number
  /** A page of its diary has opened, which comes next. */
  page?: boolean
}

const SIZE = 1.4
/** ms until it is glad, and until it is over. */
const GLAD = 1400
const OVER = 3200

/** What the cat does when she has fed it or played with it. */
export class MmwyQmdAniAlert extends popup(skin)<CatCare> {
  private readonly figure = new Animation('cathd')

  override init_view_by_type(): void {
    const { figure } = this
    const { type, qinmi } = this.adata
    figure.scaleX = SIZE
    figure.scaleY = SIZE
    this.stand_g.addChild(figure.play(type))
    this.gain_t.text = Tools.format(Lang.mmwy011, qinmi)
    this.oz_time(() => figure.play('glad'), this, GLAD)
    this.oz_time(this.btn_click, this, OVER)
  }

  /** A tap, or its time is over. */
  override btn_click(): void {
    this.close_self()
    if (this.adata.page) Tools.pop_view('ActyMmwyDayTxtAlert', { open: 'new_rj' })
  }
}

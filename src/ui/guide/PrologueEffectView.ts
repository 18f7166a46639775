import type { AlertActions } from '#ui/base/AlertView'
import { popup } from '#ui/base/view'
import skin from './PrologueEffectView.skin.xml'

const DAWN = 1800
const REST = 900

/** The palace comes out of the dark before the first tale begins. A tap goes on at once. */
export class PrologueEffectView extends popup(skin)<Pick<AlertActions, 'success'>> {
  override fullcover = true
  override eject = 0

  override init_view_by_type(): void {
    this.oz_evter(this, 'touchTap', this.go_on)
    this.oz_tween(this.dark_r).to({ alpha: 0 }, DAWN).wait(REST).to({ alpha: 1 }, REST).call(this.go_on, this)
  }

  private go_on(): void {
    this.close_self()
    this.adata.success?.()
  }
}

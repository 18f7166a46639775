import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import skin from './SceneAlert.skin.xml'

interface Shown {
  id: number
  /** CS_CHANGE_BG: she has just moved in. */
  t?: string
}

const WAIT = 100
const SLIDE = 200
const PULSE = 2000

/** She in a place at home: to look at it, or because she lives there now. */
export class SceneAlert extends popup(skin)<Shown> {
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.SCENE']

  override fullcover = true

  override init_view_by_type(): void {
    const { me, back_ui, adata } = this
    const { dressed, dressed_space } = retrv('ClothesProxy')
    me.set_clothes_ids(retrv('GameProxy').cloth_flag === 2 ? dressed_space : dressed)
    me.set_scene(adata.id)
    back_ui.btitle = Lang.tx053
    back_ui.visible = adata.t !== OZ_NETS.CS_CHANGE_BG
    if (!back_ui.visible) this.celebrate()
    this.oz_evter(back_ui, 'touchTap', () => this.close_self())
  }

  /** A tap anywhere goes on, as soon as she is told so. */
  private celebrate(): void {
    const { ef_g, tip_t } = this
    ef_g.visible = true
    this.oz_tween(ef_g)
      .wait(WAIT)
      .to({ left: (this.width - ef_g.width) / 2 }, SLIDE)
    this.oz_time(
      () => {
        tip_t.visible = true
        this.oz_tween(tip_t, { loop: true }).to({ alpha: 0.8 }, PULSE).to({ alpha: 1 }, PULSE)
      },
      this,
      WAIT + SLIDE,
    )
    this.oz_evter(this, 'touchTap', () => tip_t.visible && this.close_self())
  }
}

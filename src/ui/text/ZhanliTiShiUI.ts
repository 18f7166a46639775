import { get_elf, get_hero } from '#core/battle/lookup'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './ZhanliTiShiUI.skin.xml'

/** The body of SHOW_TOP_UI: the power, whether it has risen, and the hero or spirit if it is not that of the whole lineup. */
interface PowerChange {
  type: 'zhanli'
  add: boolean
  zl: number
  mid?: number
}

const RISE = 180
const STAY = 1400
const FADE = 200
const DEPTH = 24
/** It stands on the title of the screen: whatever has grown is shown below. */
const TOP = 12

/** Tells that the fight power has changed; the latest change takes the place of the one before. */
export class ZhanliTiShiUI extends widget(skin)<PowerChange> {
  /** The change that is shown once whatever hides it has ended. */
  static ZLTS_DATS: PowerChange | undefined

  override pre_init(): void {
    const { add, zl, mid = 0 } = this.adata
    this.whose_t.text = String(get_hero(mid)?.hero_name ?? get_elf(mid)?.elf_name ?? '')
    this.whose_t.present = mid > 0
    this.zl_t.text = amount_text(zl)
    this.arrow_p.rotation = add ? -90 : 90
    for (const other of [...(this.parent?.children ?? [])])
      if (other instanceof ZhanliTiShiUI && other !== this) other.remove_self()
    this.oz_tween(this)
      .set({ alpha: 0, verticalCenter: undefined, top: TOP + DEPTH })
      .to({ alpha: 1, top: TOP }, RISE, 'out')
      .wait(STAY)
      .to({ alpha: 0 }, FADE)
      .call(this.remove_self, this)
  }
}

import { chance } from '#core/chance'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { kind_of } from '#hero/state/awakening/embodiment_rules'
import { popup } from '#ui/base/view'
import { write_upright } from '#ui/text/upright'
import skin from './HsfzAniView.skin.xml'

/** ms before she can go on, and in which figure and words slide in. */
const REST = 1000
const SLIDE = 300
const AWAY = 260

/** It has so many things to say. Where one is missing, it is silent now and then. */
const LINES = 3

/** Presents a new embodiment, by its id. */
export class HsfzAniView extends popup(skin)<{ mid: number }> {
  override fullcover = true
  override eject = 0

  override init_view_by_type(): void {
    const { mid } = this.adata
    const { name = '', bubble = '' } = kind_of(mid) ?? {}
    const word = String(bubble).split('|')[chance.below(LINES)] ?? ''
    this.hero_p.source = Tools.get_mn_res(mid, 'lh')
    write_upright(this.name_t, name)
    this.kind_t.text = Lang.hsTitle
    this.word_t.text = word
    this.word_g.visible = !!word
    const { x } = this.hero_p
    this.hero_p.alpha = 0
    this.hero_p.x = x + AWAY
    this.oz_tween(this.hero_p).to({ alpha: 1, x }, SLIDE)
    this.word_g.alpha = 0
    this.oz_tween(this.word_g).wait(SLIDE).to({ alpha: 1 }, SLIDE)
    this.oz_time(
      () => {
        this.hint_t.visible = true
      },
      this,
      REST,
    )
  }

  override btn_click(): void {
    if (this.hint_t.visible) this.close_self()
  }

  override on_remove(): void {
    Tools.fresh_view({ key: 'hcAniEnd' }, 'HuaShenScreen')
  }
}

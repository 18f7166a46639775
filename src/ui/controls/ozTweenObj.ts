import { AttrTools } from '#core/battle/AttrTools'
import { hit_type } from '#core/battle/enums'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Label } from '#engine/text/Label'
import { BasicUI } from '#ui/base/BasicUI'
import '#ui/theme/theme'

/** What a number says about a hit. */
export interface HitNumber {
  type: hit_type
  value: number | string
  /** Shown instead of the number. */
  ui?: DisplayNode
  [more: string]: unknown
}

interface FloatingOptions {
  o_type: string
  o_param: HitNumber
  t_type?: string
  /** How far it travels. */
  t_param?: { ex?: number; ey?: number }
  /** ms that it takes. */
  c_time: number
}

/** Font, and the signs before the amount: the font draws letters as words. */
const LOOKS: { readonly [type in hit_type]?: readonly [font: string, sign: string] } = {
  [hit_type.baoji]: ['baoji_fnt', ''],
  [hit_type.heal]: ['heal_fnt', 'x+'],
  [hit_type.SelfHealing]: ['heal_fnt', 'h+'],
  [hit_type.gedang]: ['ljjie_fnt', 'g+'],
  [hit_type.shield]: ['damage_fnt', 'd'],
  [hit_type.dotdamage]: ['dotdamage_fnt', ''],
  [hit_type.Poison]: ['dotdamage_fnt', 'c'],
  [hit_type.shengyu]: ['mpdown_fnt', 's'],
  [hit_type.shenwei]: ['shenwei_fnt', 's'],
  [hit_type.pojie]: ['fjjie_fnt', 'p'],
  [hit_type.ftan]: ['damage_fnt', 'f'],
  [hit_type.zheshe]: ['damage_fnt', 'z'],
  [hit_type.rapt]: ['damage_fnt', 'r'],
  [hit_type.guardhit]: ['guardhit_fnt', ''],
  [hit_type.mp]: ['mpdown_fnt', ''],
}

/** A number that travels from where it is put and is gone when it has arrived. Its scale and opacity are the caller's. */
export class ozTweenObj extends BasicUI<FloatingOptions> {
  static override readonly S_NAME: string = 'ozTweenObj'

  override pre_init(): void {
    this.init_param()
    const { t_param: { ex = 0, ey = 0 } = {}, c_time } = this.adata
    this.oz_tween(this)
      .to({ x: this.x + ex, y: this.y + ey }, c_time)
      .call(this.remove_self, this)
  }

  /** Draws what travels. */
  init_param(): void {
    const { type, value, ui } = this.adata.o_param
    if (ui) this.addChild(ui)
    else this.show_number(value, ...(LOOKS[type] ?? (['damage_fnt', ''] as const)))
  }

  /** Stands around the point where it was put. */
  private show_number(value: number | string, font: string, sign: string): void {
    const amount = typeof value === 'number' ? AttrTools.readable(AttrTools.num2str(value, { yue: 2 })) : value
    const plus = Number(value) > 0 && !sign.includes('+') ? '+' : ''
    const label = this.addChild(Object.assign(new Label(), { font, text: plus + sign + amount, touchEnabled: false }))
    label.anchorX = label.textWidth / 2
    label.anchorY = label.textHeight / 2
  }
}

/*
 * Shows one fighter's damage as a number and as a bar measured against `most`. The bar is built
 * empty and is filled only when the reveal reaches its step.
 */
import { role_type } from '#core/battle/enums'
import { widget } from '#ui/base/view'
import { unit_name } from '../common/names'
import type { Fighter } from '../state/reports'
import { amount } from '../state/result_rows'
import skin from './DamageUI.skin.xml'
import type { Step } from './Reveal'

export class DamageUI extends widget(skin)<Fighter & { most: number }> {
  override pre_init(): void {
    const { record, damage, most } = this.adata
    const { mid, talent, roletype } = record
    // Spirits and heroes share the head but are drawn by different methods.
    if (roletype === role_type.yao) this.head_ui.set_elf_data(mid, talent)
    else this.head_ui.set_data(mid, talent)
    this.name_t.text = unit_name(mid)
    this.damage_t.text = amount(damage)
    // If nobody did damage, `most` is 0, and 1 stands in so that the bar has a range.
    this.bar.set_res({ up: 'bar-gold_png', max: most || 1 })
    this.bar.value = 0
  }

  steps(): Step[] {
    const fill = (): void => {
      this.bar.value = this.adata.damage
    }
    // Playing and finishing do the same, as setting the value twice does no harm.
    return [{ ms: 0, play: fill, finish: fill }]
  }
}

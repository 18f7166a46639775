/*
 * Fills a row from one child's record: head, title and name, charm, and the two skill slots.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { type ChildRecord, full_name } from '../state/records'
import skin from './HzCFRender.skin.xml'

const PEERLESS = 100

/** A child's name, charm and skills. The peerless wear a ring of light. */
export class HzCFRender extends row(skin)<ChildRecord> {
  override oz_dataChanged(): void {
    const child = this.data
    if (!child) return
    // A charm of exactly 100 earns the ring, 99 does not. The flag goes on a copy, leaving the
    // record alone.
    this.head.data = { ...child, improve_charm: Number(child.meili >= PEERLESS) }
    // Without a fenghao the '·' goes too.
    this.name_t.text = [child.fenghao, full_name(child) || Lang.hzs05].filter(Boolean).join('·')
    this.name_t.textColor = Tools.num2color(child.meili)
    this.meili_t.text = `${Lang.mli}：${amount_text(child.meili)}`
    this.first_t.set_data(child, 0)
    this.second_t.set_data(child, 1)
  }
}

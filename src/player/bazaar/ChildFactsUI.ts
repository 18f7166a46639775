/*
 * Fills a small panel with a child's portrait, name, charm, blood line and grades. The child is
 * stored as soon as it is given, while the drawing waits until the parts of the skin are ready.
 * The tap handler is set up once and reads the stored child, so it tells of whoever was given
 * last.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { format_qianli_lv, format_stren_lv, grade_text } from '#palace/state/grades'
import { type ChildRecord, full_name } from '#palace/state/records'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './ChildFactsUI.skin.xml'

/** What buyers and matchmakers want to know of a child. A tap on its blood line tells what that gives. */
export class ChildFactsUI extends widget(skin) {
  private child: ChildRecord | undefined

  override pre_init(): void {
    this.oz_evter(this.facts_t, 'touchTap', () => {
      const { child } = this
      // A tap may come before a child has been given.
      if (!child) return
      const { wenhua, daishu } = Tools.get_xuetong_info(child)
      Tools.show_tip(this.facts_t, { type: 'blood', wenhua, daishu, meili: child.meili })
    })
  }

  set_data(child: ChildRecord): void {
    this.child = child
    this.when_ready(() => {
      const strength = grade_text(format_stren_lv(child.strengthen_level))
      const [, potential] = format_qianli_lv(child.blood_potential)
      this.head.data = child
      // A child without a title gets no leading dot, since missing parts are dropped before
      // joining.
      this.name_t.text = [child.fenghao, full_name(child)].filter(Boolean).join('·')
      this.facts_t.text = `${Lang.mli}${amount_text(child.meili)}　${Lang.fzxt}：${Tools.get_xuetong_info(child).str}`
      this.first_t.set_data(child, 0)
      this.second_t.set_data(child, 1)
      this.grades_t.text = `${Lang.hzs147}：${strength}　${Lang.hzs148}：${potential}`
    })
  }
}

/*
 * Shows the hive's level, progress and effect, and feeds it with honey. All figures come from
 * `YhyProxy`; the screen itself holds just the number chosen in `count_ui`. `feed` changes nothing
 * locally: it sends a request, and the view follows when a notice about red dots or item numbers
 * calls `fresh_cview`. `room` decides both what is offered and what a tap on the button does.
 */
import { hive_add } from '#core/battle/power/sources/gardens'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { out_of } from '#ui/cells/amounts'
import { attr_lines } from '#ui/growth/CompareUI'
import { palace_dots } from '../state/dots'
import { HONEY, honey_room } from '../state/hive'
import skin from './FChaoScreen.skin.xml'

/** The hive: honey raises it, and it makes every hero stronger. */
export class FChaoScreen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () => ['api.FENGCHAO', 'api.FCHAO_SKILL', `data.${OZ_NETS.CS_FENGCHAO_INFO}`]

  override init_view(): void {
    this.honey_ui.set_data({ type: itemtype.ITEM, id: HONEY.id, name: '', add: false })
    const taps = [
      [this.back_ui.back_b, () => Tools.scene_change('YHYuanScreen')],
      [this.skill_b, () => Tools.pop_view('FChaoSkillAlert')],
      [this.feed_b, () => this.feed()],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
    this.back_ui.add_sm_btn('hive', Lang.garden_help_hive)
    const fresh = () => this.fresh_cview()
    this.oz_mediator(on_notices({ [OZ_NOTICE.XIAOHONGDIAN]: fresh, [OZ_NOTICE.ITEM_NUM_CHANGED]: fresh }))
    fresh()
  }

  override fresh_cview(): void {
    const { fchao_info: info, cur_exp, fchao_fengmi_num: honey } = retrv('YhyProxy')
    // Without hive data nothing is drawn; a later refresh fills the screen.
    if (!info) return
    const { fchao_lv, fchao_last_exp: from, fchao_next_exp: to, sk_lv } = info
    // Undefined at the top level, where the table has no next row; the comparison then has a
    // present side only.
    const next = ApiTool.getAPINode('FENGCHAO', { level: fchao_lv + 1 })?.level
    // Both sides use the same `sk_lv`, so the difference shown comes from the hive's level alone.
    const adds = (level: number) => hive_add({ fchao_lv: level, sk_lv })
    this.compare.set_data({
      lines: attr_lines(adds(fchao_lv), next ? adds(next) : undefined),
      names: [`${fchao_lv}${Lang.ji}`, next ? `${next}${Lang.ji}` : undefined],
      of: 'hive',
    })
    // The bar counts from the start of the level. From 100 to 250 with 180 gathered it reads 80 of
    // 150; with 300 gathered the value is held at 150.
    const max = to - from
    const value = Math.min(cur_exp, to) - from
    this.exp_bar.max = max
    this.exp_bar.value = value
    this.exp_bar.text = out_of(value, max)
    const room = this.room
    // Three cases: empty while honey still fits, the limit text if a further level exists, and
    // another text at the top. `feed` floats this same text, so it has to be set here.
    this.limit_t.text = room ? '' : next ? Lang.garden_hive_limit : Lang.yhy057
    this.count_ui.visible = room > 0
    // Bounded by what fits and what she has: room for 30 with 12 honey allows 12. The number
    // already chosen is passed back in, so a refresh does not reset it.
    this.count_ui.set_res({ min: 1, max: Math.min(room, honey), value: this.count_ui.value, input: true })
    this.feed_b.dimmed = !room || !honey
    set_tishi(this.feed_b, Tools.get_tishi(palace_dots.hive))
    set_tishi(this.skill_b, Tools.get_tishi('yhy_fchao_skill_up'))
  }

  /** How much honey the hive still takes. */
  private get room(): number {
    const { cur_exp, fchao_limit_lv } = retrv('YhyProxy')
    return honey_room(cur_exp, fchao_limit_lv)
  }

  /**
   * A full hive is reported first, even if honey is lacking too. Without honey the ways to get it
   * open; otherwise at least 1 is sent, also when the counter stands at 0.
   */
  private feed(): void {
    if (!this.room) Tools.float(this.limit_t.text)
    else if (!retrv('YhyProxy').fchao_fengmi_num) Tools.pop_view('GetWayView', { type: itemtype.ITEM, id: HONEY.id })
    else Tools.cs_data({ t: OZ_NETS.CS_FENGCHAO_FEED, num: Math.max(1, this.count_ui.value) })
  }
}

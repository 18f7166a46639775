/*
 * Shows one barrier at a time from the BARRIERMAIN table with the level it has in HeroProxy, and
 * offers to advance it. fresh_pop rebuilds the list and the two tabs, then draw fills the rest
 * from the selected row. draw also runs when the selection or the tab changes, so it reads the
 * level anew instead of keeping it.
 */
import { attributes } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Gain, GainRender } from '#hero/common/GainRender'
import { barrier_ladder, barrier_rows } from '#hero/state/awakening/formation_rules'
import { widget } from '#ui/base/view'
import { BarrierRender } from './BarrierRender'
import { stage_name } from './ZFJJYLanAlert'
import skin from './ZhenFaJJIEUI.skin.xml'

const ADVANCE = 0
const EFFECTS = 1

/** The barriers that stand beside the formations. Each advances by itself. */
export class ZhenFaJJIEUI extends widget(skin) {
  override pre_init(): void {
    this.line_list.renderer = BarrierRender
    this.attr_list.renderer = GainRender
    this.oz_evter(this.line_list, 'change', this.draw)
    this.oz_evter(this.preview_b, 'touchTap', () => Tools.pop_view('ZFJJYLanAlert', { id: this.line.id }))
  }

  /**
   * A negative index, as with no selection, counts as the first row. If the table has no such row,
   * a blank one with id 0 stands in, so draw needs no check of its own.
   */
  private get line() {
    const rows = ApiTool.getAPI('BARRIERMAIN')
    return rows[Math.max(0, this.line_list.selectedIndex)] ?? { id: 0, name: '', talent: 0 }
  }

  fresh_pop(): void {
    const list = this.line_list
    const barriers = retrv('HeroProxy').zhenfa_jjie
    // Read before the new data goes in and set again after it, so the same barrier stays chosen
    // through a refresh.
    const place = Math.max(0, list.selectedIndex)
    list.data = ApiTool.getAPI('BARRIERMAIN').map(({ id, name }) => ({ id, name, stage: barriers[id]?.en_level ?? 0 }))
    list.selectedIndex = place
    const tabs = [Lang.sicong_zb_jj, Lang.xinwu010].map((txt, type) => ({ txt, type }))
    this.type_list.set_list({ data: tabs }, () => this.draw())
    this.draw()
  }

  private draw(): void {
    const { id, name, talent } = this.line
    const rows = barrier_rows(id)
    const stage = retrv('HeroProxy').zhenfa_jjie[id]?.en_level ?? 0
    this.name_t.text = stage ? `${name} ${stage_name(stage)}` : name
    this.talent_t.text = `${Lang.zhenfa29}${talent}`
    this.level_g.visible = Number(this.type_list.type) === ADVANCE
    this.stages.visible = Number(this.type_list.type) === EFFECTS
    this.caption_t.text = Lang.sq14[stage ? 1 : 0]
    // Level n is row n - 1. At stage 3 rows 3 and 4 of the ladder are compared; at stage 0 both
    // sides are level 1, so its values are shown with a gain of 0.
    const [now, next] = [stage || 1, stage ? stage + 1 : 1].map((at) => attributes(rows[at - 1]?.add))
    // Past the last level there is no next row, and the gain stays 0.
    this.attr_list.data = Object.entries(now ?? {}).map(
      ([key, value]): Gain => ({ key, now: value, gain: Math.max(0, (next?.[key] ?? value) - value) }),
    )
    this.step.set_data({
      ladder: barrier_ladder(id),
      level: stage,
      unit: 'jie',
      top: Lang.sq16,
      short: Lang.sq15,
      label: stage ? Lang.sicong_zb_jj : Lang.jsuo,
      request: () => ({ t: OZ_NETS.CS_ZHENFAJJ_JJ, type: id }),
    })
    this.stages.set_data({
      stages: rows.flatMap(({ stage: at, text }) => (text ? { at, text, hint: `【${stage_name(at)}】` } : [])),
      value: stage,
      of: id,
      marks: [Lang.kfjjc421[0], Lang.kfjjc421[1]],
    })
  }
}

import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { rank_name } from '../state/temple/rank_rules'
import skin from './TempleFbRender.skin.xml'

/** A trial of the temple, as its cell shows it. */
export interface TrialCell {
  id: number
  /** The rank that opens it. */
  xlv: number
  suo: boolean
  /** Wins of today, and how many are allowed. */
  num: number
  max: number
  /** Server time until which it rests. */
  time: number
  no_tishi?: boolean
}

export class TempleFbRender extends row(skin)<TrialCell> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, suo, no_tishi } = this.data
    this.beast_p.source = `guard${id}_png`
    this.name_t.text = ApiTool.getAPINode('TAIMIAOTEST', { id })?.name ?? ''
    this.veil_p.visible = this.lock_p.visible = suo
    this.double_g.visible = !!retrv('ActyProxy').check_act_open(OZ_COMMON.TEST_ACTY[id] ?? 0)
    set_tishi(this, !no_tishi && Tools.get_tishi(`risk_tm_fb${id}`))
    this.show_state(this.data)
  }

  private show_state({ suo, xlv, num, max, time }: TrialCell): void {
    const tries = Tools.format(Lang.templetest002, Math.max(0, max - num), max)
    this.state_t.set_data(
      suo
        ? { until: 0, over: rank_name(xlv) + Lang.templetest001 }
        : { until: time, text: `${Lang.templetest003}{0}`, over: tries },
    )
  }
}

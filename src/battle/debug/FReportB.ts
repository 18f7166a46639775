/*
 * On a tap the widget packs the current battle into JSON and sends it through NetLoader with its
 * time, damage and mode; the callback then writes the returned id on the same button. Its state is
 * one flag, which closes the way to a second sending.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { text_opt } from '#core/config/options'
import { NetLoader } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import type { Battle } from '../sim/state'
import skin from './FReportB.skin.xml'

const PATH = 'brix3_micro_jt/index.php/Test/fight_report'

/** Sends a battle to the testers' service, once, and shows the id that it got there. The page's option `report_host` names it. */
export class FReportB extends widget(skin) {
  battle: () => Battle | undefined = () => undefined
  private reported = false

  override pre_init(): void {
    this.oz_evter(this.send_b, 'touchTap', this.report)
  }

  private report(): void {
    const battle = this.battle()
    if (!battle || this.reported) return
    // Set before the request goes out, so that a second tap during the wait sends nothing.
    this.reported = true
    const { rec, startTime, inputs, boss_damage, mode } = battle
    const result_info = JSON.stringify({ ...rec, startTime, inputs })
    const param = { time: startTime, result_info, damage: boss_damage, mode: battle_mode[mode] }
    const url = text_opt('report_host') + PATH
    NetLoader.GET_OZ_LOADER({ type: '', url, param, nop: true, cb: this.report_back, m: this })
  }

  private report_back(reply?: { id?: string | number }): void {
    // A reply may come after the widget has been closed; the label is then left alone.
    if (reply?.id === undefined || this.is_gone) return
    this.send_b.label = String(reply.id)
    Tools.float(Lang.guard27)
  }
}

/*
 * Shows a ship that opens HYJYAlert when tapped. fresh decides whether it can be seen, which takes
 * both a ship in HYProxy and at least one marrow district.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { district_row, is_marrow } from '../state/wilds/district_rules'
import { voyage } from '../state/wilds/voyage'
import skin from './HYShipUI.skin.xml'

/** It lies off the coast as soon as she has marrow to trade. */
export class HYShipUI extends widget(skin) {
  override pre_init(): void {
    this.oz_evter(this, 'touchTap', () => Tools.pop_view('HYJYAlert'))
  }

  fresh(): void {
    const { all_stage, huangyu_ship } = retrv('HYProxy')
    this.visible =
      !!huangyu_ship &&
      Object.values(all_stage).some(({ stage }) => {
        const row = district_row(stage)
        return !!row && is_marrow(row)
      })
    // The text waits for the skin, whereas visible is set at once.
    this.when_ready(() => {
      this.state_t.text = Lang.wild_voyage[huangyu_ship?.state === voyage.ready ? 0 : 1]
    })
  }
}

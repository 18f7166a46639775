import { AppConfig } from '#core/config/AppConfig'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { widget } from '#ui/base/view'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { open_thing } from '#ui/cells/open_thing'
import skin from './Acty85UI.skin.xml'

interface Advertised extends ItemCellData {
  /** Shows how many there are. */
  num_show?: boolean
  /** A picture over its corner. */
  mp_res?: string
}

const EDGE = 112
/** How far it swings, in degrees, and for how long, in ms. */
const SWING = { angle: 4, time: 1600 }

/** A thing that advertises the pass, and leads to what else the pass gives. */
export class Acty85UI extends widget(skin) {
  private thing: Advertised = {}

  override pre_init(): void {
    const { angle, time } = SWING
    this.hung_g.rotation = -angle
    this.oz_tween(this.hung_g, { loop: true })
      .to({ rotation: angle }, time, 'sineBoth')
      .to({ rotation: -angle }, time, 'sineBoth')
    this.oz_evter(this.cell, 'touchTap', this.lead_on)
  }

  set_data(thing: Advertised): void {
    this.thing = thing
    this.when_ready(() => {
      this.cell.data = { ...thing, chicun: EDGE, no_num: !thing.num_show }
      this.corner_p.source = thing.mp_res ?? ''
    })
  }

  /** Who has just come back, or runs the race of the first days, is not led away from there. */
  private lead_on(): void {
    if (LayerManager.popedView.has('Acty169Screen')) return
    if (AppConfig.CURR_SCENE_ID === 'RegressionScreen') open_thing(this.cell, this.thing)
    else Tools.pop_view('Acty85Alert')
  }
}

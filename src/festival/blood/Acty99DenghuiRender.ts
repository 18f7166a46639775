/*
 * Draws one lantern from its prize: the tier picks the dye, and `have` decides the greying, the
 * caption and the swing. A row can be given new data, so each change sets every part again,
 * whatever the last prize left behind.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import skin from './Acty99DenghuiRender.skin.xml'

export interface LanternPrize {
  thing: ItemCellData
  /** From 1, the rarest. */
  lv: number
  /** It is hers, and the lantern burns. */
  have: boolean
}

const DYES = ['purple', 'blue', 'green', 'silver']
const CELL = 72
/**
 * Out by 5 degrees in 1400 ms and back in as long, so a full swing takes 2.8 seconds.
 */
const SWING = { angle: 5, time: 1400 }

/** A lantern of the festival. Each can be lit once. */
export class Acty99DenghuiRender extends row(skin)<LanternPrize> {
  override oz_dataChanged(): void {
    const { thing = {}, lv = 1, have = false } = this.data ?? {}
    const { lantern_p } = this
    // Tiers count from 1 and the array from 0: tier 1 gives purple, tier 4 silver, and a tier
    // outside the list silver too.
    lantern_p.source = `thing-lantern_png?dye:${DYES[lv - 1] ?? 'silver'}`
    oz_grayfy(lantern_p, have)
    this.cell.data = { ...thing, chicun: CELL, no_num: true }
    this.state_t.text = have ? Lang.blood_lantern_lit : ''
    // The old tween goes and the angle returns to 0 before the test below, or a row reused for an
    // unlit lantern would go on swinging or stay tilted.
    this.oz_remove_tween(lantern_p)
    lantern_p.rotation = 0
    if (have)
      this.oz_tween(lantern_p, { loop: true }).to({ rotation: SWING.angle }, SWING.time).to({ rotation: 0 }, SWING.time)
  }
}

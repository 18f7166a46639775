/*
 * Draws one tower, with a picture chosen by how much of its hp is left, and passes taps on.
 */
import { row } from '#ui/base/view'
import type { Tower } from '../state/digs/rules'
import skin from './Acty543TowerRender.skin.xml'
import { damage_mark, tower_hp } from './pictures'

interface ShownTower {
  tower: Tower
  tap: () => void
}

export class Acty543TowerRender extends row(skin)<ShownTower> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data?.tap())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { hp, name = '' } = this.data.tower
    const full = tower_hp()
    this.tower_p.source = `tjjz3${damage_mark(hp, full)}_png`
    // An untouched tower shows no number; once damaged it tells what is left.
    this.hp_t.text = hp === full ? '' : String(hp)
    this.name_t.text = name
  }
}

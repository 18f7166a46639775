/*
 * Draws a cell for a weapon or a forge. The two share one row type and are told apart by whether
 * the data has a `star` key, even one of 0. `read_weapon` evens out the difference for the stars
 * and the enchantment.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_hold } from '#ui/base/on_hold'
import { row } from '#ui/base/view'
import { quality_of } from '#ui/cells/quality'
import { type Forge, read_weapon, type SpaceWeapon } from '../state/weapon_rules'
import skin from './SpaceWeaponRender.skin.xml'

/** A weapon, or one that is or could be forged. */
export type WeaponEntry = (SpaceWeapon | Forge) & {
  /** Newly identified. */
  identify?: boolean
  /** Chosen, among several. */
  xz?: boolean
  /** The weapon that others are linked into. */
  gmid?: Id
  nosel?: boolean
}

const MOST_STARS = 7
/**
 * Doubles as an index: the mark at 0 is for a weapon with no status and no stars.
 */
const NO_STATUS = 0

export class SpaceWeaponRender extends row(skin)<WeaponEntry> {
  static override readonly S_NAME = 'SpaceWeaponRender'

  constructor() {
    super()
    on_hold(this, () => {
      // Only a weapon opens the pop-up; a long press on a forge does nothing.
      if (this.data && 'star' in this.data) Tools.pop_view('WQYL', this.data)
    })
  }

  /** What has a hold on it, or how far its forge is. */
  get flag(): string {
    const { data } = this
    if (!data) return ''
    // Mark 0 while the end lies ahead, 1 from that moment on: with an end at 500, time 499 gives 0
    // and 500 gives 1. A forge without an end has no mark.
    if (!('star' in data)) return data.end_time ? Lang.weapon_forge_marks[Number(data.end_time <= Tools.s_time)] : ''
    const status = retrv('ClothesProxy').check_weapon_status(data, data.gmid)
    // A status comes before the mark for no stars.
    if (status !== NO_STATUS) return Lang.weapon_marks[status]
    return data.star ? '' : Lang.weapon_marks[NO_STATUS]
  }

  override oz_dataChanged(): void {
    const { data } = this
    if (!data) return
    const { star, enchant } = read_weapon(data)
    this.di_p.source = `cell-${quality_of(itemtype.SW, data.weapon_id)}_png`
    this.icon_p.source = Tools.get_item_res(itemtype.SW, data.weapon_id)
    this.stars.init_multiui({ num: Math.min(MOST_STARS, star) })
    this.fumo_t.visible = enchant > 0
    this.flag_g.visible = !!this.flag
    this.xz_p.visible = !!data.xz
    this.new_p.visible = !!data.identify
    // A missing `nosel` gives 1, so the part shows unless it is turned off.
    this.sel_p.alpha = Number(!data.nosel)
  }
}

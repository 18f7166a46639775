/*
 * Draws a card for one space weapon: its cell, coloured name, score and a row of places for
 * partner weapons. `set_data` keeps the card and draws it through `when_ready`. The tap listener
 * from `pre_init` reads that same kept card, so it follows the weapon that was set last.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { spaceweapon_mode } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { GeneralRender } from '#ui/cells/GeneralRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { kind_of, type SpaceWeapon } from '../state/weapon_rules'
import skin from './WeaponCardUI.skin.xml'

interface WeaponCard {
  weapon: SpaceWeapon
  /** 1: a tap on the places for other weapons leads to them. */
  show_kong?: 1 | 2 | 4
}

const PLACE = 44
/** Of a level without a colour. */
const PLAIN = 0xff6060

export const name_colour = (level: number): number =>
  (OZ_COMMON.SPACEWEAPON_NAME_COLOR as Record<number, number>)[level] ?? PLAIN

export class WeaponCardUI extends widget(skin) {
  private card: WeaponCard | undefined

  override pre_init(): void {
    this.kong_list.renderer = GeneralRender
    this.oz_evter(this.kong_g, 'touchTap', () => {
      const { weapon, show_kong } = this.card ?? {}
      // With 2, 4 or nothing in `show_kong`, or before a card is set, the tap does nothing.
      if (weapon && show_kong === 1)
        Tools.fresh_view({ type: 'cmode', mode: spaceweapon_mode.gm, gm_id: weapon.id }, 'SpaceWeaponScreen')
    })
  }

  set_data(card: WeaponCard): void {
    this.card = card
    this.when_ready(() => this.draw(card.weapon))
  }

  private draw(weapon: SpaceWeapon): void {
    const { id, weapon_id, level, hole_num } = weapon
    const { name = '', talent = 0 } = kind_of(weapon_id) ?? {}
    const wardrobe = retrv('ClothesProxy')
    const partners = wardrobe.get_weapon_gm(id)
    this.cell.data = { ...weapon, nosel: true }
    this.name_t.text = name
    this.name_t.textColor = name_colour(level)
    this.score_t.text = Tools.format(Lang.weapon_score, level, talent, wardrobe.get_weapon_score(weapon))
    this.kong_g.present = hole_num > 0
    this.kong_list.data = Array.from({ length: hole_num }, (_, place): ItemCellData => {
      // Undefined past the end of the partners, and the cell then gets a size but no item: three
      // holes and one partner make one filled cell and two empty ones.
      const partner = partners[place]
      return { chicun: PLACE, ...(partner && { type: itemtype.SW, id: partner.weapon_id }) }
    })
  }
}

/*
 * Draws one pet's card in a list. The CATMAIN row gives the frame and the name, the PetCard says
 * whether she has the pet and whether to show the flag, and the red dot is looked up by id.
 */
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './ClothesPetRender.skin.xml'

export interface PetCard {
  id: number
  /** She has it. */
  get: boolean
  /** A word over its edge. */
  flag: string
}

/** A pet's card. */
export class ClothesPetRender extends row(skin)<PetCard> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, get, flag } = this.data
    const pet = ApiTool.getAPINode('CATMAIN', { id })
    // A pet without a row gets the frame cell-1_png and an empty name.
    this.di_p.source = `cell-${pet?.talent ?? 1}_png`
    this.card_p.source = Tools.get_item_res(itemtype.MM, id)
    this.name_t.text = pet?.name ?? ''
    this.flag_g.visible = !!flag
    oz_grayfy(this.card_g, get)
    set_tishi(this.card_g, Tools.get_tishi(`cloth_pet_yc${id}`))
  }
}

/*
 * Draws one hero as a card with figure, name and a button to pick. What picking does is handed in
 * as `choose`, so the row knows neither the activity nor the request.
 */
import { hero_name } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './HeroChoiceRender.skin.xml'

interface HeroChoice {
  id: number
  chosen: boolean
  choose(): void
}

export class HeroChoiceRender extends row(skin)<HeroChoice> {
  override init_render(): void {
    // Set once for the life of the row. It reads `data` at the tap, so a row that was given
    // another hero picks that one.
    this.oz_evter(this.pick_b, 'touchTap', () => this.data?.choose())
  }

  override oz_dataChanged(): void {
    const { id = 0, chosen = false } = this.data ?? {}
    this.face_p.source = chosen ? 'row-on_png' : 'row_png'
    this.figure_p.source = Tools.get_mn_res(id, 'lh')
    this.name_t.text = hero_name(id)
    this.pick_b.label = chosen ? Lang.blood_picked : Lang.blood_pick
    this.pick_b.enabled = !chosen
  }
}

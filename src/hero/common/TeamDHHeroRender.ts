/*
 * Draws the card of a hero kind in one of two forms: with `need`, a bar and a count of fragments;
 * without it, the charm. Being chosen or having enough fragments lights the row, but the red dot
 * depends on the fragments alone.
 */
import { get_hero } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './TeamDHHeroRender.skin.xml'

export interface Portrait {
  mid: number
  /** Fragments owned, and needed to call it. Without them the card tells its charm. */
  now?: number
  need?: number
  chosen?: boolean
}

const USUAL_CHARM = 80

/** A kind of hero, to be called or wished for. */
export class TeamDHHeroRender extends row(skin)<Portrait> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { mid, now = 0, need, chosen } = this.data
    const { hero_name = '', Talent = 1 } = get_hero(mid) ?? {}
    const ready = need !== undefined && now >= need
    const charm = ApiTool.getHeroHouGongNode({ id: mid })?.charm ?? USUAL_CHARM
    this.face_p.source = chosen || ready ? 'row-on_png' : 'row_png'
    // The ground is one above the talent and stops at 6: talent 3 takes `cell-4_png`, talents 5
    // and 6 both `cell-6_png`.
    this.ground_p.source = `cell-${Math.min(6, Talent + 1)}_png`
    this.hero_p.source = Tools.get_mn_res(mid, 'dh')
    this.talent_t.text = Tools.format(Lang.training_talent, Talent)
    this.name_t.text = hero_name
    this.bar.visible = !!need
    // Held at 100 when more is owned than needed: 30 of 80 gives 37.5, 100 of 80 gives 100.
    this.bar.value = need ? Math.min(100, (100 * now) / need) : 0
    this.count_t.text = need ? `${now}/${need}` : ''
    this.note_t.text = need ? '' : Tools.format(Lang.link_charm, charm)
    set_tishi(this, ready, { right: 0, top: 0 })
  }
}

import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { facts_of, type Shown } from './facts'
import skin from './LYaoRender.skin.xml'

export interface ElfCardData extends Shown {
  /** Of the head; the whole card follows. */
  width?: number
  /** Ticked, and its place in the lineup. */
  xz?: boolean
  num?: number
  /** The one that the screen is about. */
  ring?: boolean
  /** The number of another team in which it stands. */
  team_has?: number
  /** Its state, a key of `card_states`. */
  stateres?: string
  /** What it lends as an assistant, in hundredths of a percent. */
  assistant?: number
  /** The card stands on lacquer. */
  on_lacquer?: boolean
  /** Nobody may know yet which it is. */
  hide?: boolean
}

const HEAD = 120

/** The card of a spirit in lists and lineups. */
export class LYaoRender<T extends ElfCardData = ElfCardData> extends row(skin)<T> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { mid, width = HEAD, xz, ring, num, team_has, stateres = '', assistant, on_lacquer, hide } = this.data
    const { name, level, Talent, shine, colour, type_sign, stars } = facts_of(this.data)
    this.scaleX = this.scaleY = width / HEAD
    this.bg_p.source = `cell-${hide ? 1 : Talent}_png`
    this.head_p.source = hide ? 'sign-help_png' : Tools.get_elf_res(mid, 'tx')
    this.type_p.source = type_sign
    this.level_t.text = `${level}${Lang.ji}`
    this.share_t.text = assistant ? `${assistant / 100}%` : ''
    this.star_ui.init_multiui(stars)
    this.name_t.text = name
    this.name_t.textColor = on_lacquer ? colors.ivory : colour
    for (const part of [this.type_p, this.level_t, this.star_ui, this.name_t]) part.visible = !hide
    this.shine_t.visible = shine && !hide
    const state = team_has ? Lang.nhjjc027[team_has] : text_of(`card_states.${stateres.replace('_png', '')}`)
    this.state_t.text = String(num || (state ?? ''))
    this.xz_p.visible = !!xz
    this.ring_p.visible = !!ring
    this.dim_r.visible = !!xz || !!state
  }
}

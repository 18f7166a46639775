import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './ChuanChengRender.skin.xml'

export interface Collectible {
  /** 1 to 6. */
  quality: number
  picture: string
  name: string
  /** A line over the foot of the picture: a level, a record, how much of it she has. */
  note?: string | undefined
  /** A word over its corner. */
  flag?: string | undefined
  /** It is the one that a choice is about. */
  chosen?: boolean
  /** She does not have it yet. */
  missing?: boolean
  /** Something about it is new. */
  tishi?: boolean
  /** What a tap does. */
  open?: Action | undefined
}

/** The tile of whatever she collects: portraits, heirlooms, treasures, nations. */
export class ChuanChengRender<T extends Collectible = Collectible> extends row(skin)<T> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => act(this.data?.open))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { quality, picture, name, note = '', flag, chosen = false, missing, tishi } = this.data
    this.bg_p.source = `cell-${quality}_png`
    this.item_p.source = picture
    this.name_t.text = name
    this.note_t.text = note
    this.note_g.visible = !!note
    this.chosen_p.visible = chosen
    this.flag_ui.set_data(flag)
    oz_grayfy(this.card_g, !missing)
    set_tishi(this, tishi)
  }
}

import type { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_hold } from '#ui/base/on_hold'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './GearRender.skin.xml'

export interface GearEntry {
  item: itemtype
  id: number
  name: string
  talent: number
  quality: number
  /** Hers; `mid` tells whether it is worn. */
  piece: { level: number; star: number; mid: number } | undefined
  /** The kind of the hero or spirit who uses it, and whether it is free and better than what is worn. */
  user: number
  better: boolean
  /** The fragments that she has, and those that it takes. */
  now: number
  need: number
  craft: Request
  tapped(): void
  held?(): void
}

/** A piece in a list: hers, or to be crafted. */
export class GearRender extends row(skin)<GearEntry> {
  override init_render(): void {
    on_hold(this.cell_g, () => this.data?.held?.())
    this.oz_evter(this.cell_g, 'touchTap', () => this.data?.tapped())
    this.oz_evter(this.craft_b, 'touchTap', () => this.data && this.craft(this.data))
  }

  protected craft({ craft }: GearEntry): void {
    Tools.cs_data(craft)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { item, id, name, talent, quality, piece, user, better, now, need } = this.data
    this.cell.data = { type: item, id, star: piece?.star ?? 0, tishi: better }
    this.name_t.text = name
    this.talent_t.text = `${Lang.zizhi} ${talent}`
    this.user.visible = !!user
    if (user) this.user.set_unit(user, quality)
    this.craft_b.visible = !piece && now >= need
    this.count_t.visible = !this.craft_b.visible
    this.count_t.textFlow = piece
      ? `${Lang.dji} ${piece.level}`
      : [{ text: String(now), style: { textColor: colors.red } }, { text: `/${need}` }]
  }
}

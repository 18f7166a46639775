import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GearEntry, GearRender } from '#hero/common/GearRender'

export interface JointEntry extends GearEntry {
  /** Her piece has a place. */
  inteam: boolean
  /** Every open place is taken. */
  full: boolean
}

/** A piece of joint gear, which takes a place or leaves it. */
export class HJEQRender extends GearRender {
  protected override craft(entry: GearEntry): void {
    const { piece, inteam, full } = entry as JointEntry
    if (piece && !inteam && full) Tools.float(Lang.hj34)
    else super.craft(entry)
  }

  override oz_dataChanged(): void {
    super.oz_dataChanged()
    if (!this.data) return
    const { piece, inteam, talent } = this.data as JointEntry
    this.craft_b.label = piece ? (inteam ? Lang.gem043 : Lang.hj11) : Lang.hecheng
    if (!piece) return
    this.talent_t.text = `${piece.level}${Lang.ji} · ${Lang.zizhi}${talent}`
    this.craft_b.visible = true
    this.count_t.visible = false
  }
}

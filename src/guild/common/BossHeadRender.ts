import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './BossHeadRender.skin.xml'

export interface BossHead {
  hero_id: number
  name: string
  /** How it stands, on its flag. */
  state?: string | undefined
  /** It cannot be reached yet, and is shown from afar. */
  far?: boolean
  ts: boolean
}

const FAR = 0.55

/** A boss in the row of those that a guild fights. */
export class BossHeadRender extends row(skin)<BossHead> {
  override get selected(): boolean {
    return super.selected
  }

  override set selected(value: boolean) {
    super.selected = value
    if (this.hasSkin) this.ring_p.visible = value
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { hero_id, name, state = '', far, ts } = this.data
    this.head_p.source = Tools.get_mn_res(hero_id, 'tx')
    this.name_t.text = name
    this.state_t.text = state
    this.flag_g.visible = !!state
    this.head_p.alpha = far ? FAR : 1
    this.ring_p.visible = this.selected
    set_tishi(this, ts, { right: 0, top: 2 })
  }
}

import { own_look } from '#core/tools/dress'
import { EMPRESS } from '#core/tools/look_in'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './RoadStopRender.skin.xml'

export interface RoadStop {
  picture: string
  /** It fills its medallion as a portrait does. */
  portrait: boolean
  name: string
  /** The empress has been there, or stands before it now; otherwise it is closed. */
  passed: boolean
  current: boolean
  /** Somebody great waits there. */
  great?: boolean
}

const EDGE = { plain: 104, current: 128, great: 148 }
const PULSE = 900

/** A stop on a road. A subclass tells what its records mean. */
export abstract class RoadStopRender<T> extends row(skin)<T> {
  protected abstract stop(data: T): RoadStop

  override init_render(): void {
    this.oz_tween(this.glow_p, { loop: true }).to({ alpha: 0.35 }, PULSE).to({ alpha: 1 }, PULSE)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { picture, portrait, name, passed, current, great = false } = this.stop(this.data)
    const open = passed || current
    const edge = great ? EDGE.great : current ? EDGE.current : EDGE.plain
    const head = edge * (portrait ? 0.84 : 0.62)
    this.disc_g.width = edge
    this.disc_g.height = edge
    this.head_p.width = head
    this.head_p.height = head
    this.head_p.round = portrait
    this.head_p.source = picture
    this.face_p.source = `medallion-${current ? 'current' : great ? 'boss' : 'plain'}_png`
    this.veil_p.visible = !open
    this.lock_p.visible = !open
    this.won_p.visible = passed
    this.glow_p.visible = current
    this.empress_p.source = current ? `${EMPRESS}_png?${own_look()}` : ''
    this.empress_p.x = -edge / 2 - 22
    this.name_t.text = name
    this.name_t.textColor = current ? colors.gold : open ? colors.ivory : colors.softIvory
  }
}

import { AppConfig } from '#core/config/AppConfig'
import { OZ_COMMON } from '#core/names/common'
import { OZ_MATRIX } from '#core/names/matrices'
import { widget } from '#ui/base/view'
import { oz_grayfy } from './grey'
import skin from './HubBuildingUI.skin.xml'
import { set_tishi } from './red_dot'

/** What a building leads to: its key, its picture, an offset, and whether something waits there. */
interface HubBuildingData {
  key: string
  img: string
  bx?: number
  by?: number
  ts?: unknown
}

/** Where houses stand; and of their pictures, how much is above the ground, and above the lock. */
const GROUND = 211
const ABOVE_GROUND = 0.865
const ABOVE_LOCK = 0.5
/** Of words that stand on no picture. */
const OUTLINE = 2.5

/** A building of a hub scene. Locked, it is dark and still takes taps. In the state "low" its note stands above the name. */
export class HubBuildingUI extends widget(skin) {
  /** Its name. */
  label = ''
  /** A house to show instead of the record's picture, by its form: "arena". */
  house = ''
  /** Width of its picture, and by how much that grows on high stages; its name keeps its size. */
  edge = 244
  size = 1
  private record: HubBuildingData | undefined

  get data(): HubBuildingData | undefined {
    return this.record
  }

  set data(record: HubBuildingData | undefined) {
    this.record = record
    this.when_ready(() => this.draw())
  }

  /** Open, or without a flag locked. */
  set_visible(open = false): void {
    this.when_ready(() => {
      this.lock_p.visible = !open
      oz_grayfy(this.b_b, open, OZ_MATRIX.BLACK5)
      oz_grayfy(this.name_t, open, OZ_MATRIX.GRAY3)
    })
  }

  /** Beside the name: what opens it, or on a picture how things stand there. Without words it goes. */
  set_note(text = '', picture = ''): void {
    this.when_ready(() => {
      this.note_g.visible = !!text
      this.note_t.text = text
      this.note_t.stroke = picture ? 0 : OUTLINE
      this.note_p.source = picture
    })
  }

  private draw(): void {
    if (!this.record) return
    const { img, ts, bx = 0, by = 0 } = this.record
    const { house } = this
    const edge = this.edge * this.size
    const top = by + GROUND - ABOVE_GROUND * edge
    const time = AppConfig.time_mode === OZ_COMMON.TIME_DAY ? 'day' : 'night'
    this.b_b.set_ssres(house ? `house-${house}_png?time:${time}` : img, { width: edge, height: edge })
    this.b_b.horizontalCenter = bx
    this.b_b.top = top
    this.lock_p.top = top + ABOVE_LOCK * edge - this.lock_p.height / 2
    set_tishi(this.name_g, ts)
  }
}

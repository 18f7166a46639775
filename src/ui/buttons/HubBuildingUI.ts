import { OZ_MATRIX } from '#core/names/matrices'
import { widget } from '#ui/base/view'
import { oz_grayfy } from './grey'
import skin from './HubBuildingUI.skin.xml'
import { set_tishi } from './red_dot'

/** What a building leads to: its key, its picture, an offset, and whether something waits there. */
export interface HubBuildingData {
  key: string
  img: string
  bx?: number
  by?: number
  ts?: unknown
}

const EDGE = 244

/** A building of a hub scene. Locked, it is dark and still takes taps. */
export class HubBuildingUI extends widget(skin) {
  /** Its name. */
  label = ''
  /** A house to show instead of the record's picture, by its form: "arena". */
  house = ''
  /** Below the name: what opens it. */
  note = ''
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

  private draw(): void {
    if (!this.record) return
    const { img, ts, bx = 0, by = 0 } = this.record
    this.b_b.set_ssres(this.house ? `house-${this.house}_png` : img, { width: EDGE, height: EDGE })
    Object.assign(this.b_b, { horizontalCenter: bx, top: by })
    set_tishi(this.name_g, ts)
  }
}

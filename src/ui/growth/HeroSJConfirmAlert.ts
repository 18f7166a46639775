import { is_told } from '#core/growth/cost'
import { as_ladder, type Feeding, fed_level, feed_to, is_known } from '#core/growth/curve'
import { type Ladder, type Reach, reach } from '#core/growth/ladder'
import { levelling } from '#core/growth/levelling'
import { OZ_COMMON } from '#core/names/common'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { when_agreed } from '#ui/alerts/untold'
import { popup } from '#ui/base/view'
import type { CountRange } from '#ui/controls/CountSliderUI'
import skin from './HeroSJConfirmAlert.skin.xml'
import { tell_short } from './short'

export interface LevelChoice {
  level: number
  /** The highest level that the caller allows; by default the line's top. */
  c_max?: number
  /** The record, and its experience on a curve. */
  id?: number
  exp?: number
  /** The record is a spirit's. */
  elf?: boolean
}

/**
 * The player picks a level on a slider and sees its cost: here a hero's or a spirit's.
 * The dialog of another line derives from it, and gives its `S_NAME`, `line` and `request`.
 */
export class HeroSJConfirmAlert<P extends LevelChoice = LevelChoice> extends popup(skin)<P> {
  /** It stays open until the reply closes it. */
  protected readonly closed_by_reply: boolean = false

  protected line(): Ladder | Feeding {
    return levelling(this.adata.exp ?? 0, this.adata.elf)
  }

  /** Her line. Where no table tells the experience that it takes, it has steps of unknown price. */
  private get way(): Ladder | Feeding {
    const line = this.line()
    return 'curve' in line && !is_known(line.curve) ? as_ladder(line) : line
  }

  protected request(level: number): Request {
    const { elf, id = 0 } = this.adata
    return { t: elf ? OZ_NETS.CS_LINGYAO_SHENGJI : OZ_NETS.CS_HERO_UPLV, id, level }
  }

  override init_view_by_type(): void {
    this.fresh_pop()
  }

  fresh_pop(): void {
    const { level } = this.adata
    const range = { min: level + 1, max: Math.max(level, this.check_max_cnum()), ...this.sli_obj }
    this.slider.set_res(range, this.show_num, this)
  }

  /** The highest level that is allowed and paid for; the next one where nobody knows what it costs. */
  protected check_max_cnum(): number {
    const line = this.way
    const { level, c_max = Number.POSITIVE_INFINITY } = this.adata
    if ('curve' in line) return Math.min(c_max, fed_level(line))
    const untold = line.cost(level, level + 1).some((entry) => !is_told(entry))
    return Math.min(c_max, untold ? level + 1 : reach(line, level).level)
  }

  /** What differs of the slider's range. */
  protected get sli_obj(): CountRange {
    return {}
  }

  /** What a level costs, and the level at which that cost really ends. */
  protected get_sj_items(level: number): Reach {
    const line = this.way
    return 'curve' in line ? feed_to(line, level) : { level, cost: line.cost(this.adata.level, level) }
  }

  /** What stands above one of the two levels. */
  protected name_of(level: number): string {
    return `${level}${Lang.ji}`
  }

  /** With nothing to choose, a ladder shows the step that she cannot pay. */
  private get target(): number {
    return Math.max(this.slider.value, this.adata.level + 1)
  }

  private show_num(): void {
    const { target, slider } = this
    const { level, cost } = this.get_sj_items(target)
    this.levels.set_data({ names: [this.name_of(this.adata.level), this.name_of(target)], lines: [] })
    this.tip_t.text = slider.empty ? this.why_not() : Lang.guard21
    this.ok_b.dimmed = slider.empty
    this.cost.set_data(cost)
    // What carries beyond the highest level is not kept.
    this.over_t.text = target === this.adata.c_max ? Lang.growth_lost : Lang.h0206
    this.set_tip_num_visible(level > target)
  }

  private why_not(): string {
    const line = this.way
    const { level, c_max = Number.POSITIVE_INFINITY } = this.adata
    if (level >= Math.min(c_max, ('curve' in line ? line.curve : line).top)) return Lang.h0094
    return 'curve' in line ? Lang.h0019 : Lang.gemstar03
  }

  private set_tip_num_visible(shown: boolean): void {
    this.oz_remove_tween(this.over_t)
    this.oz_tween(this.over_t).to({ alpha: shown ? 1 : 0 }, OZ_COMMON.HERO_MOVE_TIME)
  }

  override btn_click(event: TouchEvent): void {
    const { target } = this
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (this.slider.empty) Tools.float(this.why_not())
    else {
      const { cost } = this.get_sj_items(target)
      if (tell_short(cost)) return
      when_agreed(cost, () => {
        if (!this.closed_by_reply) this.close_self()
        this.tap_click(target)
      })
    }
  }

  /** The level is confirmed. */
  protected tap_click(level: number): void {
    Tools.cs_data(this.request(level))
  }
}

import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './JHTChaSkillRender.skin.xml'

/** A talent of a fighter who keeps her wounds. */
export interface Talent {
  name: string
  /** What it does at her level, or at the first while she has not learnt it. */
  effect_text: string
  lv: number
  max_lv: number
  /** The key of its picture, without the ending. */
  skill_p: string
  raise: Action
  /** A hero without whom it cannot be learnt, as long as the player lacks him. */
  lacks?: string | undefined
  /** What she reads instead of raising it, while no point is left for that. */
  no_points?: string | undefined
}

export class JHTChaSkillRender extends row(skin)<Talent> {
  override init_render(): void {
    this.oz_evter(this.up_b, 'touchTap', this.raise)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, lv, max_lv, skill_p, lacks } = this.data
    this.icon_p.source = `${skill_p}_png`
    this.icon_p.alpha = lacks ? 0.4 : 1
    this.name_t.text = name
    this.lv_t.text = Tools.format(Lang.bh001, lv)
    this.effect_t.textFlow = this.effect
    this.up_b.visible = lv < max_lv
    this.up_b.dimmed = !!this.refusal
    this.highest_t.visible = lv >= max_lv
  }

  private get refusal(): string | undefined {
    const { lacks, no_points } = this.data ?? {}
    return lacks ? Tools.format(Lang.nwsjjc33, lacks) : no_points
  }

  private get effect(): TextRun[] {
    const { effect_text = '', lv = 0, lacks } = this.data ?? {}
    const missing = lacks ? Tools.format(Lang.nwsjjc32, lacks) : Lang.nwsjjc29
    return [{ text: effect_text }, ...(lv ? [] : [{ text: missing, style: { textColor: colors.red } }])]
  }

  private raise(): void {
    const { refusal } = this
    if (refusal) Tools.float(refusal)
    else act(this.data?.raise)
  }
}

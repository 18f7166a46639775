import type { Id } from '#core/Main'
import { Tools } from '#core/tools/Tools'
import type { Opening } from '#core/views/names'
import { animations } from '#engine/motion/animations'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './SpaceSuitSkillUI.skin.xml'

export interface SuitSkillShow {
  /** The picture of its icon. */
  icon: string
  skill_id?: string
  /** The hero who opens it; 0 for the suit's own. */
  mid?: number
  suit_id?: Id
  suit_name?: string
  level?: number | undefined
  /** It shines in the colours of its advance, if it can have one. */
  advance?: number | undefined
  quality?: number
  /** She can use it: else it is locked. */
  open?: boolean
  /** A preview: coloured, and without a lock or level. */
  yl?: boolean
  /** A skill of an awakened form, and what its pop-up takes. */
  chuangshen?: boolean
  pop_info?: Opening<'CJSXSkillAlert'>[0]
}

/** The round icon of a suit's skill. A tap tells more, or raises it. */
export class SpaceSuitSkillUI extends widget(skin) {
  private shown: SuitSkillShow | undefined

  override pre_init(): void {
    this.oz_evter(this, 'touchTap', () => this.tap_click())
  }

  set_data(shown: SuitSkillShow): void {
    this.shown = shown
    this.when_ready(() => {
      const { icon, skill_id, level, advance, open = false, yl = false } = shown
      this.icon_p.source = icon
      oz_grayfy(this.icon_p, open || yl)
      this.lock_p.visible = !open && !yl
      this.level_g.visible = open
      this.level_t.text = String(level || 1)
      this.effect_g.removeChildren()
      const shine = skill_id && open && advance !== undefined && animations.make(`skgq_${Math.max(1, advance)}`)
      if (shine) this.effect_g.addChild(shine.play())
    })
  }

  private tap_click(): void {
    const { shown } = this
    if (shown?.chuangshen && shown.pop_info) Tools.pop_view('CJSXSkillAlert', shown.pop_info)
    else if (shown?.skill_id) Tools.pop_view('SpaceSkillQHAlert', shown)
  }
}

import type { SkillCell } from '#spirit/state/describe'
import type { skill_kind } from '#spirit/state/studying'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './LYaoXxSkillRender.skin.xml'

export interface StudiedSkill extends SkillCell {
  kind: skill_kind
  /** Tapped last. */
  picked: boolean
  locked: boolean
  /** The chosen book would not change it. */
  safe: boolean
  /** Learnt just now. */
  fresh: boolean
}

/** A skill that a book may replace. */
export class LYaoXxSkillRender extends row(skin)<StudiedSkill> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, picked, locked, safe, fresh } = this.data
    this.skill_render.data = this.data
    this.border_p.visible = !!id && picked
    this.lock_p.visible = locked
    this.new_t.visible = fresh
    oz_grayfy(this.skill_render, !(id && (safe || locked)))
  }
}

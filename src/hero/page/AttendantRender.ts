/*
 * Draws one row of attendants and holds the row type and the gain text that the neighbouring views
 * share. What a row stands for follows from the fields that are set: who comes first, then opens,
 * and with neither the place is free.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_zn_main_attr_val } from '#core/battle/power/sources/attendants'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { full_name, type Person } from '#palace/state/records'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './AttendantRender.skin.xml'

/**
 * A truthy skill_relation marks the one who lends her skills.
 */
export type Attending = Person & { skill_relation?: number }

/** Somebody, a free place, or one that opens at a level. */
export interface Place {
  who?: Attending | undefined
  opens?: number
  /** Why she cannot attend. */
  reason?: string | undefined
  chosen?: boolean
}

/**
 * The share is turned into a percentage with at most two decimals, and Number drops trailing
 * zeros: 0.125 gives "12.50" and then 12.5. A missing or zero mainAttribute counts as attribute 1.
 */
export const main_add = (who: Person): string =>
  Tools.format(
    Lang.link_adds,
    AttrTools.getAttrByID(who.mainAttribute || 1),
    Number((100 * get_zn_main_attr_val(who)).toFixed(2)),
  )

export class AttendantRender extends row(skin)<Place> {
  /**
   * A row can be given other data later, so each property is set for both outcomes. Only head.data
   * keeps its old value when nobody is there, and the head is hidden then.
   */
  override oz_dataChanged(): void {
    const { who, opens, reason, chosen } = this.data ?? {}
    this.face_p.source = chosen ? 'row-on_png' : 'inset_png'
    this.head.visible = !!who
    this.head.alpha = reason ? 0.5 : 1
    this.lock_p.visible = !!opens
    this.free_t.visible = !who && !opens
    this.lender_g.visible = !!who?.skill_relation
    if (who) this.head.data = who
    this.name_t.text = who ? full_name(who) : opens ? Tools.format(Lang.link_opens, opens) : Lang.link_free
    this.note_t.text = reason ?? (who ? main_add(who) : '')
    this.note_t.textColor = reason ? colors.red : colors.green
  }
}

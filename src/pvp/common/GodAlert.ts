import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { AttrRender } from '#ui/cells/AttrRender'
import { out_of } from '#ui/cells/amounts'
import { write_line } from '#ui/text/write_line'
import { type Fighter, talent_lesson } from '../state/wounded'
import skin from './GodAlert.skin.xml'
import { JHTChaSkillRender, type Talent } from './JHTChaSkillRender'

/** A fighter who keeps her wounds, as she is explained. */
export interface God {
  name: string
  text?: string
  attributes: AttrObject
  fighter: Fighter | undefined
  /** Talent points that she may still spend, in words, and where they come from. */
  left: number
  points: string
  note?: string
  talents: readonly Talent[]
}

/** Between what she can do and her talents. */
const GAP = 16
/** A blow is somewhat weaker or stronger than the attack says. */
const SPREAD = 0.1

/** Attributes and talents of a fighter who keeps her wounds. A subclass says who she is. */
export abstract class GodAlert<P = undefined> extends popup(skin)<P> {
  protected abstract readonly god: God

  override init_view_by_type(): void {
    this.attr_list.renderer = AttrRender
    this.talent_list.renderer = JHTChaSkillRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { name, text, attributes, fighter, left, points, note, talents } = this.god
    this.alert_title_t.text = name
    write_line(this.text_t, text)
    this.attr_list.data = Object.entries(attributes)
      .filter(([, value]) => value)
      .map(([attr, value]) => ({
        attr,
        flow: [{ text: `${AttrTools.getAttrName(attr)}：${shown_value(attr, value, fighter)}` }],
      }))
    this.points_t.text = points
    write_line(this.note_t, note)
    const no_points = left > 0 ? undefined : Lang.nwsjjc24[talent_lesson.no_points]
    this.talent_list.data = talents.map((talent) => ({ ...talent, no_points }))
    this.talent_sco.top = this.head_g.height + GAP
  }
}

function shown_value(attr: string, value: number, fighter: Fighter | undefined): string {
  if (attr === 'HP' && fighter) return out_of(fighter.hp, fighter.max)
  const amounts = attr === 'AD' ? [1 - SPREAD, 1 + SPREAD].map((factor) => Math.round(factor * value)) : [value]
  return amounts.map((amount) => AttrTools.attrshow(attr, amount)).join('-')
}

/*
 * Shows the eyes of a formation, the details of the selected one, and the bonus of the set.
 * fresh_pop stores the formation, fills the list and draws; picking another eye only draws again
 * from what was stored. The level is always looked up by the list's selection, so the selection
 * has to be set before anything is drawn. Opening and raising share one request that differs by
 * its type.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_way_zt } from '#core/battle/power/sources/formations'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { eye_ladder, type FormationKind, reset } from '#hero/state/awakening/formation_rules'
import type { FormationRecord } from '#hero/state/awakening/records'
import { widget } from '#ui/base/view'
import type { Step } from '#ui/growth/StepUI'
import { colors } from '#ui/theme/colors'
import { eye_text } from './eye_text'
import type { ShownWay } from './shown_way'
import { ask_reset } from './ZFRefineUI'
import { type Eye, ZFYanRender } from './ZFYanRender'
import skin from './ZFYanUI.skin.xml'

/** Requests: open the eye, or raise it as far as her things go. */
const OPEN = 0
const ALL = 1
/**
 * Rows of this type in the achievements table belong to the eyes; explain picks them out for the
 * tip.
 */
const EYE_SET = 3
const TIP_WIDTH = 480

const set_gain = (key: string, value: number): string =>
  `${Tools.format(Lang.zfyan14, AttrTools.getAttrName(key))}${AttrTools.attrshow(key, value)}`

/** The eyes of a formation. */
export class ZFYanUI extends widget(skin) {
  /**
   * Kept for the handlers, which run long after fresh_pop and get no formation passed to them.
   */
  private shown: ShownWay | undefined

  override pre_init(): void {
    this.eye_list.renderer = ZFYanRender
    this.oz_evter(this.eye_list, 'change', this.draw)
    this.oz_evter(this.tip_b, 'touchTap', this.explain)
    this.oz_evter(this.reset_b, 'touchTap', () => {
      const own = this.shown?.own
      if (own) ask_reset(own.way_id, reset.eyes, this.level_in(own) > 0)
    })
  }

  fresh_pop(shown?: ShownWay): void {
    if (!shown?.own) return
    const { eye_list: list } = this
    // This has to be compared before the new formation is stored below, or it would always be the
    // same. A refresh then keeps the eye she was looking at, while another formation starts with
    // the first.
    const same = shown.kind.id === this.shown?.kind.id
    // With nothing selected the index can be -1, which becomes 0.
    const place = same ? Math.max(0, list.selectedIndex) : 0
    const levels = shown.own.eye
    this.shown = shown
    list.data = ApiTool.getAPI('WAR_LAYOUT_EYE').map(
      ({ id, name, equip_id }, index): Eye => ({ id, name, equip_id, lv: levels[index] ?? 0 }),
    )
    list.selectedIndex = place
    this.draw()
  }

  /** An eye has opened, or risen. */
  show_eyesj(num_id: number): void {
    // Eyes count from 1 and list elements from 0.
    const element = this.eye_list.element(num_id - 1)
    if (element instanceof ZFYanRender) element.show_ef()
  }

  /** Of the eye that she looks at; 0 while it is closed. */
  private level_in({ eye }: FormationRecord): number {
    return eye[this.eye_list.selectedIndex] ?? 0
  }

  private draw(): void {
    const { kind, own } = this.shown ?? {}
    const eye = ApiTool.getAPI('WAR_LAYOUT_EYE')[this.eye_list.selectedIndex]
    if (!kind || !own || !eye) return
    const level = this.level_in(own)
    this.name_t.text = level ? `${eye.name} ${level}${Lang.ji}` : `${eye.name}${Lang.zfyan03}`
    // A closed eye shows what level 1 would give, in the softer ink, so that it reads as a promise
    // and not as a gain.
    this.gain_t.text = eye_text(eye, level || 1)
    this.gain_t.textColor = level ? colors.ink : colors.softInk
    this.reset_b.dimmed = !level
    this.draw_set(own)
    this.step.set_data(this.step_of(kind, own, eye, level))
  }

  private draw_set(own: FormationRecord): void {
    // Only the first attribute of the set is shown; with none, the fallback text appears.
    const [key, value] = Object.entries(get_way_zt(own))[0] ?? []
    this.set_t.text = key ? `${Lang.zfyan06}${set_gain(key, Number(value))}` : Lang.zfyan09
  }

  private step_of(kind: FormationKind, { way_id }: FormationRecord, eye: Row<'WAR_LAYOUT_EYE'>, level: number): Step {
    const ladder = eye_ladder(kind, eye.id)
    const { id: num_id } = eye
    const thing = Tools.get_item_name(itemtype.ITEM, eye.equip_id)
    const label = level ? Lang.xinwu008 : Lang.zfyan02
    const ask = (type: number): Request => ({ t: OZ_NETS.CS_ZF_EYESJ, way_id, num_id, type, level_to: 0 })
    const ask_all = (target: number): void => {
      // Only the first thing in the cost is named in the question, and an empty cost counts as 0.
      const [{ num = 0 } = {}] = ladder.cost(level, target)
      Tools.ask_first(Tools.format(Lang.zfyan10, num, thing, eye.name, target), ask(ALL))
    }
    return {
      ladder,
      level,
      label,
      top: Lang.zfyan07,
      counted: level > 0,
      short: `${thing}${Lang.zfyan05}${label}`,
      // The plain button sends this type at every level, so it both opens a closed eye and raises
      // an open one.
      request: () => ask(OPEN),
      ...(level && {
        // At level 0 the spread adds nothing: a closed eye can only be opened, and several levels
        // or the one key come afterwards.
        pick: (c_max: number) => Tools.pop_view('ZFYanSJConfirmAlert', { way_id, num_id, level, c_max }),
        one_key: { open: ask_all },
      }),
    }
  }

  private explain(): void {
    const cap = this.shown?.kind.layout_eye_level ?? 0
    // Only sets within the cap of this formation are listed: with a cap of 10, a set for level 15
    // is left out.
    const sets = (ApiTool.getAPINodes('WAR_LAYOUT_ACHIEVEMENT', { type: EYE_SET }) ?? []).filter(
      ({ level }) => level <= cap,
    )
    const lines = sets.map(
      ({ level, att1, value1 }) => `{0${Tools.format(Lang.zfyan13, level)}0}  ${set_gain(att1, value1)}`,
    )
    // The heading and the level of each line stand between the same marks, which take the one
    // colour given here.
    const flow = Tools.setKeywordColor2([`{0${Lang.zfyan11}0}`, Lang.zfyan12, ...lines].join('\n'), [colors.gold])
    Tools.show_tip(this.tip_b, { type: 'text', flow, limit: TIP_WIDTH })
  }
}

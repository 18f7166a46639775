/*
 * Draws one person's card and redraws it whole whenever its data changes. The redraw picks frame
 * and figure first, then writes either the usual lines or the blood line, depending on `show_sx`,
 * and last sets veil, badge, tick and red dot. Subclasses change what is shown by overriding the
 * small protected methods, which return nothing or 0 here, so a plain card has no veil, badge or
 * treasure. A badge that runs out starts the redraw again.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { format_stren_lv, get_ml_lvl, grade_text } from '../state/grades'
import { get_zn_attr_text } from '../state/kin_texts'
import { type ChildRecord, type ConsortRow, full_name, is_child, is_small } from '../state/records'
import skin from './FeiziRender.skin.xml'
import { half_figure_of, is_baby } from './heads'

/** `show_sx` turns the card to its blood line; `ts` lights its red dot, `xuanzhong` ticks it. */
export type Card = (ConsortRow | ChildRecord) & { show_sx?: boolean; ts?: boolean; xuanzhong?: boolean }

/** A word on the card, with the time until that is over. */
export interface Badge {
  text: string
  until?: number
}

const HALF = { width: 180, height: 231, bottom: 44 }
const WHOLE = { width: 138, height: 230, bottom: 44 }
const BABY = { width: 140, height: 140, bottom: 92 }

/**
 * A `cizi` of '0' counts as none: with '安宁' the title is that word, a dot and `weifen`, with '0'
 * it is `weifen` alone.
 */
const title_of = (who: Card): string =>
  is_child(who)
    ? who.fenghao || Tools.status_to_str(who.zhuangtai, 'hz')
    : [who.cizi !== '0' && who.cizi, who.weifen].filter(Boolean).join('·')

/** The card of a consort or child. A subclass says which badge and veil it wears, and what a tap does. */
export class FeiziRender<T extends Card = Card> extends row(skin)<T> {
  /**
   * Gives entries such as api.JINJI; `CardPicker` spreads the list into its own `oz_support`.
   */
  static readonly TABLES = 'JINJI XUETONG MEILIMAIN SYSFZINFO HEROHOUGONG ATTRIBUTE_SEED BLOOD_CHARM SIDE_ATTR_ADD'
    .split(' ')
    .map((table) => `api.${table}`)

  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data && this.render_click(this.data))
  }

  override oz_dataChanged(): void {
    const who = this.data
    if (!who) return
    // The pictures are numbered one above the level, so level 0 takes prize-1_png and
    // prize-frame-1_png.
    const quality = get_ml_lvl(who.meili) + 1
    this.ground_p.source = `prize-${quality}_png`
    this.frame_p.source = `prize-frame-${quality}_png`
    // `is_baby` is asked before `is_small`, so a child who passes both gets the square box. The
    // size is set with the source each time, since the next person on this card may need another.
    Object.assign(this.figure_p, { source: half_figure_of(who) }, is_baby(who) ? BABY : is_small(who) ? WHOLE : HALF)
    this.name_t.text = full_name(who) || Lang.hzs05
    const treasure = this.treasure(who)
    this.treasure_p.source = treasure ? `baoju${treasure}_png` : ''
    this.currentState = who.show_sx ? 'blood_line' : ''
    if (who.show_sx) this.write_blood_line(who)
    else this.write_standing(who)
    // On the blood line this place holds what the blood gives, so a reason set by `veil` does not
    // show there. Visibility is read back from the text field because the value may be a string,
    // runs or undefined.
    const veil = who.show_sx ? this.check_property(who) : this.veil(who)
    this.tip_t.textFlow = veil
    this.tip_g.visible = Boolean(this.tip_t.text)
    this.show_badge(who.show_sx ? undefined : this.check_djs(who))
    this.preview_p.visible = Boolean(who.xuanzhong)
    set_tishi(this, who.ts)
  }

  protected check_djs(_who: T): Badge | undefined {
    return undefined
  }

  /** Words that darken the figure: why she cannot be picked. */
  protected veil(_who: T): string | undefined {
    return undefined
  }

  /** The item id of the treasure that the card shows. */
  protected treasure(_who: T): number {
    return 0
  }

  /** What her blood gives. */
  protected check_property(who: T): TextRun[] {
    // A consort for whom `check_hero` gives 1 gets two fixed lines in place of attributes.
    if (!is_child(who) && Tools.check_hero(who) === 1)
      return [{ text: `${Lang.xm011}\n${Lang.xm013}`, style: { textColor: colors.gold } }]
    return get_zn_attr_text(who, colors.gold, false)
  }

  protected render_click(_who: T): void {}

  private write_standing(who: Card): void {
    const charm = `${Lang.mli}${amount_text(who.meili)}`
    this.title_t.text = title_of(who)
    this.values_t.text = is_child(who)
      ? charm
      : `${charm} ${Lang.hzs19[1]}${Tools.num2str(who.chongai, { len: 1e4, yue: 0 })}`
  }

  private write_blood_line(who: Card): void {
    this.title_t.text = Tools.get_xuetong_info(who).str
    this.values_t.text = grade_text(format_stren_lv(who.strengthen_level))
  }

  private show_badge(badge?: Badge): void {
    this.djs_g.visible = Boolean(badge)
    const { text = '', until = 0 } = badge ?? {}
    const ticking = (seconds: number): string => `${text} ${Tools.format_second(seconds, { full: 1 })}`
    // Also called without a badge, so that an earlier person's countdown is replaced by `until` 0
    // and an empty text. At the end the whole card is redrawn, which asks `check_djs` again for
    // whatever holds next.
    this.djs_t.set_data({ until, text: ticking, over: text, done: () => this.oz_dataChanged() })
  }
}

/*
 * Shows one spirit's sheet with up to three pages of text: its attributes, its growth and its
 * fates. The record is completed once, when the view is made, and everything after that reads this
 * copy. A tab calls `draw_page`, which gets the page's lines from `lines_of` and has them dealt to
 * the two labels.
 */
import { FightTools } from '#core/battle/FightTools'
import { get_lyao_all_zhuzhan_attr } from '#core/battle/power/own'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { elf_fate_arr, get_ly_attr_desc } from '#spirit/state/describe'
import { new_spirit } from '#spirit/state/record'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { attribute_lines, line, write_columns } from './attribute_lines'
import skin from './LYaoInfoView.skin.xml'

interface InfoParam {
  /** Its record; of one that she does not own, its `mid`. */
  lyao: Row | undefined
  /**
   * Anything but "noget", even nothing at all, counts as owned.
   */
  get?: 'noget' | 'haveget'
  /** "noname": it is called by its kind. */
  type?: 'noname'
  show_body?: boolean
}

/**
 * These are places in the unfiltered list of tabs, and they stay with a tab as its type.
 */
const TOTAL = 0
const GROWTH = 1
const FATES = 2

/** All about one spirit. */
export class LYaoInfoView extends popup(skin)<InfoParam> {
  /**
   * The empty name comes last, so that it replaces the one in the record.
   */
  private readonly spirit = new_spirit({ ...this.adata.lyao, ...(this.adata.type === 'noname' && { name: '' }) })

  override init_view_by_type(): void {
    const { spirit } = this
    const { get, show_body } = this.adata
    const owned = get !== 'noget'
    const fated = elf_fate_arr(spirit).length > 0
    // Types are given before the filter: a spirit that is not owned but has fates gets a single
    // tab, still of type 2, and so `lines_of` finds the right page.
    const tabs = [Lang.elfinfo001[0], Lang.lyaoinfoarr[1], Lang.heroinfoarr[3]]
      .map((txt, type) => ({ txt, type }))
      .filter(({ type }) => (type === FATES ? fated : owned))
    this.sheet_ui.set_data(spirit, { power: owned ? FightTools.cal_fight_power(spirit) : 0, show_body })
    this.more_g.present = tabs.length > 0
    this.tab_ui.set_list({ data: tabs, width: 120 }, this.draw_page, this)
    this.oz_evter(this.explain_b, 'touchTap', explain)
    this.draw_page()
  }

  /**
   * Each page starts at its top. Fates are whole sentences and take one wide column in place of
   * two.
   */
  private draw_page(): void {
    const page = Number(this.tab_ui.type)
    this.sco.scrollV = 0
    write_columns([this.left_t, this.right_t], this.lines_of(page), page === FATES ? 1 : 2)
  }

  private lines_of(page: number): TextRun[][] {
    const { spirit } = this
    // Assistants are taken out of the spirit's own values because they are shown behind them as a
    // gain; otherwise they would count twice.
    if (page === TOTAL)
      return attribute_lines(FightTools.cal_elf_prop({ ...spirit, assist_id: [] }), get_lyao_all_zhuzhan_attr(spirit))
    if (page === GROWTH) return get_ly_attr_desc(spirit).map(({ txt, value }) => line(txt, value))
    return elf_fate_arr(spirit).map(({ title, open, condition, gain }) => [
      { text: `${title}　${condition}\n`, style: { textColor: open ? colors.red : colors.softInk } },
      { text: `${gain}\n`, style: { textColor: open ? colors.green : colors.softInk } },
    ])
  }
}

function explain(): void {
  const wordings: string[][] = Object.values(Lang.attr03)
  // Each entry begins with an attribute's name and its meaning, and makes one line.
  const textFlow = wordings.map(([name, meaning]) => `${name}：${meaning}`).join('\n')
  Tools.pop_view('GeneralExplainAlert', { title: Lang.elfinfo001[0], textFlow })
}

/*
 * Draws a popup for a line that is unlocked once and then raised level by level. A subclass
 * describes the present state in line(), and draw() asks for it anew each time, so no state is
 * kept here that could grow old. The level tab compares attributes and hands ladder and request to
 * `step`, which does the asking and paying. The image tab is shown and hidden here, but its
 * content comes from a subclass through draw_image().
 */
import { AttrTools } from '#core/battle/AttrTools'
import { attributes, entries } from '#core/battle/power/sources/rules'
import { with_shares } from '#core/battle/power/sources/six_paths'
import { sum } from '#core/growth/cost'
import { type Ladder, unlocked_by } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { GainRender } from '#hero/common/GainRender'
import { popup } from '#ui/base/view'
import type { Stage, Stages } from '#ui/growth/StagesUI'
import { form_gains } from './shown_form'
import skin from './UnlockedLineAlert.skin.xml'

/**
 * A snapshot for one draw. `request` and the texts go on to the step control, so they must fit the
 * level that they were made with.
 */
export interface UnlockedLine {
  title: string
  name: string
  /** 0 until it is unlocked. */
  level: number
  rows: readonly (Row<'LDSQLEVEL'> | Row<'AWAKEYWLEVEL'>)[]
  levels: Ladder
  /** What unlocking costs. */
  unlock: Cell
  figures: readonly [left: string, right: string]
  tabs: readonly { type: number; txt: string }[]
  effects: readonly Stage[]
  marks?: Stages['marks']
  /** Asks to unlock it, or for a level. */
  request(level: number): Request
  /** The question of one key, the note at the top, and the button that unlocks. */
  texts: { question: string; top: string; unlock: string }
}

/**
 * The values count from 0 and serve as tab types, so they must match what the subclasses put in
 * `tabs`.
 */
export enum LineTab {
  level,
  image,
  effects,
}

/** Something that awakened heroes unlock and then raise. */
export abstract class UnlockedLineAlert<P> extends popup(skin)<P> {
  /**
   * Undefined leaves the popup as it is.
   */
  protected abstract line(): UnlockedLine | undefined

  /**
   * Number() makes the type comparable with LineTab, should the tabs hold it as text.
   */
  protected get tab(): LineTab {
    return Number(this.tab_ui.type)
  }

  override init_view_by_type(): void {
    this.attr_list.renderer = this.gain_list.renderer = GainRender
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => this.close_self())
    this.draw()
  }

  override fresh_cview(): void {
    this.draw()
  }

  protected draw(): void {
    const line = this.line()
    if (!line) return
    const { title, name, level, figures, tabs, effects, marks } = line
    this.back_ui.btitle = title
    this.name_t.text = name
    this.level_t.text = level ? `${level}${Lang.ji}` : Lang.jq15
    ;[this.left_p.source, this.right_p.source] = figures
    // The tabs must be set before the three groups below, which read the chosen one.
    this.tab_ui.set_list({ data: tabs, width: 150 }, () => this.draw())
    this.level_g.visible = this.tab === LineTab.level
    this.image_g.visible = this.tab === LineTab.image
    this.stages.visible = this.tab === LineTab.effects
    this.draw_level(line)
    this.stages.set_data({ stages: effects, value: level, of: name, ...(marks && { marks }) })
  }

  /** Before it is unlocked it shows what its top adds. */
  private draw_level({ rows, levels, level, unlock, request, texts, name }: UnlockedLine): void {
    const ladder = unlocked_by(unlock, levels)
    // Level 0 stands for locked and falls to the top of the ladder.
    const shown = level || ladder.top
    const adds = (at: number) => with_shares(rows, at)
    // Takes the last row at or below the level, which relies on rows in rising order: with rows at
    // 1, 10 and 20, level 15 uses the row of 10.
    const shares = entries(rows.findLast((row) => row.level <= shown)?.padd)
    // The second set is the next level, held at the top so that it can't run past the ladder. A
    // locked line has nothing to compare with.
    this.attr_list.data = form_gains(adds(shown), level ? adds(Math.min(level + 1, ladder.top)) : undefined)
    this.share_t.text = shares
      .map(({ attr, value }) => Tools.format(Lang.share_percent, AttrTools.getAttrName(attr), value))
      .join('  ')
    // Names the whole price up to `target`, but just its first item. At 2 a level, going from 1 to
    // 6 asks for 10.
    const ask = (target: number): void => {
      const [{ id = 0, num = 0, type = 0 } = {}] = ladder.cost(level, target)
      Tools.ask_first(Tools.format(texts.question, Tools.get_item_name(type, id), num, name, target), request(target))
    }
    // One key is offered after unlocking; before that the button and the message for a shortage
    // have other texts.
    this.step.set_data({
      ladder,
      level,
      request,
      top: texts.top,
      counted: level > 0,
      ...(level
        ? { label: Lang.xinwu008, one_key: { open: ask }, short: Lang.jq24 }
        : { label: texts.unlock, short: Lang.ldsq08 }),
    })
  }

  /** The attributes of a text, and what the button of an image does. */
  protected draw_image(image: {
    name: string
    add: Cell
    text: string
    cost: Cell
    button: string
    owned: boolean
  }): void {
    // Fills the tab and no more: the tap on image_b belongs to the subclass. An owned image hides
    // its price.
    this.image_t.text = image.name
    this.gain_list.data = form_gains(attributes(image.add))
    this.effect_t.text = image.text
    this.cost.present = !image.owned
    this.cost.set_data(sum(image.cost))
    this.image_b.label = image.button
  }
}

import type { Cost } from '#core/growth/cost'
import { is_known } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import type { Meal } from '#ui/growth/FeedUI'
import type { Stages } from '#ui/growth/StagesUI'
import { type ShortTexts, tell_short } from '#ui/growth/short'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './GatedFeedAlert.skin.xml'
import { on_notices } from './on_notices'

/** What stands between a cap and the levels beyond it. */
interface Gate extends ShortTexts {
  text: string
  cost: Cost
  label: string
  request: Request
  /** What it leads from and to. */
  ranks?: () => DisplayNode[]
}

export interface GatedFeed {
  title: string
  /** A picture's key, or what makes something else to look at. */
  figure: string | (() => DisplayNode)
  name: string
  level: number
  effect(level: number): string | TextRun[]
  meal: Meal
  /** In the place of the meal, once the cap is reached. */
  gate?: Gate | undefined
  /** In the place of both, once the top is reached. */
  done?: string | undefined
  one_key?(): void
  beside?: { label: string; act(): void } | undefined
  /** A second tab, and what explains the whole. */
  milestones?: { tabs: readonly string[]; stages: Stages; tip: string }
}

/** Something of a hero that is fed up to a cap, and goes on behind a gate. */
export abstract class GatedFeedAlert<P = undefined> extends popup(skin)<P> {
  protected abstract fed(): GatedFeed

  override init_view_by_type(): void {
    const { milestones } = this.fed()
    const data = (milestones?.tabs ?? []).map((txt, type) => ({ txt, type }))
    this.tab_g.present = !!milestones
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
    this.oz_evter(this.tip_b, 'touchTap', () =>
      Tools.show_tip(this.tip_b, { type: 'text', flow: Tools.setKeywordColor2(milestones?.tip ?? '', [colors.gold]) }),
    )
    this.oz_evter(this.yj_b, 'touchTap', () => this.fed().one_key?.())
    this.oz_evter(this.beside_b, 'touchTap', () => this.fed().beside?.act())
    this.oz_evter(this.getway_b, 'touchTap', () => this.cost.show_sources())
    this.oz_evter(this.gate_b, 'touchTap', () => this.open_gate())
    this.oz_mediator(on_notices({ [OZ_NOTICE.FRESH_CHERO]: () => this.fresh_cview() }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const fed = this.fed()
    const { gate, done, milestones, beside, one_key, figure, meal } = fed
    const told = !!milestones && this.tab_ui.selectedIndex > 0
    const feeds = !told && !gate && !done
    this.alert_title_t.text = fed.title
    this.figure_p.source = typeof figure === 'string' ? figure : ''
    if (typeof figure !== 'string') {
      this.figure_g.removeChildren()
      this.figure_g.addChild(figure())
    }
    this.draw_level(fed, fed.level)
    this.feed.present = feeds
    this.gate_g.present = !told && !!gate && !done
    this.done_t.text = done ?? ''
    this.done_t.present = !told && !!done
    this.stages.present = told
    // Where no table tells what a level takes, one key would feed all that she has, and only the server knows where it leads.
    const known = is_known(meal.curve)
    this.yj_b.present = !told && !done && !!one_key && known
    this.beside_b.present = feeds && !!beside
    this.ranks_g.present = !!gate?.ranks
    this.button_g.present = this.yj_b.present || this.beside_b.present
    this.beside_b.label = beside?.label ?? ''
    if (told) this.stages.set_data(milestones.stages)
    else if (feeds)
      this.feed.set_data({ ...meal, previewed: (level) => this.draw_level(fed, known ? level : fed.level) })
    else if (gate) this.draw_gate(gate)
  }

  private draw_level({ name, effect }: GatedFeed, level: number): void {
    this.name_t.text = name
    write_line(this.effect_t, effect(level))
  }

  private draw_gate({ text, cost, label, ranks }: Gate): void {
    this.gate_t.text = text
    this.cost.set_data(cost)
    this.gate_b.label = label
    this.ranks_g.removeChildren()
    for (const rank of ranks?.() ?? []) this.ranks_g.addChild(rank)
  }

  private open_gate(): void {
    const { gate } = this.fed()
    if (gate && !tell_short(this.cost.cost, gate)) Tools.cs_data(gate.request)
  }
}

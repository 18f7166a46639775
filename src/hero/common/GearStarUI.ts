/*
 * Draws either the stars or the talent stars of a piece, depending on the selected tab. Both ways
 * ask lines for the rows and requests, turn the rows into a ladder and hand that to the same step
 * panel. Picking a tab runs fresh_pop again with the same piece, so a redraw and a change of tab
 * take one path. A preview replaces the piece's own values, and the step panel is told of it.
 */
import { tier_end } from '#core/growth/ladder'
import { jqpy, sx_type } from '#core/names/gear'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { TOP_STAR, talent_cap } from '#hero/state/gear/wearing'
import { by_present_row, type StarRow, type TalentRow } from '#hero/state/gear/worn_lines'
import { widget } from '#ui/base/view'
import type { Cultivated, Shown } from './CultivateAlert'
import skin from './GearStarUI.skin.xml'
import { type TalentKind, talent_text } from './talent_text'

/** The stars and talent stars of one piece. `short` is the toast for a missing item. */
export interface GearStars {
  kind: TalentKind
  star: { rows: readonly StarRow[]; request: Request; short: string }
  talent: {
    rows: readonly TalentRow[]
    request: Request
    short: string
    /** What holds the talent stars below the stars. */
    gate: { text: string; judge?: 'server' }
  }
}

/** The star panel of a piece of gear, with its two tabs. A preview shows everything at its top. */
export abstract class GearStarUI extends widget(skin) {
  /**
   * Asked again at each draw, by the id of the piece.
   */
  protected abstract lines(id: number): GearStars

  fresh_pop(shown?: Shown<Cultivated>): void {
    if (!shown) return
    const { info, type } = shown
    const data = [sx_type.star, sx_type.tf].map((tab) => ({ type: tab, txt: Lang.jq32[tab] ?? '' }))
    this.type_list.set_list({ data }, () => this.fresh_pop(shown))
    this.stages.visible = this.type_list.type === sx_type.star
    this.talent_g.visible = !this.stages.visible
    if (this.stages.visible) this.draw_stars(info, type === jqpy.yl)
    else this.draw_talent(info, type === jqpy.yl)
  }

  private draw_stars({ id, star = 1 }: Cultivated, preview: boolean): void {
    const { rows, request, short } = this.lines(id).star
    const stages = rows.map(({ star: at, text }) => ({ at, text, hint: `${Lang.jq19}${at}` }))
    // In a preview the stages are filled up to TOP_STAR, while the step below starts from level 1.
    this.stages.set_data({ stages, value: preview ? TOP_STAR : star, of: id })
    this.step.set_data({
      ladder: by_present_row(rows),
      level: preview ? 1 : star,
      // The level is ignored: the same request serves whichever star comes next.
      request: () => request,
      preview,
      label: Lang.xinwu009,
      top: Lang.jq27,
      unit: 'star',
      short,
    })
  }

  private draw_talent({ id, star = 1, talent_star = 0 }: Cultivated, preview: boolean): void {
    const { kind, talent } = this.lines(id)
    const { rows, request, short, gate } = talent
    const ladder = by_present_row(rows)
    // Leaves out a row for star 0, so that the first row left is one that can be reached. The
    // popup behind the button beside the step gets the same rows.
    const ad_api = rows.filter((row) => row.star > 0)
    const level = preview ? 0 : talent_star
    // Without talent stars the row of the first is shown as an outlook: a talent_star of 0 looks
    // for star 1, and as reached is false the title gets a suffix and the bonus is drawn at 0.6.
    // With 3 it is the row of star 3 at full strength. A preview takes the last row.
    const row = preview ? ad_api.at(-1) : ad_api.find((each) => each.star === Math.max(1, level))
    const reached = preview || level > 0
    this.talent_t.text = `${Tools.format(Lang.worn_talent, row?.star)}${reached ? '' : Lang.kfjjc125}`
    this.bonus_t.textFlow = row ? talent_text(kind, row) : ''
    this.bonus_t.alpha = reached ? 1 : 0.6
    this.step.set_data({
      ladder,
      level,
      // As with the stars, the target is not passed on. What limits the talent stars is the gate,
      // whose cap follows from the piece's ordinary stars.
      request: () => request,
      preview,
      gate: { ...gate, cap: talent_cap({ star }), last: true },
      label: Lang.jq34[1],
      top: Lang.jq41,
      goal: tier_end(level),
      unit: 'star',
      short,
      beside: {
        label: Lang.jq34[0] ?? '',
        act: () => Tools.pop_view('JQTFAlert', { star: level, type: kind, ad_api }),
      },
    })
  }
}

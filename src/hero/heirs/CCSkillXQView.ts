/*
 * Shows one heir skill and lets her raise or reset its stars and advances, or take it off. draw
 * reads the record anew, fills the common part and goes on to draw_stars or draw_advance by the
 * chosen tab; both hand a step with its request to show_step. The answer arrives in fresh_cview,
 * which redraws and, if this skill has risen, holds back touches until the celebration ends.
 * Resets pass through a question before their request is sent.
 */
import { get_hero, hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { advance_ladder, star_ladder, star_needed } from '#hero/state/awakening/heir_rules'
import { type HeirSkillRecord, new_heir_skill } from '#hero/state/awakening/records'
import { popup } from '#ui/base/view'
import type { CompareLine } from '#ui/growth/CompareRender'
import type { Step } from '#ui/growth/StepUI'
import { colors } from '#ui/theme/colors'
import skin from './CCSkillXQView.skin.xml'

const STARS = 1
const ADVANCE = 2
/** The hero whose family the advances belong to. */
const KEEPER = 379
/** ms that a new star, and an advance, are celebrated. */
const STAR_SHOW = 1800
const ADVANCE_SHOW = 1000

/**
 * A missing row or column gives 0, so callers can ask for step 0 or for a gap in the table without
 * a check of their own.
 */
const amount = (table: 'CCGLORY' | 'CCJJ', id: number, column: 'add' | 'num' = 'add'): number =>
  Number((ApiTool.getAPINode(table, { id }) as Partial<Record<string, number>> | undefined)?.[column]) || 0

/** One heir skill, to be raised, reset and taken off. One that she has not is shown with what it costs. */
export class CCSkillXQView extends popup(skin)<{ type: number }> {
  static override readonly oz_support = () => ['api.CCSKILL', 'api.CCGLORY', 'api.CCJJ']

  /**
   * Read anew at each use, because an answer may change the record or bring the first one;
   * undefined means that she has not got the skill.
   */
  private get own(): HeirSkillRecord | undefined {
    return retrv('HeroProxy').heir_skill[this.adata.type]
  }

  override init_view_by_type(): void {
    this.oz_evter(this.down_b, 'touchTap', () => this.take_off())
    this.oz_evter(this.gh_b, 'touchTap', () => {
      this.close_self()
      Tools.scene_change('CCEquipScreen')
    })
    this.draw()
  }

  /** By the time of an answer another skill may be open than the one that has risen. */
  override fresh_cview({ type = '', skill }: { type?: string; skill?: number } = {}): void {
    this.draw()
    // Only a star ('sj') or an advance ('jj') of the skill shown here is celebrated. A refresh
    // without arguments has no skill, so it ends after the redraw.
    if (skill !== Number(this.adata.type) || (type !== 'sj' && type !== 'jj')) return
    // Touches stay off until celebrated turns them on again, 1800 ms later for a star and 1000 ms
    // for an advance. Without this another request could be tapped while the rise is still being
    // shown.
    this.touchChildren = false
    this.oz_time(() => this.celebrated(type), this, type === 'sj' ? STAR_SHOW : ADVANCE_SHOW)
  }

  private celebrated(type: 'sj' | 'jj'): void {
    this.touchChildren = true
    // An advance gets only a floating message. A star opens the alert with a shallow copy, so that
    // later changes to the fields of the record do not alter what the alert was given.
    if (type === 'jj') Tools.float(Lang.ccskill46)
    else if (this.own) Tools.pop_view('CCSkillUpAlert', { ...this.own })
  }

  private draw(): void {
    const { type } = this.adata
    const { own } = this
    // The blank record lets a skill she has not got run through the same drawing code; only the
    // name and the wearer's text ask whether it is owned.
    const { shine, advance, level, mid } = own ?? new_heir_skill()
    const rows = ApiTool.getAPINodes('CCSKILL', { type }) ?? []
    this.icon_p.source = `ccskill${type}_png`
    this.name_t.text = `${Tools.get_ccheng_name(type)}${own ? `  ${level}${Lang.ji}` : ''}`
    this.stars.init_multiui({ num: shine, total: star_ladder().top })
    this.wearer_t.text = own ? hero_name(mid) : (Lang.jq05[1] ?? '')
    this.down_b.present = mid > 0
    // The way to the equip screen is offered for a worn skill only, and not when check_view_state
    // already reports that screen.
    this.gh_b.present = mid > 0 && !Tools.check_view_state('CCEquipScreen')
    this.stages.set_data({
      stages: rows.map(({ stage: at, description: text }) => ({
        at,
        text,
        hint: Tools.format(Lang.ccskill11, Tools.num2chinese(at)),
      })),
      value: shine,
      of: type,
    })
    this.glory_t.text = `${Lang.hj22}：${amount('CCGLORY', shine)}%`
    // The places 0 and 1 become the types 1 and 2, so the labels must stand in the order of STARS
    // and ADVANCE.
    const tabs = [Lang.ccskill07, Lang.ccskill40].map((txt, place) => ({ txt, type: place + 1 }))
    this.tab_ui.set_list({ data: tabs }, () => this.draw())
    if (Number(this.tab_ui.type) === ADVANCE) this.draw_advance(type, advance)
    else this.draw_stars(type, shine)
  }

  private draw_stars(type: number, shine: number): void {
    // With 3 stars the rows 3 and 4 are compared. At the top there is no further row to promise,
    // and next stays undefined.
    const next = shine < star_ladder().top ? amount('CCGLORY', shine + 1) : undefined
    this.hint_t.textFlow = Tools.setKeywordColor2(Tools.format(Lang.ccskill09, `{0${Tools.get_ccheng_name(type)}0}`), [
      colors.red,
    ])
    // `of` joins the tab and the type: skill 3 is "13" here and "23" under the advances, so the
    // two comparisons have different keys.
    this.compare.set_data({
      lines: [{ name: Lang.ccskill27, now: amount('CCGLORY', shine), next, unit: '%' }],
      of: `${STARS}${type}`,
    })
    this.show_step({
      ladder: star_ladder(),
      level: shine,
      unit: 'star',
      label: Lang.ccskill07,
      top: Lang.ccskill08,
      short: Lang.ccskill24,
      request: () => ({ t: OZ_NETS.CS_CCSKILL_STAR, type }),
      beside: { label: Lang.ccskill06, dimmed: !shine, act: () => this.reset_stars(shine) },
    })
  }

  private draw_advance(type: number, advance: number): void {
    const ladder = advance_ladder()
    // Unlike the stars, an advance compares two columns of CCJJ, and both lose their next value at
    // the top of the ladder.
    const next = advance < ladder.top
    const line = (name: string, column: 'add' | 'num', unit: string): CompareLine => ({
      name,
      unit,
      now: amount('CCJJ', advance, column),
      next: next ? amount('CCJJ', advance + 1, column) : undefined,
    })
    // At the top the list holds one name only, so names[1] below is undefined, just like the next
    // values.
    const names = [advance, ...(next ? [advance + 1] : [])].map((at) => Tools.get_ccskill_name(type, at).name)
    // The second part is added only while she does not have the hero KEEPER; its {0…0} marks the
    // words that are coloured red.
    this.hint_t.textFlow = Tools.setKeywordColor2(
      `${Tools.format(Lang.ccskill37, get_hero(KEEPER)?.hero_name)}${
        retrv('HeroProxy').get_hero_by_mid(KEEPER) ? '' : `{0${Lang.ccskill38}0}`
      }`,
      [colors.red],
    )
    this.compare.set_data({
      names: [names[0] ?? '', names[1]],
      lines: [line(Lang.ccskill27, 'add', '%'), line(Lang.ccskill42, 'num', '')],
      of: `${ADVANCE}${type}`,
    })
    // A star of 0 means that this advance asks for no keepsake. Otherwise an unmet need adds a
    // gate capped at the present advance, with a text that names the star required.
    const { keepsake, star } = star_needed(advance)
    const short = !!star && !Tools.check_keepsake(`${keepsake}#${star}`)
    this.show_step({
      ladder,
      level: advance,
      unit: 'jie',
      label: Lang.ccskill40,
      top: Lang.ccskill36,
      short: Lang.ccskill43,
      ...(short && { gate: { cap: advance, text: Tools.format(Lang.ccskill45, star), last: true } }),
      request: () => ({ t: OZ_NETS.CS_CCSKILL_JJ, type }),
      beside: { label: Lang.ccskill39, dimmed: advance <= 1, act: () => this.reset_advance(type, advance) },
    })
  }

  /**
   * Adds what both tabs have in common; a skill without a record turns the step into a preview.
   */
  private show_step(step: Step): void {
    this.step.set_data({ ...step, silver: 'server', preview: !this.own })
  }

  /**
   * At 0 stars the button is merely dimmed and still calls this, so the case is answered here with
   * a message instead of a request.
   */
  private reset_stars(shine: number): void {
    const { type } = this.adata
    if (!shine) Tools.float(Lang.sunvo16)
    else this.ask(Tools.format(Lang.ccskill28, shine), () => Tools.cs_data({ t: OZ_NETS.CS_CCSKILL_CZ, type }))
  }

  private reset_advance(type: number, advance: number): void {
    const text = Tools.format(Lang.ccskill47, Tools.get_ccheng_name(type))
    // Advances count from 1, so at 1 there is nothing to reset yet.
    if (advance <= 1) Tools.float(Lang.ccskill44)
    else this.ask(text, () => Tools.cs_data({ t: OZ_NETS.CS_CCSKILL_JJCZ, type }))
  }

  private ask(param: string, success: () => void): void {
    Tools.ask_first(param, success, { framed: true })
  }

  private take_off(): void {
    // down_b is present only while a hero wears the skill; the blank record merely stands in where
    // there is none.
    const { type, mid } = this.own ?? new_heir_skill()
    Tools.cs_data({ t: OZ_NETS.CS_CCSKILL_ZP, mid, type: 1, skill: type, pos: 0 })
  }
}

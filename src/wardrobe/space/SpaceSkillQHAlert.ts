/*
 * Shows a suit's skill and lets her raise its level or its advance. The level and advance getters
 * read the proxy each time, with adata naming the suit and the skill. fresh_cview writes the head
 * and the description, then fresh_tab fills the lower part: levels and advances each return a
 * comparison with its step, while the effects tab swaps both for a list of stages. A locked skill
 * goes the same way, but its step is marked as a preview.
 */
import { get_hero, get_skill_group, get_skill_info } from '#core/battle/lookup'
import { attributes } from '#core/battle/power/sources/rules'
import { get_skill_desc } from '#core/battle/skill_text'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { spaceskill_ui_name as tabs } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { attr_lines, type Comparison } from '#ui/growth/CompareUI'
import type { Step } from '#ui/growth/StepUI'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import { after } from '../common/after'
import type { SuitSkillShow } from '../common/SpaceSuitSkillUI'
import { skill_bonus } from '../state/cloth_sums'
import { ADVANCING, advance_rows, skill_advances, skill_levels, skill_rows, slot_in } from '../state/space_growth'
import skin from './SpaceSkillQHAlert.skin.xml'

const TABS = [tabs.sj, tabs.jj, tabs.effect]
/** The skill that changes the place of a battle. */
const SCENERY = 6

/** A skill of a suit of space: its level, its advance, and what each advance adds. */
export class SpaceSkillQHAlert extends popup(skin)<SuitSkillShow> {
  static override readonly oz_support = () => ['api.space_cig', 'api.CLOTH_SUIT_CONFIG', 'api.SCENE']

  /** The suit and the skill, as requests name them. */
  private get named() {
    const { suit_id = 0, skill_id = '' } = this.adata
    return { suit_id, skill_id }
  }

  /**
   * A skill without a record is at level 1, whereas a missing advance is 0. That is why the reset
   * is open above 1 for levels and above 0 for advances.
   */
  private get level(): number {
    const { suit_id, skill_id } = this.named
    return retrv('ClothesProxy').space_skill_cd[suit_id]?.[skill_id] ?? 1
  }

  private get advance(): number {
    const { suit_id, skill_id } = this.named
    return retrv('ClothesProxy').space_skilljj[suit_id]?.[skill_id] ?? 0
  }

  override init_view_by_type(): void {
    const { icon, quality } = this.adata
    const { skill_id } = this.named
    // Only a suit whose quality equals ADVANCING gets all three tabs. The others have the level
    // tab alone, and a list of one is then left out.
    const shown = quality === ADVANCING ? TABS : TABS.slice(0, 1)
    this.icon_p.source = icon
    this.alert_title_t.text = skill_rows(skill_id)[0]?.name ?? ''
    this.scene_g.present = slot_in(skill_id) === SCENERY
    this.type_list.present = shown.length > 1
    // Labels are read by place, so Lang.spaceskill01 has to keep the order of TABS.
    this.type_list.set_list({ data: shown.map((type, place) => ({ type, txt: Lang.spaceskill01[place] })) }, () =>
      this.fresh_tab(),
    )
    this.oz_evter(this.scene_b, 'touchTap', () => Tools.pop_view('SceneSelect'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { level, adata } = this
    const { skill_id } = this.named
    const scene = ApiTool.getAPINode('SCENE', { id: retrv('GameProxy').user_space_scene })
    // An open skill shows its present level, a locked one the top of its ladder.
    this.level_t.text = adata.open
      ? Tools.format(Lang.space15, level)
      : Tools.format(Lang.space17, skill_levels(skill_id).top)
    // A locked skill gives the reason here instead of its effect.
    write_line(this.desc_t, adata.open ? this.effect(level) : this.why_locked())
    this.scene_t.text = scene ? Tools.format(Lang.scene06, scene.talent) : Lang.hzs110
    // Also refills the tab on show, since its comparison and step depend on the same records.
    this.fresh_tab()
  }

  /** What it does in battle. */
  private effect(level: number): TextRun[] {
    const { suit_id, skill_id } = this.named
    // The battle tables key the skill by one number: suit 1001 and slot 6 give 100 * 1001 + 6 =
    // 100106.
    const id = 100 * Number(suit_id) + slot_in(skill_id)
    const text = get_skill_group(id)?.Description ?? ''
    const effect = get_skill_info(id)?.EffectParam ?? ''
    const { desc, strS } = get_skill_desc(text, effect, level)
    return Tools.setStrColor(desc, strS, [colors.red])
  }

  private why_locked(): string {
    const { mid, suit_id = 0, suit_name } = this.adata
    // With the suit complete, the hero is what the text asks for; until then it names the suit. So
    // the hero is mentioned only after the suit is done.
    const whole = retrv('ClothesProxy').check_suit_collect_byid(suit_id)
    return whole
      ? Tools.format(Lang.space_skill_hero, get_hero(mid ?? 0)?.hero_name)
      : Tools.format(Lang.space_skill_suit, suit_name)
  }

  private fresh_tab(): void {
    // An empty type counts as the level tab, which also covers suits whose tab list is left out.
    const tab = this.type_list.type || tabs.sj
    const [shown, step] = tab === tabs.jj ? this.advances() : this.levels()
    this.level_g.visible = tab !== tabs.effect
    this.stages.visible = tab === tabs.effect
    if (tab === tabs.effect) this.show_effects()
    else {
      this.compare.set_data(shown)
      // preview is true until the skill is open; the comparison above is filled either way.
      this.step.set_data({ ...step, preview: !this.adata.open })
    }
  }

  private levels(): [Comparison, Step] {
    const { named, level } = this
    const { skill_id } = named
    const ladder = skill_levels(skill_id)
    // The bonus is kept in hundredths of a percent: 250 becomes 2.5, shown with the unit '%'.
    const percent = (at: number): number => skill_bonus({ skill_id }, at) / 100
    const name = Tools.format(Lang.space_skill_adds, this.adata.suit_name)
    return [
      {
        of: skill_id,
        names: [`${level}${Lang.ji}`, after(ladder, level, (next) => `${next}${Lang.ji}`)],
        lines: [{ name, now: percent(level), next: after(ladder, level, percent), unit: '%' }],
      },
      {
        ladder,
        level,
        top: Lang.space39,
        judge: 'server',
        label: Lang.yhy065,
        // The same message that SpaceSkillSJConfirmAlert sends for a picked level, so the two have
        // to carry the same fields.
        request: (target) => ({ t: OZ_NETS.CS_SPACESKILL_LVUP, ...named, level: target }),
        pick: (c_max) => Tools.pop_view('SpaceSkillSJConfirmAlert', { ...named, level, c_max }),
        beside: this.reset(level > 1, Lang.space32, { t: OZ_NETS.CS_SPACESKILL_RESET, ...named }),
      },
    ]
  }

  private advances(): [Comparison, Step] {
    const { named, advance: level } = this
    const ladder = skill_advances(named.suit_id, named.skill_id)
    const rows = advance_rows(named.suit_id, named.skill_id)
    const grade = (at: number): string => Tools.format(Lang.guardzb28, at)
    // Finds the row by its advance number and not by its place, so the order of the rows does not
    // matter.
    const adds = (at: number) => attributes(rows.find(({ advance }) => advance === at)?.hero_advance_add)
    // The plus in the key sets this comparison apart from the one of levels, which uses the bare
    // skill_id in the same panel.
    return [
      {
        of: `${named.skill_id}+`,
        names: [grade(level), after(ladder, level, grade)],
        lines: attr_lines(adds(level), after(ladder, level, adds)),
      },
      {
        ladder,
        level,
        top: Lang.space39,
        judge: 'server',
        label: Lang.shengyu02,
        unit: 'jie',
        // Names no target and has no pick beside it, unlike the request for levels.
        request: () => ({ t: OZ_NETS.CS_SPACESKILL_JJ, ...named }),
        beside: this.reset(level > 0, Lang.spaceskill05[3], { t: OZ_NETS.CS_SPACESKILL_JJ_RESET, ...named }),
      },
    ]
  }

  /** Gives back what the steps have taken, once she has agreed. */
  private reset(raised: boolean, none: string, request: Request): NonNullable<Step['beside']> {
    // A dimmed button still answers: with nothing raised it floats the reason and sends nothing.
    // Otherwise the request is handed to ask_first along with the question.
    const act = () => (raised ? Tools.ask_first(Lang.space_skill_reset, request, { danger: true }) : Tools.float(none))
    return { label: Lang.sunvo03, dimmed: !raised, act }
  }

  private show_effects(): void {
    const { suit_id, skill_id } = this.named
    // Stages are reached by advance, not by level, so the value passed along is the advance.
    this.stages.set_data({
      stages: advance_rows(suit_id, skill_id).map(({ advance: at, effect_text1: text }) => ({
        at,
        text,
        hint: Tools.format(Lang.guardzb28, at),
      })),
      value: this.advance,
      of: skill_id,
    })
  }
}

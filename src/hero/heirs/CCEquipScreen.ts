/*
 * Shows either the heir skills she owns, below the slots of the hero being trained, or those she
 * has not. init_view sets the renderers and buttons once; a refresh or a change of tab runs draw
 * again, which reads HeroProxy anew. The saved order is carried from one draw to the next, so rows
 * do not jump when a skill is put on or off.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CCSkillZPRender } from '#hero/common/CCSkillZPRender'
import { view } from '#ui/base/view'
import { EmptyUI } from '#ui/text/EmptyUI'
import { CCEQRender, type ListedSkill } from './CCEQRender'
import skin from './CCEquipScreen.skin.xml'

/**
 * The types start at 1, because a tab finds its label in Lang.jq05 at type - 1.
 */
const OWNED = 1
const OTHERS = 2
/** Where the list begins below the slots, and without them. */
const BELOW_SLOTS = 280
const ALONE = 52

/** Gives the hero who is trained the skills that heirlooms pass on. */
export class CCEquipScreen extends view(skin) {
  static override readonly oz_support = () => ['api.CCSKILL', 'api.CCSKILLUNLOCKCFG', 'api.CCGLORY']

  /** Type > its place in the first list, which stays while she equips. */
  private readonly order_save = new Map<number, number>()

  override init_view(): void {
    this.back_ui.add_sm_btn(sm_type.heirloom_skill)
    this.slot_list.renderer = CCSkillZPRender
    this.skill_list.renderer = CCEQRender
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.all_b, 'touchTap', () => retrv('HeroProxy').ccskill_yjzp())
    this.oz_evter(this.off_b, 'touchTap', () => retrv('HeroProxy').ccskill_yjxx())
    this.draw()
  }

  override fresh_cview(): void {
    this.draw()
  }

  private draw(): void {
    // Without a single owned skill the first tab is left out, and the list shows the others.
    const types = retrv('HeroProxy').heir_skill_arr.length ? [OWNED, OTHERS] : [OTHERS]
    this.tab_ui.set_list({ data: types.map((type) => ({ type, txt: Lang.jq05[type - 1] })), width: 140 }, () =>
      this.draw(),
    )
    // The chosen tab is read only after set_list has received the tabs of this draw, since the set
    // of tabs may just have changed.
    const owned = Number(this.tab_ui.type) === OWNED
    const mid = retrv('HeroProxy').get_chero_info()?.mid ?? 0
    this.slots_g.visible = owned
    this.hint_t.visible = !owned
    this.scroller.top = owned ? BELOW_SLOTS : ALONE
    this.hero_t.text = `${hero_name(mid)}  ${Lang.ccskill13}`
    this.slot_list.data = retrv('HeroProxy').get_heir_skill_zp(mid)
    const skills = this.skills(owned)
    this.skill_list.data = skills
    EmptyUI.check_no_tip(this.scroller, skills.length ? null : { lang: Tools.format(Lang.hj04, Lang.ccskill05) })
  }

  private skills(owned: boolean): ListedSkill[] {
    // A type has a row for each stage; taking stage 1 alone lists it once.
    const skills = (ApiTool.getAPINodes('CCSKILL', { stage: 1 }) ?? [])
      .filter(({ type }) => !!retrv('HeroProxy').heir_skill[type] === owned)
      .map(({ type, name }) => {
        // A skill that is not owned has no record and is listed with no stars, advance 1, level 0
        // and no wearer.
        const { shine = 0, advance = 1, level = 0, mid = 0 } = retrv('HeroProxy').heir_skill[type] ?? {}
        const kept = { order: this.order_save.get(type) ?? 0, equip: Number(mid > 0) }
        return { type, name, owned, star: shine, advance, level, mid, ...kept }
      })
    // On the first draw each order is 0, so the keys from equip onwards decide. The places are
    // then saved negated, 0, -1, -2 and so on, and as order is the first key they outweigh a later
    // change of wearer or level.
    const sorted = Tools.hjsort(skills, ['order', 'equip', 'level', 'star', 'advance', 'type'])
    for (const [place, { type }] of sorted.entries()) this.order_save.set(type, -place)
    return sorted
  }
}

/*
 * Lists the careers as cards and shows the chosen one with a drawn figure, a button to fight in it
 * and two tabs, levels and skills. GrowingScreen runs the page and asks for its parts through
 * cards and shown; this class turns table rows and the player's careers into what it expects.
 * Choosing a career also redraws the figure, which is made once and kept. Levelling goes either
 * through the ActyTeamRoleSJAlert popup or straight through the request that the levels page
 * carries.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { cal_zudui_attr } from '#core/battle/power/own'
import { add_to } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { as_ladder } from '#core/growth/curve'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CAREER_SUIT } from '#stage/state/battle_setup/room_fighters'
import type { IconCellData } from '#ui/cells/GSSRender'
import { colors } from '#ui/theme/colors'
import type { Companion } from '#wardrobe/common/CompanionUI'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { CareerFigure } from '../common/CareerFigure'
import { career_skill } from '../common/career_skill'
import { type Career, career_line } from '../state/careers/growth'
import { CAREER_ACT, variant_of } from '../state/challenge/variants'
import { career_lock, career_of, careers, own_suit, why_not_use } from './careers'
import { GrowingScreen } from './GrowingScreen'

const LEVEL = 0
/** Her height with what she wears on her head. */
const TALL = 1050
const MIDDLE = 360

/** What she fights with in a career at that level: most of it is her own power. */
const strength = (type: number, level: number): AttrObject =>
  add_to(
    cal_zudui_attr(retrv('ActyTeamProxy').my_zl || undefined, variant_of(CAREER_ACT).kind),
    Tools.cal_teamrole_attr1(type, level),
  )

/**
 * A career without skill rows gives an empty list, so callers can go through it unchecked.
 */
const skills_of = ({ type }: Career) => ApiTool.getAPINodes('CMWDTYPE', { type }) ?? []

/** The careers: what they can, their levels, and the one in which she fights. */
export class ActyTeamRoleScreen extends GrowingScreen {
  static override readonly S_NAME: string = 'ActyTeamRoleScreen'
  static override readonly oz_support = () => [
    ...['CMWDTYPE', 'CMWDEXP', 'CMWDUNLOCK', 'ACTZUDUIADD'].map((table) => `api.${table}`),
    ...CareerFigure.NEEDS,
  ]

  protected readonly title = Lang.zdtz047
  protected readonly explanation = sm_type.act_zudui_cmwd_type

  private figure: CareerFigure | undefined
  /**
   * Stays 0 until oz_fit reports a height; draw_figure needs it to find its scale.
   */
  private stage_height = 0

  override init_view(): void {
    // Registered before super.init_view, so that the height can be there when the first career is
    // drawn.
    this.oz_fit((height) => {
      this.stage_height = height
    })
    super.init_view()
  }

  /**
   * The state is added to the quality, so a career in state 1 gets 5 where one in state 0 gets 4.
   */
  protected cards(): IconCellData[] {
    return careers().map((career) => {
      const { level, state } = career_of(career.type)
      return {
        id: career.type,
        name: career.name,
        quality: 4 + state,
        type: 'weaponsq',
        item: `${skills_of(career)[0]?.skill_icon}_png`,
        lv: level,
        gray: career_lock(career),
      }
    })
  }

  /**
   * An id that no career has gives undefined, before anything is drawn.
   */
  protected shown(id: number): Companion | undefined {
    const career = careers().find(({ type }) => type === id)
    if (!career) return undefined
    const { level, state } = career_of(id)
    // The figure is drawn straight into the companion's group, which is why the picture returned
    // below stays empty.
    this.draw_figure(id, level)
    return {
      name: career.name,
      level: `${Lang.dji}${level}`,
      picture: '',
      locked: false,
      assist: {
        on: !!state,
        label: state ? Lang.zbcustom15[2] : Lang.teamrole06,
        refusal: why_not_use(career),
        request: { t: OZ_NETS.CS_ZDTZ_CAREER_USE, career_id: id, act_id: CAREER_ACT },
      },
      tabs: [Lang.yhy065, Lang.career_skills].map((txt: string, type: number) => ({ txt, type })),
      // The page is built when a tab asks for it, so level and experience are those of that
      // moment.
      page: (tab) => (tab === LEVEL ? this.levels(career) : this.skills(career)),
    }
  }

  private draw_figure(id: number, level: number): void {
    const { figure_g } = this.companion
    // What lies between the group's top and bottom margins. A stage of 1280 with margins of 200
    // and 555 leaves 525, and 525 / 1050 draws the figure at half its size.
    const room = this.stage_height - Number(figure_g.top) - Number(figure_g.bottom)
    // Made on the first call and used again after that; a new one each time would pile up figures
    // in the group.
    this.figure ??= figure_g.addChild(new CareerFigure())
    this.figure.x = MIDDLE
    this.figure.y = room
    this.figure.scaleX = room / TALL
    this.figure.scaleY = room / TALL
    // Without a suit of her own she appears in the one set for careers.
    this.figure.show({ suit_id: own_suit() || CAREER_SUIT, career: { id, level } })
  }

  /**
   * Sets the values of this level beside those of the next and describes the step between them:
   * its cost ladder, its lock and the ways to ask for it.
   */
  private levels(career: Career): GrowthPage {
    const { type, name, text } = career
    const { level, exp } = career_of(type)
    const line = career_line(type, exp)
    const { top } = line.curve
    // While this holds a text, the step gets a gate with cap 0 that shows it. An empty one spreads
    // to nothing, and the step has no gate.
    const locked = career_lock(career)
    // At the top level this stays where it is: with top 50 and level 50 both columns show the
    // values of 50, and no row beyond the table is asked for.
    const next = Math.min(level + 1, top)
    return {
      adds: [
        { title: text, now: strength(type, level), next: strength(type, next) },
        { title: '', now: Tools.cal_teamrole_attr2(type, level), next: Tools.cal_teamrole_attr2(type, next) },
      ],
      note: Tools.format(Lang.teamrole11, strength(type, level).mp ?? 0),
      step: {
        ladder: as_ladder(line),
        level,
        top: Lang.teamrole04,
        short: Lang.guard06,
        ...(locked && { gate: { cap: 0, text: locked } }),
        // Passes on the experience as well, since the popup works out the growth line from it
        // again, and the top level as its limit.
        pick: () => Tools.pop_view('ActyTeamRoleSJAlert', { id: type, level, exp, c_max: top }),
        one_key: { question: Tools.format(Lang.teamrole03, name, '{0}') },
        request: (need_level) => ({ t: OZ_NETS.CS_ZDTZ_CAREER_UP, career_id: type, need_level, act_id: CAREER_ACT }),
      },
    }
  }

  /**
   * Each skill becomes a stage that starts at 0 while the value is 1, so none lies ahead of it;
   * the texts still depend on the career's level.
   */
  private skills(career: Career): GrowthPage {
    // One text entry holds both words, the one before the cost and the one before the cd.
    const [cost, rest] = Lang.teamrole02
    const { level } = career_of(career.type)
    const stages = skills_of(career).map((skill) => ({
      at: 0,
      text: career_skill(skill, level, colors.green),
      hint: `${skill.skill_name}　${cost}${skill.cost}　${rest}${skill.cd}`,
    }))
    return { stages: { stages, value: 1, marks: ['', ''], of: career.type } }
  }
}

import { cal_point_add } from '#core/battle/attr/points'
import { get_hero_type } from '#core/battle/lookup'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import type { TextRun } from '#engine/text/look'
import { colours } from './colours'
import { first_of } from './exists'
import { levels } from './levels'
import { pictures } from './pictures'
import { active_form, type Form } from './stars'
import { texts } from './texts'

const list = (text: unknown): readonly string[] =>
  Array.isArray(text) ? text.map(String) : String(text ?? '').split('|')

/** What stands for a unit's type: 1 guard, 2 striker, 3 mind. */
const SIGNS = ['guard', 'guard', 'slash', 'charm']
export const type_sign = (type: number): string => `skill-${SIGNS[type] ?? SIGNS[0]}_png`

/** Portraits of awakened forms are numbered above those of skins. */
const FORMS = 10

/** The portrait of an awakened form, with a sacred object's image when one is worn; the hero as ever where none is drawn. */
function get_csbs(mid: Cell, form: Cell, image: Cell = 0): string {
  const portrait = `a${OZ_COMMON.SC_LH_BASE + Number(mid)}_${FORMS + Number(form)}`
  const plain = first_of(`${portrait}_png`, pictures.get_mn_res(mid, 'lh', 0))
  return Number(image) ? first_of(`${portrait}_${image}_png`, plain) : plain
}

interface Skilled {
  skill?: string | readonly Cell[]
  skill_level?: string | readonly Cell[]
}

/** Names, looks and skills of heroes and of what they ride or inherit. */
export const heroes = {
  /** Does the hero fight in an awakened form? */
  check_cs_hero: (hero: { csjx?: Readonly<Record<string, Form>> }): boolean => active_form(hero) !== undefined,
  /** Does the skin have levels of its own? Only those with fragments do. */
  check_royal_skin: (skin: Cell): boolean => Number(ApiTool.getAPINode('SKIN', { id: skin })?.debris) > 0,
  /** The skills that the hero has from its keepsake. */
  keepsake_skill: (mid: Cell): number[] =>
    list(ApiTool.getAPINode('KEEPSAKE', { hero: mid })?.skill)
      .filter(Boolean)
      .map(Number),
  get_csbs,
  /** The hero as it looks in a form without the form's aura and objects. */
  get_csxx: (mid: Cell, form: Cell): string => get_csbs(mid, form),
  get_cs_name: (type: Cell): string => ApiTool.getAPINode('CSJX_TYPE', { type })?.name ?? '',
  get_hero_type_res: (mid: Cell): string => type_sign(get_hero_type(Number(mid))),
  /** The stage of a level beyond the highest, from 1. */
  get_cy_jd: (level: number): number => 1 + OZ_COMMON.CYLV_JD.filter((start) => start <= level).length,

  /** The text for a level of a description that has one for each. */
  get_skill_desc(template: string, level: number): string {
    const lines = list(template)
    return lines[Math.min(lines.length, Math.max(1, level)) - 1] ?? ''
  },
  /** What a skill without effects gives at a level. */
  format_skill_desc(group: { LevelupGS?: string }, prefix = '', level = 1): string {
    const [base = 0, growth = 0] = list(group.LevelupGS).map(Number)
    return base || growth ? `${prefix}${base + growth * (level - 1)}` : ''
  },
  /** The name of a child's skill and its level, underlined: it can be tapped. */
  get_skill_textFlow: (name: string, level: number): TextRun[] => [
    { text: `${name}${level}${Lang.ji}`, style: { textColor: colours.get_skill_color(level), underline: true } },
  ],
  /** The level of one of the skills that a consort or child has, 0 for any other. */
  get_skill_level(record: Skilled, skill: Cell): number {
    const place = list(record.skill).indexOf(String(skill))
    return place < 0 ? 0 : Number(list(record.skill_level)[place]) || 1
  },

  get_ccheng_name: (type: Cell): string => ApiTool.getAPINode('CCSKILL', { type })?.name ?? '',
  /** What the advance of an heirloom's skill is called. */
  get_ccskill_name: (_type: Cell, advance: number): { name: string; color: number } => ({
    name: advance ? `${texts.num2chinese2(advance)}${Lang.zbaohc09}` : Lang.xuemai09[0],
    color: colours.cal_item_cor(advance + 1),
  }),
  cal_point_add,

  get_mount_name: (id: Cell): string => ApiTool.getAPINode('MOUNTMAIN', { id })?.name ?? '',
  /** All the experience that a mount has at the start of a level. */
  get_teammount_exp: (id: Cell, level: number): number =>
    levels.cal_fd_val(ApiTool.getAPINodes('MOUNTLEVEL', { mount_id: id }) ?? [], level, 'exp'),
  /** The same for a career. */
  get_teamrole_exp: (type: Cell, level: number): number =>
    levels.cal_fd_val(ApiTool.getAPINodes('CMWDLEVEL', { type }) ?? [], level, 'exp'),
  get_teamrole_weapon: (type: Cell, level: number): number =>
    levels.cal_fd_api(ApiTool.getAPINodes('CMWDLEVEL', { type }) ?? [], level)?.space_weapon_id ?? 0,
}

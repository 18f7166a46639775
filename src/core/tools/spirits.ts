import { get_elf } from '#core/battle/lookup'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { first_of } from './exists'
import { type_sign } from './heroes'
import { levels } from './levels'

/** What the rules of spirits need to know of one. */
interface Spirit {
  mid: Cell
  level: number
  star: number
  talent_star?: number
  passive_skill?: readonly number[]
  body_level?: number
  shine_star?: number
  elf_weapon_id?: number
}

/** Pictures by kind. */
const PICTURES: Record<string, (id: number) => string> = {
  role: (id) => `role${id}_png`,
  tx: (id) => `lyicon_${id}_png`,
  lh: (id) => `a${OZ_COMMON.SC_LH_BASE + id}_png`,
  jq: (id) => `mnan${id}_png`,
  skill_icon: (id) => first_of(`skill${id}_png`, 'skill101_png'),
}

/** What a spirit can have made progress in, by the kinds of the rebirth screen. */
const PROGRESS: Record<number, (spirit: Spirit) => boolean> = {
  1: ({ level }) => level > 1,
  2: ({ mid, star }) => star > Number(get_elf(Number(mid))?.InitialStars ?? 1),
  3: ({ talent_star = 0 }) => talent_star > 0,
  4: ({ passive_skill = [] }) => passive_skill.length > 0,
  5: ({ body_level = 0 }) => body_level > 0,
  6: ({ shine_star = 0 }) => shine_star > 0,
  7: ({ elf_weapon_id = 0 }) => elf_weapon_id > 0,
}

export const spirits = {
  /** Is the unit a spirit? */
  check_lyao: (unit: Cell): boolean => get_elf(Number(unit)) !== undefined,

  /** Does the spirit have what the fate asks for? The first condition that the row sets counts. */
  check_elf_fate(spirit: Spirit, fate: Row<'ELFFATE'>): boolean {
    const kind = get_elf(Number(spirit.mid))
    if (fate.skill_passive) return (spirit.passive_skill?.length ?? 0) >= fate.skill_passive
    if (fate.level) return spirit.level >= fate.level
    return Boolean(kind) && (!fate.shine || Boolean(kind?.shine)) && (!fate.transfer || Boolean(kind?.transfer))
  },

  check_elf_noinit: (spirit: Spirit, kind: number): boolean => PROGRESS[kind]?.(spirit) ?? false,

  /** A spirit: "role" puppet, "tx" head, "lh" figure, "jq" half figure; of a skill its "skill_icon". */
  get_elf_res: (id: Cell, kind: string): string => PICTURES[kind]?.(Number(id)) ?? '',
  get_elf_type_res: (id: Cell): string => type_sign(Number(get_elf(Number(id))?.elf_type)),
  /** The stronger variant of a spirit's skill, where there is one. */
  elf_skill2special: (skill: Cell): number => Number(ApiTool.getAPINode('ELFACTIVE', { skill_id: skill })?.id ?? skill),

  /** What a beast is called at any level: "云角羊" of "云角羊·初生". */
  get_beast_name: (id: Cell): string => spirits.get_unreal_name(id, 1).split('·')[0] ?? '',
  /** What a guardian beast is called at a level: it grows up. */
  get_unreal_name: (id: Cell, level: number): string =>
    levels.cal_fd_api(ApiTool.getAPINodes('UNREALBEASTLEVEL', { unreal_beast_id: id }) ?? [], level)?.stage_name ??
    ApiTool.getAPINode('UNREALBEAST', { id })?.name ??
    '',
}

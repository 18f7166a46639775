/** What guardian beasts add for reaching something together: by their clothes, equipment and forms. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import type { Many } from '../records'
import type { Guardian, GuardianGear } from './guardians'
import { add_to, all_of, mixed, total } from './rules'

interface Clothes {
  beast_id: number
}

/** Kind of a condition > what a beast has of it. */
const REACHED: Readonly<Record<string, (beast: Guardian) => number>> = {
  1: ({ level }) => level,
  2: ({ star }) => star,
  3: ({ color_lv1 }) => color_lv1,
  4: ({ color_lv2 }) => color_lv2,
  5: ({ color_lv3 }) => color_lv3,
}
/** The condition that counts the clothes of a beast, of which one always has the first. */
const CLOTHES = '7'

/** Does a beast meet conditions such as "1#10|2#3" and "7#9#4"? */
export function meets(beast: Guardian, conditions: string, clothes: Many<Clothes> | undefined): boolean {
  return conditions.split('|').every((condition) => {
    const [kind = '', ...numbers] = condition.split('#')
    const owner = Number(numbers[0])
    const reached =
      kind === CLOTHES
        ? all_of(clothes).filter(({ beast_id }) => beast_id === owner).length + 1
        : REACHED[kind]?.(beast)
    return Number(numbers.at(-1)) <= (reached ?? 0)
  })
}

/** The kinds of achievements of weapon forms. */
export enum together {
  levels,
  looks,
}

export const looks_in = (joined: string | number | undefined): string[] =>
  String(joined ?? '')
    .split('#')
    .filter(Boolean)

/** How far all weapon forms have come together. */
export const forms_together = (forms: GuardianGear['beastHuanhuaData']): Record<together, number> => ({
  [together.levels]: total(all_of(forms), ({ level }) => level),
  [together.looks]: total(all_of(forms), ({ unlock_yihua }) => looks_in(unlock_yihua).length),
})

/** The advances of all that a beast carries. */
export const advances_of = (id: number, pieces: GuardianGear['beast_eqiup_infos']): number =>
  total(
    all_of(pieces).filter(({ beast_id }) => Number(beast_id) === id),
    ({ advance }) => advance,
  )

/** Who has beasts, with all that is theirs. */
export interface GuardianKeeper extends GuardianGear {
  guard_info?: Many<Guardian>
}

/** The further effects of a beast, each with whether its side has reached it. */
export function get_guard_hxapi(id: number, side: GuardianKeeper): { row: Row<'GUARD_EXTRA'>; reached: boolean }[] {
  const beasts = all_of(side.guard_info)
  return (ApiTool.getAPINodes('GUARD_EXTRA', { guardian_id: id }) ?? []).map((row) => {
    const needed = beasts.find((beast) => Number(beast.id) === row.guardian_need)
    return { row, reached: !!needed && meets(needed, row.unlock_need, side.beast_cloth_info) }
  })
}

/** Heroes and spirits gain alike. */
export function guardian_effects_add(side: GuardianKeeper): AttrObject {
  const sums: AttrObject = {}
  for (const { id } of all_of(side.guard_info)) {
    const advances = advances_of(Number(id), side.beast_eqiup_infos)
    for (const { row, reached } of get_guard_hxapi(Number(id), side)) if (reached) add_to(sums, mixed(row.add))
    for (const row of ApiTool.getAPI('BEAST_EQUIP_EF')) if (advances >= row.advance) add_to(sums, mixed(row.add))
  }
  const reached = forms_together(side.beastHuanhuaData)
  for (const row of ApiTool.getAPI('GUARDIAN_HUANHUA_TL'))
    if (reached[row.type as together] >= row.level) add_to(sums, mixed(row.add))
  return sums
}

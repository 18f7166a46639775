import { get_elf } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** A spirit of anybody; with a kind alone, one as it is found in the wild. */
export interface Shown {
  mid: number
  name?: string
  level?: number
  star?: number
  talent_star?: number
}

/** What every view says of a spirit. */
export function facts_of({ mid, name, level = 1, star, talent_star = 0 }: Shown) {
  const { elf_name = '', Talent = 1, shine = 0, InitialStars = 1, text = '', quality1 = '' } = get_elf(mid) ?? {}
  return {
    name: name || elf_name,
    level,
    Talent,
    shine: !!shine,
    text,
    aptitude: quality1,
    talent_name: Lang.xy00001[Talent - 1] ?? '',
    colour: Tools.cal_ly_talent_cor(Talent),
    type_sign: Tools.get_elf_type_res(mid),
    stars: Tools.get_ly_star_style({ talent_star }, { num: star ?? InitialStars }),
  }
}

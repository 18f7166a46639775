/*
 * Turns talent rows into the lines of the shared talent alert. `growth_of` takes the rows of a
 * hero or a spirit from the tables by talent and hero type, while a keepsake brings its own, and
 * then sorts and words them alike. It stands outside the class because its result is needed for
 * the `super` call.
 */
import { get_hero_type, get_talent } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type Growth, TFYLAlert } from '#ui/alerts/TFYLAlert'
import { type TalentStep, talent_gains } from '#ui/growth/talent_step'

type Rows = readonly TalentStep['api'][]

export type Talents =
  | { type: 'hero' | 'elf'; hero: { mid: number; talent_star?: number } }
  | { type: 'xw'; ad_api: Rows; talent_star: number; addtype?: number }

const rows_of = (type: 'hero' | 'elf', mid: number): Rows =>
  ApiTool.getAPINodes(type === 'elf' ? 'ELFADVANCE' : 'STARADVANCE', {
    Talent: get_talent(mid),
    hero_type: get_hero_type(mid),
  }) ?? []

export function growth_of(talents: Talents): Growth {
  const { type } = talents
  const [rows, star, addtype] =
    type === 'xw'
      ? [talents.ad_api, talents.talent_star, talents.addtype]
      : [rows_of(type, talents.hero.mid), talents.hero.talent_star]
  // Stars ascend, and within one star the lower `type` comes first. `toSorted` copies, so the
  // table rows keep their order.
  const sorted = rows.toSorted((a, b) => a.star - b.star || Number(a.type) - Number(b.type))
  // `addtype`, if given, decides the title for every row in place of the row's own type. A row
  // with neither gains nor text shows `h0241`.
  const ad_api = sorted.map((api) => ({
    star: api.star,
    title: (addtype ?? api.type) !== 1 ? Lang.h0218 : type === 'elf' ? Lang.h0242 : Lang.h0236,
    desc: [talent_gains({ api, type }).join('  '), api.text].filter(Boolean).join('\n') || Lang.h0241,
  }))
  return { title: Lang.stary03, star, ad_api }
}

/** What each talent star of a hero, a spirit or a keepsake brings. */
export class HeroTFView extends TFYLAlert {
  static override readonly S_NAME = 'HeroTFView'

  constructor(talents: Talents) {
    super(growth_of(talents))
  }
}

/*
 * Writes the fates of a hero or a spirit into one styled text for a tip. Those of a spirit come
 * from `elf_fate_arr`, and those of a hero are read from the `HEROFATE` table into the same shape,
 * so the constructor treats both alike. The text is finished before the base class is called, and
 * the tip therefore shows the state at the moment it was made.
 */
import { attr_gains } from '#core/battle/attr/display'
import { get_hero } from '#core/battle/lookup'
import { get_team_info } from '#core/battle/power/side'
import { gems_of } from '#core/battle/power/sources/gems'
import { paired } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ids_in } from '#hero/state/record'
import { elf_fate_arr } from '#spirit/state/describe'
import type { ElfRecord } from '#spirit/state/record'
import { colors } from '#ui/theme/colors'
import { TextTip, type TextTipData } from '#ui/tips/TextTip'

const WIDTH = 480

/**
 * Tells only the first demand that is set, in the order friends, gems, resonance, hero type; a row
 * with none of them gives an empty text.
 */
function condition_of({ hero1, hero2, hero3, hero4, gem1, resonance, hero_type }: Row<'HEROFATE'>): string {
  const friends = [hero1, hero2, hero3, hero4].flatMap((mid) => get_hero(mid ?? 0)?.hero_name ?? [])
  if (friends.length) return Tools.format(Lang.fate_with, friends.join('、'))
  if (gem1) return Tools.format(Lang.fate_wearing, ids_in(gem1).map(Tools.get_gem_name).join(Lang.huo))
  // Both fields begin with kind and talent, but only `hero_type` makes use of a third number, the
  // count.
  const [kind = 0, talent = 0, count] = ids_in(resonance || hero_type)
  if (resonance) return Tools.format(Lang.fate_partner, Lang.fight007[talent], Tools.get_wh_name(kind))
  return hero_type
    ? Tools.format(Lang.fate_among, count, Lang.fight007[talent], Object.values(Lang.fight006)[kind - 1])
    : ''
}

function hero_fates(mid: number): ReturnType<typeof elf_fate_arr> {
  const hero = retrv('HeroProxy').get_hero_by_mid(mid)
  const team_info = get_team_info()
  // Stays undefined for a hero she lacks, and then each fate counts as closed without being
  // checked.
  const own = hero && {
    team_info,
    gem_arr: gems_of(hero, team_info),
    resonance_arr: Object.values(hero.resonance_field),
  }
  return (ApiTool.getAPINodes('HEROFATE', { h_id: mid }) ?? []).map((api) => ({
    title: api.name ?? '',
    open: !!own && Tools.check_fate_open(api.id, { api, ...own }),
    condition: condition_of(api),
    gain: attr_gains(paired(api.Add_type, api.Add_num)).join(' '),
  }))
}

/** The fates of a hero, or of the spirit `lyao`: what each asks and gives, and whether it holds. */
export class AuraTip extends TextTip {
  static override readonly S_NAME = 'AuraTip'

  constructor({ mid, lyao, ...data }: TextTipData & { mid: number; lyao?: ElfRecord }) {
    const flow = (lyao ? elf_fate_arr(lyao) : hero_fates(mid)).flatMap(({ title, open, condition, gain }, place) => [
      { text: `${place ? '\n' : ''}${title}`, style: { textColor: colors.gold } },
      { text: `（${open ? Lang.h0220 : Lang.h0221}）`, style: { textColor: open ? colors.mint : colors.softIvory } },
      { text: `\n${condition}，${gain}` },
    ])
    super({ ...data, flow, width: WIDTH })
  }
}

/*
 * Fills the popup of UnlockedLineAlert with the bond whose id is the parameter. The level comes
 * from `yw_data`, and the rest from the tables and from what she owns of the two heroes. There is
 * no image tab, so of the base class just the level and the effects are used.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { bond_ladder, bond_rows } from '#hero/state/awakening/form_rules'
import { LineTab, type UnlockedLine, UnlockedLineAlert } from './UnlockedLineAlert'

/** The form whose stars open a bond's effects. */
const SECOND_FORM = 2

/** The bond between two awakened heroes, by its id. */
export class HeroYWAlert extends UnlockedLineAlert<number> {
  static override readonly S_NAME: string = 'HeroYWAlert'
  static override readonly oz_support = () => ['api.AWAKEYW', 'api.AWAKEYWLEVEL']

  override init_view_by_type(): void {
    this.back_ui.add_sm_btn(sm_type.yw)
    super.init_view_by_type()
  }

  protected line(): UnlockedLine | undefined {
    const id = this.adata
    const bond = ApiTool.getAPINode('AWAKEYW', { id })
    if (!bond) return undefined
    // A bond without an entry has level 0, which the base class and request() both take as locked.
    const level = retrv('HeroProxy').yw_data[id] ?? 0
    const rows = bond_rows(id)
    const partner = get_hero(bond.unlock_hero2)?.hero_name
    // Each effect compares its `hero_awake_star` with these stars of the second hero; the first
    // hero's stars are not asked. With 2 stars, a row that needs 3 stays shut.
    const stars = retrv('HeroProxy').get_hero_csstar(bond.unlock_hero2, SECOND_FORM)
    // Each hero stands in the skin she wears now, or in skin 0 when she isn't owned.
    const portrait = (mid: number): string =>
      Tools.get_mn_res(mid, 'lh', retrv('HeroProxy').get_hero_by_mid(mid)?.use_skin ?? 0)
    return {
      title: Lang.yw02,
      name: bond.name,
      level,
      rows,
      levels: bond_ladder(id),
      unlock: bond.cost,
      figures: [portrait(bond.unlock_hero), portrait(bond.unlock_hero2)],
      tabs: [
        { type: LineTab.level, txt: Lang.scfy118[0] },
        { type: LineTab.effects, txt: Lang.scfy118[1] },
      ],
      // An effect whose stars are missing stays locked at any level.
      effects: rows.flatMap(({ level: at, ...row }) =>
        'text' in row && row.text
          ? {
              at: stars < row.hero_awake_star ? Number.POSITIVE_INFINITY : at,
              text: row.text,
              hint: Tools.format(Lang.yw08, at, partner, row.hero_awake_star),
            }
          : [],
      ),
      // Unlocking has a message of its own and sends no level; raising names the level to reach,
      // which may be several steps up.
      request: (target) =>
        level ? { t: OZ_NETS.CS_CSJX_YW_UP, id, level: target } : { t: OZ_NETS.CS_CSJX_YW_UNLOCK, id },
      texts: { question: Lang.yw03, top: Lang.yw04, unlock: Lang.bond_unlock },
    }
  }
}

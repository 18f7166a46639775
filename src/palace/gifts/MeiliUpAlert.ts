/*
 * Shows a person's charm and main attribute before and after a rise, then reports what that did to
 * the current hero's power. The rows are built from the two records in the popup's data, so both
 * must be complete. The power is worked out afresh on closing and compared with `old_zl`, which
 * the opener has to take before the rise.
 */
import { cal_fight_power } from '#core/battle/power/fight_power'
import { get_zn_main_attr_val } from '#core/battle/power/sources/attendants'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { FeiziRender } from '../common/FeiziRender'
import { half_figure_of } from '../common/heads'
import { format_stren_lv, grade_text } from '../state/grades'
import { full_name, type Person } from '../state/records'

interface CharmRise {
  fz: Person
  new_fz: Person
  /** The current hero's power before. */
  old_zl: number
}

const PEERLESS = 100

/**
 * A share becomes a percentage with two decimals: 0.12346 gives 1234.6, rounds to 1235 and shows
 * as 12.35.
 */
const main_percent = (who: Person): number => Math.round(get_zn_main_attr_val(who) * 10_000) / 100

/** Her charm before and after, and what it does to her main attribute. */
export class MeiliUpAlert extends ResultAlert<CharmRise> {
  static override readonly S_NAME = 'MeiliUpAlert'
  static override readonly oz_support = () => FeiziRender.TABLES

  /**
   * The note needs the crossing itself, so 99 to 100 has it and 100 to 101 does not. A missing or
   * zero `mainAttribute` falls back to attribute 1.
   */
  protected result(): Result {
    const { fz, new_fz } = this.adata
    const name = ApiTool.getAPINode('ATTRIBUTE_SEED', { id: fz.mainAttribute || 1 })?.name ?? ''
    return {
      title: Lang.charm_raised,
      picture: { source: half_figure_of(new_fz), width: 312, height: 400 },
      names: [`${full_name(new_fz)} ${grade_text(format_stren_lv(new_fz.strengthen_level))}`],
      personal: true,
      lines: [
        { name: Lang.mli, now: fz.meili, next: new_fz.meili, unit: '' },
        { name, now: main_percent(fz), next: main_percent(new_fz), unit: '%' },
      ],
      note: fz.meili < PEERLESS && new_fz.meili >= PEERLESS ? `${Lang.hxz016}\n${Lang.hxz015}` : '',
    }
  }

  protected override closed(): void {
    const hproxy = retrv('HeroProxy')
    const hero = hproxy.get_chero_info()
    // A hero outside the team gets no report of changed power.
    if (!hero || !hproxy.check_in_team(hero.id)) return
    const zl = cal_fight_power(hero)
    if (zl !== this.adata.old_zl) hproxy.addzl({ add: zl > this.adata.old_zl, who: hero })
  }
}

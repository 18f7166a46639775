import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { KeepersAlert } from '../common/KeepersAlert'
import { beast_curve, gains_of } from '../state/seasons/beasts'

/** The level of what the guild has raised, what it adds now and at the next one, and whom it owes that to. */
export class UnionPVP2XQAlert extends KeepersAlert {
  static override readonly S_NAME = 'UnionPVP2XQAlert'
  static override readonly oz_support = () => ['api.GXSZGUAIDIAN', 'api.SSZFGUAIDIAN']
  protected readonly title = Lang.uniontrail171

  protected tabs([fed]: Parameters<KeepersAlert['tabs']>[0]) {
    return [{ ...this.keepers('', fed), note: this.levels }]
  }

  private get levels(): string {
    const curve = beast_curve(this.act)
    const level = curve.level_of(retrv('UnionProxy').guild_war(this.act).own.beast_exp)
    return [level, Math.min(curve.top, level + 1)]
      .filter((each, place, all) => !place || each !== all[0])
      .map((each) => {
        const { damage, awards } = gains_of(this.act, curve.total(each))
        return Tools.format(Lang.war_raised, each, Math.round(damage * 10) / 10, awards)
      })
      .join('\n')
  }
}

import { Lang } from '#core/tables/Lang'
import { KeepersAlert } from '../common/KeepersAlert'

/** Who has fed the guild's beast, and who has taught it. */
export class UnionPVPSupportXqAlert extends KeepersAlert {
  static override readonly S_NAME = 'UnionPVPSupportXqAlert'
  protected readonly title = Lang.uniontrail171

  protected tabs([fed, taught]: Parameters<KeepersAlert['tabs']>[0]) {
    return [this.keepers(Lang.uniontrail132, fed), this.keepers(Lang.unionpvppy04, taught, 1)]
  }
}

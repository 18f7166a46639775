import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { PodiumAlert } from '#ui/ranks/PodiumAlert'
import { season_name, season_tabs } from './season_tabs'

/** Greets her with the best of a season. A subclass says of which, and where all others stand. */
export abstract class SeasonPodiumAlert extends PodiumAlert<unknown> {
  /** Its act, which `season_view` sets. */
  declare protected readonly actid: number
  protected abstract readonly ranking: ViewName

  protected get title(): string {
    return Tools.format(Lang.xlph04, season_name(this.actid))
  }

  protected get run() {
    return retrv('Acty2Proxy').get_acty(this.actid)
  }

  protected tabs() {
    const tabs = season_tabs(this.actid)
    const known = tabs.some(({ list }) => list.length)
    return tabs.map(({ txt, list, guilds }) => ({ txt, guilds, list: known ? list : undefined }))
  }

  protected enter(): void {
    Tools.scene_change(this.ranking)
  }
}

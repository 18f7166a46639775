import { Lang } from '#core/tables/Lang'
import type { Line } from '#ui/text/LineRender'
import { LinesAlert } from '#ui/text/LinesAlert'

interface HelpLog {
  /** Who has helped whom. The opener fetches it with `net`. */
  lines: () => readonly Line[]
}

/** Who has helped in an event. */
export class BZMWenYZJLAlert extends LinesAlert<HelpLog> {
  static override readonly S_NAME = 'BZMWenYZJLAlert'

  protected readonly title = Lang.bzmwen205

  protected lines(): readonly Line[] {
    return this.adata.lines()
  }
}

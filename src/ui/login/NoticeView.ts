import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { channel } from '#core/tools/channel'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { type Section, SectionsAlert } from './SectionsAlert'

/** In ms. A tap that comes sooner was meant for the start button, over which the board has just opened by itself. */
const SEEN = 300

/** The notice board: the test period's announcement, then those of the operators. */
export class NoticeView extends SectionsAlert {
  static override readonly S_NAME = 'NoticeView'
  static override oz_support = (): readonly string[] => [`data.${OZ_NETS.CS_NOTICE_INFO}`]

  private readonly came = clock.now()

  override hitTest(x: number, y: number): DisplayNode | null {
    return clock.now() < this.came + SEEN ? null : super.hitTest(x, y)
  }

  override init_view_by_type(): void {
    const period = channel.get_notice()
    const notices: Section[] = [
      { text: Array.isArray(period) ? period.map((run) => run.text).join('') : '' },
      ...retrv('GameProxy').notice_data.map(({ text, colour }) => ({ text: text.trim(), textColor: colour })),
    ].filter(({ text }) => text)
    this.show(Lang.start_notice, notices.length ? notices : [{ text: Lang.start_no_notice }])
  }
}

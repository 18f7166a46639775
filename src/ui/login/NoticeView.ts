import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { comes_by_itself } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { branding } from '#core/tools/branding'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { type Section, SectionsAlert } from './SectionsAlert'

/** So many ms pass until she has seen that the board has opened by itself. */
const SEEN = 300
/** Of a longer frame only so much counts, in ms: those that load the game and draw the board first show nothing meanwhile. */
const FRAME = 50

/** The notice board: the test period's announcement, then those of the operators. */
export class NoticeView extends SectionsAlert {
  static override readonly S_NAME = 'NoticeView'
  static override oz_support = (): readonly string[] => [`data.${OZ_NETS.CS_NOTICE_INFO}`]

  /** For so many ms a tap is still meant for what the board covers, such as the start button. */
  private unseen = 0

  override hitTest(x: number, y: number): DisplayNode | null {
    return this.unseen > 0 ? null : super.hitTest(x, y)
  }

  override init_view(): void {
    super.init_view()
    if (comes_by_itself()) this.let_her_see_it()
  }

  private let_her_see_it(): void {
    this.unseen = SEEN
    const stop = clock.onFrame((dt) => {
      this.unseen -= Math.min(dt, FRAME)
      if (this.unseen <= 0) stop()
    })
  }

  override init_view_by_type(): void {
    const period = branding.get_notice()
    const notices: Section[] = [
      { text: Array.isArray(period) ? period.map((run) => run.text).join('') : '' },
      ...retrv('GameProxy').notice_data.map(({ text, colour }) => ({ text: text.trim(), textColor: colour })),
    ].filter(({ text }) => text)
    this.show(Lang.start_notice, notices.length ? notices : [{ text: Lang.start_no_notice }])
  }
}

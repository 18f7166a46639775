import type { GuildEvent } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Line } from '#ui/text/LineRender'
import { LinesAlert } from '#ui/text/LinesAlert'
import { colors } from '#ui/theme/colors'
import { event_text } from '../state/events'

/** What has happened in the guild. */
export class UnionLogAlert extends LinesAlert<readonly GuildEvent[]> {
  static override readonly S_NAME = 'UnionLogAlert'
  protected readonly title = Lang.jz237

  /** Written once: a guild's log is long, and each answer asks for them. */
  private readonly written: readonly Line[] = this.adata.map((event) => ({
    text: Tools.setKeywordColor2(event_text(event), [colors.red, colors.jade, colors.brown, colors.brown]),
    time: Tools.format_time(event.time, 'yrsf'),
  }))

  protected lines(): readonly Line[] {
    return this.written
  }
}

import type { Request } from '#core/names/messages'
import type { Candidate } from '#core/names/messages/team'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { relation_name } from '#social/state/friends'
import type { LiveRoom } from '../state/rooms/LiveRoom'

/** Somebody whom she can ask into her room. Its view preloads QINMI. */
export abstract class InviteRender extends PlayerRowRender<Candidate> {
  /** Only what an invitation asks of it. */
  protected abstract readonly room: Pick<LiveRoom<object, { room_id: number }>, 'invite_rest'>
  protected abstract readonly label: string
  /** Says why somebody cannot come. */
  protected abstract readonly busy: string
  protected abstract is_busy(candidate: Candidate): boolean
  protected abstract ask(to: Candidate): Request
  /** What she would bring. */
  protected abstract brings(candidate: Candidate): Pick<PlayerRow, 'number'> & { line?: TextRun[] }

  protected look(candidate: Candidate): PlayerRow {
    const until = this.room.invite_rest(candidate.user_id)
    const { number, line } = this.brings(candidate)
    const tie = { text: tie_of(candidate) }
    const shown: PlayerRow = { number, line: line ? [tie, { text: ' · ' }, ...line] : [tie] }
    if (this.is_busy(candidate)) return { ...shown, done: this.busy }
    const action = until ? () => Tools.float(Lang.zdtz038) : this.ask(candidate)
    return {
      ...shown,
      buttons: [{ label: this.label, action, dimmed: until > 0 }],
      ...(until && { countdown: { until, text: rest_text, done: () => this.oz_dataChanged() } }),
    }
  }
}

const rest_text = (left: number): string => Tools.format(Lang.room_asked, `00:${String(left).padStart(2, '0')}`)

/** Her relation to the player, or her office in their guild. */
const tie_of = ({ guanxi, zhiwu }: Candidate): string =>
  guanxi ? relation_name(guanxi.qinmi) : (Lang.jz087[zhiwu ?? 0] ?? '')

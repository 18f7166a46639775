import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { times } from '#core/tools/times'
import { state_changed } from '#core/views/changed'
import { RACE } from './race'

type Board = Replies['SC_ACTY169_MAIN']

/** The race of the first days: each day other things are ranked. */
export class Racing {
  /** By kind of ranking. */
  race_boards = keyed<Board>()

  /** Which day of it is today; its last one once it is over. */
  get race_day(): number {
    const run = retrv('Acty2Proxy').get_acty(RACE)
    if (!run) return 1
    const { TIMESTAMP_DAY } = OZ_COMMON
    const days = Math.round((run.endTime - run.startTime) / TIMESTAMP_DAY)
    const today = 1 + Math.round((times.get_hour_time() - times.get_hour_time(run.startTime)) / TIMESTAMP_DAY)
    return Math.min(days, Math.max(1, today))
  }

  race_cb(board: Partial<Board>): void {
    if (!board.type || !board.list) return
    this.race_boards[board.type] = board as Board
    state_changed()
  }
}

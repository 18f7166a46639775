/*
 * Keeps the state of a daily sign-in cycle and turns the server's answers into changes of it. One
 * answer fills the whole state; those for signing, making up a day and taking a box touch only
 * their own fields, so they give right counts only after the full one. Whenever an answer has
 * changed something, the same check decides anew whether the dot is lit.
 */
import { frame_dots } from '#core/names/dots'
import type { SignBox } from '#core/names/messages/player'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { light } from '#core/tools/dots'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { clock } from '#engine/clock'
import { late_sign_in, sign_in, sign_in_gift } from './outcomes'

const SIGN_TASK = 3

/** The cycle of the daily sign-in. */
export class SignProxy {
  /** Days signed or made up. */
  count = 0
  has_sign = false
  kind = 0
  /** In the server's seconds. */
  begin = 0
  end = 0
  /** Which day of the cycle it is, from 1. */
  day = 0
  /** Make-ups used. */
  bu_q = 0
  sign_box: readonly SignBox[] = []
  /** When the cycle arrived, in the device's ms. */
  sign_time = 0

  init_sign_info = answer<'SC_SIGN_INFO'>({
    [plain_outcome.done]: ({ count, has_sign, kind, begin, end, day, bu_q, box = [] }) => {
      // An answer without a count is dropped whole, and the former cycle stays as it was.
      if (count === undefined) return
      this.count = count
      this.has_sign = has_sign === 1
      this.kind = kind
      this.begin = begin
      this.end = end
      this.day = day
      this.bu_q = bu_q
      this.sign_box = box
      this.sign_time = clock.epoch()
      this.#light_dot()
    },
    other: 'err01',
  })

  sign_cb = answer<'SC_SIGN'>({
    [sign_in.twice]: 's0000',
    [sign_in.bad]: 's0001',
    [sign_in.done]: () => {
      // Nothing is read from the answer here: the page counts the new day itself, on top of what
      // was loaded.
      this.count++
      this.has_sign = true
      this.#light_dot()
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: SIGN_TASK, num: 1 })
    },
    other: 'p0007',
  })

  buqian_cb = answer<'SC_SIGN_BUQIAN'>({
    [late_sign_in.none_left]: 's0002',
    [late_sign_in.bad]: 's0001',
    [late_sign_in.too_poor]: jumps.offer_gold,
    [late_sign_in.done]: ({ count }) => {
      if (count === undefined) return
      this.count = count
      // The server tells the new count of days, but the used make-ups are added up here.
      this.bu_q++
      this.#light_dot()
    },
    other: 'p0007',
  })

  sign_box_cb = answer<'SC_SIGN_BOX'>({
    [sign_in_gift.bad]: 'err01',
    [sign_in_gift.early]: 's0006',
    [sign_in_gift.twice]: 'qf0009',
    [sign_in_gift.done]: ({ box }) => {
      if (!box) return
      this.sign_box = box
      this.#light_dot()
    },
  })

  get_sign_cycle(): string {
    return [this.begin, this.end].map((time) => format.format_time(time, 'yr')).join('--')
  }

  #light_dot(): void {
    // With a count of 3, an untaken box of day 3 keeps the dot lit after today's signing; one of
    // day 4 does not.
    const waits = !this.has_sign || this.sign_box.some(({ day, lq }) => !lq && day <= this.count)
    light(frame_dots.sign_in, waits)
  }
}

/*
 * Turns one seat of the chosen palace into a list row: a face, a line of text and, for a seat that
 * is not her own, a button to challenge it. The palace comes from JingJiProxy.cur_tar_palace and
 * not from the seat, so the yield and the guard are right only while that field names the palace
 * whose seats are listed.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { PalaceSeat } from '#core/names/messages/arena'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { hourly_yield } from '#pvp/state/palace_rules'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { amount_text } from '#ui/cells/amounts'

/** A seat of the palace that she looks at: who holds it, what it yields, and the challenge. */
export class JJCKuaFuFightRender extends PlayerRowRender<PalaceSeat> {
  static override readonly S_NAME = 'JJCKuaFuFightRender'

  protected look(seat: PalaceSeat): PlayerRow {
    const { position, info } = seat
    const { user_id, protected_time = 0, sid_name, gh_name } = info ?? {}
    const arena = retrv('JingJiProxy')
    const income = amount_text(hourly_yield([arena.cur_tar_palace, position, 0]))
    const yields = arena.kfjjc_xz ? Lang.xzz : Tools.format(Lang.palace_seat_yield, position, income)
    // A missing server or guild name is dropped before joining, so a lone "S1" gets no dangling
    // dot.
    const origin = info ? `\n${[sid_name, gh_name].filter(Boolean).join(' · ')}` : ''
    const line = yields + origin
    if (user_id === Main.USER_ID) return { line, done: Lang.palace_own_seat }
    // With the clock at 1000, a protected_time of 1300 dims the button and adds a countdown; 900
    // becomes 0, and spreading 0 below adds nothing.
    const until = protected_time > Tools.s_time ? protected_time : 0
    return {
      line,
      ...(until && { countdown: { until, text: Lang.kfjjc140 + origin, over: line } }),
      buttons: [{ label: Lang.jjc91, dimmed: !!until || !!arena.seat_refusal, action: () => this.challenge(seat) }],
    }
  }

  /** A free seat is kept by the palace's guard. */
  protected override face(seat: PalaceSeat): object {
    if (seat.info) return seat.info
    const guard = ApiTool.getAPINode('KFJJCBUILD', { id: retrv('JingJiProxy').cur_tar_palace })?.monster1 ?? 0
    return { name: get_hero(guard)?.hero_name, avatar: guard }
  }

  private challenge(seat: PalaceSeat): void {
    // Read again at the tap, since the refusal may have changed after the row was drawn.
    const refusal = retrv('JingJiProxy').seat_refusal
    if (refusal) Tools.float(refusal)
    else retrv('JingJiProxy').challenge_seat(seat)
  }
}

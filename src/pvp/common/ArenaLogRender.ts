import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import type { Action } from '#ui/base/act'
import { type FightLog, FightLogRender } from '#ui/fights/FightLogRender'

const ATTACKER_WON = 2
const LATE = 3

/** A battle in the log of an arena. A subclass says how its details are asked for. */
export abstract class ArenaLogRender extends FightLogRender<Fight> {
  protected abstract ask(fight: Fight): Request

  /** What a tap on the other one's head does. */
  protected head?(fight: Fight): Action

  /** Arenas number their results each in its own way. */
  protected has_won({ sl }: Fight, defended: boolean): boolean {
    return (Number(sl) === ATTACKER_WON) !== defended
  }

  /** Beside its age: where the other one plays. */
  protected note({ info }: Fight): string {
    return info?.sid_name || retrv('GameProxy').get_serd_name(info?.sid)
  }

  protected override look(fight: Fight): FightLog {
    const { user_id, info, sl, gaibian, time, playback } = fight
    const defended = Number(user_id) === Number(info?.user_id)
    const show = (again: boolean) => () => retrv('JingJiProxy').battles.show(this.ask(fight), again)
    return {
      time,
      playback,
      defended,
      change: Number(gaibian),
      late: Number(sl) === LATE,
      note: this.note(fight),
      won: this.has_won(fight, defended),
      other: { ...info, vip_bg: info?.noble_id },
      detail: playback ? show(false) : undefined,
      replay: show(true),
      head: this.head?.(fight),
    }
  }
}

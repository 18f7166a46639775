import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import type { Action } from '#ui/base/act'
import { type FightLog, FightLogRender } from '#ui/fights/FightLogRender'
import { seen } from '../state/battles'

const ATTACKER_WON = 2
const LATE = 3

/** A battle in the log of an arena. A subclass says how its details are asked for. */
export abstract class ArenaLogRender extends FightLogRender<Fight> {
  protected abstract ask(fight: Fight): Request

  /** What a tap on the other one's head does. */
  protected head?(fight: Fight): Action

  /** Whom she has fought. */
  protected other_id(fight: Fight): number {
    return this.is_defence(fight) ? fight.user_id : fight.to_id
  }

  /** Arenas number their results each in its own way. */
  protected has_won({ sl }: Fight, defended: boolean): boolean {
    return (sl === ATTACKER_WON) !== defended
  }

  /** Was she attacked? */
  protected is_defence({ to_id }: Fight): boolean {
    return to_id === Main.USER_ID
  }

  /** Beside its age: where the other one plays, and for which guild. */
  protected note({ info, sid }: Fight): string {
    const server = info?.sid_name || retrv('GameProxy').get_serd_name(sid)
    return [server, info?.gh_name].filter(Boolean).join(' · ')
  }

  protected override look(fight: Fight): FightLog {
    const { info, sl, gaibian, time, playback } = fight
    const defended = this.is_defence(fight)
    const show = (how: seen) => () => retrv('JingJiProxy').battles.show(this.ask(fight), how)
    return {
      time,
      playback,
      defended,
      change: gaibian,
      late: sl === LATE,
      note: this.note(fight),
      won: this.has_won(fight, defended),
      other: { ...info, vip_bg: info?.noble_id },
      detail: playback ? show(defended ? seen.detail_defending : seen.detail) : undefined,
      replay: show(defended ? seen.defending : seen.attacking),
      head: this.head?.(fight),
    }
  }
}

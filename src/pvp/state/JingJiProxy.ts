import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { fronts } from '#core/tools/fronts'
import { get_enemy_team_info, get_enemyPower } from '#hero/state/opponents'
import { Battles } from './battles'
import { SEASON_ASKS } from './season_asks'
import { ArenaSeason, type OwnPlace } from './seasons'
import { Wounded } from './wounded'

/** The arenas: what all of them share. Each brings its own state. */
export class JingJiProxy {
  /** Whom she looks at or is about to challenge. */
  cur_enemy: Row = {}
  /** She is on the screens of the classic arena. */
  jj_flag = false
  readonly battles = new Battles()
  /** The season that she has entered last. */
  entered: ArenaSeason | undefined = undefined

  readonly #seasons = new Map<number, ArenaSeason>()
  readonly #wounded = new Map<number, Wounded>()

  season(act: number): ArenaSeason {
    const known = this.#seasons.get(act) ?? new ArenaSeason()
    this.#seasons.set(act, known)
    return known
  }

  /** A new day gives her battles, and some seasons things for them: those that she has entered are asked for again. */
  renew_seasons(): void {
    const runs = (act: string): boolean => retrv('Acty2Proxy').check_act_open_by_type(act, 2)
    for (const [act, { standing }] of Object.entries(SEASON_ASKS))
      if (this.#seasons.get(Number(act))?.servers.length && runs(act)) fronts.cs_data(standing)
  }

  /** Who fights for her in that event, and keeps her wounds. */
  wounded(act: number): Wounded {
    const known = this.#wounded.get(act) ?? new Wounded()
    this.#wounded.set(act, known)
    return known
  }

  get own_rank_info(): OwnPlace {
    return this.entered?.own_rank_info ?? {}
  }

  /** An opponent's power, from her combat data. */
  cal_jjc_zl(combat: Row): number {
    return get_enemyPower({ query: combat.query, gob: combat.goblin_info, team_info: get_enemy_team_info(combat) })
  }
}

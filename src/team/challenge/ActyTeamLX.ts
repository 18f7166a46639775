import { retrv } from '#core/facade/proxies'
import type { Num } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import { variant_of } from '../state/challenge/variants'

interface Missed {
  /** The battle, packed; one of careers against each other as it is. */
  detail: string
  act_id: Num | undefined
  /** "pvp": a duel. */
  type?: string | undefined
}

/** A battle went on without her: she may watch it. */
export class ActyTeamLX extends AlertView<Missed> {
  static override readonly S_NAME = 'ActyTeamLX'

  protected override get wish(): AlertParam {
    const { detail, act_id = 0, type } = this.adata
    const duel = type === 'pvp'
    const title = duel ? Lang.cmjj01 : Lang[variant_of(act_id).title]
    return {
      param: Tools.format(Lang.challenge_missed, title),
      setqueding: Lang.duel_watch,
      success: () => (duel ? retrv('ActyTeamProxy').watch_duel(detail) : retrv('ActyTeamProxy').watch_battle(detail)),
    }
  }
}

import { retrv } from '#core/facade/proxies'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { type SeasonLadderRules, TO_SEE } from '../state/ladder_rules'
import { ArenaLogRender } from './ArenaLogRender'

/** A battle on the ladder of a season; a tap on the other one's head shows her lineup. */
export abstract class DuelLogRender extends ArenaLogRender {
  protected abstract readonly rules: SeasonLadderRules

  protected override head = (fight: Fight) => (): void => {
    const { info, rank, type } = fight
    const user_id = this.other_id(fight)
    retrv('JingJiProxy').cur_enemy = { ...info, user_id, rank, type }
    Tools.cs_data({
      t: OZ_NETS.CS_JJC_INFO,
      to_id: user_id,
      type,
      act_team_id: this.rules.defence,
      look: TO_SEE.lineup,
    })
  }
}

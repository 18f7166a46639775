/*
 * Turns a supply task into what a claimable row shows: progress, award, text and the request that
 * claims it. The base class asks for this through look(), and the standing comes from the team
 * proxy.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'

/** A task that the supply opens. */
export class ActyTeamBJTaskRender extends ClaimRender<Row<'ACTZUDUISUPPLYTASK'>> {
  static override readonly S_NAME: string = 'ActyTeamBJTaskRender'

  protected override look(task: Row<'ACTZUDUISUPPLYTASK'>): Claimable {
    const { id, text, num, award } = task
    const { act_id } = retrv('ActyTeamProxy')
    const { now, need, done } = retrv('ActyTeamProxy').supply_standing(task)
    return {
      now,
      need,
      done,
      award,
      text: Tools.format(text, now, num),
      claim: { t: OZ_NETS.CS_ZDTZ_AWARD, task_id: id, act_id },
    }
  }
}

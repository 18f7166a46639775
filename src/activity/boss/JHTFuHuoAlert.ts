import { ApiTool } from '#core/tables/ApiTool'
import { Acty264FuHuoAlert } from './Acty264FuHuoAlert'

/** In the arenas her champion or her gods come back as often as the table has a price for it. */
export class JHTFuHuoAlert extends Acty264FuHuoAlert {
  protected override get revivals(): number {
    const { revive_num, act_id } = this.adata
    return (ApiTool.getAPINodes('ACTNIANREVIVE', { act_id }) ?? []).filter(({ num }) => num > revive_num).length
  }
}

import { ApiTool } from '#core/tables/ApiTool'
import { Acty264FuHuoAlert } from './Acty264FuHuoAlert'

/** For her champion or her gods in the arenas. */
export class JHTFuHuoAlert extends Acty264FuHuoAlert {
  protected override readonly counted = false

  /** As many as the table has prices for. */
  protected override get revivals(): number {
    const { revive_num, act_id } = this.adata
    return (ApiTool.getAPINodes('ACTNIANREVIVE', { act_id }) ?? []).filter(({ num }) => num > revive_num).length
  }
}

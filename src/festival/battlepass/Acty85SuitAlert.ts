/*
 * Gives TZShowAlert the suit of the running pass: the name comes from the suit's own row, found
 * through tier row 0, and the pieces come from POLICYSUIT.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { TZShowAlert } from '#wardrobe/common/TZShowAlert'
import { tier_row } from '../state/battlepass/pass'

/** The suit of the pass, piece by piece. */
export class Acty85SuitAlert extends TZShowAlert<undefined> {
  static override readonly S_NAME = 'Acty85SuitAlert'
  static override readonly oz_support = () => [...TZShowAlert.oz_support(), 'api.POLICYSUIT', 'api.POLICYADVANCE']

  override init_view_by_type(): void {
    super.init_view_by_type()
    const { run } = retrv('Acty85Proxy')
    const suit_id = tier_row(run, 0)?.cloth_suit ?? 0
    // A suit that is not found leaves the name empty.
    this.name_t.text = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })?.suit_name ?? ''
  }

  protected override get worn(): readonly number[] {
    const act_id = Number(retrv('Acty85Proxy').run)
    // A pass without rows gives an empty list, so callers can go through it without a check.
    return (ApiTool.getAPINodes('POLICYSUIT', { act_id }) ?? []).map(({ cloth_id }) => cloth_id)
  }
}

import { TFYLAlert } from '#ui/alerts/TFYLAlert'
import type { GrowthStep } from '#ui/alerts/TFYLRender'
import { type Talent, type TalentKind, talent_text } from './talent_text'

/** All talent stars of a piece of gear, or the stages of an artifact. */
export class JQTFAlert extends TFYLAlert<{ star: number; type: TalentKind; ad_api: readonly Talent[] }> {
  static override readonly S_NAME = 'JQTFAlert'

  protected override steps(): GrowthStep[] {
    const { type, ad_api } = this.adata
    return ad_api.map((row) => ({ star: row.star, flow: talent_text(type, row) }))
  }
}

import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { branding } from '#core/tools/branding'
import { SectionsAlert } from './SectionsAlert'

/** Type 1: the user agreement; else the privacy policy. `show` 1: read before the first login. */
type Wanted = { type?: number; show?: number } | undefined

/** The policy of every channel without one of its own. */
const COMMON = 'AGGRENTMENT_VIVO'

/** The agreement or the policy of this channel. */
export class UserPrivacyAlert extends SectionsAlert<Wanted> {
  static override readonly S_NAME = 'UserPrivacyAlert'
  static override oz_support = (wanted: Wanted): readonly string[] => [
    branding.get_agreement(wanted),
    ...(wanted?.type === 1 ? [] : [`api.${COMMON}`]),
  ]

  override init_view_by_type(): void {
    const own = ApiTool.getAPI(branding.get_agreement({ ...this.adata, b: true }) as keyof Rows)
    const rows = own.length ? own : ApiTool.getAPI(COMMON)
    const sections = (rows as readonly { title: string; text: string }[]).map(({ title, text }) => ({ title, text }))
    this.show(this.adata?.type === 1 ? Lang.start_agreement : Lang.start_policy, sections)
  }
}

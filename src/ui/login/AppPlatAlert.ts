import { LoginTool } from '#core/host/LoginTool'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import skin from './AppPlatAlert.skin.xml'

/** A login platform on which the member has roles. */
export interface Platform {
  apptype: number
  member_id: Id
  role_num: number
}

/** Login platforms whose accounts are linked. */
const app2gh: Readonly<Record<number, number>> = {}

const is_current = ({ apptype }: Platform): boolean =>
  apptype === LoginTool.apptype || apptype === app2gh[LoginTool.apptype]

function name_of(apptype: number): string {
  const linked = Object.keys(app2gh).find((key) => app2gh[Number(key)] === apptype)
  return Lang.appLogin06[apptype] || Lang.appLogin06[linked ?? ''] || String(apptype)
}

/** The current platform first, also when the member has no role there. */
export function platforms(given: readonly Platform[]): (Platform & { txt: string })[] {
  const rest = given.filter((each) => !is_current(each)).sort((a, b) => a.apptype - b.apptype)
  const current = given.filter(is_current)
  const first = current.length ? current : [{ apptype: LoginTool.apptype, member_id: '', role_num: 0 }]
  return [...first, ...rest].map((each) => ({
    ...each,
    txt: name_of(each.apptype) + (each.role_num > 0 ? `（${each.role_num}）` : ''),
  }))
}

/** The member's roles lie on several login platforms: she chooses one. */
export class AppPlatAlert extends popup(skin)<{ plat_list: readonly Platform[] }> {
  override init_view_by_type(): void {
    fronts.close_pop('AppLogin2Alert')
    this.list.data = platforms(this.adata.plat_list)
    // It looks switched off until a platform is chosen, and says so when it is tapped.
    this.ok_b.dimmed = true
    this.oz_evter(this.list, 'change', () => {
      this.ok_b.dimmed = false
    })
  }

  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    if (tapped === this.close_b) fronts.pop_view('AppLogin2Alert')
    const chosen = this.list.selectedItem as Platform | undefined
    if (tapped !== this.ok_b) return
    if (!chosen) {
      fronts.float(Lang.appLogin07)
      return
    }
    LoginTool.selcet_platform(chosen.apptype)
    if (chosen.member_id) LoginTool.login_succ(chosen.member_id)
    else LoginTool.getMid(2)
    this.close_self()
  }
}

/*
 * Lists every badge or every frame from the TXNAME table, depending on the open tab, and marks
 * those her level has reached. A turn of the tab runs the same refresh as the opening does.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { honour } from '#player/state/honours'
import { popup } from '#ui/base/view'
import skin from './UnionJingjiRYYLAlert.skin.xml'
import { UnionJingjiYkuangRender } from './UnionJingjiYkuangRender'

/** All badges and frames that the contest can bring. */
export class UnionJingjiRYYLAlert extends popup(skin) {
  static override readonly S_NAME = 'UnionJingjiRYYLAlert'
  static override readonly oz_support = () => ['api.TXNAME']

  override init_view_by_type(): void {
    this.list.renderer = UnionJingjiYkuangRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const data = [honour.badge, honour.frame].map((type, place) => ({ txt: Lang.honour_kinds[place], type }))
    // The tabs are set before the type is read below, because that type decides which rows are
    // shown.
    this.tab_ui.set_list({ data }, () => this.turn())
    const kind: honour = Number(this.tab_ui.type)
    const game = retrv('GameProxy')
    const level = kind === honour.badge ? game.get_huizhang_level() : game.get_jjyk_level()
    // A picture's number is its place in the table plus 1, so the order of the rows matters.
    this.list.data = (ApiTool.getAPINodes('TXNAME', { type: kind }) ?? []).map(({ name, unlock_level }, place) => ({
      kind,
      picture: place + 1,
      name,
      level: Tools.format(Lang.unionjj59, unlock_level),
      reached: unlock_level <= level,
    }))
  }

  private turn(): void {
    // The lists differ, so a new tab starts at its top and not where the other was left.
    this.sco.scrollV = 0
    this.fresh_cview()
  }
}

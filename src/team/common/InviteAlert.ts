import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Candidate } from '#core/names/messages/team'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import skin from './InviteAlert.skin.xml'
import type { InviteRender } from './InviteRender'

const GUILD_TAB = 1

/** Whom she can ask into her room. A subclass says how it is called, whose list it is, and how its rows look. */
export abstract class InviteAlert extends popup(skin) {
  protected abstract readonly title: string
  protected abstract readonly renderer: new () => InviteRender
  protected abstract readonly candidates: readonly Candidate[]
  protected abstract ask(tab: number): Request

  override init_view_by_type(): void {
    this.alert_title_t.text = this.title
    this.paged.list.renderer = this.renderer
    this.tab_ui.set_list({ data: Lang.zdtz033.map((txt: string, type: number) => ({ txt, type })) })
    this.tab_ui.on('changing', this.tab_click, this)
    this.fresh_cview()
  }

  /** With a tab: its list has come, and is shown from the top. */
  override fresh_cview(tab?: number): void {
    this.paged.set_data(this.candidates)
    if (tab === undefined) return
    this.tab_ui.selectedIndex = tab
    this.paged.turn_to(1)
  }

  /** The tab is hers once its list is there. */
  private tab_click(event: ListEvent): void {
    const tab = event.itemIndex
    event.prevent()
    if (tab === GUILD_TAB && !Number(retrv('UnionProxy').union_id)) Tools.float(Lang.mijing002)
    else act(this.ask(tab))
  }
}

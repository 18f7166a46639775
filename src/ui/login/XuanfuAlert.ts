/*
 * Lets the player pick a server and passes it to the start screen as a 'select_server' refresh.
 * The entries are split into groups, one for each tab, and show_group refills the list whenever
 * the tab changes.
 */
import { fronts } from '#core/tools/fronts'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { ServerListRender } from './ServerListRender'
import { last_server, type ServerEntry, type ServerGroup, server_entries, server_groups } from './servers'
import skin from './XuanfuAlert.skin.xml'

/** Chooses the server: opened with the one that is chosen now. */
export class XuanfuAlert extends popup(skin)<ServerEntry | undefined> {
  override fullcover = true
  override screen_all = true

  override init_view_by_type(): void {
    const entries = server_entries()
    // Without a server played last, the last entry stands in; with no entries at all the upper
    // list stays empty.
    const last = last_server() || entries.at(-1)?.sid
    const groups = server_groups(entries)
    this.last_list.renderer = this.list.renderer = ServerListRender
    this.last_list.data = entries.filter(({ sid }) => sid === last)
    this.tab.data = groups
    // An empty first group means a newcomer, who starts on the second tab.
    const newcomer = !groups[0]?.entries.length
    this.currentState = newcomer ? 'newcomer' : ''
    this.tab.selectedIndex = newcomer ? 1 : 0
    // Called by hand, as the listener for 'change' is added only afterwards.
    this.show_group()
    this.oz_evter(this.tab, 'change', this.show_group)
    for (const list of [this.last_list, this.list]) this.oz_evter(list, 'itemTap', this.choose)
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
  }

  private show_group(): void {
    const { entries = [] } = (this.tab.selectedItem ?? {}) as Partial<ServerGroup>
    this.list.data = entries
    // Gives -1, no selection, when her server is in another group.
    this.list.selectedIndex = entries.findIndex(({ sid }) => sid === this.adata?.sid)
    this.empty_g.visible = !entries.length
  }

  private choose({ item }: ListEvent<ServerEntry>): void {
    if (item) fronts.fresh_view({ ...item, type: 'select_server' }, 'StartScreen')
    this.close_self()
  }
}

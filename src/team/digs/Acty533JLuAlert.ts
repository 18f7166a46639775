/*
 * Shows three records of a dig under three tabs, all with one renderer. The tab's index picks the
 * list, and fresh_cview reads the records from the proxy again each time, so it serves both new
 * data and a change of tab.
 */
import { retrv } from '#core/facade/proxies'
import type { DigFind } from '#core/names/messages/team'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { date_text } from '#core/tools/periods'
import { name_things } from '#core/tools/things'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { popup } from '#ui/base/view'
import type { Line } from '#ui/text/LineRender'
import type { Haunting } from '../state/digs/Digs'
import skin from './Acty533JLuAlert.skin.xml'
import { Acty543JluRender } from './Acty543JluRender'

const line_of = ({ antique_id, award, update_time }: DigFind): Line => {
  // Without an antique_id, or when the table has no such row, the line falls back to the names of
  // the things in the award.
  const antique = antique_id ? ApiTool.getAPINode('KAOGUANTIQUE', { id: antique_id })?.name : undefined
  return { text: antique ?? name_things(awards.get_award(award)), time: date_text(update_time) }
}

/** Antiques, what stones held, and demons. */
export class Acty533JLuAlert extends popup(skin) {
  static override readonly S_NAME = 'Acty533JLuAlert'
  static override readonly oz_support = () => ['api.KAOGUANTIQUE']

  override init_view_by_type(): void {
    const { list } = this.paged
    list.layout = Object.assign(new VerticalLayout(), { gap: 0, horizontalAlign: 'justify' })
    list.renderer = Acty543JluRender
    const data = Lang.dig_note_tabs.map((txt: string, type: number) => ({ txt, type }))
    this.tab_ui.set_list({ data }, this.turn, this)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { tancha_record_data, suishi_record_data, qumo_record_data } = retrv('Acty533Proxy')
    // The order must match that of Lang.dig_note_tabs, because the selected index is used for
    // both.
    const lists: (readonly (Line | Haunting)[])[] = [
      tancha_record_data.map(line_of),
      suishi_record_data.map(line_of),
      qumo_record_data,
    ]
    // An index of -1, with no tab selected, is raised to 0 and shows the first list.
    this.paged.set_data(lists[Math.max(0, this.tab_ui.selectedIndex)] ?? [])
  }

  private turn(): void {
    // Another tab starts from its first page; fresh_cview alone doesn't ask for a page.
    this.paged.turn_to(1)
    this.fresh_cview()
  }
}

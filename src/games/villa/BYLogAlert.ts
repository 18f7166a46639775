/*
 * Turns the notes of the villa's log into dated lines of text. The list asks for its lines, the
 * notes come from the villa proxy, and line_of picks a sentence from BY_RIZHI for each and fills
 * in who or what came, and how many.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { VillaNote } from '#core/names/messages/games'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { Line } from '#ui/text/LineRender'
import { LinesAlert } from '#ui/text/LinesAlert'
import { villa_note } from '../state/villa/outcomes'

function line_of({ type, time, furn_id = 0, num = 0, msg = '' }: VillaNote): Line {
  // On a visit 'Mei|3' gives the guest Mei and the sentence with id 3; other notes find their
  // sentence by their type.
  const [guest = '', id] = msg.split('|')
  const visited = type === villa_note.visited
  const row = ApiTool.getAPINode('BY_RIZHI', visited ? { id: Number(id) } : { type })
  const who = visited ? guest : Tools.get_item_name(itemtype.UNIT, furn_id)
  return { text: Tools.format(row?.text ?? '', who, num), time: date_text(time) }
}

/** Who has been in her villa, and what has come into it. */
export class BYLogAlert extends LinesAlert {
  static override readonly S_NAME = 'BYLogAlert'
  static override readonly oz_support = () => ['api.BY_RIZHI', 'api.FURNITURE']

  protected readonly title = Lang.hy071

  protected lines(): Line[] {
    // While no log has come yet, the list is simply empty.
    return (retrv('BieYuanProxy').villa_log ?? []).map(line_of)
  }
}

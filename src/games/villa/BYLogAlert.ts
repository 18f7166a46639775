import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { VillaNote } from '#core/names/messages/games'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { Line } from '#ui/text/LineRender'
import { LinesAlert } from '#ui/text/LinesAlert'

/** Each kind of note has a few sentences, and always the same one. */
function line_of({ type, time, furn_id = 0, num = 0, name }: VillaNote): Line {
  const sentences = ApiTool.getAPINodes('BY_RIZHI', { type }) ?? []
  const sentence = sentences[time % (sentences.length || 1)]?.text ?? ''
  const who = name ?? Tools.get_item_name(itemtype.UNIT, furn_id)
  return { text: Tools.format(sentence, who, num), time: date_text(time) }
}

/** Who has been in her villa, and what has come into it. */
export class BYLogAlert extends LinesAlert {
  static override readonly S_NAME = 'BYLogAlert'
  static override readonly oz_support = () => ['api.BY_RIZHI', 'api.FURNITURE']

  protected readonly title = Lang.hy071

  protected lines(): Line[] {
    return (retrv('BieYuanProxy').villa_log ?? []).map(line_of)
  }
}

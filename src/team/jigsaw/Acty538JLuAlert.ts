/*
 * Pages through the notes of fights over things, for the jigsaw or for the cities. The proxy keeps
 * the notes under a key made of event and page. lines tells the base class how many pages there
 * are, what each holds and how to ask for one, and line_of turns a note into a coloured sentence.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { TheftNote } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { Line } from '#ui/text/LineRender'
import { type LinePages, LinesAlert } from '#ui/text/LinesAlert'
import { colors } from '#ui/theme/colors'
import { CITIES } from '../state/cities/rules'

const NOTES_A_PAGE = 8

/** Who has fought for what: she for things of others, others for hers. */
export class Acty538JLuAlert extends LinesAlert<{ act_id: number }> {
  static override readonly S_NAME = 'Acty538JLuAlert'

  protected readonly title = Lang.hlpt06.jl2

  override init_view_by_type(): void {
    // Done before the base class sets itself up, so that lines can't find notes from an earlier
    // opening.
    retrv('Acty533Proxy').forget_theft_notes()
    super.init_view_by_type()
  }

  protected lines(): LinePages {
    const { act_id } = this.adata
    const { theft_notes } = retrv('Acty533Proxy')
    const t = act_id === CITIES ? OZ_NETS.CS_ZC_LOG : OZ_NETS.CS_PT_LOG
    // The total is taken from page 1. With 17 notes there are ceil(17 / 8) = 3 pages; with none,
    // or before page 1 has come, the count is 1 and not 0.
    const total = theft_notes[`${act_id} 1`]?.total ?? 0
    return {
      count: Math.ceil(total / NOTES_A_PAGE) || 1,
      rows: (page) => theft_notes[`${act_id} ${page}`]?.data.map(line_of),
      ask: (page) => ({ t, act_id, type: 1, page }),
    }
  }
}

function line_of({ name, item_id, own, won, time }: TheftNote): Line {
  // The first index tells whose attempt it was, the second how it ended: own and lost reads entry
  // [0][0].
  const sentence = Lang.theft_notes[own ? 0 : 1]?.[won ? 1 : 0]
  const text = Tools.format(sentence, name, Tools.get_item_name(itemtype.ITEM, item_id))
  return { text: Tools.setKeywordColor2(text, [colors.red, colors.green]), time: date_text(time) }
}

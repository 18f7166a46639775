/*
 * Shows the records of a feast by tab and page, each as a sentence filled with names and things,
 * and offers to unmask who is behind a masked one. The proxy keeps the notes under keys of tab and
 * page, such as "0 1"; the paged view reads its rows there and has a request at hand for a page.
 */
import { retrv } from '#core/facade/proxies'
import type { FeastNote } from '#core/names/messages/games'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { popup } from '#ui/base/view'
import { type Line, LineRender } from '#ui/text/LineRender'
import { colors } from '#ui/theme/colors'
import { mask, NOTES_A_PAGE } from '../state/feast/rules'
import skin from './ZXSYJLuAlert.skin.xml'

/** Its sentences begin behind this row of SYSTEMLOG. */
const SENTENCES = 52
/** In place of the name of who wears a mask. */
const NOBODY = '*******'

const feast = () => retrv('ActyZXSYProxy')

function unmask({ id, is_ann }: FeastNote): void {
  // A mask that is already lifted needs no request, so a message is floated instead.
  if (is_ann === mask.lifted) return void Tools.float(Lang.zxsy2005)
  const ask = { t: OZ_NETS.CS_ZXSY_SHOWANON, act_id: feast().act_id, id }
  Tools.ask_first(Lang.zxsy2006, ask)
}

/** The names and things of a record stand in the order of its sentence, who has done it first. */
function line_of(note: FeastNote): Line {
  const { type, str, time, is_ann } = note
  // "Ann,5,Rice" makes Ann the one who did it and leaves 5 and Rice as the others. Only the first
  // is hidden by a mask, and the rest keep their places in the sentence.
  const [who = '', ...others] = str.split(',')
  // Type 3 takes the sentence of row 52 + 3 = 55.
  const sentence = ApiTool.getAPINode('SYSTEMLOG', { type: SENTENCES + type })?.str ?? ''
  const text = Tools.format(sentence, is_ann === mask.worn ? NOBODY : who, ...others)
  return {
    text: Tools.setKeywordColor2(text, [colors.red]),
    time: date_text(time),
    button: is_ann ? { label: Lang.feast_unmask, action: () => unmask(note) } : undefined,
  }
}

export class ZXSYJLuAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.SYSTEMLOG']

  override init_view_by_type(): void {
    const { list } = this.paged
    // Old notes are dropped before the first drawing, which would otherwise show them again.
    feast().forget_notes()
    list.layout = Object.assign(new VerticalLayout(), { gap: 0, horizontalAlign: 'justify' })
    list.renderer = LineRender
    this.tab_ui.set_list({ data: Lang.zxsy123.map((txt: string, type: number) => ({ txt, type })) }, this.turn, this)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // With no tab selected the index can be below 0, and the first tab is meant.
    const tab = Math.max(0, this.tab_ui.selectedIndex)
    const { notes, act_id } = feast()
    // The first page found for this tab tells the total. The space in the prefix keeps tab 1 from
    // taking the notes of a key like "10 1".
    const total = Object.entries(notes).find(([key]) => key.startsWith(`${tab} `))?.[1].total ?? 0
    // A part of a page counts as a whole one: were there 10 notes to a page, 21 notes would make
    // 3. Without notes there is still one page.
    this.paged.set_data({
      count: Math.ceil(total / NOTES_A_PAGE) || 1,
      rows: (page) => notes[`${tab} ${page}`]?.data.map(line_of),
      ask: (page) => ({ t: OZ_NETS.CS_ZXSY_RECORD, act_id, tab, page }),
    })
  }

  private turn(): void {
    // The page goes back to 1 first, or the new tab would be drawn at the page where the former
    // one stood.
    this.paged.turn_to(1)
    this.fresh_cview()
  }
}

import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import type { Entry } from '../text/ExplainUI'
import { type Explanation, GeneralExplainAlert, type Rules } from './GeneralExplainAlert'

/** A paragraph with its keywords in colours; what cannot be read shows as it stands. */
function paragraph(text: string, colours: string): TextRun[] {
  const words = text.replaceAll('\\n', '\n')
  return Tools.setKeywordColor2(`${words}\n`, String(colours).split('|').map(Number))
}

/** The rules of a feature, a table row each. `filled` writes figures of hers into a row. */
export const read_rules = (type: string | number, filled = (text: string, _place: number): string => text): Entry[][] =>
  (ApiTool.getAPINodes('FUNCTIONDESC', { type }) ?? []).map(({ text, color, type2 }, place) =>
    type2 === 'title' ? [{ type2, text }] : paragraph(filled(text, place), color),
  )

/** The rules of one part of a feature, under its name: a page of their own. */
export const rules_page = (name: string, ...rules: Parameters<typeof read_rules>): Entry[] => [
  { type2: 'title', text: name },
  ...read_rules(...rules).flat(),
]

/** The rules of a feature, for a note of one colour. */
export const plain_rules = (type: string): string =>
  read_rules(type)
    .flat()
    .map((entry) => ('text' in entry ? entry.text : ''))
    .join('')
    .trim()

/** The rules, and what belongs to the one in that `row` right behind it. Where there is none, it stands behind them all. */
export function rules_around(type: string, row: number, more: Entry[]): Entry[] {
  const place = (ApiTool.getAPINodes('FUNCTIONDESC', { type }) ?? []).findIndex((rule) => rule.row === row)
  const rules = read_rules(type)
  return rules.toSpliced(place < 0 ? rules.length : place + 1, 0, more).flat()
}

/** Explains the rules of a feature. */
export class TYwordShuoMingAlert extends GeneralExplainAlert<Rules> {
  static override readonly S_NAME: string = 'TYwordShuoMingAlert'
  static override readonly oz_support = () => ['api.FUNCTIONDESC']

  protected override get explained(): Explanation {
    const { type, title } = this.adata
    return { ...(title && { title }), textFlow: read_rules(type).flat() }
  }
}

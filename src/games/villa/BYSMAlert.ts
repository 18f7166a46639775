/*
 * Puts together the villa's help text: the general rules first, then each section as a title
 * followed by its rules.
 */
import { Lang } from '#core/tables/Lang'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import type { Entry } from '#ui/text/ExplainUI'

/** In the order of their titles. */
const SECTIONS = [
  'decorate',
  'Furniture_shop',
  'Furniture_Show_awards',
  'Furniture_Show_rubbish',
  'Furniture_Show_friends',
  'Furniture_Show_log',
  'Furniture_Others',
]

/** All about the villa. */
export class BYSMAlert extends GeneralExplainAlert<undefined> {
  static override readonly S_NAME = 'BYSMAlert'
  static override readonly oz_support = () => ['api.FUNCTIONDESC']

  protected override get explained(): Explanation {
    // Names and titles meet by position alone: Furniture_shop at place 1 takes Lang.bysm[1]. A
    // name put in between shifts the titles of all that follow.
    const sections = SECTIONS.flatMap((type, place): Entry[] => [
      { type2: 'title', text: Lang.bysm[place] },
      ...read_rules(type).flat(),
    ])
    return { textFlow: [...read_rules('Furniture_Show').flat(), ...sections] }
  }
}

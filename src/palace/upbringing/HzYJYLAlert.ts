/*
 * Turns a reply's lessons into numbered runs for RunsAlert, in the order received, each with one
 * line for the evaluation and one for the relation.
 */
import type { Replies } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import { colors } from '#ui/theme/colors'
import { evaluation, relation_row } from '../state/childhood'

type Lessons = Replies['SC_HZS_YJYL']['arr_source']

/**
 * The template is filled with an empty value, so that the word can follow as its own red piece.
 */
const line = (text: string, word: string) => [
  { text: Tools.format(text, '') },
  { text: word, style: { textColor: colors.red } },
]

/** How three lessons in a row have gone. */
export class HzYJYLAlert extends RunsAlert<Lessons> {
  static override readonly S_NAME = 'HzYJYLAlert'
  static override readonly oz_support = () => ['api.GUANXI', 'api.PINGJIA']

  protected result(lessons: Lessons): Runs {
    // `place` starts at 0, so the first lesson is titled with 1.
    const runs = lessons.map(({ guanxi, pingjia }, place) => ({
      title: Tools.format(Lang.yjyl04, place + 1),
      lines: [line(Lang.yjyl02, evaluation(pingjia)), line(Lang.yjyl03, relation_row(guanxi)?.guanxi ?? '')],
    }))
    return { title: Lang.yjyl01, runs }
  }
}

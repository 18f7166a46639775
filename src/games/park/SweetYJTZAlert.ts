/*
 * Turns the server's answer to a sweep into the list of runs that the base class shows.
 */
import type { Replies } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert, runs_of } from '#ui/fights/RunsAlert'

/** Her best game, as often as she had tickets. */
export class SweetYJTZAlert extends RunsAlert<Replies['SC_SWEET_YJTZ']> {
  static override readonly S_NAME = 'SweetYJTZAlert'

  /**
   * The answer holds score and awards once, not run by run, so each of the sd_num runs lists the
   * same awards and the score stands in the note.
   */
  protected result({ sd_num, score, awards }: Replies['SC_SWEET_YJTZ']): Runs {
    return {
      title: Lang.park_sweep,
      runs: runs_of(sd_num, (place) => ({
        title: Tools.format(Lang.spark19, place + 1),
        groups: [{ caption: Lang.mjsf17, awards }],
      })),
      note: Tools.format(Lang.park_sweep_note, score, sd_num),
    }
  }
}

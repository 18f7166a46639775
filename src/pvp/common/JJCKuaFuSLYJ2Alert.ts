/*
 * Lays out a repeated fight for RunsAlert, with a note that tells the number of repeats. The
 * result holds one damage and one set of awards, which every row shows alike.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DamageSweep } from '#pvp/state/damage_sweeps'
import { amount_text } from '#ui/cells/amounts'
import type { Run } from '#ui/fights/RunRender'
import { type Runs, RunsAlert, runs_of } from '#ui/fights/RunsAlert'

interface Repeated extends DamageSweep {
  /** How often the fight was repeated. */
  num: number
}

/** Her best fight against a boss has been repeated: one row for each time. */
export class JJCKuaFuSLYJ2Alert extends RunsAlert<Repeated> {
  static override readonly S_NAME: string = 'JJCKuaFuSLYJ2Alert'

  protected result({ num, damage, awards, extra }: Repeated): Runs {
    const [title = '', dealt = '', won = ''] = Lang.kfjjc509
    // Only the title depends on place, which counts from zero: place 0 is titled with 1, place 2
    // with 3. The second group appears only if there is an extra.
    const run = (place: number): Run => ({
      title: Tools.format(title, place + 1),
      lines: [`${dealt}：${amount_text(damage)}`],
      groups: [{ caption: won, awards }, ...(extra ? [{ caption: extra.title, awards: extra.awards }] : [])],
    })
    return {
      title: Lang.jjc75,
      runs: runs_of(num, run),
      note: Tools.format(Lang.kfjjc507[5], num),
    }
  }
}

import type { Award, Num } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { HELP_INTIMACY } from '#team/state/fishing/rules'
import { amount_text } from '#ui/cells/amounts'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import { get_re_time } from '../state/maps/haste'

interface Fights {
  /** What each has brought. */
  awards: readonly (readonly Award[])[]
  /** What each has dealt. */
  damage: number
  /** Whom she has helped; otherwise they were her own. */
  to_id?: Num
  to_user_id?: Num
  /** What each has taken off a barrier. Without it they have shortened the wait for a secret map. */
  real_del?: readonly number[]
}

/** Several fights at once for herself or for a friend, each as good as her best. */
export class BZMWenYZYJAlert extends RunsAlert<Fights> {
  static override readonly S_NAME = 'BZMWenYZYJAlert'

  protected result({ awards, damage, to_id, to_user_id, real_del }: Fights): Runs {
    const helps = !!Number(to_id) || !!Number(to_user_id)
    const sooner = Tools.format(Lang.bzmwen217, Tools.format_second(get_re_time(damage), { full: 1 }))
    return {
      title: helps ? Lang.bzmwen215 : Lang.jjc86,
      runs: awards.map((won, place) => ({
        title: Tools.format(helps ? Lang.bzmwen220 : Lang.spark19, place + 1),
        lines: [
          `${Lang.jgsl03} ${amount_text(damage)}`,
          real_del ? `${Lang.fishtz26}${amount_text(real_del[place] ?? 0)}` : sooner,
          ...(helps ? [`${Lang.ld027} +${HELP_INTIMACY}`] : []),
        ],
        groups: [{ caption: Lang.mjsf17, awards: won }],
      })),
      note: Tools.format(helps ? Lang.bzmwen219 : Lang.bzmwen218, awards.length),
    }
  }
}

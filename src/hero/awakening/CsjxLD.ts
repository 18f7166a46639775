/*
 * Describes the six paths as a line of levels, which FormLineUI then draws and steps through. The
 * level belongs to the hero and not to a form, so the requests and rules here go by `mid` alone.
 */
import { get_hero } from '#core/battle/lookup'
import { six_paths_add } from '#core/battle/power/sources/six_paths'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { six_paths_cap, six_paths_ladder, six_paths_rows } from '#hero/state/awakening/form_rules'
import { type FormLine, FormLineUI } from './FormLineUI'
import type { ShownForm } from './shown_form'

/** The six paths of a hero. Its awakening stars limit them. */
export class CsjxLD extends FormLineUI {
  static override readonly S_NAME: string = 'CsjxLD'

  protected line({ hero: { mid, csld: level } }: ShownForm): FormLine {
    // The stars give both the present cap and the star that would raise it, which `held` names to
    // the player.
    const { cap, next_star } = six_paths_cap(retrv('HeroProxy').get_hero_csstar(mid))
    return {
      level,
      cap,
      ladder: six_paths_ladder(mid),
      effects: six_paths_rows(mid),
      held: Tools.format(Lang.scfy138, get_hero(mid)?.hero_name, next_star),
      // Works for a level not yet reached, so that gains can be compared.
      adds: (csld) => six_paths_add({ mid, csld }),
      activate: { t: OZ_NETS.CS_CSJX_LDJH, mid },
      // Opens the choice of a level, up to `c_max`.
      pick: (c_max) => Tools.pop_view('CsjxLDSJConfirmAlert', { level, mid, c_max }),
      short: level ? Lang.scfy137[6] : Lang.scfy136[4],
    }
  }
}

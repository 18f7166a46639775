/*
 * Builds the content of the result popup for a guardian beast that has just gained a star or a
 * talent star. The record in the proxy is taken as the new state, and the old one is rebuilt from
 * it by taking one off the field that the type names. Both go through the same attribute sum, and
 * a line stays only if its two values differ.
 */
import { get_guardian_add } from '#core/battle/power/sources/guardians'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { get_tmzy, skill_text } from '../state/guardians/adds'
import { beast_row } from '../state/guardians/lines'
import { beast_picture } from '../state/guardians/looks'

const SIZE = 380

/** Celebrates a new star or talent star of a guardian beast. */
export class GuardJFAlert extends ResultAlert<{ id: number; type: 'sx' | 'tf' }> {
  static override readonly S_NAME = 'GuardJFAlert'
  static override readonly oz_support = () => ['api.GUARD', 'api.GUARDSTAR', 'api.GUARDTFSTAR']

  protected result(): Result {
    const { id, type } = this.adata
    const now = retrv('TempleProxy').guard_infos[id]
    const beast = beast_row(id)
    if (!now || !beast) return { title: '', lines: [] }
    const field = type === 'sx' ? 'star' : 'talent_star'
    // With star 4 and type 'sx' the copy has star 3 and an unchanged talent_star; the stored
    // record itself is not touched.
    const before = { ...now, [field]: now[field] - 1 }
    return {
      title: type === 'sx' ? Lang.xinwu009 : Lang.stary04,
      picture: { source: beast_picture(id), width: SIZE, height: SIZE },
      stars: Tools.get_xw_star_style({ talent_star: now.talent_star }, { num: now.star }),
      names: [beast.name],
      lines: attr_lines(get_guardian_add(before), get_guardian_add(now)).filter((line) => line.now !== line.next),
      note: type === 'sx' ? `${skill_text(beast, now.star)}\n${get_tmzy(id, now.star, { zy: true })}` : '',
    }
  }
}

import { get_guardian_add } from '#core/battle/power/sources/guardians'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { get_tmzy } from '../state/guardians/adds'
import { beast_row } from '../state/guardians/lines'

const SIZE = 380

/** Celebrates a new star or talent star of a guardian beast. */
export class GuardJFAlert extends ResultAlert<{ id: number; type: 'sx' | 'tf' }> {
  static override readonly S_NAME = 'GuardJFAlert'
  static override readonly oz_support = () => ['api.GUARD', 'api.GUARDSTAR', 'api.GUARDTFSTAR']

  protected result(): Result {
    const { id, type } = this.adata
    const now = retrv('TempleProxy').guard_infos[id]
    if (!now) return { title: '', lines: [] }
    const field = type === 'sx' ? 'star' : 'talent_star'
    const before = { ...now, [field]: now[field] - 1 }
    return {
      title: type === 'sx' ? Lang.xinwu009 : Lang.stary04,
      picture: { source: `guard${id}_png`, width: SIZE, height: SIZE },
      names: [String(before[field]), String(now[field])],
      lines: attr_lines(get_guardian_add(before), get_guardian_add(now)),
      note: type === 'sx' ? get_tmzy(id, now.star, { zy: true }) : (beast_row(id)?.name ?? ''),
    }
  }
}

import { battle_mode } from '#core/battle/battle_mode'
import { get_puppet_jifen } from '#core/battle/puppet_points'
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { amount_text } from '../cells/amounts'
import type { Run } from './RunRender'
import { type Runs, RunsAlert } from './RunsAlert'

export interface Sweep {
  /** What each fight has brought. */
  awards: readonly (readonly Award[])[]
  /** What each fight has dealt. */
  damage: number
  /** What each fight was worth in points. */
  point?: number
  /** Who was fought. */
  name?: string
  mode?: battle_mode
}

/** Several fights at once against one opponent, each as good as her best. */
export class UnionSDAlert extends RunsAlert<Sweep> {
  static override readonly S_NAME: string = 'UnionSDAlert'

  protected result({ awards, damage, point, name, mode }: Sweep): Runs {
    const lines_of = (fights: number): string[] => {
      const dealt = damage * fights
      const lines = [`${Lang.jgsl03} ${amount_text(dealt)}`]
      if (point) lines.push(`${Lang.uniontrail200} ${amount_text(point * fights)}`)
      if (mode === battle_mode.jgsl) lines.push(`${Lang.puppet01} ${amount_text(get_puppet_jifen(dealt))}`)
      return lines
    }
    const runs: Run[] = awards.map((won, place) => ({
      title: Tools.format(Lang.jgsl02, place + 1),
      lines: lines_of(1),
      groups: [{ awards: won }],
    }))
    if (awards.length > 1) {
      const title = name || Lang.sweep_total
      runs.push({ title, lines: lines_of(awards.length), total: true })
    }
    return { title: Lang.jgsl01, runs }
  }
}

import { find_proxy } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import type { Growth } from '#hero/state/Advice'
import { condition_of, type GuideRow, is_playable } from './steps'

/** The rows that follow a lost battle: "lost|32" begins, up to that stage; then one for each way to grow, and "grow|done". */
const BEGINS = 'lost'
const GROWS = 'grow'

const rows = (): readonly GuideRow[] => ApiTool.getAPI('GUIDEINFO').filter(is_playable)
const row_of_way = (way: string): GuideRow | undefined => rows().find((row) => row.condition === `${GROWS}|${way}`)

/** What a new player is led to once she has lost: one thing after the other that makes her stronger. */
export class Practice {
  /** What she was led to already: nothing is asked of her twice. */
  private readonly offered = new Set<string>()

  static concerns(row: GuideRow | undefined): boolean {
    const { key = '' } = (row && condition_of(row)) || {}
    return [BEGINS, GROWS].includes(key)
  }

  /** How it begins, if she is still new and there is anything to do. */
  begin(): GuideRow | undefined {
    const first = rows().find((row) => condition_of(row)?.key === BEGINS)
    const is_new = Number(find_proxy('GameProxy')?.normal_fb_stage) <= Number(first && condition_of(first)?.val)
    this.offered.clear()
    return is_new && this.due ? first : undefined
  }

  /** What comes now, and who it is about; at last she tries again. */
  next(after: GuideRow): { row: GuideRow; growth?: Growth } | undefined {
    const growth = this.due
    const row = row_of_way(growth?.way ?? 'done')
    if (!row || (row === after && !growth)) return undefined
    if (!growth) return { row }
    this.offered.add(growth.state)
    return { row, growth }
  }

  private get due(): Growth | undefined {
    return find_proxy('HeroProxy')
      ?.growths()
      .find(({ way, state }) => !this.offered.has(state) && row_of_way(way))
  }
}

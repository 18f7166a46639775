import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { tale_telling } from './outcomes'

type Tale = Row<'HY_AVG'>

/** One below the first tale. */
const NONE = 20_000

export const tale_row = (id: number): Tale | undefined => ApiTool.getAPINode('HY_AVG', { id })

/** The tales of the wild domain, which open one after the other. */
export class Story {
  /** The last one that she has heard. */
  #heard = NONE

  init_story({ avg_lq }: Replies['SC_HY_MAIN']): void {
    this.#heard = Math.max(NONE, ...(avg_lq ?? []))
  }

  get_xshy_stage(): number {
    return this.#heard
  }

  /** The chapter of the next tale, or the last one. */
  get chapter(): number {
    return (tale_row(this.#heard + 1) ?? tale_row(this.#heard))?.avgstage_id1 ?? 1
  }

  readonly avg_lq = answer<'SC_HY_AVG'>({
    [tale_telling.bad]: 'err01',
    [tale_telling.twice]: 'hbang005',
    [tale_telling.too_early]: 'hydrama06',
    [tale_telling.done]: ({ id, awards }) => {
      if (!id) return
      this.#heard = Math.max(this.#heard, id)
      retrv('HYProxy').check_unlock_red()
      fronts.fresh_view({ heard: id, awards }, 'HYDramaScreen')
    },
  })
}

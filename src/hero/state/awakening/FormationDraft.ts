import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'

/** The formations, by their record ids, that she picks for one lineup or for those that fight together. */
export class FormationDraft {
  private readonly used: ReadonlyMap<number, number>
  private readonly picked: Map<number, number>

  constructor(lineups: readonly number[], used_by: (lineup: number) => number | undefined) {
    this.used = new Map(lineups.map((lineup) => [lineup, used_by(lineup) ?? 0]))
    this.picked = new Map(this.used)
  }

  /** 0: none. */
  of(lineup: number): number {
    return this.picked.get(lineup) ?? 0
  }

  /** The lineup that has it. */
  holder(id: number): number | undefined {
    return [...this.picked.keys()].find((lineup) => this.of(lineup) === id)
  }

  /** Gives it to the lineup, or takes it away again. False when another has it. */
  toggle(lineup: number, id: number): boolean {
    const holder = this.holder(id)
    if (holder !== undefined && holder !== lineup) return false
    this.picked.set(lineup, holder === lineup ? 0 : id)
    return true
  }

  get changed_lineups(): number[] {
    return [...this.picked].flatMap(([lineup, id]) => (id === this.used.get(lineup) ? [] : lineup))
  }

  get changed(): boolean {
    return this.changed_lineups.length > 0
  }

  /** Those that never had one are left out. */
  get request(): Request {
    const entries = [...this.picked].filter(([lineup, id]) => id || this.used.get(lineup))
    const team_arr = JSON.stringify(Object.fromEntries(entries.map(([lineup, id]) => [lineup, id || ''])))
    return { t: OZ_NETS.CS_ZHENFA_SET_DUILIE, team_arr }
  }
}

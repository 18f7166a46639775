import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import type { TeamFormation } from './records'

/** The formations, by their record ids, that she picks for one lineup or for those that fight together. */
export class FormationDraft {
  private readonly saved: ReadonlyMap<number, number>
  private readonly picked: Map<number, number>

  constructor(lineups: readonly number[], used: Readonly<Record<string, TeamFormation>>) {
    this.saved = new Map(lineups.map((lineup) => [lineup, used[lineup]?.id ?? 0]))
    this.picked = new Map(this.saved)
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

  get changed(): boolean {
    return [...this.picked].some(([lineup, id]) => id !== this.saved.get(lineup))
  }

  /** Those that never had one are left out. */
  get request(): Request {
    const entries = [...this.picked].filter(([lineup, id]) => id || this.saved.get(lineup))
    const team_arr = JSON.stringify(Object.fromEntries(entries.map(([lineup, id]) => [lineup, id || ''])))
    return { t: OZ_NETS.CS_ZHENFA_SET_DUILIE, team_arr }
  }
}

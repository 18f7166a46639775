/*
 * Holds which spirits stand in which lineup and applies changes to them. An edit made on the
 * screen and the server's answer take the same path: check_team dresses the edit up as a finished
 * reply with `local` set, and save_queue stores it, compares the power, refreshes the views and
 * picks a tip.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { monitors } from '#core/system/monitors'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { spirit_lineup } from './outcomes'
import { ids_of, ties_of } from './record'
import { with_power_tip } from './Spirits'
import { show_saved } from './saved'

type Saved = Replies['SC_LINGYAO_SAVE']

const refused = answer<'SC_LINGYAO_SAVE'>({
  [spirit_lineup.bad]: 'err01',
  [spirit_lineup.bad_2]: 'err01',
  [spirit_lineup.no_spirit]: 'ly005',
  [spirit_lineup.low_level]: 'ly001',
  [spirit_lineup.assists]: 'lyao_zz09',
  [spirit_lineup.done]: null,
})

/** Which spirits fight in which mode. */
export class Teams {
  /** Lineup id > record ids in their order. */
  teams: Record<string, number[]> = keyed()

  get_team(team: Id = lingyao_team.default): number[] {
    // A copy, so a caller may change its list without touching the lineup.
    return [...(this.teams[team] ?? [])]
  }

  delete_team(team: Id): void {
    delete this.teams[team]
  }

  /** An edit that the open lineup screen saves when it is left. */
  check_team(team_id: number, ids: readonly Id[], show_tip = true): void {
    const before = this.get_team(team_id)
    const team = ids.map(Number)
    // From [1, 2] to [2, 3], 3 goes on and 1 goes down. A mere change of order leaves both lists
    // empty.
    const goon = team.filter((id) => !before.includes(id))
    const down = before.filter((id) => !team.includes(id))
    this.save_queue({ state: spirit_lineup.done, team_id, team, goon, down, local: true, show_tip })
  }

  save_queue(reply: Saved): void {
    const { state, team_id: id, team, goon, down, local, show_tip } = reply
    if (state !== spirit_lineup.done) {
      // A refusal is told unless `show_tip` is false, while the tip for success needs it to be
      // set.
      if (show_tip !== false) refused(reply)
      return
    }
    if (!id || team === undefined) return
    const told = !local && AppConfig.PREV_SCENE_ID === 'TeamScreen'
    // Has to be asked before the lineup is stored, because afterwards the entry exists.
    const first = id === lingyao_team.wlm && !this.teams[id]
    with_power_tip(() => Object.assign(this.teams, { [id]: ids_of(team) }))
    if (id === lingyao_team.default) fronts.close_pop('LYaoSelect')
    if (id === lingyao_team.default && !local) monitors.follow_lineup()
    show_saved(id)
    fronts.notice(OZ_NOTICE.CHECK_TEAM, undefined)
    // Joining comes first, so a swap shows the text for `goon`.
    if (show_tip && !told && !first) fronts.float(goon?.length ? Lang.ly007 : down?.length ? Lang.ly017 : '')
  }

  /** The lineups in which it stands, or the empty text. */
  get_lingyao_queue(id: Id): number[] | '' {
    const spirit = retrv('LingYaoProxy').get_elf_by_id(id)
    const lineups = spirit ? ties_of(spirit, this.teams).lineups : []
    // The empty text is falsy where an empty list would be truthy; check_in_team depends on this.
    return lineups.length ? lineups : ''
  }

  /** Does it stand in any lineup? */
  check_in_team(id: Id): boolean {
    return !!this.get_lingyao_queue(id)
  }
}

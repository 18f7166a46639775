/*
 * Narrows the hero choice to those that ACTZUDUITYPE lists for the running act_open_id, and gives
 * each hero its role text.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { HeroRecord } from '#hero/state/record'
import { ActyTeamCZSelect } from './ActyTeamCZSelect'

/** The same on the six paths, where only some heroes may fight. */
export class ActyTeamLDCZSelect extends ActyTeamCZSelect {
  static override readonly S_NAME = 'ActyTeamLDCZSelect'

  protected override heroes(): readonly HeroRecord[] {
    const rows = ApiTool.getAPINodes('ACTZUDUITYPE', { act_open_id: retrv('ActyTeamProxy').act_open_id }) ?? []
    // A listed hero without a record adds an empty array, which flatMap drops, so no gaps reach
    // the list.
    return rows.flatMap(({ hero_id }) => retrv('HeroProxy').get_hero_by_mid(hero_id) ?? [])
  }

  protected override role_of(mid: number): string {
    return Lang.ldteam06[mid] ?? ''
  }
}

import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { get_item_num } from '#core/tools/owned'
import { counts_in, shaped_all } from '../shaped'
import {
  type Barrier,
  type FormationRecord,
  type LateLines,
  new_barrier,
  new_formation,
  new_team_formation,
  type TeamFormation,
} from './records'

const SHOWING_LINEUPS = [
  ...(['ZhenFaScreen', 'ZhenFaTeamAlert'] as const),
  ...(['JJCQueAlert', 'PickStarChallenge', 'ActyJMWJQueenAlert'] as const),
]

/** The composed formations, the lineups that use them, and the lines that advance beside them. */
export class Formations {
  /** By record id. */
  arr_info_id: Record<string, FormationRecord> = keyed()
  /** By lineup; one without a formation has no entry. */
  user_zf_m: Record<string, TeamFormation> = keyed()
  /** By line. */
  zhenfa_jjie: Record<string, Barrier> = keyed()

  init_formations({ arr_info_id, user_zf_m, zhenfa_jjie }: Partial<LateLines>): void {
    if (arr_info_id) this.arr_info_id = lists.arr2obj(shaped_all(new_formation, arr_info_id), 'id')
    if (user_zf_m) this.user_zf_m = lists.arr2obj(shaped_all(new_team_formation, user_zf_m), 'team_id')
    if (zhenfa_jjie) this.zhenfa_jjie = lists.arr2obj(shaped_all(new_barrier, zhenfa_jjie), 'en_id')
  }

  add_zf(formation: FormationRecord): void {
    this.arr_info_id[formation.id] = formation
  }

  get_arrinfo_by_way_id(way_id: Id): FormationRecord | undefined {
    return Object.values(this.arr_info_id).find((formation) => formation.way_id === Number(way_id))
  }

  /** The formation of a lineup. */
  get_team_way(team_id: Id): FormationRecord | undefined {
    return this.arr_info_id[this.user_zf_m[team_id]?.id ?? 0]
  }
  get_wayid_by_teamid(team_id: Id): number | undefined {
    return this.get_team_way(team_id)?.way_id
  }

  /** The fragments that she can break down; without a quality, all. */
  get_zfsp_fenjie(quality = 0): { id: number; quality: number; num: number; soul_num: number; name: string }[] {
    return ApiTool.getAPI('DECOMPOSITION').flatMap(({ equip_id: id, soul_num }) => {
      const [item, num] = [ApiTool.getAPINode('EQUIP', { id }), get_item_num(id)]
      if (!item || num < 1 || (quality && item.Quality !== quality)) return []
      return { id, quality: item.Quality, num, soul_num, name: item.name.slice(0, -2) }
    })
  }

  zhenfa_spfj({ equip }: Replies['SC_ZHENFA_SUIPIAN_FENJIE']): void {
    awards.check_xh(counts_in(equip))
    fronts.fresh_view(undefined, 'ZhenFaZHunScreen')
  }

  /** The formations of some lineups as the server has them. */
  get_team_zhenfa({ data }: Replies['SC_ZHENFA_GET_DUILIE']): void {
    for (const { team_id, wf_id } of data ?? [])
      this.user_zf_m[Number(team_id)] = { team_id: Number(team_id), id: Number(wf_id) }
    for (const view of SHOWING_LINEUPS) fronts.fresh_view(undefined, view)
  }
}
